/*
 * Writes the lasting effects of the world as text, one dictionary entry for each. An entry begins
 * with Start(0) and gains one Layer call for each kind of particle, which names the layer, its
 * picture, the element it draws on and its settings. The settings are plain strings that the
 * compiler does not check, so a slip in a name or number shows only when the text is used.
 * Assigning by key means that a name used twice keeps the later text.
 */
namespace Sample.Art;

public static partial class EffectDesigns
{
    /// <summary>What always goes on somewhere in the world, whether anybody looks or not.</summary>
    private static void DesignPlaces(Dictionary<string, string> all)
    {
        // The with expressions make changed copies, so the shared elements stay as they are for
        // other effects. Here air and dream lose their glow, while ember and star keep what they
        // have and are altered layer by layer where needed.
        var (air, ember, dream, star) = (Element.All["gale"] with { Glows = false }, Element.All["ember"], Element.All["dream"] with { Glows = false }, Element.All["star"]);
        // The last two digits of a colour are its opacity: the smoke starts and ends at 00, so
        // puffs fade in and out instead of popping. At rate 1.1 and a life of 3 to 4.2 about four
        // are there at once.
        all["chimney"] = Start(0)
            + Layer("Smoke", "puff", air,
                "radius: 0.06, angle: 6, rate: 1.1, lifetime: 3 4.2, startSpeed: 0.35 0.5, startSize: 0.3 0.5, spin: -20 20, sizes: 0.4, 1, 1.5, colors: #ffffff00, #fff6ea90, #f3e4ea60, #f3e4ea00");
        // The sparks start at height 0.4, above the foot of the flames at 0.2, and live longer, so
        // they rise out of the fire.
        all["campfire"] = Start(0)
            + Layer("Flames", "flame", ember with { Glows = false },
                "radius: 0.12, angle: 10, rate: 9, lifetime: 0.5 0.8, startSpeed: 0.5 0.8, startSize: 0.3 0.5, sizes: 1, 0.8, 0.2, position: 0 0.2 0")
            + Layer("Sparks", "glow", ember, "radius: 0.15, angle: 20, rate: 3, lifetime: 1 1.8, startSpeed: 0.6 1, startSize: 0.05 0.09, position: 0 0.4 0");
        // Moons are rare on purpose of the numbers: rate 0.25 times a life of 3.6 gives about one
        // at a time among the bubbles.
        all["deep_sleep"] = Start(0)
            + Layer("Dreams", "bubble", dream,
                "radius: 0.3, angle: 18, rate: 0.6, lifetime: 3 4, startSpeed: 0.35 0.5, startSize: 0.2 0.5, sizes: 0.2, 1, 1.2, colors: #ffffff00, #d9c8f5, #b79be0c0, #b79be000")
            + Layer("Moons", "moon", dream,
                "radius: 0.2, angle: 14, rate: 0.25, lifetime: 3.6, startSpeed: 0.4, startSize: 0.4, spin: -16 16, sizes: 0.2, 1, 1, colors: #ffffff00, #ffffff, #ffffff00");
        // Speeds from -0.3 to 0.3 send some bees inward and some outward while the orbit carries
        // them round. The colours pass from yellow through brown and back.
        all["bees"] = Start(0)
            + Layer("Bees", "glow", ember with { Glows = false },
                "shape: Sphere, radius: 1.1, rate: 5, lifetime: 1.6 2.6, startSpeed: -0.3 0.3, startSize: 0.1 0.14, orbit: 120, colors: #f6b54a00, #f6b54a, #5b3a1e, #f6b54a, #f6b54a00, position: 0 0.9 0");
        // The copy of ember has its own gravity set to zero, and the settings give the leaves a
        // gentle 0.16 instead.
        all["falling_leaves"] = Start(0)
            + Layer("Leaves", "leaf", ember with { Glows = false, Gravity = 0 },
                "shape: Circle, radius: 2.4, rate: 1.4, lifetime: 4 5, startSpeed: 0 0.1, startSize: 0.16 0.26, startRotation: 0 360, spin: -70 70, gravity: 0.16, orbit: 14, colors: #ffd87300, #f6b54a, #f0a03c, #f0783c00, position: 0 2.9 0");
        all["falling_petals"] = Start(0)
            + Layer("Petals", "leaf", dream,
                "shape: Box, boxSize: 15 0.5 12, rate: 13, lifetime: 5 6, startSpeed: 0 0.1, startSize: 0.13 0.22, startRotation: 0 360, spin: -80 80, gravity: 0.12, orbit: 6, colors: #ffc4d800, #ffc4d8, #ffdbe6, #ffc4d800, position: 0 2.6 0");
        // The sizes swing between 1 and 0.6 to look like beating wings. They are spread over the
        // whole life, so a longer lifetime also slows the beat unless more steps are added.
        all["butterflies"] = Start(0)
            + Layer("Butterflies", "butterfly", dream,
                "shape: Box, boxSize: 6 0.6 5, rate: 0.9, lifetime: 7 9, startSpeed: 0.1 0.3, startSize: 0.3 0.42, startRotation: -30 30, spin: -25 25, orbit: 35, sizes: 0.2, 1, 0.6, 1, 0.6, 1, 0.6, 1, 0.6, 1, 0.6, 1, 0.6, 1, 0.6, 1, 0.6, 1, 0.6, 1, 0.6, 1, 0.6, 1, 0.2, colors: #ffffff, position: 0 0.8 0");
        all["fireflies"] = Start(0)
            + Layer("Fireflies", "glow", star,
                "shape: Box, boxSize: 12 1 10, rate: 4, lifetime: 4 6, startSpeed: 0.1 0.25, startSize: 0.14 0.26, orbit: 12, sizes: 0.3, 1, 0.4, 1, 0.3, colors: #ffe89000, #fff0a0, #ffe890, #fff0a0, #ffe89000, position: 0 0.9 0");
        // Rate 1.4 times a life of 2.4 keeps about three beams overlapping, so one fades while
        // another brightens. The stars have no starting speed and rise only through their negative
        // gravity.
        all["gate"] = Start(0)
            + Layer("Beam", "glow", star,
                "rate: 1.4, lifetime: 2.4, startSpeed: 0, startSize: 3, sizes: 0.8, 1, 0.8, colors: #9fdcff00, #9fdcff70, #9fdcff00, position: 0 1.5 0")
            + Layer("Rise", "star", star,
                "shape: Circle, radius: 1.2, rate: 12, lifetime: 2.2 2.8, startSpeed: 0, startSize: 0.12 0.3, gravity: -0.9, orbit: 50, colors: #c8ecff00, #c8ecff, #ffffff, #c8ecff00, position: 0 0.2 0");
        // A lamp and the beam that it sends both ways in the evening; by day it must be warmer than the sky. Scripts know it by its halo.
        var lamp = star with { Glows = false };
        // This part is written by hand, so its line ends and indents carry the structure: two
        // spaces for what belongs to the root, four for what belongs to a child. The tween sits on
        // the root and turns lamp and beam together, once in 14 seconds. The beam starts switched
        // off.
        all["lighthouse"] = Start(0) + "  [RotationTween] from: 0 0 0, to: 0 360 0, duration: 14, style: Loop\n"
            + "  Lamp\n    [MeshRenderer] mesh: Art/Props/lighthouse_lamp/body, sharedMaterials: Art/Materials/toon\n"
            + "  Beam\n    active: no\n    [MeshRenderer] mesh: Art/Props/lighthouse_beam, sharedMaterials: Art/Materials/beam, castsShadow: no\n"
            + Layer("Lighthouse halo", "glow", lamp,
                "rate: 1, lifetime: 3, startSpeed: 0, startSize: 4, sizes: 0.8, 1, 0.8, colors: #ffe89000, #ffe890e0, #ffe89000");
        all["drizzle"] = Start(0)
            + Layer("Drops", "drop", Element.All["tide"] with { Glows = false },
                "shape: Circle, radius: 0.8, rate: 22, lifetime: 0.75, startSpeed: 0, startSize: 0.14 0.2, gravity: 5, colors: #8fd0ff00, #8fd0ff, #cfeaff");
        // Petals that never settle, blown along x.
        all["wind"] = Start(0)
            + Layer("Petals", "leaf", dream,
                "shape: Box, boxSize: 2 60 16, rotation: 0 0 -90, rate: 9, lifetime: 3 5, startSpeed: 2.4 3.6, startSize: 0.12 0.2, startRotation: 0 360, spin: -160 160, colors: #a37be000, #a37be0, #c9aef2, #a37be000, position: 0 1.6 0");
        // Whoever looks there finds something.
        all["glint"] = Start(0)
            + Layer("Glint", "star", star, "rate: 0.4, lifetime: 1.3, startSpeed: 0, startSize: 0.5, spin: 40, sizes: 0, 1, 0, position: 0 0.7 0");
        // Twice, and then for a while nothing.
        all["far_signal"] = Start(0)
            + Layer("Light", "glow", ember with { Glows = false }, "rate: 0.35, lifetime: 1.8, startSpeed: 0, startSize: 3.4, colors: #ffc23c00, #ffd873, #ffc23c00, #ffd873, #ffc23c00");
        // Rate 16 times a life of 6 to 9 means 96 to 144 seeds at once, which stays under the
        // limit of 160. Raise the limit together with either number.
        all["drifting_seeds"] = Start(0)
            + Layer("Seeds", "glow", star with { Glows = false },
                "shape: Box, boxSize: 60 1 60, rate: 16, lifetime: 6 9, startSpeed: 0.1 0.3, startSize: 0.12 0.2, startRotation: 0 360, spin: -30 30, gravity: -0.02, colors: #fff8ea00, #fff8ea, #fff8ea, #fff8ea00, maxParticles: 160, position: 0 1.2 0");
    }
}
