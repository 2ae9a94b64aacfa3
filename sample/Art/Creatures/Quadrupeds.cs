/*
 * Builds three four-legged creatures, one per public method, which share no state and can be
 * called in any order. Each makes its rig, fills sculpts with shapes bound to the rig's bones,
 * joins them in a model and returns it in a Being with motions. AddLegs serves all three and
 * writes into the sculpt it is given; AddMushroom and AddFlower write into the model and dress the
 * back of Mosshump. Coordinates are absolute, with the head towards positive z and the feet near y
 * 0.
 */
namespace Sample.Art;

/// <summary>Creatures on four legs.</summary>
public static class Quadrupeds
{
    /// <summary>A fox cub that carries its fire in its tail.</summary>
    public static Being Cindertail()
    {
        var (fur, belly, sock) = (Palette.Ember, Palette.Cream, Palette.Plum);
        var rig = Rigs.Quadruped(new(0, 0.46f, -0.24f), new(0, 0.5f, 0.18f), new(0, 0.88f, 0.36f), 0.11f, new(0, 1.02f, -0.78f));
        // Gives the bones that the face loop looks up as Ear R and Ear L, so it comes before that
        // loop.
        rig.AddPair("Ear #", "Bip01 Head", new(0.15f, 1.05f, 0.32f));
        var (hips, chest, neck, head) = (rig["Bip01"], rig["Bip01 Spine1"], rig["Bip01 Neck"], rig["Bip01 Head"]);
        var body = new Sculpt(0.046f) { Softness = 0.12f }
            .Ball(chest, new(0, 0.5f, 0.16f), new(0.165f, 0.18f, 0.19f), fur)
            .Limb(rig["Bip01 Spine"], new(0, 0.49f, 0.1f), new(0, 0.47f, -0.2f), 0.145f, 0.145f, fur)
            .Ball(hips, new(0, 0.46f, -0.24f), new(0.16f, 0.16f, 0.17f), fur)
            .Limb(neck, new(0, 0.58f, 0.2f), new(0, 0.76f, 0.3f), 0.13f, 0.12f, fur);
        // Softness works on the shapes that follow, so it is set again before each group: the
        // trunk flows together, the legs stay apart.
        body.Softness = 0.05f;
        // The numbers repeat the shoulder, hip and spacing of the rig above, and have to change
        // with them.
        AddLegs(body, rig, 0.11f, new(0.5f, 0.18f), new(0.46f, -0.24f), 0.062f, fur, sock);
        // The tail gets its own softness. The last paint below falls under zero above a line that
        // waves between y 0.79 and 0.89; adding 9 in front of z -0.4 lifts the neck, which reaches
        // a similar height, far out of its range.
        body.Softness = 0.09f;
        // The tail swells like a flame and glows towards its tip.
        body.Limb(rig["Tail1"], new(0, 0.5f, -0.36f), new(0, 0.6f, -0.52f), 0.055f, 0.1f, fur)
            .Ball(rig["Tail2"], new(0, 0.72f, -0.62f), new(0.135f, 0.17f, 0.135f), fur, new(-25, 0, 0))
            .Limb(rig["Tail3"], new(0, 0.86f, -0.66f), new(0, 1.1f, -0.6f), 0.11f, 0.012f, Palette.Honey.Glowing(0.7f))
            .Paint(new(0, 0.5f, 0.32f), new(0.1f, 0.2f, 0.16f), belly, 0.05f)
            .Paint(p => 0.84f + 0.05f * MathF.Sin(p.x * 40) - p.y + (p.z > -0.4f ? 9 : 0), Palette.Honey.Glowing(0.75f), 0.05f);
        // Head and ears get a separate sculpt, so the belly and tail paints of the body cannot
        // reach them.
        var face = new Sculpt(0.038f) { Softness = 0.08f }
            .Ball(head, new(0, 0.9f, 0.36f), new(0.225f, 0.195f, 0.2f), fur)
            .Ball(head, new(0.13f, 0.84f, 0.4f), new(0.1f, 0.075f, 0.1f), belly).Ball(head, new(-0.13f, 0.84f, 0.4f), new(0.1f, 0.075f, 0.1f), belly)
            .Ball(head, new(0, 0.835f, 0.54f), new(0.075f, 0.058f, 0.1f), belly)
            .Paint(new(0, 0.77f, 0.5f), new(0.2f, 0.1f, 0.2f), belly, 0.04f);
        face.Softness = 0.03f;
        foreach (var side in (ReadOnlySpan<int>)[1, -1])
        {
            var ear = rig[side > 0 ? "Ear R" : "Ear L"];
            face.Ball(ear, new(0.165f * side, 1.13f, 0.31f), new(0.085f, 0.18f, 0.045f), fur, new(0, 0, -20 * side));
            // The rose patch shares the tilt of the ear and sits a little in front of it; the dark
            // tip that follows is painted last and wins where the two overlap.
            face.Paint(new Vector3(0.165f * side, 1.11f, 0.36f), new(0.045f, 0.12f, 0.04f), Palette.Rose, 0.03f, new(0, 0, -20 * side));
            face.Paint(new Vector3(0.225f * side, 1.29f, 0.31f), new(0.08f, 0.07f, 0.08f), sock, 0.03f);
        }
        var model = new Model().Add(body).Add(face)
            .AddEyes(head, new(0.1f, 0.905f, 0.535f), 0.047f, Palette.Honey, 24)
            .Ball(head, new(0, 0.865f, 0.635f), new(0.026f, 0.02f, 0.02f), Quaternion.Identity, _ => Palette.Night, 6);
        return new Being("Cindertail", rig, model, QuadrupedMotions.For(0.5f), 0.35f, 1.3f);
    }

    /// <summary>An old wanderer with a meadow on its back.</summary>
    public static Being Mosshump()
    {
        var (skin, belly) = (Palette.Soil, Palette.Sand);
        // No ear pair is added here, and the method looks none up.
        var rig = Rigs.Quadruped(new(0, 0.42f, -0.22f), new(0, 0.42f, 0.2f), new(0, 0.5f, 0.68f), 0.25f, new(0, 0.3f, -0.72f));
        var (hips, spine, chest, head) = (rig["Bip01"], rig["Bip01 Spine"], rig["Bip01 Spine1"], rig["Bip01 Head"]);
        var body = new Sculpt(0.058f) { Softness = 0.1f }
            .Ball(spine, new(0, 0.38f, 0), new(0.4f, 0.2f, 0.47f), belly)
            .Limb(rig["Bip01 Neck"], new(0, 0.4f, 0.34f), new(0, 0.47f, 0.58f), 0.14f, 0.13f, skin)
            .Limb(rig["Tail1"], new(0, 0.36f, -0.42f), new(0, 0.28f, -0.68f), 0.09f, 0.025f, skin);
        body.Softness = 0.06f;
        // Shoulder and hip share the height 0.42, so front and back legs differ only by their
        // place in z and the width of the upper part.
        AddLegs(body, rig, 0.25f, new(0.42f, 0.2f), new(0.42f, -0.22f), 0.105f, skin, skin.Darker(0.2f));
        var face = new Sculpt(0.044f) { Softness = 0.08f }
            .Ball(head, new(0, 0.52f, 0.7f), new(0.19f, 0.165f, 0.18f), skin).Ball(head, new(0, 0.46f, 0.82f), new(0.12f, 0.08f, 0.1f), belly)
            .Paint(new(0, 0.42f, 0.8f), new(0.18f, 0.09f, 0.2f), belly, 0.05f);
        // The cut is wider than the hill and reaches up to y 0.38, which takes off the rounded
        // underside above the belly. The paints then give leaf above about 0.66 and bark below
        // about 0.46; noise in both makes the borders ragged.
        var hill = new Sculpt(0.077f) { Softness = 0.12f, Roughness = 0.07f, RoughnessSize = 0.13f }
            .Ball(spine, new(0, 0.5f, -0.02f), new(0.46f, 0.32f, 0.5f), Palette.Moss).Cut(new(0, 0.18f, 0), new(0.8f, 0.2f, 0.8f), Palette.Bark)
            .Paint(p => 0.66f + 0.1f * Noise.At(p * 7) - p.y, Palette.Leaf, 0.12f)
            .Paint(p => p.y - 0.46f - 0.05f * Noise.At(p * 9), Palette.Bark, 0.04f);
        var model = new Model().Add(body).Add(face).Add(hill).AddEyes(head, new(0.115f, 0.56f, 0.845f), 0.042f, Palette.Leaf, 24)
            .AddSmile(head, new(0, 0.47f, 0.925f), 0.055f).AddCheeks(head, new(0.14f, 0.485f, 0.86f), 0.03f, Palette.Rose);
        // Top turns an x and z into a point on the hill, so the y of 0 passed in is no height. It
        // needs the finished hill, and the spine bone is the hill's own, so the mushrooms move
        // with it.
        AddMushroom(model, spine, hill.Top(new(0.16f, 0, 0.08f)), 0.11f, Palette.Rose);
        AddMushroom(model, spine, hill.Top(new(0.02f, 0, -0.06f)), 0.15f, Palette.Ember);
        AddMushroom(model, spine, hill.Top(new(-0.2f, 0, -0.16f)), 0.08f, Palette.Rose);
        // Size scales a base of 0.065, giving 0.065, 0.052 and 0.0455. The flowers are lifted 0.02
        // off the surface, and those in front of the middle are cream, the one behind it lilac.
        foreach (var (x, z, size) in new[] { (-0.16f, 0.18f, 1f), (0.25f, -0.18f, 0.8f), (-0.05f, 0.3f, 0.7f) })
            AddFlower(model, spine, hill.Top(new(x, 0, z)) + Vector3.Up * 0.02f, 0.065f * size, z > 0 ? Palette.Cream : Palette.Lilac);
        return new Being("Mosshump", rig, model, QuadrupedMotions.For(0.42f), 0.5f, 1);
    }

    /// <summary>A mountain ram wrapped in evening cloud; people ride it.</summary>
    public static Being Thistleram()
    {
        var (wool, skin) = (Palette.Lilac.Lighter(0.45f), Palette.Plum);
        var rig = Rigs.Quadruped(new(0, 0.84f, -0.34f), new(0, 0.88f, 0.28f), new(0, 1.32f, 0.68f), 0.2f, new(0, 0.98f, -0.82f));
        rig.AddPair("Ear #", "Bip01 Head", new(0.17f, 1.34f, 0.62f));
        var (hips, spine, chest, head) = (rig["Bip01"], rig["Bip01 Spine"], rig["Bip01 Spine1"], rig["Bip01 Head"]);
        var legs = new Sculpt(0.064f) { Softness = 0.08f };
        // Legs have their own sculpt, so that the lilac painted low on the fleece leaves their
        // dark colour alone.
        AddLegs(legs, rig, 0.2f, new(0.88f, 0.28f), new(0.84f, -0.34f), 0.085f, skin, Palette.Night);
        var fleece = new Sculpt(0.06f) { Softness = 0.03f };
        for (var i = 0; i < 64; i++)
        {
            // Puffs spread evenly over a long round body.
            var (up, around) = (1 - 2 * (i + 0.5f) / 64, i * 2.39996f);
            // The 64 heights run from 0.984 to -0.984, so this is always a real radius above zero.
            // Together with steps of about 137.5 degrees it spreads the puffs without visible
            // rows.
            var flat = MathF.Sqrt(1 - up * up);
            var z = MathF.Sin(around) * flat * 0.52f;
            // Each puff follows the nearest part of the trunk: z 0.3 goes to the chest, 0 to the
            // spine and -0.3 to the hips. The test uses z before it is moved back by 0.03.
            fleece.Round(z > 0.12f ? chest : z < -0.16f ? hips : spine, new(MathF.Cos(around) * flat * 0.29f, 0.92f + up * 0.27f, z - 0.03f), 0.115f + 0.02f * (i % 3), wool);
        }
        // Nine steps of 0.7 radians make 6.3, almost exactly one turn, so the collar closes. Every
        // second puff sits 0.04 higher before the ring is tilted by 35 degrees.
        for (var i = 0; i < 9; i++)
            fleece.Round(rig["Bip01 Neck"], new Vector3(0, 1.08f, 0.42f) + Quaternion.Euler(35, 0, 0) * new Vector3(MathF.Cos(i * 0.7f) * 0.15f, 0.04f * (i % 2), MathF.Sin(i * 0.7f) * 0.15f), 0.13f, wool);
        // The large ball fills the middle, so no hole shows between the puffs. The paint falls
        // below zero under about y 0.78, which shades the lower wool along a ragged edge.
        fleece.Ball(spine, new(0, 0.92f, -0.03f), new(0.3f, 0.28f, 0.5f), wool).Round(rig["Tail1"], new(0, 1.02f, -0.66f), 0.12f, wool)
            .Paint(p => p.y - 0.78f - 0.07f * Noise.At(p * 8), Palette.Lilac, 0.18f);
        var face = new Sculpt(0.045f) { Softness = 0.08f }
            .Ball(head, new(0, 1.35f, 0.68f), new(0.19f, 0.2f, 0.19f), skin).Limb(head, new(0, 1.3f, 0.76f), new(0, 1.2f, 0.94f), 0.14f, 0.105f, skin)
            .Paint(new(0, 1.17f, 1.03f), new(0.13f, 0.1f, 0.1f), Palette.Rose.Darker(0.15f), 0.05f);
        var horns = new Sculpt(0.034f) { Softness = 0.012f };
        foreach (var side in (ReadOnlySpan<int>)[1, -1])
        {
            face.Ball(rig[side > 0 ? "Ear R" : "Ear L"], new(0.28f * side, 1.3f, 0.62f), new(0.13f, 0.05f, 0.07f), skin, new(0, 0, -22 * side));
            // The horn winds outwards in ever smaller steps.
            var last = new Vector3(0.1f * side, 1.52f, 0.64f);
            for (var i = 1; i <= 12; i++)
            {
                var (turn, reach) = (i * 0.5f, 0.215f - i * 0.0125f);
                // X grows by 0.018 a step while y and z circle around (1.45, 0.52) with shrinking
                // reach, which makes a spiral that leads away from the head: x goes from 0.178 to
                // 0.376.
                var next = new Vector3((0.16f + i * 0.018f) * side, 1.45f + MathF.Cos(turn) * reach * 0.95f, 0.52f - MathF.Sin(turn) * reach);
                // Radii drop by 0.0045 a step, down to 0.022 at the tip, and stay positive for
                // these twelve steps; eighteen would bring them below zero. Colours alternate to
                // form rings.
                horns.Limb(head, last, next, 0.08f - i * 0.0045f, 0.076f - i * 0.0045f, i % 2 == 0 ? Palette.Honey : Palette.Sand);
                // Without this, every piece would start at the root on the head instead of
                // carrying on the curve.
                last = next;
            }
        }
        var puff = new Sculpt(0.05f) { Softness = 0.03f }
            .Round(head, new(0, 1.55f, 0.68f), 0.115f, wool).Round(head, new(0.09f, 1.5f, 0.74f), 0.08f, wool).Round(head, new(-0.09f, 1.5f, 0.74f), 0.08f, wool);
        var model = new Model().Add(legs).Add(fleece).Add(face).Add(horns).Add(puff).AddEyes(head, new(0.135f, 1.38f, 0.815f), 0.05f, Palette.Lantern, 32)
            .AddSmile(head, new(0, 1.165f, 1.045f), 0.045f);
        return new Being("Thistleram", rig, model, QuadrupedMotions.For(0.85f), 0.55f, 1.7f);
    }

    // Front and back give height and distance of the shoulder and the hip.
    private static void AddLegs(Sculpt sculpt, Rig rig, float apart, Vector2 front, Vector2 back, float radius, Color color, Color sock)
    {
        foreach (var side in (ReadOnlySpan<int>)[1, -1])
        {
            var mark = side > 0 ? "R" : "L";
            // Arm bones take the front legs and leg bones the back ones. The last number widens
            // the top of the limb, so thighs at 1.5 are heavier than shoulders at 1.15.
            foreach (var (upper, lower, end, place, wide) in new[]
            {
                ("UpperArm", "Forearm", "Hand", front, 1.15f), ("Thigh", "Calf", "Foot", back, 1.5f),
            })
            {
                // Place is a pair of height and z, so its x becomes y here and its y becomes z.
                var (x, y, z) = (apart * side, place.x, place.y);
                // The parts are fractions of the joint height and overlap. With height 0.5 and
                // radius 0.062 the upper part runs from y 0.425 to 0.225 and the lower from 0.21
                // to 0.056, a gap far smaller than the radii. Lower leg and foot both end 0.05 of
                // a radius below y 0, so the creature stands on the ground whatever its size.
                sculpt.Limb(rig[$"Bip01 {mark} {upper}"], new(x * 0.9f, y * 0.85f, z), new(x, y * 0.45f, z), radius * wide, radius, color)
                    .Limb(rig[$"Bip01 {mark} {lower}"], new(x, y * 0.42f, z), new(x, radius * 0.9f, z), radius * 0.9f, radius * 0.95f, sock)
                    .Ball(rig[$"Bip01 {mark} {end}"], new(x, radius * 0.7f, z + radius * 0.45f), new(radius * 1.12f, radius * 0.75f, radius * 1.4f), sock);
            }
        }
    }

    private static void AddMushroom(Model model, int bone, Vector3 foot, float size, Color cap)
    {
        // All measures are multiples of size, so small and large mushrooms keep one shape. The
        // order counts: the cut hollows the cap from below, between 0.24 and 0.96 of size, and
        // takes the stem there with it, so the stem is added a second time afterwards, slightly
        // thinner.
        model.Add(new Sculpt(size * 0.3f) { Softness = size * 0.15f }
            .Limb(bone, foot, foot + Vector3.Up * size, size * 0.28f, size * 0.2f, Palette.Cream)
            .Ball(bone, foot + Vector3.Up * (size * 1.05f), new(size * 0.75f, size * 0.5f, size * 0.75f), cap)
            .Cut(foot + Vector3.Up * (size * 0.6f), new(size * 0.68f, size * 0.36f, size * 0.68f), Palette.Cream)
            .Limb(bone, foot, foot + Vector3.Up * size, size * 0.24f, size * 0.2f, Palette.Cream));
        foreach (var (turn, lean) in new[] { (20f, 45f), (150f, 50f), (265f, 40f), (80f, 12f) })
        {
            // Lean tips the direction away from straight up, then turn swings it around the stem.
            // Scaled by nearly the radii of the cap, it lands a dot on the surface: a lean of 12
            // is close to the top, 50 well down the side.
            var way = Quaternion.Euler(0, turn, 0) * Quaternion.Euler(lean, 0, 0) * Vector3.Up;
            model.Ball(bone, foot + Vector3.Up * (size * 1.05f) + Vector3.Scale(way, new(size * 0.73f, size * 0.5f, size * 0.73f)), size * 0.12f, Palette.Cream, 4);
        }
    }

    private static void AddFlower(Model model, int bone, Vector3 place, float size, Color color)
    {
        for (var i = 0; i < 5; i++)
        {
            // Five steps of 72 degrees close the circle. The y of 0.25 raises the tips by 0.35 of
            // size, so the flower opens like a shallow cup.
            var way = Quaternion.Euler(0, i * 72, 0) * new Vector3(0, 0.25f, 1);
            // The side vector gets the same turn as the petal, so each one lies across its own
            // direction.
            model.AddLeaf(bone, place, place + way * (size * 1.4f), Quaternion.Euler(0, i * 72, 0) * Vector3.Right, size * 0.45f, color, color, 0, 3);
        }
        // The heart is raised a little so that it covers the point where the petals meet.
        model.Ball(bone, place + Vector3.Up * (size * 0.2f), size * 0.35f, Palette.Honey, 4);
    }
}
