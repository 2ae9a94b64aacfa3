/*
 * Builds a four-legged being with a planted hill on its back. Body, face and hill are separate
 * sculpts; mushrooms, flowers and ferns are then added where hill.Top finds the surface. Hill and
 * plants hang on the same spine bone, so they move as one. The hill must therefore be finished
 * before planting starts, and a change to its shape carries the plants along.
 */
namespace Sample.Art;

/// <summary>An old wanderer with a meadow on its back.</summary>
public static class Fernback
{
    public static Being Make()
    {
        var (skin, belly) = (Palette.Soil, Palette.Sand);
        var rig = Rigs.Quadruped(new(0, 0.42f, -0.22f), new(0, 0.42f, 0.2f), new(0, 0.5f, 0.68f), 0.25f, new(0, 0.3f, -0.72f));
        var (hips, spine, chest, head) = (rig["Bip01"], rig["Bip01 Spine"], rig["Bip01 Spine1"], rig["Bip01 Head"]);
        var body = new Sculpt(0.058f) { Softness = 0.1f }
            .Ball(spine, new(0, 0.38f, 0), new(0.4f, 0.2f, 0.47f), belly)
            .Limb(rig["Bip01 Neck"], new(0, 0.4f, 0.34f), new(0, 0.47f, 0.58f), 0.14f, 0.13f, skin)
            .Limb(rig["Tail1"], new(0, 0.36f, -0.42f), new(0, 0.28f, -0.68f), 0.09f, 0.025f, skin);
        body.Softness = 0.06f;
        // Leg distance, heights and forward distances repeat the rig's numbers above, and the hip
        // height 0.42 goes to the motion as well.
        body.AddLegs(rig, 0.25f, new(0.42f, 0.2f), new(0.42f, -0.22f), 0.105f, skin, skin.Darker(0.2f));
        var face = new Sculpt(0.044f) { Softness = 0.08f }
            .Ball(head, new(0, 0.52f, 0.7f), new(0.19f, 0.165f, 0.18f), skin).Ball(head, new(0, 0.46f, 0.82f), new(0.12f, 0.08f, 0.1f), belly)
            .Paint(new(0, 0.42f, 0.8f), new(0.18f, 0.09f, 0.2f), belly, 0.05f);
        // The cut reaches up to 0.38 in the middle and hollows the underside of the ball, which
        // would otherwise go down to 0.18. Noise in both paint functions keeps the edges of grass
        // and earth uneven.
        var hill = new Sculpt(0.077f) { Softness = 0.12f, Roughness = 0.07f, RoughnessSize = 0.13f }
            .Ball(spine, new(0, 0.5f, -0.02f), new(0.46f, 0.32f, 0.5f), Palette.Moss).Cut(new(0, 0.18f, 0), new(0.8f, 0.2f, 0.8f), Palette.Bark)
            .Paint(p => 0.66f + 0.1f * Noise.At(p * 7) - p.y, Palette.Leaf, 0.12f)
            .Paint(p => p.y - 0.46f - 0.05f * Noise.At(p * 9), Palette.Bark, 0.04f);
        var model = new Model().Add(body).Add(face).Add(hill).AddEyes(head, new(0.115f, 0.56f, 0.845f), 0.042f, Palette.Leaf, 24)
            .AddSmile(head, new(0, 0.47f, 0.925f), 0.055f).AddCheeks(head, new(0.14f, 0.485f, 0.86f), 0.03f, Palette.Rose);
        AddMushroom(model, spine, hill.Top(new(0.16f, 0, 0.08f)), 0.11f, Palette.Rose);
        AddMushroom(model, spine, hill.Top(new(0.02f, 0, -0.06f)), 0.15f, Palette.Ember);
        AddMushroom(model, spine, hill.Top(new(-0.2f, 0, -0.16f)), 0.08f, Palette.Rose);
        foreach (var (x, z, size) in new[] { (-0.16f, 0.18f, 1f), (0.25f, -0.18f, 0.8f), (-0.05f, 0.3f, 0.7f) })
            AddFlower(model, spine, hill.Top(new(x, 0, z)) + Vector3.Up * 0.02f, 0.065f * size, z > 0 ? Palette.Cream : Palette.Lilac);
        // Eleven steps of 33 degrees come to 363, roughly one full turn. Tips rise 0.2, 0.25 or
        // 0.3 by turns, so the ferns are not all alike.
        for (var i = 0; i < 11; i++) // ferns, arching out from the middle of its back
        {
            var way = Quaternion.Euler(0, i * 33, 0) * Vector3.Forward;
            var root = hill.Top(new(-0.04f + way.x * 0.12f, 0, -0.24f + way.z * 0.12f));
            // The side vector is the outward direction turned by 90 degrees, level and at right
            // angles to the fern, as AddLeaf needs.
            model.AddLeaf(spine, root, root + way * 0.3f + Vector3.Up * (0.2f + i % 3 * 0.05f), Quaternion.Euler(0, 90, 0) * way, 0.05f, Palette.Leaf,
                Palette.Moss, -0.08f, 5);
        }
        return new Being("Fernback", rig, model, QuadrupedMotions.For(0.42f), 0.5f, 1);
    }

    /// <summary>
    /// Shapes a mushroom as a small sculpt of its own, with every measure a share of size, and adds
    /// pale spots on the cap.
    /// </summary>
    private static void AddMushroom(Model model, int bone, Vector3 foot, float size, Color cap)
    {
        // The order matters: the cut that hollows the cap spans 0.24 to 0.96 of size and takes the
        // stem with it, so the last limb puts the stem back.
        model.Add(new Sculpt(size * 0.3f) { Softness = size * 0.15f }
            .Limb(bone, foot, foot + Vector3.Up * size, size * 0.28f, size * 0.2f, Palette.Cream)
            .Ball(bone, foot + Vector3.Up * (size * 1.05f), new(size * 0.75f, size * 0.5f, size * 0.75f), cap)
            .Cut(foot + Vector3.Up * (size * 0.6f), new(size * 0.68f, size * 0.36f, size * 0.68f), Palette.Cream)
            .Limb(bone, foot, foot + Vector3.Up * size, size * 0.24f, size * 0.2f, Palette.Cream));
        foreach (var (turn, lean) in new[] { (20f, 45f), (150f, 50f), (265f, 40f), (80f, 12f) })
        {
            // Lean tips the direction away from straight up and turn swings it round. Scaling it
            // by nearly the cap's radii, 0.73 against 0.75, sets the spot in the surface.
            var way = Quaternion.Euler(0, turn, 0) * Quaternion.Euler(lean, 0, 0) * Vector3.Up;
            model.Ball(bone, foot + Vector3.Up * (size * 1.05f) + Vector3.Scale(way, new(size * 0.73f, size * 0.5f, size * 0.73f)), size * 0.12f,
                Palette.Cream, 4);
        }
    }

    /// <summary>
    /// Five petals, 72 degrees apart and rising a little outwards, around a honey-coloured middle.
    /// </summary>
    private static void AddFlower(Model model, int bone, Vector3 place, float size, Color color)
    {
        for (var i = 0; i < 5; i++)
        {
            var way = Quaternion.Euler(0, i * 72, 0) * new Vector3(0, 0.25f, 1);
            model.AddLeaf(bone, place, place + way * (size * 1.4f), Quaternion.Euler(0, i * 72, 0) * Vector3.Right, size * 0.45f, color, color, 0, 3);
        }
        model.Ball(bone, place + Vector3.Up * (size * 0.2f), size * 0.35f, Palette.Honey, 4);
    }
}
