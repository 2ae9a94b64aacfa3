/*
 * Builds a table from the name of an effect to its text, in an indented format of objects,
 * components and settings. Design runs once, as the type is initialised: it fills one dictionary
 * with its own entries, hands it to DesignStage and DesignPlaces, and copies in the skills last.
 * An entry is a head, from Start or written by hand, followed by the texts that Layer makes, so
 * the head has to come first. Layer is where defaults enter: what a settings string leaves out is
 * taken from the Element. Names of settings are not checked here; a misspelt one goes into the
 * text as it is.
 */
using System.Globalization;
using System.Text;

namespace Sample.Art;

/// <summary>
/// The effects of states, as texts of templates. Each is a few particle systems. The battle's stage and the places of the
/// world have their own, in EffectDesigns.Stage.cs and EffectDesigns.Places.cs; those of skills are in <see cref="SkillDesigns"/>.
/// </summary>
public static partial class EffectDesigns
{
    /// <summary>
    /// Built a single time and then only read. An exception while building, such as an element name
    /// that Element.All lacks, surfaces as a TypeInitializationException, and the class stays
    /// unusable for the rest of the run.
    /// </summary>
    public static IReadOnlyDictionary<string, string> All { get; } = Design();

    /// <summary>
    /// Entries are set through the indexer, so a name used twice does not throw: the later text
    /// silently replaces the earlier one.
    /// </summary>
    private static Dictionary<string, string> Design()
    {
        var all = new Dictionary<string, string>();
        // Gives hit_plain, hit_ember, hit_moss, hit_star and hit_song. A name added here must be a
        // key of Element.All, or the lookup throws.
        foreach (var name in (ReadOnlySpan<string>)["plain", "ember", "moss", "star", "song"])
            all[$"hit_{name}"] = Hit(Element.All[name]);
        all["cast_star"] = Cast(Element.All["star"]);

        // The elements are records, so "with" below makes a changed copy and leaves the shared
        // table alone. Glows = false swaps the material's prefix from add to mix, see Layer.
        var (ember, dream, moss, gale, star) = (Element.All["ember"], Element.All["dream"], Element.All["moss"], Element.All["gale"], Element.All["star"]);
        // States that last hang on a bone until they are taken off.
        all["state_scorched"] = Start(0)
            + Layer("Flames", "flame", ember with { Glows = false },
                "shape: Circle, radius: 0.34, rate: 11, lifetime: 0.5 0.8, startSpeed: 0 0.15, startSize: 0.28 0.48, gravity: -1.8, sizes: 0.5, 1, 0.2, colors: #ffd87300, #ffb050, #f0783c, #f0783c00");
        // The burst shows the first bowl at once. After that a rate of 0.4 means one every 2.5
        // seconds, and each lives 2.2, so one has faded before the rate brings the next.
        all["state_dreaming"] = Start(0)
            + Layer("Soup", "soup", dream with { Glows = false },
                "burst: 1, rate: 0.4, lifetime: 2.2, startSpeed: 0.1, angle: 0, radius: 0, startSize: 0.62, sizes: 0.2, 1.05, 1, 1, 1, 0.8, colors: #ffffff00, #ffffff, #ffffff, #ffffff, #ffffff00, position: 0.12 0.4 0")
            + Layer("Dreams", "bubble", dream with { Glows = false },
                "radius: 0.12, angle: 25, rate: 1.6, lifetime: 1.8 2.4, startSpeed: 0.3 0.5, startSize: 0.12 0.24, spin: -30 30, sizes: 0.3, 1, 1.15, colors: #b79be0, #b79be0, #b79be000");
        // Tangled anew, a stray wears one more of these; they stay at its feet so that it can be seen.
        all["state_tangled"] = Start(0)
            + Layer("Roots", "root", moss,
                "shape: Circle, radius: 0.6, burst: 5, rate: 2, lifetime: 2 2.6, startSpeed: 0, startSize: 0.24 0.36, facing: Upright, sizes: 0.1, 1, 1, 1, 1, 0.1, colors: #ffffff, position: 0 0.12 0")
            + Layer("Leaves", "leaf", moss,
                "shape: Circle, radius: 0.65, rate: 3, lifetime: 1.1, startSpeed: 0, startSize: 0.12 0.18, orbit: 130, spin: 60 120, position: 0 0.1 0");
        // The arrows start near the ground, and negative gravity drives them up.
        all["stage_rises"] = ChangeOfStage("position: 0 0.2 0, gravity: -4, colors: #ffd87300, #ffd873, #f6b54a, #f6b54a00");
        // The mirror image of the rise: the arrows start at 1.5, positive gravity pulls them down,
        // and the half turn of startRotation makes them point the way they move.
        all["stage_falls"] = ChangeOfStage("position: 0 1.5 0, gravity: 4, startRotation: 180, colors: #7c8fe000, #8fa4f0, #6e63c4, #6e63c400");
        // The last two digits of a colour are its alpha: 40 is 64 of 255, so a puff is at most a
        // quarter opaque, and it takes many overlapping ones to make the mist.
        all["state_mist"] = Start(0)
            + Layer("Mist", "puff", gale with { Glows = false },
                "shape: Circle, radius: 2.6, rate: 7, lifetime: 3 4, startSpeed: -0.2 0.2, startSize: 1 1.8, spin: -8 8, colors: #ffffff00, #ffffff40, #ffffff38, #ffffff2c, #ffffff00, position: 0 0.35 0");
        // Neither colours nor gravity are given, so Layer fills in both: "flame" is ember's own
        // spark, which brings ember's gravity of -1.5, and the colours run from its Light to a
        // transparent Main.
        all["bone_wick"] = Start(0)
            + Layer("Wick", "flame", ember, "radius: 0.02, angle: 8, rate: 14, lifetime: 0.35 0.55, startSpeed: 0.35, startSize: 0.13 0.2, sizes: 1, 0.25");
        // "glow" is not ember's own spark, so here ember lends its colours but not its gravity,
        // and the light stays in place.
        all["bone_light"] = Start(0) + Layer("Light", "glow", ember, "rate: 2, lifetime: 1.2, startSpeed: 0, startSize: 0.7, sizes: 0.85, 1, 0.85")
            + Layer("Motes", "star", star, "shape: Sphere, radius: 0.3, rate: 4, lifetime: 1.1, startSpeed: 0.05, startSize: 0.06 0.13");

        // The sign is a single particle meant to stay: one burst, no rate, and a lifetime as long
        // as the duration of 3600. Layer knows exactly this duration and leaves such a system
        // looping; maxParticles: 1 keeps a second sign from being added to the first.
        all["awakened"] = Start(0)
            + Layer("Sign", "circle", dream with { Glows = true },
                "burst: 1, rate: 0, duration: 3600, lifetime: 3600, startSpeed: 0, startSize: 1.8, spin: -30, facing: Flat, colors: #c9b2ff, position: 0 0.04 0, maxParticles: 1")
            + Layer("Rise", "star", star, "shape: Circle, radius: 0.7, rate: 9, lifetime: 1.6, startSpeed: 0, startSize: 0.07 0.18, gravity: -0.9, orbit: 70");

        all["ground_shadow"] = Start(0)
            + Layer("Shadow", "shadow", gale with { Glows = false },
                "burst: 1, rate: 0, duration: 3600, lifetime: 3600, startSpeed: 0, startSize: 1.15, facing: Flat, colors: #ffffff, position: 0 0.1 0, maxParticles: 1");
        all["select_ring"] = Start(0)
            + Layer("Ring", "circle", star,
                "burst: 1, rate: 0, duration: 3600, lifetime: 3600, startSpeed: 0, startSize: 1.9, spin: 40, facing: Flat, colors: #ffe08a, position: 0 0.05 0, maxParticles: 1")
            + Layer("Rise", "star", star, "shape: Circle, radius: 0.8, rate: 7, lifetime: 0.9, startSpeed: 0, startSize: 0.08 0.16, gravity: -1");
        // Steam is emitted for 0.6 seconds and each puff lives 0.6, which together make up the 1.2
        // seconds given to Start. Change these numbers together.
        all["anger"] = Start(1.2f)
            + Layer("Steam", "puff", ember with { Glows = false },
                "radius: 0.05, angle: 50, duration: 0.6, rate: 14, lifetime: 0.6, startSpeed: 0.9, startSize: 0.2 0.36, sizes: 0.4, 1")
            + Layer("Flash", "bolt", ember, "duration: 0.1, burst: 3, rate: 0, angle: 55, lifetime: 0.5, startSpeed: 0.6, startSize: 0.3");
        // The notes state a gravity of -0.5, which takes precedence over the -0.8 that song would
        // otherwise lend to its own spark.
        all["rest"] = Start(0)
            + Layer("Warmth", "glow", ember, "rate: 1.5, lifetime: 1.6, startSpeed: 0, startSize: 1.4, sizes: 0.8, 1, 0.8, position: 0 0.3 0")
            + Layer("Notes", "note", Element.All["song"],
                "shape: Circle, radius: 0.4, rate: 1.2, lifetime: 1.8, startSpeed: 0, startSize: 0.2, gravity: -0.5, spin: -15 15, position: 0 0.8 0");
        // Tide does not glow by itself; it is switched on here so that the stars use the add
        // material. Its gravity of 5 belongs to its drops, and these stars state their own.
        all["portal"] = Start(0)
            + Layer("Sign", "circle", gale,
                "burst: 1, rate: 0, duration: 3600, lifetime: 3600, startSpeed: 0, startSize: 2.6, spin: 25, facing: Flat, colors: #9fdcff, position: 0 0.22 0, maxParticles: 1")
            + Layer("Rise", "star", Element.All["tide"] with { Glows = true },
                "shape: Circle, radius: 1.1, rate: 16, lifetime: 1.6, startSpeed: 0, startSize: 0.08 0.22, gravity: -1.4, orbit: 50, position: 0 0.2 0");
        all["arrive"] = Start(1.6f)
            + Layer("Light", "glow", star,
                "duration: 0.2, burst: 2, rate: 0, lifetime: 0.7, startSpeed: 0, startSize: 2.4, sizes: 0.2, 1, 0.5, position: 0 0.6 0")
            + Layer("Ring", "ring", star,
                "duration: 0.3, burst: 1, rate: 5, lifetime: 0.7, startSpeed: 0, startSize: 2.6, sizes: 0.2, 1, facing: Flat, position: 0 0.08 0")
            + Layer("Sparks", "star", ember,
                "shape: Sphere, radius: 0.3, duration: 0.2, burst: 26, rate: 0, lifetime: 0.6 1.1, startSpeed: 1.4 3.2, startSize: 0.12 0.3, drag: 2, gravity: 1, position: 0 0.6 0");
        all["lantern"] = Lantern("paper_lantern");
        all["brass_lantern"] = Lantern("brass_lantern");
        // The colours are written out with a transparent first and last value, so the light swells
        // and fades. Layer's default would begin opaque.
        all["lantern_glows"] = Start(0.9f)
            + Layer("Light", "glow", ember, "duration: 0.1, burst: 1, rate: 0, lifetime: 0.65, startSpeed: 0, startSize: 3, sizes: 0.5, 1, 0.7, colors: #ff9c4000, #ffa850ff, #ff9c4000, position: 0 0.4 0")
            + Layer("Motes", "star", star,
                "shape: Sphere, radius: 0.35, duration: 0.2, burst: 7, rate: 0, lifetime: 0.5 0.8, startSpeed: 0.4 0.9, startSize: 0.07 0.15, gravity: -0.6, position: 0 0.45 0");
        all["lantern_settles"] = Start(2.2f)
            + Layer("Light", "glow", ember, "duration: 0.1, burst: 1, rate: 0, lifetime: 1.5, startSpeed: 0, startSize: 4.4, sizes: 0.3, 1, 0.8, colors: #ff9c4000, #ffa850ff, #ff9c4080, #ff9c4000, position: 0 0.45 0")
            + Layer("Ring", "ring", ember with { Glows = false }, "duration: 0.3, burst: 1, rate: 4, lifetime: 0.9, startSpeed: 0, startSize: 3.2, sizes: 0.2, 0.8, 1, facing: Flat, position: 0 0.06 0")
            + Layer("Notes", "note", ember with { Glows = false, Gravity = 0 },
                "shape: Circle, radius: 0.5, duration: 0.6, rate: 9, lifetime: 1.1 1.4, startSpeed: 0.1, startSize: 0.16 0.26, gravity: -1.1, spin: -20 20, sizes: 0.3, 1, 0.9, colors: #fff3dc, #ffd873, #ffd87300, position: 0 0.7 0")
            + Layer("Sparks", "star", star,
                "shape: Sphere, radius: 0.4, duration: 0.2, burst: 24, rate: 0, lifetime: 0.8 1.4, startSpeed: 1 2.6, startSize: 0.1 0.26, drag: 1.8, gravity: 0.5, position: 0 0.5 0");
        // Negative speeds send the sparks inwards from the sphere. At 1.5 to 2 units a second for
        // 0.5 seconds they cover 0.75 to 1 unit, about the radius of 0.9, so they vanish near the
        // middle. Radius, speed and lifetime have to be changed together.
        all["drawn_in"] = Start(1.2f)
            + Layer("Light", "glow", ember, "duration: 0.7, rate: 8, lifetime: 0.4, startSpeed: 0, startSize: 1.5, sizes: 1, 0.2, position: 0 0.5 0")
            + Layer("Sparks", "star", star,
                "shape: Sphere, radius: 0.9, duration: 0.7, rate: 46, lifetime: 0.5, startSpeed: -2 -1.5, startSize: 0.1 0.24, position: 0 0.5 0");
        all["escapes"] = Start(1.2f)
            + Layer("Puff", "puff", gale with { Glows = false },
                "shape: Sphere, radius: 0.15, duration: 0.1, burst: 12, rate: 0, lifetime: 0.5 0.9, startSpeed: 1 2.4, startSize: 0.4 0.8, drag: 3, colors: #ffffffc0, #ffffff00, position: 0 0.4 0") + Layer("Scraps", "shard", ember with { Glows = false, Gravity = 0 }, "shape: Sphere, radius: 0.1, duration: 0.1, burst: 10, rate: 0, lifetime: 0.8, startSpeed: 2 3, startSize: 0.12 0.2, spin: -200 200, gravity: 5, position: 0 0.4 0");
        // The burst shows a sign at once. Then one comes about every 0.7 seconds and lives 1.2, so
        // a new ring appears before the last has finished shrinking to 0.3 of its size. No
        // duration is set, so it isn't told to stop.
        all["destination"] = Start(0)
            + Layer("Sign", "circle", ember with { Glows = false, Gravity = 0 },
                "burst: 1, rate: 1.4, lifetime: 1.2, startSpeed: 0, startSize: 1.3, sizes: 1, 0.3, spin: 120, colors: #ffffff00, #fff3dc, #fff3dc, #ffd87300, facing: Flat, position: 0 0.08 0") + Layer("Rise", "star", star, "shape: Circle, radius: 0.25, rate: 6, lifetime: 0.7, startSpeed: 0, startSize: 0.07 0.14, gravity: -1.6");
        // These two lie on a button, in the layer and the units of the interface.
        const string onButton = "Effect\n  layer: 8\n";
        // The head is written by hand instead of by Start, so there is no [EffectLifetime]. Sizes
        // are around a hundred, not around one, because of the units of the interface.
        all["lamp_ready"] = onButton
            + Layer("Light", "glow", ember with { Glows = false },
                "rate: 1.2, lifetime: 1.8, startSpeed: 0, startSize: 110, sizes: 0.7, 1, 0.7, colors: #ffd87300, #ffd873c0, #ffd87300");
        // Set apart from lamp_ready by a larger glow, a quicker pulse, full alpha at its peak (ff
        // against c0), and sparks on a circle of radius 42.
        all["lamp_lit"] = onButton
            + Layer("Light", "glow", ember with { Glows = false },
                "rate: 2, lifetime: 1.2, startSpeed: 0, startSize: 140, sizes: 0.8, 1, 0.8, colors: #ffd87300, #ffd873ff, #ffd87300")
            + Layer("Sparks", "star", star with { Glows = false }, "shape: Circle, radius: 42, rate: 12, lifetime: 0.9, startSpeed: 0, startSize: 8 18, gravity: -60");
        all["level_up"] = Start(2)
            + Layer("Column", "star", star,
                "shape: Circle, radius: 0.6, duration: 1.2, rate: 34, lifetime: 0.9, startSpeed: 0, startSize: 0.12 0.32, gravity: -4, orbit: 160")
            + Layer("Ring", "circle", star,
                "duration: 0.1, burst: 1, rate: 0, lifetime: 1.7, startSpeed: 0, startSize: 2.4, spin: 90, sizes: 0.2, 1, 1, facing: Flat, position: 0 0.06 0");
        // The empty name puts the particle system on the effect's own object. At 12 a second and
        // at most 8 seconds of life about 96 motes are alive at once, well below the limit of 200;
        // raise the limit along with the rate.
        all["motes"] = Start(0)
            + Layer("", "glow", star,
                "shape: Box, boxSize: 30 3 30, rate: 12, lifetime: 5 8, startSpeed: 0.05 0.2, startSize: 0.04 0.1, colors: #fff0b800, #fff0b8b0, #fff0b8b0, #fff0b800, maxParticles: 200");
        // Both calls write into this very dictionary, so they can also replace what was set above.
        DesignStage(all);
        DesignPlaces(all);
        // Skills come last, so a skill that shares a name with any effect above wins.
        foreach (var (name, text) in SkillDesigns.All)
            all[name] = text;
        return all;
    }

    /// <summary>Only the flash and the rays are light: on the pale stones of the ring light has no colour.</summary>
    private static string Hit(Element element) => Start(1.1f)
            + Layer("Flash", "glow", element, "duration: 0.1, burst: 1, rate: 0, lifetime: 0.22, startSpeed: 0, startSize: 1.7, sizes: 0.5, 1, 0.2")
            + Layer("Ring", "ring", element with { Glows = false }, "duration: 0.1, burst: 1, rate: 0, lifetime: 0.34, startSpeed: 0, startSize: 1.9, sizes: 0.15, 0.8, 1")
            + Layer("Parts", element.Spark, element with { Glows = false },
                "shape: Sphere, radius: 0.1, duration: 0.1, burst: 13, rate: 0, lifetime: 0.45 0.85, startSpeed: 2 4.6, startSize: 0.16 0.36, startRotation: 0 360, spin: -220 220, drag: 2.4, sizes: 1, 0.9, 0.2")
            + Layer("Rays", "star", element with { Glows = true, Gravity = 0 },
                "shape: Sphere, radius: 0.05, duration: 0.1, burst: 8, rate: 0, lifetime: 0.2 0.4, startSpeed: 4 7, startSize: 0.1 0.2, drag: 4, facing: Stretched, lengthScale: 0.09");

    /// <summary>
    /// The sign spins flat on the ground while the element's own spark rises around it. The gravity
    /// of -3.4 is stated, so the sparks rise for every element, even one whose own gravity would
    /// pull them down.
    /// </summary>
    private static string Cast(Element element) => Start(1.6f)
            + Layer("Sign", "circle", element with { Glows = true, Gravity = 0 },
                "duration: 0.1, burst: 1, rate: 0, lifetime: 1.4, startSpeed: 0, startSize: 2.5, spin: 110, sizes: 0.1, 0.9, 1, 1, 1, 0.9, facing: Flat, position: 0 0.05 0")
            + Layer("Rise", element.Spark, element with { Gravity = 0 },
                "shape: Circle, radius: 0.85, duration: 0.9, rate: 24, lifetime: 0.6 1, startSpeed: 0, startSize: 0.14 0.32, startRotation: 0 360, spin: -90 90, gravity: -3.4, orbit: 170, sizes: 0.3, 1, 0.2")
            + Layer("Light", "glow", element, "duration: 0.8, rate: 6, lifetime: 0.5, startSpeed: 0, startSize: 1.6, sizes: 0.5, 1, position: 0 0.6 0");

    /// <summary>The lantern that was thrown, as large as what one carries in one's bag seems to be.</summary>
    private static string Lantern(string name) => Start(0)
            + $"  Body\n    layer: 9\n    scale: 0.6 0.6 0.6\n    [MeshRenderer] mesh: Art/Props/{name}, sharedMaterials: Art/Materials/toon\n"
            + Layer("Light", "glow", Element.All["ember"], "rate: 2, lifetime: 1, startSpeed: 0, startSize: 1.4, colors: #ffb05000, #ffb05050, #ffb05000, position: 0 0.4 0");

    /// <summary>Arrows about who has become better or worse at something.</summary>
    private static string ChangeOfStage(string way) => Start(1.5f)
            + Layer("Arrows", "arrow", Element.All["star"] with { Glows = false },
                $"shape: Circle, radius: 0.6, duration: 0.8, rate: 15, lifetime: 0.6 0.75, startSpeed: 0, startSize: 0.26 0.42, sizes: 0.4, 1, 0.7, {way}");

    /// <summary>
    /// The head of an effect. Start(1.1f) adds the line "[EffectLifetime] seconds: 1.1"; zero or
    /// less leaves it out, for effects that stay until something else ends them. The invariant
    /// culture keeps the decimal point, which some languages would write as a comma.
    /// </summary>
    internal static string Start(float seconds) => seconds > 0
        ? string.Create(CultureInfo.InvariantCulture, $"Effect\n  layer: 9\n  [EffectLifetime] seconds: {seconds}\n")
        : "Effect\n  layer: 9\n";

    /// <summary>One particle system. What the settings don't say comes from the element. Without a name it stands on the effect's own object.</summary>
    internal static string Layer(string name, string spark, Element element, string settings)
    {
        // Splitting at every comma also cuts lists apart, so a piece without ": " is joined back
        // to the one before it. "sizes: 0.5, 1, colors: #fff" gives the pieces "sizes: 0.5", "1"
        // and "colors: #fff", and ends as two settings. The first piece must therefore hold a
        // name: empty settings, or settings that begin with a bare value, throw, because there is
        // nothing to join to.
        var parts = new List<string>(settings.Split(", ").Aggregate(new List<string>(), static (list, part) =>
        {
            // Values of lists hold commas too.
            if (part.Contains(": "))
                list.Add(part);
            else
                list[^1] += ", " + part;
            return list;
        }));
        // Position and rotation belong to the object, not to its particle system, so they are
        // taken out here and written before the component.
        var places = parts.FindAll(static part => part.StartsWith("position: ") || part.StartsWith("rotation: "));
        parts.RemoveAll(places.Contains);
        // The default fades out: Light opaque, Main opaque, Main at three quarters, Main
        // transparent. Settings that name colours replace all four.
        if (!parts.Exists(static part => part.StartsWith("colors: ")))
            parts.Add($"colors: {Hex(element.Light, 1)}, {Hex(element.Main, 1)}, {Hex(element.Main, 0.75f)}, {Hex(element.Main, 0)}");
        // Gravity describes how the element's own spark moves, so other images, such as a glow or
        // a ring, don't inherit it. Ember with "flame" gets "gravity: -1.5"; ember with "glow"
        // gets no such line.
        if (!parts.Exists(static part => part.StartsWith("gravity: ")) && element.Gravity != 0 && spark == element.Spark)
            parts.Add(string.Create(CultureInfo.InvariantCulture, $"gravity: {element.Gravity}"));
        // A stated duration means the system plays once. The exception is 3600, used for signs
        // that stay, and it is compared as text: "duration: 3600.0" would be told not to loop.
        if (parts.Exists(static part => part.StartsWith("duration: ")) && !parts.Contains("duration: 3600"))
            parts.Add("loop: no");
        var text = new StringBuilder();
        var indent = "  ";
        // A named layer becomes a child object: its name stands two blanks in and its contents
        // four. Without a name the component sits two blanks in, directly under Effect. Depth is
        // all that says what belongs to what.
        if (name.Length > 0)
        {
            text.Append("  ").Append(name).Append("\n    layer: 9\n");
            indent = "    ";
        }
        foreach (var place in places)
            text.Append(indent).Append(place).Append('\n');
        // The material is named by prefix and spark, for instance add_flame or mix_flame, so a
        // spark needs a material for each of the prefixes it is used with.
        text.Append(indent).Append($"[ParticleSystem] sharedMaterials: Art/Effects/{(element.Glows ? "add" : "mix")}_{spark}\n");
        // Settings go two blanks deeper than the component line, which makes them its own and not
        // the object's.
        foreach (var part in parts)
            text.Append(indent).Append("  ").Append(part).Append('\n');
        return text.ToString();
    }

    /// <summary>
    /// Expects channels from 0 to 1. The cast cuts fractions off instead of rounding: an alpha of
    /// 0.75 is 191.25, becomes 191 and is written as bf.
    /// </summary>
    private static string Hex(Color color, float alpha) => $"#{(byte)(color.r * 255):x2}{(byte)(color.g * 255):x2}{(byte)(color.b * 255):x2}{(byte)(alpha * 255):x2}";
}
