/*
 * Builds a sleeper from three separate sculpts, the pillow, the body and the cap, and joins them
 * in one Model with nose, cheeks, mouth and lids. The pillow hangs on the hips bone and the cap on
 * the head and cloth bones, so both follow the body. Ears and cloth are extra bones, added to the
 * rig before the sculpts look them up.
 */
namespace Sample.Art;

/// <summary>A dormouse asleep on its own dream.</summary>
public static class Drowsel
{
    public static Being Make()
    {
        var (fur, belly, cloud) = (Palette.Of("C39A86"), Palette.Cream, Palette.Lilac.Lighter(0.5f));
        var rig = Rigs.Floater(new(0, 0.6f, 0), new(0, 0.84f, 0.14f), null, default, new(0.3f, 0.62f, -0.42f));
        rig.AddPair("Ear #", "Bip01 Head", new(0.16f, 1.0f, 0.08f));
        rig.Add("Cloth1", "Bip01 Head", new(0.02f, 1.08f, 0.08f));
        // Cloth2 hangs from Cloth1, so Cloth1 has to be added first.
        rig.Add("Cloth2", "Cloth1", new(0.2f, 1.12f, 0));
        var (hips, head) = (rig["Bip01"], rig["Bip01 Head"]);
        var pillow = new Sculpt(0.06f) { Softness = 0.06f };
        // Nine steps of 40 degrees make a full ring. Heights take turns at 0.36 and 0.39 and radii
        // go through 0.145, 0.165 and 0.185: puff 4 is at 160 degrees, 0.36 high, with radius
        // 0.165.
        for (var i = 0; i < 9; i++)
            pillow.Round(hips, Quaternion.Euler(0, i * 40, 0) * new Vector3(0, 0.36f + i % 2 * 0.03f, 0.25f), 0.145f + i % 3 * 0.02f, cloud);
        pillow.Ball(hips, new(0, 0.36f, 0), new(0.33f, 0.15f, 0.33f), cloud).Paint(p => p.y - 0.33f, Palette.Lilac, 0.12f);
        var body = new Sculpt(0.042f) { Softness = 0.09f }
            .Ball(hips, new(0, 0.61f, -0.03f), new(0.23f, 0.2f, 0.24f), fur).Ball(head, new(0, 0.84f, 0.13f), new(0.225f, 0.2f, 0.2f), fur)
            .Ball(head, new(0, 0.79f, 0.29f), new(0.08f, 0.06f, 0.07f), belly);
        body.Softness = 0.04f;
        foreach (var side in (ReadOnlySpan<int>)[1, -1])
        {
            body.Ball(rig[side > 0 ? "Ear R" : "Ear L"], new(0.19f * side, 1.0f, 0.08f), new(0.1f, 0.1f, 0.035f), fur, new(0, 15 * side, 0))
                .Paint(new Vector3(0.195f * side, 1.0f, 0.12f), new(0.065f, 0.065f, 0.04f), Palette.Rose, 0.03f)
                .Ball(hips, new(0.1f * side, 0.62f, 0.2f), new(0.05f, 0.045f, 0.07f), belly);
        }
        // The tail lies round it like a scarf.
        body.Limb(rig["Tail1"], new(0.08f, 0.52f, -0.24f), new(0.27f, 0.53f, -0.12f), 0.07f, 0.09f, fur)
            .Limb(rig["Tail2"], new(0.27f, 0.53f, -0.12f), new(0.28f, 0.53f, 0.12f), 0.09f, 0.1f, fur)
            .Limb(rig["Tail3"], new(0.28f, 0.53f, 0.12f), new(0.14f, 0.54f, 0.27f), 0.1f, 0.04f, belly)
            .Paint(new(0, 0.6f, 0.2f), new(0.15f, 0.15f, 0.12f), belly, 0.05f);
        // The second limb of cloth starts at (0.13, 1.13, 0.03), where the first ends. Move both
        // points together or the cap comes apart.
        var cap = new Sculpt(0.038f) { Softness = 0.04f, Stretch = 0.06f }
            .Ball(head, new(0, 0.98f, 0.1f), new(0.17f, 0.085f, 0.16f), Palette.Cream)
            .Limb(rig["Cloth1"], new(0, 1.02f, 0.09f), new(0.13f, 1.13f, 0.03f), 0.13f, 0.08f, Palette.Plum)
            .Limb(rig["Cloth2"], new(0.13f, 1.13f, 0.03f), new(0.3f, 1.0f, -0.03f), 0.075f, 0.025f, Palette.Plum);
        // The glowing bobble shares the bone Cloth2 with the tip of the cap, so the two stay
        // together.
        var model = new Model().Add(pillow).Add(body).Add(cap).Ball(rig["Cloth2"], new(0.31f, 0.97f, -0.03f), 0.045f, Palette.Lantern.Glowing(0.85f), 6)
            .Ball(head, new(0, 0.82f, 0.355f), new Vector3(0.024f, 0.018f, 0.016f), Quaternion.Identity, _ => Palette.Wine, 5)
            .AddCheeks(head, new(0.14f, 0.785f, 0.262f), 0.035f, Palette.Rose).AddSmile(head, new(0, 0.755f, 0.345f), 0.022f);
        // AddSmile draws one curve and does not mirror it, hence a call for each side. With curve
        // 0.6 the corners stand 0.6 * 0.044, about 0.026, above the middle, which gives a drooping
        // lid.
        foreach (var side in (ReadOnlySpan<int>)[1, -1]) // closed eyes
            model.AddSmile(head, new(0.105f * side, 0.845f, 0.315f), 0.044f, 0.6f);
        return new Being("Drowsel", rig, model, FloatingMotions.For(0.5f, 0.3f), 0.35f, 1.15f);
    }
}
