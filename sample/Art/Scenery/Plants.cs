/*
 * Builds plant models out of sculpted balls and limbs, turned profiles and thin leaves. Where a
 * plant varies, its seed decides how, so equal arguments give an equal shape, and the order of the
 * random draws is part of that shape. Crowns, skirts and bushes get their shading from Sunned,
 * which paints by height and direction, while blades and petals go through AddUpright, which
 * replaces their normals. Calls build a new model each time, but Lily is made once and shared, so
 * a change to it would show wherever it is used.
 */
namespace Sample.Art;

/// <summary>Trees, bushes and flowers. All stand with their foot at the origin.</summary>
public static class Plants
{
    /// <summary>A broad tree with a crown of soft clumps.</summary>
    public static Model Oak(int seed, Color leaves, float height = 4.2f)
    {
        var chance = new Random(seed);
        // Up to half the size either way: 0.5 gives -0.25 to 0.25. Each call takes the next draw,
        // so reordering calls changes the trees of all seeds.
        float Sway(float size) => (chance.NextSingle() - 0.5f) * size;
        // The trunk ends here and the crown gathers round it; at the usual height of 4.2 that is
        // 2.6 m up.
        var top = new Vector3(Sway(0.5f), height * 0.62f, Sway(0.5f));
        // The trunk begins 10 cm below the ground, which hides its foot on slopes. The upper limb
        // starts at 0.3 of the height, below the lower one's end at 0.32, so that no gap shows.
        var trunk = new Sculpt(0.24f) { Softness = 0.15f }
            .Limb(0, new(0, -0.1f, 0), new Vector3(Sway(0.2f), height * 0.32f, Sway(0.2f)), 0.3f, 0.2f, Palette.Bark)
            .Limb(0, new Vector3(0, height * 0.3f, 0), top, 0.2f, 0.13f, Palette.Bark);
        // Four roots, a quarter turn apart give or take 25 degrees, running from the trunk down to
        // the ground.
        for (var i = 0; i < 4; i++)
        {
            var way = Quaternion.Euler(0, i * 90 + 30 + Sway(50), 0) * Vector3.Forward;
            trunk.Limb(0, way * 0.1f + Vector3.Up * 0.14f, way * 0.52f, 0.15f, 0.07f, Palette.Bark);
        }
        var crown = new Sculpt(0.38f) { Softness = 0.3f, Roughness = 0.3f, RoughnessSize = 0.42f };
        // Sizes hold for a height of 4.2 and scale with it, as do those of the five clumps around.
        crown.Ball(0, top + Vector3.Up * (height * 0.12f), new Vector3(1.15f, 0.95f, 1.15f) * (height / 4.2f), leaves);
        for (var i = 0; i < 5; i++)
        {
            var way = Quaternion.Euler(0, i * 72 + Sway(40), 0) * Vector3.Forward;
            var size = (0.72f + Sway(0.3f)) * height / 4.2f;
            crown.Ball(0, top + way * (0.95f * height / 4.2f) + Vector3.Up * Sway(0.7f), new Vector3(size, size * 0.82f, size), leaves);
        }
        // The crown's shading turns from dark to sunlit about the top of the trunk. Bark is left
        // out, or the trunk would be painted as leaves.
        return new Model().Add(trunk).Add(crown).Recolor(vertex => IsBark(vertex) ? vertex.Color : Sunned(vertex, leaves, top.y));
    }

    /// <summary>A fir of four skirts with pointed hems.</summary>
    public static Model Fir(int seed, float height = 4.6f)
    {
        // Has to be even, or the hem's corners could not alternate all the way round.
        const int sides = 14;
        var hem = Color.Lerp(Palette.Pine, Palette.Moss, 0.5f);
        var chance = new Random(seed);
        var model = new Model().Add(new Sculpt(0.16f).Limb(0, new(0, -0.1f, 0), new(0, height * 0.4f, 0), 0.19f, 0.14f, Palette.Bark));
        for (var i = 0; i < 4; i++)
        {
            // 1.15, 0.9, 0.65 and 0.4 m from the lowest skirt to the highest, at the usual height.
            var wide = (1.15f - i * 0.25f) * height / 4.6f;
            // The profile starts on the axis above the hem, runs out and down to it and then up to
            // the tip, which leaves the underside hollow.
            var skirt = new Model().Lathe(0, Vector3.Zero, sides, Palette.Pine, new(0, wide * 0.3f), new(wide, 0), new(wide * 0.62f, height * 0.12f), new(0, height * 0.34f));
            for (var at = 0; at < skirt.Vertices.Count; at++)
            {
                // Every other corner of the hem hangs down.
                var place = skirt.Vertices[at].Position;
                // Corners lie 360 / 14 degrees apart; times 7 that is half a turn, so the cosine
                // jumps between 1 and -1 from one to the next. Vertices above the hem get 0 and
                // stay put.
                var point = place.y < 0.01f ? MathF.Cos(MathF.Atan2(place.z, place.x) * sides / 2) : 0;
                // At 1 a corner moves 7 percent out and a tenth of the width down, at -1 as much
                // in and up.
                skirt.Vertices[at] = skirt.Vertices[at] with { Position = new(place.x * (1 + point * 0.07f), place.y - point * wide * 0.1f, place.z * (1 + point * 0.07f)) };
            }
            // Skirts stand 0.18 of the height apart but are 0.34 high, so each covers the foot of
            // the next. They are coloured before they are placed, so heights count from their own
            // hem and the dark is full near the tip.
            var lean = new Vector3((chance.NextSingle() - 0.5f) * 0.16f, height * (0.16f + i * 0.18f), (chance.NextSingle() - 0.5f) * 0.16f);
            // Darker where the next one shades it.
            model.Add(skirt.Faceted().Recolor(vertex => Sunned(vertex, Color.Lerp(hem, Palette.Pine.Darker(0.3f), vertex.Position.y / height * 3), 0.6f)),
                lean, chance.Next(360));
        }
        return model;
    }

    public static Model Bush(int seed, Color leaves) => Bush(seed, leaves, 7, 0.045f, 0.45f);

    /// <summary>One that strays are turned into: it is known by its berries from all sides.</summary>
    public static Model BerryBush() => Bush(2, Palette.Leaf, 34, 0.085f, 0.86f);

    /// <summary>
    /// The fruits are tries: those that would land no higher than 0.1 are dropped. Depth spreads
    /// them that far either way along x and half as far along z. An even seed gives rose fruits, an
    /// odd one cream, so the 2 of BerryBush means rose.
    /// </summary>
    private static Model Bush(int seed, Color leaves, int fruits, float fruitSize, float depth)
    {
        var chance = new Random(seed);
        var bush = new Sculpt(0.22f) { Softness = 0.15f, Roughness = 0.16f, RoughnessSize = 0.22f };
        for (var i = 0; i < 3; i++)
            bush.Ball(0, new((i - 1) * 0.34f, 0.26f + 0.1f * (i % 2), (chance.NextSingle() - 0.5f) * 0.3f), new(0.4f, 0.36f + chance.NextSingle() * 0.1f, 0.4f), leaves);
        var model = new Model().Add(bush).Recolor(vertex => Sunned(vertex, leaves, 0.4f));
        for (var i = 0; i < fruits; i++)
        {
            // Asks the sculpt for its surface above a random spot, so that fruits sit on the
            // leaves wherever the balls swell.
            var place = bush.Top(new((chance.NextSingle() - 0.5f) * 2 * depth, 0, (chance.NextSingle() - 0.5f) * depth));
            if (place.y > 0.1f)
                model.Ball(0, place, fruitSize, seed % 2 == 0 ? Palette.Rose : Palette.Cream, 4);
        }
        return model;
    }

    /// <summary>Blades that lean apart; drawn with the swaying material.</summary>
    public static Model Grass(int seed, Color color)
    {
        var chance = new Random(seed);
        var model = new Model();
        for (var i = 0; i < 6; i++)
        {
            // A blade every 60 degrees with up to 40 added, so they keep their order round the
            // middle and at least 20 degrees between neighbours.
            var turn = Quaternion.Euler(0, i * 60 + chance.NextSingle() * 40, 0);
            var root = turn * new Vector3(0, 0, 0.07f);
            var tip = turn * new Vector3(0, 0.24f + chance.NextSingle() * 0.2f, 0.16f + chance.NextSingle() * 0.1f);
            var side = turn * new Vector3(0.035f, 0, 0);
            // The tip must be the second corner, the one that AddUpright paints lighter.
            AddUpright(model, color.Darker(0.12f), color.Lighter(0.22f), root - side, tip, root + side);
        }
        return model;
    }

    /// <summary>Three blossoms on their stems; drawn with the swaying material.</summary>
    public static Model Flowers(int seed, Color color)
    {
        var chance = new Random(seed);
        // Grass makes its own Random from the same seed, so the draws here start afresh and don't
        // depend on how many it takes.
        var model = Grass(seed, Palette.Leaf);
        for (var i = 0; i < 3; i++)
        {
            var foot = Quaternion.Euler(0, i * 120 + chance.NextSingle() * 60, 0) * new Vector3(0, 0, 0.12f + chance.NextSingle() * 0.14f);
            var top = foot + new Vector3(0, 0.3f + chance.NextSingle() * 0.2f, 0.03f);
            AddUpright(model, Palette.Moss, Palette.Leaf, foot - Vector3.Right * 0.014f, top, foot + Vector3.Right * 0.014f);
            for (var petal = 0; petal < 5; petal++)
            {
                var turn = Quaternion.Euler(0, petal * 72 + i * 20, 0);
                var (left, right) = (turn * new Vector3(-0.045f, 0.035f, 0.075f), turn * new Vector3(0.045f, 0.035f, 0.075f));
                // Four corners, of which AddUpright lightens the second and third: the left one
                // and the outermost.
                AddUpright(model, color, color.Lighter(0.4f), top, top + left, top + turn * new Vector3(0, 0.03f, 0.13f), top + right);
            }
            // Root and tip are the same, which keeps the blossom's heart one flat colour.
            AddUpright(model, Palette.Lantern, Palette.Lantern, top + new Vector3(-0.035f, 0.04f, -0.035f), top + new Vector3(-0.035f, 0.04f, 0.035f), top + new Vector3(0.035f, 0.04f, 0.035f), top + new Vector3(0.035f, 0.04f, -0.035f));
        }
        return model;
    }

    /// <summary>Tall spikes of one colour, as they grow in fields.</summary>
    public static Model Larkspur(int seed, Color color)
    {
        var chance = new Random(seed);
        var model = new Model().Ball(0, new(0, 0.14f, 0), new Vector3(0.3f, 0.2f, 0.26f), Quaternion.Identity, _ => Palette.Leaf.Darker(0.1f), 4);
        for (var i = 0; i < 4; i++)
        {
            var foot = Quaternion.Euler(0, i * 90 + chance.Next(50), 0) * new Vector3(0, 0.2f, 0.08f + chance.NextSingle() * 0.12f);
            // Spikes of 0.42 to 0.64 m on a foot 0.2 m up, so tips end between 0.62 and 0.84 m.
            // The foot lies just above the middle of the leaf ball.
            var tall = 0.42f + chance.NextSingle() * 0.22f;
            model.Lathe(0, foot, 5, i % 2 == 0 ? color : color.Lighter(0.18f), new(0.06f, 0), new(0.12f, tall * 0.3f), new(0.075f, tall * 0.7f), new(0, tall));
        }
        return model;
    }

    /// <summary>A thistle as high as a child.</summary>
    public static Model Thistle(int seed, Color color)
    {
        var chance = new Random(seed);
        var model = new Model();
        for (var i = 0; i < 3; i++)
        {
            var way = Quaternion.Euler(0, i * 120 + chance.Next(60), 0) * Vector3.Forward;
            // Stems of 1.25, 0.97 and 0.69 m, the shorter ones leaning further out.
            var tall = 1.25f - i * 0.28f;
            var top = way * (0.08f + i * 0.12f) + Vector3.Up * tall;
            // The quarter turn gives the level direction across the stem, along which the leaves
            // get their width. The green cup reaches 0.14 m above the top and the blossom starts
            // at 0.12, so the two overlap.
            model.AddLeaf(0, way * 0.05f, top, Quaternion.Euler(0, 90, 0) * way, 0.045f, Palette.Moss, Palette.Moss.Lighter(0.1f), 0, 2)
                .AddLeaf(0, way * 0.05f + Vector3.Up * 0.1f, way * 0.5f + Vector3.Up * 0.42f, Quaternion.Euler(0, 90, 0) * way, 0.11f, Palette.Moss.Lighter(0.12f), Palette.Leaf, -0.08f, 3)
                .Lathe(0, top - Vector3.Up * 0.06f, 6, Palette.Moss.Lighter(0.05f), new(0.05f, 0), new(0.13f, 0.08f), new(0.1f, 0.2f))
                .Lathe(0, top + Vector3.Up * 0.12f, 7, color, new(0.1f, 0), new(0.2f, 0.15f), new(0.08f, 0.2f), new(0, 0.19f));
        }
        return model;
    }

    /// <summary>A dandelion clock, large enough to tell the hour to everybody.</summary>
    public static Model Clock(int seed)
    {
        var model = new Model();
        for (var i = 0; i < 2; i++)
        {
            // Heads at 1.3 and 0.8 m. The seed only shifts them along z by 0, 0.1 or 0.2, so seeds
            // 0 and 3 give the same clock.
            var top = new Vector3(i * 0.34f - 0.1f, 1.3f - i * 0.5f, seed % 3 * 0.1f);
            model.AddLeaf(0, new(i * 0.1f, 0, 0), top, Vector3.Right, 0.03f, Palette.Leaf, Palette.Leaf, 0.05f, 2)
                .Ball(0, top, 0.2f - i * 0.03f, Palette.Cream.Darker(0.3f), 5);
            for (var seedling = 0; seedling < 36; seedling++)
            {
                // A spiral by the golden angle spreads 36 seedlings evenly over the whole ball,
                // with up going from 0.97 down to -0.97.
                var (up, around) = (1 - (seedling + 0.5f) / 18, seedling * 2.39996f);
                var flat = MathF.Sqrt(Math.Max(1 - up * up, 0));
                var way = new Vector3(MathF.Cos(around) * flat, up, MathF.Sin(around) * flat);
                // Crossing with Up would give nearly nothing for a way that is almost upright, and
                // its direction would be unsteady; Right takes over there.
                var side = Vector3.Cross(way, MathF.Abs(way.y) > 0.9f ? Vector3.Right : Vector3.Up).Normalized * 0.07f;
                var tip = top + way * (0.31f - i * 0.05f);
                // A small triangle across the way. Its corners lie at one side and at half that
                // length back, 0.9 to either hand, which is close to the 0.87 of equal sides.
                model.Outward(0, Palette.Cream.Darker(0.14f), top, tip + side, tip - side * 0.5f + Vector3.Cross(way, side) * 0.9f, tip - side * 0.5f - Vector3.Cross(way, side) * 0.9f);
            }
        }
        return model.AddLeaf(0, Vector3.Zero, new(-0.4f, 0.3f, 0.1f), Vector3.Forward, 0.1f, Palette.Leaf, Palette.Moss, -0.06f, 3)
            .AddLeaf(0, Vector3.Zero, new(0.3f, 0.26f, 0.3f), Vector3.Right, 0.1f, Palette.Leaf, Palette.Moss, 0.06f, 3);
    }

    public static Model Reeds(int seed)
    {
        var model = new Model();
        for (var i = 0; i < 4; i++)
        {
            // Steps of 100 degrees keep the four stalks apart, each 5 cm further out than the
            // last; the seed just turns the clump by 40 degrees.
            var foot = Quaternion.Euler(0, i * 100 + seed * 40, 0) * new Vector3(0, 0, 0.05f + i * 0.05f);
            var top = foot * 1.6f + Vector3.Up * (0.75f + i % 3 * 0.2f);
            model.AddLeaf(0, foot, top, Vector3.Right, 0.025f, Palette.Moss.Lighter(0.1f), Palette.Leaf, 0, 2);
            // The first two stalks bear a brown head, from 0.14 m below the tip to 0.1 m above it.
            if (i < 2)
                model.Lathe(0, top - Vector3.Up * 0.14f, 5, Palette.Bark, new(0.045f, 0), new(0.045f, 0.2f), new(0, 0.24f));
        }
        return model;
    }

    public static Model Lily { get; } = new Model()
        .Lathe(0, Vector3.Zero, 6, Palette.Rose.Lighter(0.35f), new(0.05f, 0), new(0.2f, 0.1f)).Lathe(0, new(0, 0.02f, 0), 5, Palette.Cream, new(0.04f, 0), new(0.11f, 0.14f))
        .Ball(0, new(0, 0.08f, 0), 0.05f, Palette.Lantern, 3);

    // Lit as the ground is, so that blades melt into the meadow.
    private static void AddUpright(Model model, Color root, Color tip, params ReadOnlySpan<Vector3> corners)
    {
        // Remembers where the new vertices begin, so that those already in the model keep their
        // normals and colours.
        var first = model.Vertices.Count;
        model.Face(0, root, corners);
        for (var i = first; i < model.Vertices.Count; i++)
            model.Vertices[i] = model.Vertices[i] with { Normal = new Vector3(0, 0.96f, 0.28f), Color = i == first + 1 || i == first + 2 && corners.Length == 4 ? tip : root };
    }

    /// <summary>
    /// Compares exactly, so a trunk in a lighter or darker bark would be shaded as leaves.
    /// </summary>
    private static bool IsBark(in ModelVertex vertex) => vertex.Color == Palette.Bark;

    // Crowns are darker and cooler below, sunlit above.
    private static Color Sunned(in ModelVertex vertex, Color leaves, float middle)
    {
        // Direction counts most and height adds to it: a vertex facing up, one metre above the
        // middle, gets 0.5 + 0.16 = 0.66.
        var up = vertex.Normal.y * 0.5f + (vertex.Position.y - middle) * 0.16f;
        var patch = (Noise.At(vertex.Position * 1.7f) - 0.5f) * 0.22f;
        // Above zero the leaves turn towards lantern light, by 45 percent at most; below it they
        // darken by 0.45 at most. A vertex facing down at middle height has -0.5 and darkens by
        // 0.25, less the patch.
        return up > 0 ? Color.Lerp(leaves, Color.Lerp(leaves, Palette.Lantern, 0.45f), Math.Clamp(up * 0.7f + patch, 0, 1)) : leaves.Darker(Math.Clamp(-up * 0.5f - patch, 0, 0.45f));
    }
}
