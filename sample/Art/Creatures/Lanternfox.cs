/*
 * Builds a fox cub with a glowing tail. After the rig, a first sculpt takes trunk, legs and tail
 * and a second, finer one the head and ears, so paint meant for one cannot touch the other. Both
 * end up in a model with eyes and nose, which is returned in a Being with the rig and the motions.
 */
namespace Sample.Art;

/// <summary>A fox cub that carries its fire in its tail.</summary>
public static class Lanternfox
{
    public static Being Make()
    {
        var (fur, belly, sock) = (Palette.Ember, Palette.Cream, Palette.Plum);
        var rig = Rigs.Quadruped(new(0, 0.46f, -0.24f), new(0, 0.5f, 0.18f), new(0, 0.88f, 0.36f), 0.11f, new(0, 1.02f, -0.78f));
        rig.AddPair("Ear #", "Bip01 Head", new(0.15f, 1.05f, 0.32f));
        var (hips, chest, neck, head) = (rig["Bip01"], rig["Bip01 Spine1"], rig["Bip01 Neck"], rig["Bip01 Head"]);
        var body = new Sculpt(0.046f) { Softness = 0.12f }
            .Ball(chest, new(0, 0.5f, 0.16f), new(0.165f, 0.18f, 0.19f), fur)
            .Limb(rig["Bip01 Spine"], new(0, 0.49f, 0.1f), new(0, 0.47f, -0.2f), 0.145f, 0.145f, fur)
            .Ball(hips, new(0, 0.46f, -0.24f), new(0.16f, 0.16f, 0.17f), fur)
            .Limb(neck, new(0, 0.58f, 0.2f), new(0, 0.76f, 0.3f), 0.13f, 0.12f, fur);
        // Softness holds for the shapes added after it: 0.12 melts the trunk together, 0.05 keeps
        // the legs distinct, and 0.09 is for the tail.
        body.Softness = 0.05f;
        // Height and z of shoulder and hip, and the distance of 0.11, repeat the numbers given to
        // the rig. Change them together, or the legs leave their joints.
        body.AddLegs(rig, 0.11f, new(0.5f, 0.18f), new(0.46f, -0.24f), 0.062f, fur, sock);
        // In the last paint below, values under zero lie above a wavy line around y 0.84. The 9
        // keeps the front out: a tail point at y 1 and z -0.6 gives -0.16, but the top of the neck
        // at y 0.85 gives 8.99 and stays plain.
        body.Softness = 0.09f;
        // The tail swells like a flame and glows towards its tip.
        body.Limb(rig["Tail1"], new(0, 0.5f, -0.36f), new(0, 0.6f, -0.52f), 0.055f, 0.1f, fur)
            .Ball(rig["Tail2"], new(0, 0.72f, -0.62f), new(0.135f, 0.17f, 0.135f), fur, new(-25, 0, 0))
            .Limb(rig["Tail3"], new(0, 0.86f, -0.66f), new(0, 1.1f, -0.6f), 0.11f, 0.012f, Palette.Honey.Glowing(0.7f))
            .Paint(new(0, 0.5f, 0.32f), new(0.1f, 0.2f, 0.16f), belly, 0.05f)
            .Paint(p => 0.84f + 0.05f * MathF.Sin(p.x * 40) - p.y + (p.z > -0.4f ? 9 : 0), Palette.Honey.Glowing(0.75f), 0.05f);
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
            face.Paint(new Vector3(0.165f * side, 1.11f, 0.36f), new(0.045f, 0.12f, 0.04f), Palette.Rose, 0.03f, new(0, 0, -20 * side));
            // The dark tip is centred on the tilted end of the ear: 0.165 + 0.18 * sin 20 is about
            // 0.227, and 1.13 + 0.18 * cos 20 is about 1.3. It comes last so that it covers the
            // rose.
            face.Paint(new Vector3(0.225f * side, 1.29f, 0.31f), new(0.08f, 0.07f, 0.08f), sock, 0.03f);
        }
        var model = new Model().Add(body).Add(face)
            .AddEyes(head, new(0.1f, 0.905f, 0.535f), 0.047f, Palette.Honey, 24)
            .Ball(head, new(0, 0.865f, 0.635f), new(0.026f, 0.02f, 0.02f), Quaternion.Identity, _ => Palette.Night, 6);
        return new Being("Lanternfox", rig, model, QuadrupedMotions.For(0.5f), 0.35f, 1.3f);
    }
}
