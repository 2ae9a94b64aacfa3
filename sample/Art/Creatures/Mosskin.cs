/*
 * Builds a small hedgehog under moss, with a nest and three eggs on its back. Body, moss and nest
 * are separate sculpts, because the last two have a rough surface and the skin does not. Moss,
 * spines, nest and eggs all hang on the spine bone, so they move as one; head parts follow the
 * head bone.
 */
namespace Sample.Art;

/// <summary>A hedgehog that forgot itself under the moss. Birds nest on it.</summary>
public static class Mosskin
{
    public static Being Make()
    {
        var skin = Palette.Sand.Darker(0.1f);
        var rig = Rigs.Quadruped(new(0, 0.24f, -0.12f), new(0, 0.24f, 0.12f), new(0, 0.32f, 0.36f), 0.13f, new(0, 0.2f, -0.42f));
        rig.AddPair("Ear #", "Bip01 Head", new(0.12f, 0.44f, 0.26f));
        var (spine, head) = (rig["Bip01 Spine"], rig["Bip01 Head"]);
        var body = new Sculpt(0.04f) { Softness = 0.08f }
            .Ball(spine, new(0, 0.24f, 0), new(0.25f, 0.19f, 0.28f), skin).Ball(head, new(0, 0.31f, 0.28f), new(0.18f, 0.16f, 0.16f), skin)
            .Limb(head, new(0, 0.29f, 0.36f), new(0, 0.285f, 0.5f), 0.09f, 0.04f, skin);
        body.Softness = 0.03f;
        body.AddLegs(rig, 0.13f, new(0.24f, 0.12f), new(0.24f, -0.12f), 0.052f, skin, Palette.Bark)
            .Round(rig["Ear R"], new(0.13f, 0.45f, 0.27f), 0.05f, skin).Round(rig["Ear L"], new(-0.13f, 0.45f, 0.27f), 0.05f, skin);
        var moss = new Sculpt(0.055f) { Softness = 0.03f, Roughness = 0.03f, RoughnessSize = 0.1f }.Ball(spine, new(0, 0.3f, -0.05f),
            new(0.29f, 0.23f, 0.29f), Palette.Moss);
        for (var i = 0; i < 26; i++) // soft spines, all combed back
        {
            // Up falls from 0.98 to 0.07 and never below zero, so spines grow on the upper half
            // alone and the root below stays real.
            var (up, around) = (1 - (i + 0.5f) / 26 * 0.95f, i * 2.39996f);
            var flat = MathF.Sqrt(1 - up * up);
            var way = new Vector3(MathF.Cos(around) * flat, up, MathF.Sin(around) * flat);
            // Directions that point strongly forwards are left out, which keeps the spines away
            // from the face.
            if (way.z > 0.75f)
                continue;
            // The roots lie on an ellipsoid slightly smaller than the moss ball, 0.25 against 0.29
            // in x, so that the thick ends are buried.
            var root = new Vector3(0, 0.3f, -0.05f) + Vector3.Scale(way, new(0.25f, 0.2f, 0.25f));
            // The added vector combs the spine back: one at the very top, with way (0, 1, 0), runs
            // 0.143 up and 0.078 back.
            moss.Limb(spine, root, root + (way + new Vector3(0, 0.1f, -0.6f)) * 0.13f, 0.065f, 0.012f, i % 3 == 0 ? Palette.Leaf : Palette.Moss.Lighter(0.1f));
        }
        moss.Paint(p => 0.47f - p.y, Palette.Leaf, 0.1f);
        var nest = new Sculpt(0.04f) { Softness = 0.02f, Roughness = 0.025f, RoughnessSize = 0.05f };
        for (var i = 0; i < 8; i++)
        {
            // Eight steps of 45 degrees close the ring, as Spot(8) falls on Spot(0). Its centre is
            // just above the top of the moss ball at 0.53, so the twigs rest in the moss.
            Vector3 Spot(int step) => new Vector3(0.02f, 0.56f, -0.02f) + Quaternion.Euler(0, step * 45, 0) * new Vector3(0, 0, 0.1f);
            nest.Limb(spine, Spot(i), Spot(i + 1), 0.04f, 0.04f, i % 2 == 0 ? Palette.Bark : Palette.Soil);
        }
        var model = new Model().Add(body).Add(moss).Add(nest).AddEyes(head, new(0.088f, 0.345f, 0.4f), 0.036f, Palette.Leaf, 26)
            .Ball(head, new(0, 0.3f, 0.545f), new Vector3(0.03f, 0.026f, 0.025f), Quaternion.Identity, _ => Palette.Night, 6)
            .AddCheeks(head, new(0.115f, 0.27f, 0.4f), 0.026f, Palette.Rose);
        // The eggs lie within 0.05 of the nest's middle, inside the ring of radius 0.1. Move them
        // along with the centre in Spot.
        foreach (var (x, z, color) in new[] { (0.05f, 0.01f, Palette.Sky), (-0.02f, 0.01f, Palette.Cream), (0.02f, -0.06f, Palette.Sky.Lighter(0.4f)) })
            model.Ball(spine, new(x, 0.595f, z), new Vector3(0.036f, 0.048f, 0.036f), Quaternion.Identity, _ => color, 6);
        return new Being("Mosskin", rig, model, QuadrupedMotions.For(0.24f), 0.3f, 0.65f);
    }
}
