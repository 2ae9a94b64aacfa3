/*
 * Builds a plump floating creature with gill-like frills, short arms and a tail fin. A floater rig
 * is extended with ears and arms, then one sculpt forms and colours the whole body, and the frills
 * and the face are added to the model. Both side loops mirror by a factor of 1 or -1 on x.
 */
namespace Sample.Art;

/// <summary>A drop of the spring that grew a face and never stopped smiling.</summary>
public static class Puddlet
{
    public static Being Make()
    {
        var (skin, belly) = (Palette.Sky, Palette.Cream);
        // The third point is null here, and no Wing bones are looked up below.
        var rig = Rigs.Floater(new(0, 0.34f, 0), new(0, 0.62f, 0.04f), null, default, new(0, 0.34f, -0.75f));
        rig.AddPair("Ear #", "Bip01 Head", new(0.3f, 0.66f, -0.02f));
        // The arms are added by hand and hang on Bip01. This has to happen before the loop that
        // looks up both UpperArm bones.
        rig.AddPair("Bip01 # UpperArm", "Bip01", new(0.27f, 0.36f, 0.06f));
        var (hips, head) = (rig["Bip01"], rig["Bip01 Head"]);
        var body = new Sculpt(0.054f) { Softness = 0.16f }
            .Ball(hips, new(0, 0.3f, 0), new(0.29f, 0.27f, 0.27f), skin)
            .Ball(head, new(0, 0.62f, 0.03f), new(0.36f, 0.28f, 0.3f), skin);
        // The lower softness holds for tail, arms and feet, which would otherwise melt into the
        // round trunk.
        body.Softness = 0.07f;
        body.Limb(rig["Tail1"], new(0, 0.28f, -0.2f), new(0, 0.3f, -0.44f), 0.12f, 0.08f, skin)
            .Ball(rig["Tail2"], new(0, 0.38f, -0.56f), new(0.035f, 0.17f, 0.15f), Palette.Lagoon, new(20, 0, 0));
        foreach (var side in (ReadOnlySpan<int>)[1, -1])
        {
            var mark = side > 0 ? "R" : "L";
            body.Limb(rig[$"Bip01 {mark} UpperArm"], new(0.25f * side, 0.36f, 0.08f), new(0.37f * side, 0.27f, 0.16f), 0.062f, 0.055f, skin)
                .Ball(hips, new(0.14f * side, 0.06f, 0.1f), new(0.1f, 0.065f, 0.14f), Palette.Lagoon);
        }
        // The belly is centred, but the three spots near the top of the head, at y 0.9, are uneven
        // on purpose of position and size, so they stay out of the mirrored loop.
        body.Paint(new(0, 0.28f, 0.24f), new(0.2f, 0.2f, 0.2f), belly, 0.06f)
            .Paint(new(0.12f, 0.9f, -0.06f), new(0.07f, 0.06f, 0.07f), Palette.Lagoon, 0.04f)
            .Paint(new(-0.02f, 0.9f, -0.14f), new(0.05f, 0.06f, 0.05f), Palette.Lagoon, 0.04f)
            .Paint(new(-0.17f, 0.86f, -0.04f), new(0.05f, 0.06f, 0.05f), Palette.Lagoon, 0.04f);
        var model = new Model().Add(body);
        foreach (var side in (ReadOnlySpan<int>)[1, -1])
        {
            var ear = rig[side > 0 ? "Ear R" : "Ear L"];
            for (var i = 0; i < 3; i++)
            {
                // The three frills fan out at 38, 4 and -30 degrees. Side is a factor of both the
                // angle and the x direction; with only one of them the left fan would point the
                // wrong way.
                var way = Quaternion.Euler(0, 0, (38 - i * 34) * side) * new Vector3(side, 0, -0.35f);
                // Roots go down the side of the head in steps of 0.09, from y 0.74 to 0.56, so the
                // frills spread from each other at both ends.
                var root = new Vector3(0.32f * side, 0.74f - i * 0.09f, -0.03f);
                model.AddLeaf(ear, root, root + way * 0.3f, Vector3.Forward + Vector3.Up, 0.055f, Palette.Rose, Palette.Rose.Lighter(0.4f), 0.03f * side);
            }
        }
        model.AddEyes(head, new(0.175f, 0.635f, 0.285f), 0.056f, Palette.Lagoon, 26).AddCheeks(head, new(0.25f, 0.545f, 0.255f), 0.045f, Palette.Rose)
            .AddSmile(head, new(0, 0.56f, 0.325f), 0.075f);
        return new Being("Puddlet", rig, model, FloatingMotions.For(0.6f, 0), 0.4f, 0.95f);
    }
}
