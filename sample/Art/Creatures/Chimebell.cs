/*
 * Builds a snail in two forms that share rig, body, face, motions and capsule. The flag in the
 * private Make chooses the skin colour and what sits on the back: a bell of turned bands with a
 * handle, or a coiled shell. Both are bound to the hips, so they move with the body's root and not
 * with the head.
 */
namespace Sample.Art;

/// <summary>A snail that moved into a church bell; without the bell it is any snail, large enough to ride.</summary>
public static class Chimebell
{
    public static Being Make() => Make("Chimebell", true);

    public static Being MakeMount() => Make("Snail", false);

    private static Being Make(string name, bool hasBell)
    {
        var (skin, belly) = (hasBell ? Palette.Lagoon.Lighter(0.25f) : Palette.Honey.Lighter(0.2f), Palette.Cream);
        var rig = Rigs.Floater(new(0, 0.2f, -0.05f), new(0, 0.44f, 0.4f), null, default, new(0, 0.08f, -0.6f), new(0, 0.72f, -0.08f));
        // These bones carry the eye stalks; stalk and eyeball are bound to the same one, so they
        // move together.
        rig.AddPair("Ear #", "Bip01 Head", new(0.08f, 0.54f, 0.42f));
        var (hips, head) = (rig["Bip01"], rig["Bip01 Head"]);
        // The first paint function is below zero under height 0.1, which gives the cream sole; the
        // second colours the throat.
        var body = new Sculpt(0.042f) { Softness = 0.1f, Stretch = 0.1f }
            .Ball(hips, new(0, 0.12f, -0.05f), new(0.2f, 0.12f, 0.42f), skin)
            .Limb(rig["Tail1"], new(0, 0.09f, -0.3f), new(0, 0.05f, -0.58f), 0.11f, 0.03f, skin)
            .Limb(rig["Bip01 Spine1"], new(0, 0.16f, 0.24f), new(0, 0.34f, 0.4f), 0.14f, 0.13f, skin)
            .Ball(head, new(0, 0.42f, 0.42f), new(0.17f, 0.145f, 0.15f), skin)
            .Paint(p => p.y - 0.1f, belly, 0.06f).Paint(new(0, 0.3f, 0.56f), new(0.12f, 0.14f, 0.1f), belly, 0.06f);
        var model = new Model();
        foreach (var side in (ReadOnlySpan<int>)[1, -1])
        {
            body.Limb(rig[side > 0 ? "Ear R" : "Ear L"], new(0.08f * side, 0.53f, 0.42f), new(0.13f * side, 0.72f, 0.46f), 0.034f, 0.026f, skin);
            var eye = rig[side > 0 ? "Ear R" : "Ear L"];
            // White, pupil and glint each stand out slightly further, to z 0.525, 0.537 and 0.542.
            // A smaller step would let one sink into the other.
            model.Ball(eye, new(0.135f * side, 0.765f, 0.465f), new Vector3(0.068f, 0.072f, 0.06f), Quaternion.Identity, _ => Color.White, 8)
                .Ball(eye, new(0.13f * side, 0.765f, 0.512f), new Vector3(0.042f, 0.05f, 0.025f), Quaternion.Identity, _ => Palette.Night, 8)
                .Ball(eye, new(0.142f * side, 0.785f, 0.534f), new Vector3(0.015f, 0.017f, 0.008f), Quaternion.Identity, _ => Color.White.Glowing(), 5);
        }
        // The body is added only now because the loop above still puts the stalks into its sculpt.
        model.Add(body).AddSmile(head, new(0, 0.375f, 0.588f), 0.045f).AddCheeks(head, new(0.115f, 0.41f, 0.53f), 0.03f, Palette.Rose);
        if (hasBell)
        {
            var gold = Palette.Honey;
            // Each pair is a radius and a height above the base at 0.2. Bands of different colour
            // meet in a shared pair, such as (0.28, 0.13), so both must change together or a gap
            // opens.
            model.Lathe(hips, new(0, 0.2f, -0.14f), 14, gold, new(0.34f, 0), new(0.35f, 0.05f), new(0.28f, 0.13f))
                .Lathe(hips, new(0, 0.2f, -0.14f), 14, gold.Lighter(0.25f), new(0.28f, 0.13f), new(0.235f, 0.34f))
                .Lathe(hips, new(0, 0.2f, -0.14f), 14, gold, new(0.235f, 0.34f), new(0.2f, 0.46f), new(0.11f, 0.55f), new(0, 0.58f))
                .Lathe(hips, new(0, 0.2f, -0.14f), 14, Palette.Ember, new(0.262f, 0.2f), new(0.256f, 0.25f))
                .Lathe(hips, new(0, 0.2f, -0.14f), 14, gold.Darker(0.35f), new(0.3f, 0.02f), new(0.34f, 0));
            // The handle's feet end at 0.76, just below the crown, which is about 0.764 high at
            // that distance from the middle.
            model.Add(new Sculpt(0.03f) { Softness = 0.01f }.Limb(hips, new(-0.06f, 0.76f, -0.14f), new(-0.05f, 0.85f, -0.14f), 0.022f, 0.022f, gold)
                .Limb(hips, new(-0.05f, 0.85f, -0.14f), new(0.05f, 0.85f, -0.14f), 0.022f, 0.022f, gold)
                .Limb(hips, new(0.05f, 0.85f, -0.14f), new(0.06f, 0.76f, -0.14f), 0.022f, 0.022f, gold));
        }
        else
        {
            var shell = new Sculpt(0.05f) { Softness = 0.03f };
            for (var i = 0; i < 16; i++)
            {
                // A point on a spiral seen from the side, starting at the top and turning forward
                // by half a radian a step. The radius shrinks from 0.27 to 0.022 at step 16, the
                // last one used; from step 18 on it would be negative.
                Vector3 Spot(int step) => new Vector3(0, 0.46f, -0.14f)
                    + new Vector3(0, MathF.Cos(step * 0.5f), MathF.Sin(step * 0.5f)) * (0.27f - step * 0.0155f);
                // Two strands side by side, which move apart as the coil tightens, from 0.05 to
                // about 0.12 off the middle, so the centre of the shell bulges.
                foreach (var side in (ReadOnlySpan<float>)[0.05f, -0.05f])
                    shell.Limb(hips, Spot(i) + Vector3.Right * side * (1 + i * 0.09f), Spot(i + 1) + Vector3.Right * side * (1 + i * 0.09f),
                        0.115f - i * 0.004f, 0.112f - i * 0.004f, i % 2 == 0 ? Palette.Wine : Palette.Rose);
            }
            model.Add(shell);
        }
        // The capsule's height of 0.9 clears both forms: the handle ends near 0.87 and the shell
        // near 0.85.
        return new Being(name, rig, model, FloatingMotions.For(0.3f, 0), 0.4f, 0.9f);
    }
}
