/*
 * Builds a hare with a frosty collar, tall ears and ice crystals on its back. The rig supplies the
 * bones, one sculpt takes trunk, collar, legs and tail, and another takes head and ears; both then
 * join a model that also gets eyes, nose, smile and crystals. Softness is changed between groups
 * of shapes, so the order of the calls matters to the look.
 */
namespace Sample.Art;

/// <summary>The hare that runs the night before the first frost.</summary>
public static class Hoarhare
{
    public static Being Make()
    {
        var (fur, shade, ice) = (Palette.Of("E4ECF8"), Palette.Of("7F9BE0"), Palette.Sky.Lighter(0.12f));
        var rig = Rigs.Quadruped(new(0, 0.36f, -0.2f), new(0, 0.38f, 0.16f), new(0, 0.7f, 0.32f), 0.1f, new(0, 0.5f, -0.5f));
        rig.AddPair("Ear #", "Bip01 Head", new(0.08f, 0.86f, 0.24f));
        var (hips, chest, head) = (rig["Bip01"], rig["Bip01 Spine1"], rig["Bip01 Head"]);
        var body = new Sculpt(0.042f) { Softness = 0.1f }
            .Ball(hips, new(0, 0.37f, -0.2f), new(0.19f, 0.2f, 0.21f), fur).Ball(chest, new(0, 0.39f, 0.14f), new(0.145f, 0.16f, 0.16f), fur)
            .Limb(rig["Bip01 Neck"], new(0, 0.46f, 0.2f), new(0, 0.62f, 0.28f), 0.11f, 0.11f, fur);
        // Seven steps of 51 degrees make 357, close enough to a full ring. The turn about y is
        // applied first and the tilt of 30 degrees after it, so the whole ring leans as one.
        for (var i = 0; i < 7; i++) // the frost collar
            body.Round(rig["Bip01 Neck"],
                new Vector3(0, 0.52f, 0.23f) + Quaternion.Euler(30, 0, 0) * Quaternion.Euler(0, i * 51, 0) * new Vector3(0, 0, 0.14f), 0.078f, ice);
        body.Softness = 0.05f;
        // The paint function gives -0.1 for points higher than 0.5 and behind z -0.05, and 1
        // elsewhere. A point on the rump at (0, 0.55, -0.2) gets -0.1, while the collar around z
        // 0.23 gets 1 and keeps its ice colour.
        body.AddLegs(rig, 0.1f, new(0.38f, 0.16f), new(0.36f, -0.2f), 0.054f, fur, shade).Round(rig["Tail1"], new(0, 0.45f, -0.42f), 0.14f, ice)
            .Paint(p => 0.2f - p.y < 0 && p.y > 0.5f && p.z < -0.05f ? -0.1f : 1, shade, 0.1f);
        var face = new Sculpt(0.036f) { Softness = 0.07f }.Ball(head, new(0, 0.71f, 0.32f), new(0.175f, 0.165f, 0.17f), fur)
            .Ball(head, new(0, 0.655f, 0.44f), new(0.085f, 0.06f, 0.07f), Palette.Cream);
        face.Softness = 0.03f;
        foreach (var side in (ReadOnlySpan<int>)[1, -1])
        {
            // The rose inside takes the same rotation as the ear, or it would slide off its
            // middle. The glowing patch needs none, as it is centred near the tilted tip.
            face.Ball(rig[side > 0 ? "Ear R" : "Ear L"], new(0.1f * side, 1.05f, 0.2f), new(0.078f, 0.27f, 0.038f), fur, new(-10, 0, -11 * side))
                .Paint(new Vector3(0.1f * side, 1.03f, 0.24f), new(0.046f, 0.2f, 0.03f), Palette.Rose.Lighter(0.2f), 0.03f, new(-10, 0, -11 * side))
                .Paint(new Vector3(0.14f * side, 1.28f, 0.16f), new(0.12f, 0.14f, 0.12f), Palette.Of("5F86E8").Glowing(0.3f), 0.06f);
        }
        var model = new Model().Add(body).Add(face).AddEyes(head, new(0.098f, 0.725f, 0.452f), 0.056f, Palette.Of("5F86E8"), 30, upward: 10)
            .AddCheeks(head, new(0.12f, 0.66f, 0.43f), 0.026f, Palette.Rose)
            .Ball(head, new(0, 0.69f, 0.51f), new Vector3(0.02f, 0.015f, 0.014f), Quaternion.Identity, _ => Palette.Rose, 5)
            .AddSmile(head, new(0, 0.635f, 0.507f), 0.022f);
        // Lean moves the tip sideways only: the second crystal stands at x 0.09 and ends at 0.09 +
        // 0.14 = 0.23. The two on the middle line have a lean of 0 and just point back.
        foreach (var (x, z, lean) in new[] { (0f, -0.1f, 0f), (0.09f, -0.2f, 0.1f), (-0.09f, -0.22f, -0.1f), (0f, -0.3f, 0f) })
            model.AddCrystal(hips, new(x, 0.52f, z), new(x + lean * 1.4f, 0.84f, z - 0.12f), 0.06f, Palette.Sky);
        return new Being("Hoarhare", rig, model, QuadrupedMotions.For(0.4f), 0.32f, 1.2f);
    }
}
