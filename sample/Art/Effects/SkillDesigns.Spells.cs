/*
 * Describes the effects of skills that act on a place, in the same way as the charms: a head from
 * Begin, then layers joined into one text under a key ending in _use, _fall or _hit. Heights are
 * measured from the feet, so things that drop start at 3 or above and flat signs lie a few
 * hundredths over the ground. Several skills are told in stages, such as gather_a_wish, where
 * sparks gather, a star drops and a burst follows. The stages are separate entries, and nothing
 * here sets the time between them.
 */
namespace Sample.Art;

// What comes over a place: from above, out of the ground or all around. They stand at the feet.
internal static partial class SkillDesigns
{
    /// <summary>
    /// For what drops, start height, gravity and lifetime belong together, since the way fallen
    /// grows with the square of the time: stones from 3.6 live 0.5 seconds, water from 3 only 0.42.
    /// Raise one alone and they vanish in the air or sink into the ground. For what gathers, speed
    /// times lifetime should stay near the radius: the wishes start 2.4 away and cover 1.98 to
    /// 2.31. Flat layers get different heights, as with the puddle at 0.05 and the wave at 0.09 in
    /// pour_out_hit, so that they don't share one plane.
    /// </summary>
    private static Dictionary<string, string> Spells() => new()
    {
        ["long_shadow_use"] = Begin(1.4f, 3103)
            + Add("shadow", "shadow", paint,
                "rotation: 90 0 0, shape: Cone, angle: 0, radius: 0.25, duration: 0.35, rate: 80, lifetime: 0.9, startSpeed: 9 10, drag: 0.6, "
                + "startSize: 1.5 2, facing: Flat, colors: #ffffff, #ffffff, #ffffff00, position: 0 0.06 0"),
        ["long_shadow_hit"] = Begin(1.2f) + Stamp("shade", "3", "0.85", "facing: Upright, position: 0 1.45 0, sizes: 0.1, 0.6, 1.1, 1, 0.8")
            + Add("pool", "shadow", paint,
                "duration: 0.1, burst: 2, rate: 0, lifetime: 1, startSpeed: 0, radius: 0, startSize: 3.6, facing: Flat, sizes: 0.4, 1, 0.9, "
                + "colors: #ffffff, #ffffff, #ffffff00, position: 0 0.05 0")
            + Burst("puff", 12, "0.3 0.6", "1 2.4", "#5b3a6e", "gravity: -1, position: 0 0.5 0"),
        ["pour_out_fall"] = Begin(1.7f, 3110)
            + Add("cloud", "puff", paint,
                "shape: Circle, radius: 0.7, duration: 0.3, burst: 12, rate: 0, lifetime: 1.2, startSpeed: 0, startSize: 1 1.5, sizes: 0.3, 1, 1, 0.8, "
                + "colors: #8fb4dc00, #8fb4dc, #8fb4dc, #8fb4dc00, position: 0 3.3 0")
            + Add("brook", "water", paint,
                "delay: 0.2, shape: Circle, radius: 0.35, duration: 0.75, rate: 34, lifetime: 0.42, startSpeed: 0, gravity: 26, startSize: 0.5 0.85, "
                + "startRotation: 0 360, colors: #ffffff, position: 0 3 0")
            + Add("drops", "drop", paint,
                "delay: 0.2, shape: Circle, radius: 0.7, duration: 0.75, rate: 40, lifetime: 0.42, startSpeed: 0, gravity: 26, startSize: 0.16 0.3, "
                + "colors: #4f94d4, position: 0 3 0"),
        ["pour_out_hit"] = Begin(1.4f)
            + Stream("splash", 9, "1.6 2.3", "#ffffff",
                "facing: Upright, startRotation: 0, duration: 0.5, lifetime: 0.35, radius: 0.25, position: 0 0.65 0, colors: #ffffff, #ffffff, #ffffff00")
            + Add("puddle", "puddle", paint,
                "duration: 0.1, burst: 1, rate: 0, lifetime: 1.3, startSpeed: 0, radius: 0, startSize: 4, facing: Flat, sizes: 0.3, 1, 1, 0.9, "
                + "colors: #ffffff, #ffffff, #ffffff00, position: 0 0.05 0")
            + Burst("drop", 30, "0.16 0.36", "3 6", "#4f94d4", "gravity: 9, drag: 0.4, startRotation: 0, spin: 0, position: 0 0.4 0")
            + Wave("#fff3dc", "4.4", "facing: Flat, lifetime: 0.6, position: 0 0.09 0"),
        ["root_tangle_fall"] = Begin(1.5f, 3112)
            + Add("roots", "root", paint,
                "shape: Circle, radius: 0.85, duration: 0.25, rate: 44, lifetime: 1.1, startSpeed: -0.5 0, drag: 1, startSize: 0.65 1, facing: Upright, "
                + "sizes: 0.05, 0.7, 1.05, 1, 1, 1, 0.1, colors: #ffffff, position: 0 0.3 0, sortingOrder: 1")
            + Dust("#b98b5e", 14, "radius: 0.9"),
        ["root_tangle_hit"] = Begin(1) + Burst("leaf", 14, "0.2 0.36", "1.4 3", "#4f8a4c", "position: 0 0.5 0")
            + Wave("#7dbb57", "2.4", "facing: Flat, position: 0 0.1 0"),
        ["cairn_fall_fall"] = Begin(1.5f, 3117)
            + Add("stones", "boulder", paint,
                "shape: Circle, radius: 0.4, duration: 0.45, rate: 13, lifetime: 0.5, startSpeed: 0, gravity: 26, startSize: 0.95 1.35, "
                + "startRotation: -30 30, spin: -160 160, colors: #ffffff, position: 0 3.6 0, sortingOrder: 1")
            + Add("shade", "shadow", paint,
                "duration: 0.1, burst: 1, rate: 0, lifetime: 0.6, startSpeed: 0, radius: 0, startSize: 3, facing: Flat, sizes: 0.2, 1, colors: #ffffff, "
                + "#ffffff, #ffffff, position: 0 0.05 0"),
        ["cairn_fall_hit"] = Begin(1.4f) + Stamp("bang", "1.6", "0.35", "position: 0 0.6 0")
            + Dust("#cfc4cf", 24, "radius: 0.7, startSpeed: 2 4.4, startSize: 0.7 1.3, lifetime: 0.7 1.1")
            + Burst("pebble", 14, "0.2 0.44", "2.4 5", "#ffffff", "gravity: 11, drag: 0.3, position: 0 0.4 0, lifetime: 0.8 1")
            + Wave("#7c7490", "4.4", "facing: Flat, lifetime: 0.5, position: 0 0.08 0"),
        ["updraft_use"] = Begin(1.2f)
            + Add("breath", "gust", paint,
                "rotation: 90 0 0, shape: Cone, angle: 6, radius: 0.4, duration: 0.45, rate: 46, lifetime: 0.55 0.7, startSpeed: 8 10, startSize: 0.9 1.6, "
                + "colors: #3f9fc800, #ffffff, #3f9fc8, #3f9fc800, position: 0 0.5 0.4"),
        ["updraft_fall"] = Begin(1.5f, 3119)
            + Stream("whirl", 14, "1.8 2.8", "#ffffff",
                "facing: Flat, spin: 700 900, gravity: -7, lifetime: 0.7 0.9, duration: 0.7, sizes: 0.5, 1, 1.2, radius: 0, startRotation: 0 360, "
                + "position: 0 0.1 0")
            + Stream("leaf", 24, "0.18 0.3", "#7dbb57", "shape: Circle, radius: 0.9, orbit: 300, gravity: -6, spin: -300 300, lifetime: 0.8 1")
            + Stream("gust", 26, "0.9 1.5", "#4aa8d0", "shape: Circle, radius: 0.8, orbit: 120, gravity: -9, startRotation: 80 100, spin: 0"),
        ["updraft_hit"] = Begin(1) + Wave("#8cc7cf", "2.6") + Burst("gust", 10, "0.4 0.7", "1.6 3", "#cfeaf2", "gravity: -3") + Dust("#e4eef0", 10),
        ["whirl_away_fall"] = Begin(1.7f, 3120) + Stamp("twister", "2.5", "1.3", "facing: Upright, position: 0 1.3 0, sizes: 0.1, 0.8, 1, 1.05, 1.1, 1.1")
            + Stream("whirl", 16, "1.2 2.4", "#8cc7cf",
                "facing: Flat, spin: 900 1100, gravity: -5, lifetime: 0.6 0.8, duration: 0.9, sizes: 0.4, 1, 1.2, radius: 0.05, position: 0 0.1 0")
            + Stream("leaf", 30, "0.2 0.34", "#7dbb57", "shape: Circle, radius: 1.1, orbit: 520, gravity: -4, spin: -400 400, duration: 1, lifetime: 0.9")
            + Stream("puff", 20, "0.5 0.9", "#cfeaf2", "shape: Circle, radius: 0.7, orbit: 420, gravity: -3.4, duration: 1"),
        ["whirl_away_hit"] = Begin(1) + Wave("#8cc7cf", "3.4", "facing: Flat, position: 0 0.1 0")
            + Burst("gust", 14, "0.5 0.9", "2.4 4.4", "#cfeaf2", "gravity: -2, position: 0 0.7 0") + Dust("#e4eef0", 14),
        ["sunday_peal_use"] = Begin(2.1f, 3121) + Stamp("bell", "1.8", "1.5", "position: 0 2.3 0, startRotation: 24, spin: -32")
            + Add("rings", "ring", paint,
                "duration: 1, rate: 5, lifetime: 0.8, startSpeed: 0, radius: 0, startSize: 6, sizes: 0.15, 1, colors: #f6b54a, #ee7f86, #ee7f8600, "
                + "position: 0 2.2 0")
            + Stream("note", 18, "0.3 0.5", "#d0568a", "shape: Sphere, radius: 0.5, startSpeed: 2 3, duration: 1, startRotation: -15 15, position: 0 2.2 0"),
        ["sunday_peal_hit"] = Begin(1.1f) + Stamp("bang", "1.2", "0.35", "position: 0 0.7 0") + Wave("#ee7f86", "2.6", "position: 0 0.7 0")
            + Burst("note", 10, "0.26 0.42", "1.4 2.8", "#d0568a", "gravity: -0.6, startRotation: -20 20, spin: -40 40, position: 0 0.7 0"),
        ["morning_mist_use"] = Begin(2.6f, 3123)
            + Add("mist", "puff", paint,
                "shape: Circle, radius: 1, duration: 0.9, rate: 50, lifetime: 1.4 1.9, startSpeed: 0 5, drag: 0.9, startSize: 1.6 2.8, "
                + "startRotation: 0 360, spin: -16 16, sizes: 0.5, 1, 1.1, colors: #e4e9f000, #e4e9f0b8, #e4e9f0a0, #e4e9f000, position: 0 0.5 3.3")
            + Add("drops", "bubble", paint,
                "shape: Circle, radius: 1, duration: 1, rate: 16, lifetime: 1.4, startSpeed: 1 4, drag: 0.9, startSize: 0.1 0.24, gravity: -0.3, "
                + "colors: #ffffff00, #ffffff, #ffffff00, position: 0 0.6 3.3"),
        ["gather_a_wish_use"] = Begin(1.7f, 3124)
            + Stamp("star", "2.4", "1.3", "position: 0 2.5 0, spin: 60, sizes: 0.05, 0.3, 0.6, 0.9, 1.1, 1, colors: #b79be0, #b79be0, #ffd873, #ffd873, #ffd87300")
            + Add("wishes", "star", paint,
                "shape: Sphere, radius: 2.4, duration: 0.7, rate: 60, lifetime: 0.55, startSpeed: -4.2 -3.6, startSize: 0.2 0.4, spin: 200, "
                + "colors: #ffd87300, #ffd873, #fff3dc, position: 0 0.9 0, sortingOrder: 1")
            + Add("light", "glow", light,
                "duration: 0.9, rate: 10, lifetime: 0.4, startSpeed: 0, radius: 0, startSize: 2.4, colors: #6e63c400, #8f80e0c0, #6e63c400, "
                + "position: 0 0.9 0")
            + Add("sign", "circle", paint,
                "duration: 0.1, burst: 1, rate: 0, lifetime: 1.3, startSpeed: 0, radius: 0, startSize: 3, spin: 120, facing: Flat, sizes: 0.1, 1, 1, 1, "
                + "0.8, colors: #6e63c4, #6e63c4, #6e63c400, position: 0 0.06 0"),
        ["gather_a_wish_fall"] = Begin(1)
            + Add("wish", "star", paint,
                "duration: 0.1, burst: 1, rate: 0, lifetime: 0.5, startSpeed: 0, radius: 0, gravity: 30, startSize: 2.6, spin: 300, colors: #ffe9a0, "
                + "position: 0 4.2 0, sortingOrder: 1")
            + Add("tail", "star", paint,
                "shape: Box, boxSize: 0.5 0.3 0.5, duration: 0.3, rate: 90, lifetime: 0.45, startSpeed: 0, gravity: 26, startSize: 0.2 0.5, "
                + "colors: #b79be0, #ffd873, #ffd87300, position: 0 4.2 0"),
        ["gather_a_wish_hit"] = Begin(1.4f) + Flash("#b9a8ff", "5", "lifetime: 0.4, position: 0 0.6 0")
            + Wave("#6e63c4", "4.6", "lifetime: 0.6, position: 0 0.6 0") + Wave("#ffd873", "5", "facing: Flat, lifetime: 0.6, position: 0 0.1 0")
            + Burst("star", 34, "0.2 0.5", "2.4 6", "#ffd873", "lifetime: 0.7 1.2, gravity: 2, position: 0 0.6 0")
            + Burst("star", 16, "0.2 0.4", "2 5", "#a08fe8", "lifetime: 0.7 1.2, gravity: 1, position: 0 0.6 0"),
        ["last_light_use"] = Begin(2.1f, 3125) + Stamp("sunrise", "3.2", "1.6", "position: 0 2.1 -0.6, spin: 30, sizes: 0.05, 0.5, 0.9, 1, 1.05, 1")
            + Add("rays", "glow", light,
                "duration: 1.2, rate: 8, lifetime: 0.5, startSpeed: 0, radius: 0, startSize: 5.5, colors: #f6b54a00, #f6953ca0, #f6b54a00, "
                + "position: 0 2 -0.6")
            + Add("motes", "star", paint,
                "shape: Circle, radius: 1.2, duration: 1.1, rate: 30, lifetime: 0.8, startSpeed: 0, gravity: -4, startSize: 0.14 0.32, "
                + "colors: #f6b54a00, #f0783c, #ffd87300, position: 0 0.1 0"),
        ["last_light_fall"] = Begin(1.2f)
            + Add("beam", "glow", paint,
                "shape: Box, boxSize: 0.7 3.8 0.7, duration: 0.55, rate: 90, lifetime: 0.3, startSpeed: 0, startSize: 1.2 1.9, colors: #ffd87300, "
                + "#ffd873, #f6953c00, position: 0 1.9 0")
            + Add("light", "glow", light,
                "duration: 0.6, rate: 14, lifetime: 0.3, startSpeed: 0, radius: 0, startSize: 4, colors: #f0783c00, #f0783cb0, #f0783c00, "
                + "position: 0 1 0"),
        ["last_light_hit"] = Begin(1.4f) + Flash("#ffd070", "6", "lifetime: 0.5, position: 0 0.6 0")
            + Stamp("sunrise", "2.6", "0.5", "spin: 90, position: 0 0.7 0") + Wave("#f0783c", "5.4", "facing: Flat, lifetime: 0.7, position: 0 0.1 0")
            + Burst("star", 36, "0.2 0.44", "3 7", "#f6b54a", "lifetime: 0.7 1.2, position: 0 0.6 0")
            + Burst("flame", 14, "0.4 0.7", "1.6 3.6", "#f0783c", "gravity: -2, spin: 0, startRotation: -20 20, position: 0 0.6 0"),
    };
}
