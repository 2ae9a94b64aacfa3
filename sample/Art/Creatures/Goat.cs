/*
 * Builds a horned, woolly four-legged creature in one call. The rig comes first, because shapes
 * are bound to bones looked up in it by name. Five sculpts for legs, fleece, face, horns and the
 * puff on the head are then filled and joined in one model, which goes into the Being with the rig
 * and its motions. Positions are absolute, with the head towards positive z, so moving a joint
 * means moving the shapes around it as well.
 */
namespace Sample.Art;

/// <summary>A mountain ram wrapped in evening cloud; people ride it.</summary>
public static class Goat
{
    public static Being Make()
    {
        var (wool, skin) = (Palette.Lilac.Lighter(0.45f), Palette.Plum);
        var rig = Rigs.Quadruped(new(0, 0.84f, -0.34f), new(0, 0.88f, 0.28f), new(0, 1.32f, 0.68f), 0.2f, new(0, 0.98f, -0.82f));
        // The # stands for the side: the face loop below finds this pair as Ear R and Ear L, so it
        // must be added before that.
        rig.AddPair("Ear #", "Bip01 Head", new(0.17f, 1.34f, 0.62f));
        var (hips, spine, chest, head) = (rig["Bip01"], rig["Bip01 Spine"], rig["Bip01 Spine1"], rig["Bip01 Head"]);
        var legs = new Sculpt(0.064f) { Softness = 0.08f };
        legs.AddLegs(rig, 0.2f, new(0.88f, 0.28f), new(0.84f, -0.34f), 0.085f, skin, Palette.Night);
        var fleece = new Sculpt(0.06f) { Softness = 0.03f };
        for (var i = 0; i < 64; i++)
        {
            // Puffs spread evenly over a long round body.
            var (up, around) = (1 - 2 * (i + 0.5f) / 64, i * 2.39996f);
            // The half step in up keeps it between 0.984 and -0.984, so the root never sees a
            // negative number.
            var flat = MathF.Sqrt(1 - up * up);
            var z = MathF.Sin(around) * flat * 0.52f;
            // The bone is chosen by z before the shift of -0.03, so the borders lie at 0.09 and
            // -0.19 in the finished body. Radii cycle through 0.115, 0.135 and 0.155 to keep the
            // wool uneven.
            fleece.Round(z > 0.12f ? chest : z < -0.16f ? hips : spine, new(MathF.Cos(around) * flat * 0.29f, 0.92f + up * 0.27f, z - 0.03f),
                0.115f + 0.02f * (i % 3), wool);
        }
        for (var i = 0; i < 9; i++)
            fleece.Round(rig["Bip01 Neck"],
                new Vector3(0, 1.08f, 0.42f)
                + Quaternion.Euler(35, 0, 0) * new Vector3(MathF.Cos(i * 0.7f) * 0.15f, 0.04f * (i % 2), MathF.Sin(i * 0.7f) * 0.15f), 0.13f, wool);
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
                // Reach shrinks from 0.2025 at the first step to 0.065 at the twelfth, while turn
                // grows to 6 radians, just short of a full circle.
                var (turn, reach) = (i * 0.5f, 0.215f - i * 0.0125f);
                var next = new Vector3((0.16f + i * 0.018f) * side, 1.45f + MathF.Cos(turn) * reach * 0.95f, 0.52f - MathF.Sin(turn) * reach);
                // Each piece starts where the last one ended and almost as thick: the first ends
                // at radius 0.0715 and the second starts at 0.071, so no ledge shows.
                horns.Limb(head, last, next, 0.08f - i * 0.0045f, 0.076f - i * 0.0045f, i % 2 == 0 ? Palette.Honey : Palette.Sand);
                last = next;
            }
        }
        var puff = new Sculpt(0.05f) { Softness = 0.03f }
            .Round(head, new(0, 1.55f, 0.68f), 0.115f, wool).Round(head, new(0.09f, 1.5f, 0.74f), 0.08f, wool)
            .Round(head, new(-0.09f, 1.5f, 0.74f), 0.08f, wool);
        var model = new Model().Add(legs).Add(fleece).Add(face).Add(horns).Add(puff).AddEyes(head, new(0.135f, 1.38f, 0.815f), 0.05f, Palette.Lantern, 32)
            .AddSmile(head, new(0, 1.165f, 1.045f), 0.045f);
        return new Being("Goat", rig, model, QuadrupedMotions.For(0.85f), 0.55f, 1.7f);
    }
}
