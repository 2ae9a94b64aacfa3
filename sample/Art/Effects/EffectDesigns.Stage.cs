/*
 * Writes the effects of the battle's stage as text into the dictionary it is given, one entry for
 * each name. DesignStage joins a start and its layers for each effect, and leaves the two arrivals
 * to StepsOut, which builds both from one pattern at different sizes. A loop makes a pair of
 * effects for each kind of place. Nothing is kept between calls except the entries themselves.
 */
using System.Globalization;

namespace Sample.Art;

// What happens on the battle's stage when somebody comes or goes. The wide ones begin in the middle of the stage, the others
// where the creature is.
public static partial class EffectDesigns
{
    private static void DesignStage(Dictionary<string, string> all)
    {
        var (star, ember) = (Element.All["star"], Element.All["ember"]);
        // One flat sign that lives as long as its emitter, 3600, with a limit of one so that a
        // second never lies on top of it. Its opacity of 1c is about a ninth, and it floats at
        // 0.03, just off the ground.
        all["battle_place"] = Start(0)
            + Layer("Sign", "circle", star,
                "burst: 1, rate: 0, duration: 3600, lifetime: 3600, startSpeed: 0, startSize: 2.3, spin: 6, facing: Flat, colors: #ffe0a01c, position: 0 0.03 0, maxParticles: 1");
        // The ring grows from 0.04 of size 16 to the whole of it. Besides the first burst, rate 6
        // over 0.3 allows another ring or so to follow.
        all["stage_wave"] = Start(1.3f)
            + Layer("Wave", "ring", star,
                "duration: 0.3, burst: 1, rate: 6, lifetime: 0.8, startSpeed: 0, startSize: 16, sizes: 0.04, 0.6, 1, facing: Flat, colors: #ffe9a0b0, #ffe9a000, position: 0 0.06 0")
            + Layer("Sparks", "star", star,
                "shape: Circle, radius: 0.4, duration: 0.2, burst: 34, rate: 0, lifetime: 0.6 1, startSpeed: 7 11, startSize: 0.1 0.26, drag: 1.6, gravity: -0.6, position: 0 0.15 0");
        all["steps_out"] = StepsOut(star, ember, 1);
        // The boss uses the same pattern 1.6 times as large, with a copy of dream that glows.
        all["boss_steps_out"] = StepsOut(Element.All["dream"] with { Glows = true }, Element.All["song"], 1.6f);
        // Negative speeds draw the sparks inward: the fastest cover 3.2 * 0.35 = 1.12, just about
        // the radius of 1.1. The light comes while they gather, and the wink at 0.5 closes the
        // effect.
        all["drawn_back"] = SkillDesigns.Begin(1, 2002)
            + Layer("Sparks", "star", star,
                "shape: Sphere, radius: 1.1, duration: 0.4, rate: 90, lifetime: 0.35, startSpeed: -3.2 -2.4, startSize: 0.1 0.24")
            + Layer("Light", "glow", ember, "delay: 0.2, duration: 0.1, burst: 1, rate: 0, lifetime: 0.4, startSpeed: 0, startSize: 1.3, sizes: 0.3, 1, 0.05")
            + Layer("Wink", "star", star, "delay: 0.5, duration: 0.1, burst: 1, rate: 0, lifetime: 0.35, startSpeed: 0, startSize: 0.9, sizes: 0.1, 1, 0, spin: 180");
        // The gloom creeps inward by at most 2.4 * 1.5 = 3.6 from a radius of 4.5, so what starts
        // at the rim does not cross the middle.
        all["boss_omen"] = Start(2)
            + Layer("Gloom", "puff", Element.All["dream"],
                "shape: Circle, radius: 4.5, duration: 1, rate: 40, lifetime: 1 1.5, startSpeed: -2.4 -1.6, startSize: 1.2 2.4, spin: -20 20, colors: #5b3a6e00, #5b3a6ea0, #2b234700, position: 0 0.5 0")
            + Layer("Flashes", "bolt", Element.All["spark"],
                "shape: Circle, radius: 3.4, duration: 1, rate: 14, lifetime: 0.18 0.3, startSpeed: 0, startSize: 0.9 1.7, position: 0 1 0");
        // Each pair gives two entries, such as stirs_meadow and shows_meadow, both coloured by
        // moss. A new place needs a name that Element.All knows.
        foreach (var (place, name) in new[] { ("meadow", "moss"), ("water", "tide"), ("cave", "stone") })
        {
            // Gravity is cleared in the copy because the layers below set their own, negative so
            // that things rise.
            var element = Element.All[name] with { Gravity = 0 };
            all[$"stirs_{place}"] = Start(2.4f)
                + Layer("Whirl", element.Spark, element,
                    "shape: Circle, radius: 4.2, duration: 1.4, rate: 70, lifetime: 0.8 1.3, startSpeed: -2 -0.6, startSize: 0.14 0.34, startRotation: 0 360, spin: -200 200, orbit: 120, gravity: -1.5, sizes: 0.3, 1, 0.4, position: 0 0.2 0")
                + Layer("Haze", "puff", element with { Glows = false },
                    "shape: Circle, radius: 4, duration: 1, rate: 16, lifetime: 1 1.4, startSpeed: -0.6 0.4, startSize: 1 2, spin: -20 20, colors: #ffffff00, #ffffff50, #ffffff00, position: 0 0.4 0");
            // It begins a step below the stage.
            all[$"shows_{place}"] = Start(2)
                + Layer("Wave", "ring", element with { Glows = true },
                    "duration: 0.1, burst: 1, rate: 0, lifetime: 0.7, startSpeed: 0, startSize: 13, sizes: 0.05, 0.6, 1, facing: Flat, position: 0 1.06 0")
                + Layer("Scatter", element.Spark, element,
                    "shape: Circle, radius: 1.2, duration: 0.1, burst: 46, rate: 0, lifetime: 0.9 1.6, startSpeed: 2.4 5, startSize: 0.14 0.32, startRotation: 0 360, spin: -220 220, drag: 1.4, gravity: -0.7, sizes: 1, 0.9, 0.2, position: 0 1.3 0");
        }
    }

    /// <summary>
    /// Size scales only the light, the ring and the speeds of rays and sparks. Times, counts and
    /// the small particle sizes stay fixed, so a large arrival lasts as long as a small one: the
    /// last sparks end at 0.1 + 1.1 = 1.2, the number given to Start.
    /// </summary>
    private static string StepsOut(Element light, Element sparks, float size)
    {
        return Start(1.2f)
            + Layer("Light", "glow", light, $"duration: 0.1, burst: 1, rate: 0, lifetime: 0.45, startSpeed: 0, startSize: {Text(1.7f)}, sizes: 0.3, 1, 0.1")
            + Layer("Ring", "ring", light, $"duration: 0.1, burst: 1, rate: 0, lifetime: 0.45, startSpeed: 0, startSize: {Text(2.6f)}, sizes: 0.1, 0.8, 1")
            + Layer("Rays", "star", light,
                $"shape: Sphere, radius: 0.1, duration: 0.1, burst: 14, rate: 0, lifetime: 0.3 0.5, startSpeed: {Text(4)} {Text(8)}, startSize: 0.1 0.2, drag: 4, facing: Stretched, lengthScale: 0.1")
            + Layer("Sparks", "star", sparks,
                $"shape: Sphere, radius: 0.2, duration: 0.1, burst: 26, rate: 0, lifetime: 0.7 1.1, startSpeed: {Text(1.2f)} {Text(3)}, startSize: 0.1 0.26, drag: 1.6, gravity: 2.4");

        // At size 1.6 the light's 1.7 becomes about 2.72. The invariant culture keeps the point as
        // decimal sign; a comma would be read as the end of the setting.
        string Text(float value) => (value * size).ToString(CultureInfo.InvariantCulture);
    }
}
