/*
 * Builds the effect texts for skills that send something to their target, mostly as a pair of
 * "_flight" and "_hit". A flight starts with Missile, which gives two layers, the flying picture
 * and its trail, and may add more layers to travel along. A hit is put together from short layers
 * such as Stamp, Burst and Wave. Design merges the result into All, and each layer's settings pass
 * through Add, where a later setting replaces the usual one of the same name.
 */
namespace Sample.Art;

// What flies straight, and what is thrown in an arc.
internal static partial class SkillDesigns
{
    /// <summary>
    /// The flights pass 0 seconds to Begin, and the picture in Missile lives for 3600, so neither
    /// tells how long the way takes. Missile takes size, spin, trail and trail colour before the
    /// picture's own colour: wick_flick's trail is #f0783c and its flame #ffb050. Colours given to
    /// the helpers need exactly six digits, because the helpers append two more, as in #f0783c00. A
    /// replaced list is replaced whole: in wool_crackle_use "sizes: 1, 0.9" takes the place of
    /// "0.3, 1, 0.3", with nothing left of the third size. The soup bowl copies the missile's
    /// endless single particle, so that both last equally long.
    /// </summary>
    private static Dictionary<string, string> Throws() => new()
    {
        ["wick_flick_flight"] = Begin(0, 3107) + Missile("flame", "0.8", "0", "flame", "#f0783c", "#ffb050")
            + Add("light", "glow", light, "rate: 12, lifetime: 0.2, startSpeed: 0, startSize: 0.8, colors: #f0783c90, #f0783c00"),
        ["wick_flick_hit"] = Begin(1) + Flash("#f0783c", "1.5")
            + Burst("flame", 12, "0.4 0.7", "0.8 2", "#f0783c", "gravity: -2.4, startRotation: -20 20, spin: 0")
            + Burst("star", 6, "0.12 0.2", "2 3.6", "#ffd873") + Wave("#f6b54a", "1.5"),
        ["lantern_burst_flight"] = Begin(0) + Missile("paper_lantern", "0.95", "220", "star", "#ffd873")
            + Add("light", "glow", light, "rate: 12, lifetime: 0.25, startSpeed: 0, startSize: 1.6, colors: #f0783ca0, #f0783c00"),
        ["lantern_burst_hit"] = Begin(1.6f, 3108) + Flash("#ffb050", "5", "lifetime: 0.4") + Stamp("sunrise", "2.6", "0.45", "spin: 70")
            + Wave("#f0783c", "4.2", "lifetime: 0.55") + Wave("#ffd873", "5", "facing: Flat, lifetime: 0.6, position: 0 -0.5 0")
            + Burst("flame", 22, "0.4 0.8", "2 4.6", "#f0783c", "gravity: -2, spin: -40 40, drag: 2.6, lifetime: 0.6 1.1")
            + Burst("star", 18, "0.14 0.3", "4 7", "#ffe9a0", "lifetime: 0.6 1")
            + Add("smoke", "puff", paint,
                "delay: 0.15, shape: Sphere, radius: 0.5, duration: 0.2, burst: 8, rate: 0, lifetime: 0.8 1.2, startSpeed: 0.5 1.2, gravity: -1, "
                + "startSize: 0.8 1.4, sizes: 0.5, 1, colors: #5b3a6e00, #5b3a6e80, #5b3a6e00"),
        ["puddle_splash_flight"] = Begin(0) + Missile("water", "0.7", "120", "drop", "#4f94d4"),
        ["puddle_splash_hit"] = Begin(1.2f, 3109) + Stamp("splash", "2.1", "0.5", "facing: Upright, position: 0 0.75 0, sizes: 0.1, 1, 1.1, 0.9")
            + Add("puddle", "puddle", paint,
                "duration: 0.1, burst: 1, rate: 0, lifetime: 1.1, startSpeed: 0, radius: 0, startSize: 2.6, facing: Flat, sizes: 0.3, 1, 1, 1, 0.8, "
                + "colors: #ffffff, #ffffff, #ffffff00, position: 0 0.05 0")
            + Burst("drop", 18, "0.16 0.34", "2.4 5", "#4f94d4", "gravity: 9, drag: 0.4, startRotation: 0, spin: 0, position: 0 0.5 0")
            + Wave("#fff3dc", "2.8", "facing: Flat, position: 0 0.08 0"),
        ["seed_shot_flight"] = Begin(0) + Missile("seed", "0.42", "900", "leaf", "#7dbb57"),
        ["seed_shot_hit"] = Begin(1.2f, 3111) + Wave("#7dbb57", "1.3")
            + Stamp("sprout", "0.95", "0.9", "position: 0 0.6 0, sizes: 0.05, 0.3, 1.15, 1, 1, 1, 0.9") + Burst("leaf", 11, "0.16 0.32", "1.6 3.4", "#7dbb57"),
        ["wool_crackle_use"] = Begin(1.1f)
            + Stream("bolt", 22, "0.3 0.55", "#e5b32e", "shape: Sphere, radius: 0.75, lifetime: 0.12 0.2, duration: 0.7, position: 0 0.6 0, sizes: 1, 0.9"),
        ["wool_crackle_flight"] = Begin(0, 3114) + Missile("wool", "0.75", "160", "bolt", "#e5b32e")
            + Add("sparks", "bolt", paint,
                "shape: Sphere, radius: 0.42, rate: 26, lifetime: 0.1 0.16, startSpeed: 0, startSize: 0.3 0.5, startRotation: 0 360, colors: #ffd873, "
                + "#e5b32e, sortingOrder: 3"),
        ["wool_crackle_hit"] = Begin(1.1f) + Flash("#ffe060", "2")
            + Stream("bolt", 34, "0.5 1", "#f2c22e", "shape: Sphere, radius: 0.65, lifetime: 0.1 0.2, duration: 0.55, sizes: 1, 0.9")
            + Burst("wool", 6, "0.2 0.36", "1.2 2.4", "#ffffff", "gravity: 0.6") + Wave("#e5b32e", "2"),
        ["window_frost_flight"] = Begin(0) + Missile("pane", "0.75", "300", "flake", "#7fb9e6")
            + Add("needles", "icicle", paint,
                "shape: Sphere, radius: 0.2, rate: 14, lifetime: 0.3, startSpeed: 0.2, startSize: 0.2 0.34, startRotation: 0 360, staysBehind: yes, "
                + "colors: #ffffff, #ffffff00"),
        ["window_frost_hit"] = Begin(1.3f, 3115) + Stamp("pane", "2.1", "0.8", "spin: 25") + Burst("icicle", 9, "0.3 0.5", "1.8 3.4", "#ffffff", "gravity: 5")
            + Burst("flake", 12, "0.14 0.26", "1 2.4", "#7fb9e6", "gravity: 0.8, lifetime: 0.8 1.2")
            + Add("floor", "pane", paint,
                "duration: 0.1, burst: 1, rate: 0, lifetime: 1.2, startSpeed: 0, radius: 0, startSize: 2.8, facing: Flat, sizes: 0.2, 1, 1, 1, "
                + "colors: #ffffffc0, #ffffffc0, #ffffff00, position: 0 -0.55 0"),
        ["pebble_toss_flight"] = Begin(0) + Missile("boulder", "0.95", "540", "puff", "#fff3dc"),
        ["pebble_toss_hit"] = Begin(0.9f, 3116) + Stamp("bang", "1.1", "0.35") + Burst("pebble", 9, "0.26 0.46", "1.8 3.4", "#ffffff", "gravity: 9, drag: 0.4")
            + Dust("#d8cfd8", 7, "position: 0 0 0"),
        ["mud_pelting_flight"] = Begin(0) + Missile("mud", "0.6", "200", "mud", "#ffffff"),
        ["mud_pelting_hit"] = Begin(0.9f, 3118) + Stamp("splat", "1.35", "0.7", "startRotation: 0 360, sizes: 0.3, 1.1, 1, 1, 0.9")
            + Burst("mud", 9, "0.12 0.26", "1.8 3.6", "#ffffff", "gravity: 9, drag: 0.4"),
        ["soup_dream_flight"] = Begin(0, 3129) + Missile("bubble", "0.85", "40", "bubble", "#b79be0")
            + Add("bowl", "soup", paint,
                "burst: 1, rate: 0, duration: 3600, lifetime: 3600, startSpeed: 0, radius: 0, startSize: 0.5, colors: #ffffff, maxParticles: 1, "
                + "sortingOrder: 1"),
        ["soup_dream_hit"] = Begin(1.7f) + Stamp("soup", "1.25", "1.5", "position: 0.2 0.4 0, startSpeed: 0.12, angle: 0")
            + Burst("bubble", 9, "0.16 0.36", "0.5 1.3", "#b79be0", "gravity: -0.8, spin: 0, lifetime: 1 1.5"),
        ["lullaby_flight"] = Begin(0, 3122) + Missile("note", "0.8", "0", "note", "#a487d6", "#7a58c8"),
        ["lullaby_hit"] = Begin(1.8f) + Stamp("moon", "1.2", "1.6", "position: 0.3 0.42 0, startRotation: -12")
            + Burst("note", 8, "0.24 0.4", "0.5 1.2", "#8a6bd0", "gravity: -0.7, spin: -20 20, startRotation: -15 15, lifetime: 1 1.6")
            + Add("stars", "star", paint,
                "shape: Circle, radius: 0.7, duration: 1, rate: 12, lifetime: 0.6, startSpeed: 0, startSize: 0.16 0.3, orbit: 80, colors: #ffd87300, "
                + "#ffd873, #ffd87300, position: 0 0.1 0"),
        ["paper_lantern_flight"] = Begin(0, 3132) + Missile("paper_lantern", "0.7", "420", "star", "#ffd873"),
        ["brass_lantern_flight"] = Begin(0, 3132) + Missile("brass_lantern", "0.75", "420", "star", "#fff3a0"),
    };
}
