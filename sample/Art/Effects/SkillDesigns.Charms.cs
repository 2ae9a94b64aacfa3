/*
 * Describes the effects of one group of skills as texts, each put together from a head made by
 * Begin and a chain of layers added to it. The key is the skill's name with _use, _fall or _hit at
 * its end, and a skill has only those it needs: berry_wish has a fall and a hit, honey_biscuit
 * just a use. Within an entry the layers share one time and one origin, so delay, duration and
 * position are what tie them into a sequence. Charms is private, so the entries reach others only
 * through the rest of SkillDesigns.
 */
namespace Sample.Art;

// What helps the user or teases the target. They stand at the feet.
internal static partial class SkillDesigns
{
    /// <summary>
    /// Each call builds a new dictionary, and a key written twice keeps only its last text. Long
    /// settings are broken over two literals; the ", " at the end of the first is needed, or two
    /// settings would run together. Timing is tuned by hand: in moss_coat_use leaves start 1.7 away
    /// and move inwards at 1.4 to 2 for 0.8 seconds, covering 1.12 to 1.6, while the coat appears
    /// after 0.55. In honey_biscuit_use the repeated sizes 0.75, 0.75 and 0.45, 0.45 are pauses, so
    /// the biscuit shrinks in steps instead of evenly.
    /// </summary>
    private static Dictionary<string, string> Charms() => new()
    {
        ["moss_coat_use"] = Begin(1.7f, 3113)
            + Stream("leaf", 60, "0.26 0.46", "#5e9e4c",
                "shape: Sphere, radius: 1.7, startSpeed: -2 -1.4, orbit: 160, spin: -120 120, duration: 0.9, lifetime: 0.8, position: 0 0.7 0")
            + Add("coat", "leaf", paint,
                "delay: 0.55, shape: Sphere, radius: 0.75, duration: 0.2, burst: 34, rate: 0, lifetime: 0.9, startSpeed: 0, startSize: 0.4 0.6, "
                + "startRotation: 0 360, sizes: 0.2, 1.1, 1, 1, 0.2, colors: #9adbb0, #7dbb57, #7dbb57, position: 0 0.7 0, sortingOrder: 1")
            + Add("sprouts", "sprout", paint,
                "delay: 0.2, shape: Circle, radius: 1.1, duration: 0.4, rate: 22, lifetime: 1, startSpeed: 0, startSize: 0.4 0.6, facing: Upright, "
                + "sizes: 0.1, 1.1, 1, 1, 0.2, colors: #ffffff, position: 0 0.24 0"),
        ["bright_idea_use"] = Begin(1.7f, 3126) + Stamp("idea", "1.3", "1.3", "delay: 0.15, position: 0 2.15 0, sizes: 0.1, 1.25, 0.9, 1.05, 1, 1, 1, 0.9")
            + Add("light", "glow", light,
                "delay: 0.2, duration: 0.9, rate: 8, lifetime: 0.45, startSpeed: 0, radius: 0, startSize: 3, colors: #f6b54a00, #f6b54ab0, #f6b54a00, "
                + "position: 0 2.15 0")
            + Burst("star", 14, "0.18 0.34", "2.2 3.6", "#f6b54a", "delay: 0.2, radius: 0.5, gravity: 0.5, position: 0 2.15 0")
            + Add("strength", "star", paint,
                "delay: 0.4, shape: Circle, radius: 0.8, duration: 0.7, rate: 26, lifetime: 0.7, startSpeed: 0, gravity: -4, startSize: 0.16 0.3, "
                + "colors: #f0783c00, #f0783c, #ffd87300, position: 0 0.1 0"),
        ["broth_breath_use"] = Begin(1.8f, 3127) + Stamp("soup", "1.2", "1.3", "position: 0 1.75 0, startSpeed: 0.1, angle: 0")
            + Stream("puff", 16, "0.5 0.9", "#fff3dc", "shape: Circle, radius: 0.7, gravity: -1.8, duration: 1, lifetime: 0.9 1.2")
            + Stream("heart", 12, "0.26 0.42", "#ee7f86",
                "shape: Circle, radius: 0.8, gravity: -2, startRotation: -12 12, duration: 1, lifetime: 0.9 1.1, position: 0 0.3 0")
            + Add("warmth", "glow", light,
                "duration: 1, rate: 6, lifetime: 0.6, startSpeed: 0, radius: 0, startSize: 2.6, colors: #ee7f8600, #f0a07890, #ee7f8600, "
                + "position: 0 0.7 0"),
        ["berry_wish_fall"] = Begin(1.5f, 3130)
            + Add("berries", "berry", paint,
                "shape: Circle, radius: 0.7, duration: 0.5, rate: 26, lifetime: 0.42, startSpeed: 0, gravity: 24, startSize: 0.4 0.65, "
                + "startRotation: -40 40, spin: -200 200, colors: #ffffff, position: 0 2.6 0")
            + Add("sign", "circle", paint,
                "duration: 0.1, burst: 1, rate: 0, lifetime: 1.1, startSpeed: 0, radius: 0, startSize: 2.6, spin: -120, facing: Flat, sizes: 0.1, 1, 1, "
                + "0.8, colors: #e07fa8, #e07fa8, #e07fa800, position: 0 0.06 0"),
        ["berry_wish_hit"] = Begin(1.2f) + Dust("#f4c6d8", 16, "shape: Sphere, startSize: 0.8 1.3, position: 0 0.6 0")
            + Burst("berry", 9, "0.26 0.44", "2 3.6", "#ffffff", "gravity: 8, drag: 0.4, position: 0 0.6 0")
            + Burst("star", 10, "0.16 0.3", "2 3.6", "#ffd873", "position: 0 0.6 0"),
        ["clip_the_wind_fall"] = Begin(1.2f, 3131) + Stamp("scissors", "1.5", "0.8", "position: 0 1.75 0, startRotation: 180, sizes: 0.2, 1.15, 0.85, 1.15, 0.85, 1, 1")
            + Stream("gust", 16, "0.5 0.8", "#8cc7cf", "shape: Circle, radius: 0.9, orbit: 200, duration: 0.4, position: 0 1.1 0"),
        ["clip_the_wind_hit"] = Begin(1.7f)
            + Burst("feather", 9, "0.4 0.6", "0.8 1.8", "#ffffff", "gravity: 1.1, spin: -90 90, lifetime: 1.2 1.6, drag: 1.4, position: 0 1.3 0")
            + Wave("#b98b5e", "2.6", "facing: Flat, position: 0 0.08 0") + Dust("#f2d3a2", 8),
        ["honey_biscuit_use"] = Begin(1.4f, 3128) + Stamp("biscuit", "0.9", "0.9", "position: 0 1 0.9, sizes: 0.2, 1.1, 1, 0.75, 0.75, 0.45, 0.45, 0")
            + Burst("biscuit", 8, "0.08 0.16", "1 2", "#ffffff", "delay: 0.25, gravity: 7, position: 0 1 0.9")
            + Stream("heart", 12, "0.24 0.4", "#ee7f86",
                "delay: 0.4, shape: Circle, radius: 0.7, gravity: -2, startRotation: -12 12, duration: 0.6, position: 0 0.5 0"),
    };
}
