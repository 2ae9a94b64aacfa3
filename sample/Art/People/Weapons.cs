/*
 * Builds the models of hand-held weapons, each by its own method that All lists under a string
 * key. Nothing is built until a caller runs the function it looked up, and each run makes a fresh
 * model. Long parts grow as chains of limbs whose next piece starts at the last one's end;
 * fittings are then placed from the points those chains arrive at. All pieces use bone 0, and the
 * handle surrounds the origin.
 */
namespace Sample.Art;

/// <summary>What people carry in their right hand. The grip lies in the origin, forward is away from the body.</summary>
public static class Weapons
{
    private static readonly Color Wood = Palette.Bark.Lighter(0.1f);

    /// <summary>
    /// The values are functions, not models. Looking up a missing key with the indexer throws, so a
    /// renamed key has to change wherever it is used.
    /// </summary>
    public static IReadOnlyDictionary<string, Func<Model>> All { get; } = new Dictionary<string, Func<Model>>
    {
        ["lantern_staff"] = Staff,
        ["reed_blade"] = Blade,
        ["driftwood_bow"] = Bow,
    };

    /// <summary>A keeper's crook with a light that strays follow.</summary>
    private static Model Staff()
    {
        var wood = new Sculpt(0.034f) { Softness = 0.015f }
            .Limb(0, new(0, -0.52f, 0), new(0, 0.72f, 0), 0.024f, 0.028f, Wood);
        // The top of the shaft, where the crook takes over.
        var last = new Vector3(0, 0.72f, 0);
        for (var i = 1; i <= 8; i++)
        {
            // The crook bends forward and down again.
            var turn = i * 0.42f;
            // A circle of radius 0.15 about y = 0.74, z = 0.15. It starts above the shaft, and the
            // eighth step, at 3.36 radians, is just past half a turn: y about 0.71, z about 0.30.
            var next = new Vector3(0, 0.74f + MathF.Sin(turn) * 0.15f, 0.15f - MathF.Cos(turn) * 0.15f);
            wood.Limb(0, last, next, 0.028f, 0.024f, Wood);
            last = next;
        }
        // The lantern hangs from wherever the crook ended, so a changed curve takes it along.
        var light = last + new Vector3(0, -0.13f, 0);
        return new Model().Add(wood)
            .Lathe(0, new(0, -0.06f, 0), 8, Palette.Wine, new(0.032f, 0), new(0.036f, 0.06f), new(0.032f, 0.12f))
            .Block(0, light + new Vector3(0, 0.1f, 0), new(0.01f, 0.06f, 0.01f), Palette.Plum)
            .Ball(0, light, new Vector3(0.055f, 0.066f, 0.055f), Quaternion.Identity, static _ => Palette.Lantern.Glowing(0.95f), 8)
            .Lathe(0, light + new Vector3(0, 0.045f, 0), 8, Palette.Plum, new(0.07f, 0), new(0.025f, 0.045f), new(0, 0.05f))
            .Lathe(0, light + new Vector3(0, -0.08f, 0), 8, Palette.Plum, new(0, 0), new(0.052f, 0.005f), new(0.052f, 0.03f), new(0, 0.03f));
    }

    /// <summary>Broad and green like the reeds it was named after.</summary>
    private static Model Blade()
    {
        var (edge, middle) = (Palette.Mint.Lighter(0.45f), Palette.Lagoon);
        // The hilt lies along z: handle, round pommel behind, and a crosspiece at z = 0.1 that
        // covers the start of the blade.
        var model = new Model()
            .Add(new Sculpt(0.03f) { Softness = 0.01f }.Limb(0, new(0, -0.01f, -0.1f), new(0, 0.01f, 0.09f), 0.025f, 0.024f, Palette.Wine)
                .Round(0, new(0, -0.012f, -0.125f), 0.036f, Palette.Honey).Limb(0, new(0, 0.105f, 0.09f), new(0, -0.085f, 0.11f), 0.026f, 0.026f, Palette.Honey));
        foreach (var side in (ReadOnlySpan<int>)[1, -1])
        {
            // The z * z term curves the blade upwards, by 0.061 at z = 0.78. A thickness of 0 puts
            // a point on the middle plane, where both sides share it, so the edges close.
            Vector3 Spot(float z, float y, float thick) => new(thick * side, y + z * z * 0.1f, z);
            (float Z, float Upper, float Lower)[] outline = [(0.12f, 0.042f, -0.042f), (0.35f, 0.058f, -0.05f), (0.6f, 0.062f, -0.045f), (0.78f, 0.03f, -0.005f)];
            // A point on the other side of the blade; the faces look away from it, outwards.
            var from = new Vector3(-side, 0, 0.4f);
            for (var i = 0; i + 1 < outline.Length; i++)
            {
                var (a, b) = (outline[i], outline[i + 1]);
                // Each stretch has two faces that meet in a raised ridge: the upper in the darker
                // colour, the lower in that of the edge.
                model.Outward(0, middle, from, Spot(a.Z, 0, 0.013f), Spot(a.Z, a.Upper, 0), Spot(b.Z, b.Upper, 0), Spot(b.Z, 0.006f, 0.011f))
                    .Outward(0, edge, from, Spot(a.Z, 0, 0.013f), Spot(a.Z, a.Lower, 0), Spot(b.Z, b.Lower, 0), Spot(b.Z, 0.006f, 0.011f));
            }
            var tip = outline[^1];
            // The last outline entry closes in a triangle to the point at z = 0.88.
            model.Outward(0, edge, from, Spot(tip.Z, tip.Upper, 0), Spot(0.88f, 0.03f, 0), Spot(tip.Z, tip.Lower, 0));
        }
        return model;
    }

    /// <summary>The sea bent it; somebody only had to add the string.</summary>
    private static Model Bow()
    {
        var wood = new Sculpt(0.032f) { Softness = 0.012f };
        // Upper end first, lower end second; the string's length below relies on that order.
        var ends = new Vector3[2];
        foreach (var side in (ReadOnlySpan<int>)[1, -1])
        {
            var last = new Vector3(0, 0, 0);
            for (var i = 1; i <= 6; i++)
            {
                var part = i / 6f;
                // The sine pushes the limb forward near the grip, the square draws it back, and
                // the last step flicks the tip forward by 0.03, to z = -0.14.
                var next = new Vector3(0, part * 0.52f * side, 0.05f * MathF.Sin(part * MathF.PI) - part * part * 0.17f + (i == 6 ? 0.03f : 0));
                // Each piece ends as thick as the next begins (0.028 after the first), so the
                // taper shows no steps.
                wood.Limb(0, last, next, 0.032f - 0.002f * i, 0.03f - 0.002f * i, i % 2 == 0 ? Palette.Sand : Palette.Soil);
                last = next;
            }
            ends[side > 0 ? 0 : 1] = last;
        }
        // Both ends differ just in y, so an upright block at their middle, 1.04 tall, reaches from
        // tip to tip.
        var string_ = (ends[0] + ends[1]) * 0.5f;
        return new Model().Add(wood)
            .Lathe(0, new(0, -0.07f, 0), 8, Palette.Lagoon, new(0.035f, 0), new(0.04f, 0.07f), new(0.035f, 0.14f))
            .Block(0, string_, new(0.007f, ends[0].y - ends[1].y, 0.007f), Palette.Cream)
            .AddLeaf(0, ends[0], ends[0] + new Vector3(0.05f, -0.16f, -0.04f), Vector3.Forward, 0.03f, Palette.Rose, Palette.Cream, 0.01f, 4);
    }
}
