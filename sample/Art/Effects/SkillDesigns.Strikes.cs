/*
 * Builds the effect texts for skills whose entries here have a use, a fall or a hit, but no
 * flight. Each entry joins the head that Begin writes with the text of one particle layer per call
 * of Stamp, Burst, Wave, Flash, Dust or Add, in the order written. Design calls Strikes while All
 * is being initialised and merges its entries with those of Throws, Spells and Charms.
 */
namespace Sample.Art;

// For who goes up to the target.
internal static partial class SkillDesigns
{
    /// <summary>
    /// Names must be unique across the four kinds, since Design merges them with Add, which throws
    /// on a second one; within this initialiser a repeated name would silently replace the first.
    /// Where a list runs over two strings, the ", " at the seam must stay: "sizes: 0.6, 1, " and
    /// "1.05" would otherwise read as 11.05. Begin without a number leaves out the sound line, so
    /// tail_sweep sounds on use and not again on the hit.
    /// </summary>
    private static Dictionary<string, string> Strikes() => new()
    {
        ["nudge_hit"] = Begin(1, 3101) + Stamp("bang", "1.3", "0.4", "startRotation: -20 20") + Wave("#f6b54a", "1.9")
            + Burst("star", 7, "0.2 0.34", "2 3.6", "#fff3dc")
            + Dust("#f2d3a2", 8, "position: 0 -0.5 0"),
        ["tail_sweep_use"] = Begin(1, 3102)
            + Add("sweep", "sweep", paint,
                "duration: 0.1, burst: 1, rate: 0, lifetime: 0.42, startSpeed: 0, radius: 0, startSize: 4.2, spin: 900, facing: Flat, sizes: 0.6, 1, "
                + "1.05, colors: #fff3dc, #f6b54a, #f0783c00, position: 0 0.45 0.8")
            + Add("second", "sweep", paint,
                "delay: 0.07, duration: 0.1, burst: 1, rate: 0, lifetime: 0.42, startSpeed: 0, radius: 0, startSize: 3.3, spin: 900, facing: Flat, "
                + "sizes: 0.6, 1, 1.05, colors: #ffffff, #ffd873, #f6b54a00, position: 0 0.4 0.8")
            + Dust("#f2d3a2", 16, "radius: 1.2, startSpeed: 1.6 3"),
        ["tail_sweep_hit"] = Begin(1) + Stamp("sweep", "3.2", "0.4", "startRotation: 60, spin: -500, colors: #ffffff, #f6b54a, #f0783c, #f0783c00")
            + Stamp("bang", "1", "0.35", "position: 0 0.25 0")
            + Burst("star", 9, "0.16 0.3", "2.4 4", "#ffd873", "shape: Circle")
            + Wave("#fff3dc", "2.6", "facing: Flat, position: 0 0.1 0"),
        ["rust_bump_hit"] = Begin(1.1f, 3104) + Stamp("gear", "1.5", "0.5", "spin: 260") + Flash("#ffd873", "2") + Wave("#7c7490", "2.2")
            + Burst("gear", 5, "0.24 0.4", "2.4 4.2", "#ffffff", "gravity: 8, drag: 0.5, lifetime: 0.8")
            + Burst("shard", 16, "0.08 0.2", "2 5", "#c8643c", "gravity: 9, drag: 0.6, lifetime: 0.7 1"),
        ["bramble_hug_fall"] = Begin(1.2f, 3105)
            + Add("brambles", "bramble", paint,
                "shape: Circle, radius: 0.95, duration: 0.1, burst: 9, rate: 0, lifetime: 1, startSpeed: -1.1 -0.9, drag: 1.6, startSize: 1.15 1.4, "
                + "facing: Upright, orbit: 70, sizes: 0.1, 1.1, 1, 1, 0.9, 0.1, colors: #ffffff, #ffffff, #ffffff, position: 0 0.45 0, sortingOrder: 1"),
        ["bramble_hug_hit"] = Begin(1.2f) + Wave("#ee7f86", "1.8")
            + Burst("heart", 7, "0.22 0.4", "1 2", "#ee7f86", "gravity: -1.4, spin: -30 30, startRotation: -15 15, lifetime: 0.8 1.1")
            + Burst("leaf", 9, "0.14 0.28", "1.6 3", "#4f8a4c"),
        ["late_arrival_hit"] = Begin(1.1f, 3106) + Stamp("clock", "1.15", "0.7", "position: 0 0.85 0, startRotation: -14") + Stamp("bang", "1.6", "0.38")
            + Wave("#fff3dc", "2.4") + Dust("#f2d3a2", 14, "startSpeed: 2 3.4, position: 0 -0.5 0")
            + Burst("star", 8, "0.14 0.28", "3 5", "#ffd873"),
    };
}
