/*
 * Puts together the models of single sights in the scenery, from plain shapes (blocks, lathes,
 * balls, faces) and from sculpts that are added to a model once they are formed. The methods that
 * return a Model start a new one at their own origin and leave the placing to the caller;
 * Land.Add, for one, puts y = 0 at the height of the ground. Some build on others: the ferry
 * starts from the hull, and the sleeper carries standing stones. The pond is different, as it
 * works on a Land that it is given: it reads its heights, adds water and plants, bars the water to
 * walkers and hands the same Land back.
 */
namespace Sample.Art;

/// <summary>Things that a place is known by.</summary>
public static class Landmarks
{
    /// <summary>
    /// Shared by doors, planks, masts and beams, so a change here shows on all of them, also
    /// through the lighter tones derived from it. Tree trunks, the posts of pier and jetty and the
    /// logs of the campfire take Palette.Bark itself.
    /// </summary>
    private static readonly Color Wood = Palette.Bark.Lighter(0.12f);

    /// <summary>The old tree of the square, low and wide, with a lantern for everyone who ever arrived.</summary>
    public static Model LanternTree()
    {
        var bark = Palette.Bark;
        var trunk = new Sculpt(0.26f) { Softness = 0.25f }.Limb(0, new(0, 0.6f, 0), new(0.15f, 1.2f, 0), 0.6f, 0.42f, bark);
        var crown = new Sculpt(0.42f) { Softness = 0.35f, Roughness = 0.35f, RoughnessSize = 0.45f }.Ball(0, new(0.1f, 3.5f, 0), new(1.7f, 0.95f, 1.6f), Palette.Honey);
        // Each of the six directions gets a root, a bough and a ball of leaves. Odd ones sit
        // higher: boughs end at 2.5 or 2.9 and the balls have their middle at 2.9 or 3.35, a
        // little further out, so a bough must be moved together with its ball.
        for (var i = 0; i < 6; i++)
        {
            var way = Quaternion.Euler(0, i * 60 + 15, 0) * Vector3.Forward;
            trunk.Limb(0, way * 0.2f + Vector3.Up * 0.2f, way * 1.1f, 0.26f, 0.08f, bark).Limb(0, new(0.1f, 1.1f, 0), way * 1.7f + Vector3.Up * (2.5f + i % 2 * 0.4f), 0.26f, 0.1f, bark);
            crown.Ball(0, way * 2 + Vector3.Up * (2.9f + i % 2 * 0.45f), new(1.15f, 0.72f, 1.15f), Palette.Honey);
        }
        // The crown becomes a model of its own first, so that the recolouring leaves the trunk
        // alone. A face that looks straight up goes 80% of the way to the lantern colour, one that
        // looks straight down 50% of the way to wine. Both branches give plain honey at a normal
        // of 0, so no seam shows between them.
        var tree = new Model().Add(trunk).Add(new Model().Add(crown).Recolor(static vertex =>
            vertex.Normal.y > 0 ? Color.Lerp(Palette.Honey, Palette.Lantern, vertex.Normal.y * 0.8f) : Color.Lerp(Palette.Honey, Palette.Wine, -vertex.Normal.y * 0.5f)), Vector3.Zero);
        // Steps of 67 degrees never bring two of the 16 lanterns to the same direction. Distance
        // and colour both follow i % 4, so each ring has one colour: rose at 1.4, ember at 2.24,
        // lantern yellow at 1.82 and 2.66. Height follows i % 5, from 1.55 to 2.23, which keeps
        // the rings from hanging level.
        for (var i = 0; i < 16; i++)
        {
            var way = Quaternion.Euler(0, i * 67, 0) * new Vector3(0, 0, 1.4f + i % 4 * 0.42f);
            var hang = new Vector3(way.x, 1.55f + i % 5 * 0.17f, way.z);
            var paper = (i % 4) switch { 0 => Palette.Rose, 2 => Palette.Ember.Lighter(0.2f), _ => Palette.Lantern };
            // Measured from hang, the cord runs from 0.15 to 1.05, the paper from -0.19 to 0.19,
            // and the cap starts at 0.18. The small overlaps close the lantern; whoever makes the
            // paper taller has to move cap and cord too.
            tree.Block(0, hang + Vector3.Up * 0.6f, new(0.02f, 0.9f, 0.02f), bark)
                .Lathe(0, hang - Vector3.Up * 0.19f, 7, paper.Glowing(0.9f), new(0.08f, 0), new(0.18f, 0.12f), new(0.18f, 0.26f), new(0.08f, 0.38f))
                .Lathe(0, hang + Vector3.Up * 0.18f, 6, Palette.Plum, new(0.1f, 0), new(0, 0.09f));
        }
        // The profile, pairs of radius and height, climbs the outside to 0.3, crosses the rim and
        // drops to 0.2 within: a kerb round a raised bed that hides the foot of the trunk.
        return tree.Lathe(0, Vector3.Zero, 14, Palette.Stone, new(1.75f, 0), new(1.7f, 0.3f), new(1.42f, 0.32f), new(1.38f, 0.2f), new(0, 0.21f));
    }

    /// <summary>Somebody as large as a hill, asleep, with the face to the front (+z). Moss and small trees have taken the back for one.</summary>
    public static Model Sleeper()
    {
        var (stone, belly) = (Palette.Stone.Darker(0.08f), Palette.Sand.Darker(0.06f));
        // Both paint functions fall below zero above a wavy height, about 1.5 for the moss and 2.3
        // for the leaf green, which puts the colours on the back and leaves the flanks stone.
        var body = new Sculpt(0.2f) { Softness = 0.7f, Roughness = 0.16f, RoughnessSize = 0.9f }
            .Ball(0, new(-0.6f, 1.1f, -0.4f), new(3.9f, 2, 2.3f), stone).Ball(0, new(-2.6f, 1, 0.2f), new(2.1f, 1.6f, 2), stone)
            .Limb(0, new(-4, 0.5f, 0.4f), new(-3.6f, 0.4f, 2.4f), 0.6f, 0.5f, stone).Limb(0, new(-3.6f, 0.4f, 2.4f), new(-0.6f, 0.35f, 3), 0.5f, 0.22f, stone)
            .Paint(static p => 1.5f + Noise.At(p * 0.8f) * 0.9f - p.y, Palette.Moss.Lighter(0.12f), 0.2f)
            .Paint(static p => 2.3f + Noise.At(p * 1.1f) * 0.7f - p.y, Palette.Leaf, 0.2f);
        var head = new Sculpt(0.16f) { Softness = 0.3f }
            .Ball(0, new(2.9f, 1.05f, 1.3f), new(1.75f, 1.15f, 1.35f), stone).Ball(0, new(2.9f, 0.72f, 2.2f), new(1.1f, 0.62f, 0.75f), belly)
            .Ball(0, new(1.7f, 0.25f, 2.5f), new(0.75f, 0.36f, 0.9f), stone).Ball(0, new(4.2f, 0.25f, 2.4f), new(0.75f, 0.36f, 0.9f), stone);
        head.Softness = 0.12f;
        head.Limb(0, new(1.75f, 1.8f, 0.9f), new(1.2f, 2.75f, 0.6f), 0.42f, 0.14f, stone).Limb(0, new(4.05f, 1.8f, 0.9f), new(4.6f, 2.75f, 0.6f), 0.42f, 0.14f, stone)
            .Paint(static p => 1.95f + Noise.At(p * 1.7f) * 0.3f - p.y, Palette.Moss.Lighter(0.12f), 0.08f);
        // Both sculpts are still needed after this: the face is set on the skin of the head and
        // the plants on that of the body. Their heights or depths are looked up, so they follow a
        // changed shape, but x = 2.9, the middle of the face, is written out and has to move with
        // the head.
        var model = new Model().Add(body).Add(head);
        // Closed eyes, a nose, and a smile about whatever is dreamt of.
        foreach (var side in (ReadOnlySpan<int>)[1, -1])
            model.AddSmile(0, Before(head, 2.9f + side * 0.78f, 1.22f), 0.34f, 0.5f);
        model.Ball(0, Before(head, 2.9f, 1), new Vector3(0.24f, 0.16f, 0.14f), Quaternion.Identity, static _ => Palette.Plum, 6)
            .AddSmile(0, Before(head, 2.9f, 0.62f), 0.3f, 0.4f);
        // Trees are sunk by 0.1 below the top of the skin, so that no gap opens under a trunk on a
        // slope. The turn comes from the place: x = -1.6 gives -144 degrees.
        foreach (var (x, z, tree, scale) in new[] { (-1.6f, -0.6f, Plants.Fir(21), 0.42f), (-0.3f, -1.2f, Plants.Oak(22, Palette.Rose.Lighter(0.15f)), 0.4f), (-3.2f, -0.2f, Plants.Oak(23, Palette.Leaf), 0.34f) })
            model.Add(tree, body.Top(new(x, 0, z)) - Vector3.Up * 0.1f, x * 90, scale);
        // A row from x = -3.8 to 1.16, in which i * 7 % 5 scatters z over 0, 0.6, 1.2, 0.3, 0.9
        // and then again from 0. Every third thing is a standing stone, shrunk to 0.22; the others
        // are flowers, enlarged to 1.5.
        for (var i = 0; i < 9; i++)
            model.Add(i % 3 == 0 ? StandingStone(i) : Plants.Flowers(i, i % 2 == 0 ? Palette.Cream : Palette.Lilac), body.Top(new(-3.8f + i * 0.62f, 0, i * 7 % 5 * 0.3f)) - Vector3.Up * 0.06f, i * 80, i % 3 == 0 ? 0.22f : 1.5f);
        return model;

        // The point of the skin that one sees from the front.
        static Vector3 Before(Sculpt skin, float x, float y)
        {
            // Walks from z = 5 towards the back until the distance is no longer above zero, that
            // is, until it meets the skin. The start has to lie in front of the whole shape, or
            // the walk ends at once. Where nothing is met it stops near z = 0.
            var z = 5f;
            while (z > 0 && skin.Distance(new(x, y, z)) > 0)
                z -= 0.02f;
            // The last step may have gone up to 0.02 into the skin, so 0.05 keeps the feature at
            // least 0.03 in front of it.
            return new Vector3(x, y, z + 0.05f);
        }
    }

    /// <summary>A small cloud that sleeps at the end of a rope.</summary>
    public static Model TiedCloud()
    {
        var white = Palette.Of("DDD6EA");
        var body = new Sculpt(0.17f) { Softness = 0.16f }.Ball(0, new(0, 1.95f, 0), new(1.2f, 0.42f, 0.7f), white);
        foreach (var (x, y, z, size) in new[] { (-0.75f, 2.1f, 0.1f, 0.46f), (-0.1f, 2.35f, -0.1f, 0.6f), (0.65f, 2.15f, 0, 0.5f), (0.25f, 2f, 0.4f, 0.45f), (-0.4f, 1.95f, 0.42f, 0.42f), (1.15f, 1.95f, 0.05f, 0.3f) })
            body.Ball(0, new(x, y, z), new(size, size * 0.85f, size), white);
        // The sign is the reverse of the sleeper's moss: this falls below zero under 1.9, so the
        // lilac colours the underside.
        body.Paint(static p => p.y - 1.9f, Palette.Lilac, 0.35f);
        // The face is placed by hand, close to the fronts of the two foremost puffs at z = 0.85
        // and 0.84. Nothing searches for the skin here, so moving those puffs means moving eyes
        // and mouth as well.
        return new Model().Add(body).AddSmile(0, new(-0.32f, 2.12f, 0.84f), 0.13f, 0.5f).AddSmile(0, new(0.2f, 2.12f, 0.87f), 0.13f, 0.5f).AddSmile(0, new(-0.06f, 1.92f, 0.86f), 0.07f, 0.4f)
            .Block(0, new(-1.05f, 1.15f, 0.3f), new(0.04f, 1.5f, 0.04f), Palette.Cream, 1, new(0, 0, -14));
    }

    /// <summary>Three gulls that circle round the origin when it is turned.</summary>
    public static Model Gulls()
    {
        var model = new Model();
        // A gull is built with its beak along +x and set out along +z, so it lies across the
        // radius. Place and body get the same turn, which keeps each gull on its circle's tangent.
        // They fly beak first when the model is turned from +z towards +x.
        foreach (var (turn, far, high) in new[] { (0f, 8f, 0f), (24f, 9.4f, 0.5f), (190f, 7f, 0.9f) })
        {
            var gull = new Model().Ball(0, Vector3.Zero, new Vector3(0.34f, 0.1f, 0.11f), Quaternion.Identity, static _ => Palette.Cream, 5)
                .Ball(0, new(0.36f, 0.02f, 0), new Vector3(0.1f, 0.04f, 0.04f), Quaternion.Identity, static _ => Palette.Honey, 4);
            foreach (var side in (ReadOnlySpan<int>)[1, -1])
            {
                // A wing is two pieces that meet at z = 0.5 * side: the inner one rises from 0.03
                // to 0.2, the dark tip sinks to 0.1. The two corners at the bend stand in both
                // calls and must stay equal.
                gull.Outward(0, Palette.Cream, new(0, -9, 0), new(0.16f, 0.03f, 0), new(0.1f, 0.2f, 0.5f * side), new(-0.12f, 0.2f, 0.5f * side), new(-0.14f, 0.03f, 0))
                    .Outward(0, Palette.Slate.Lighter(0.3f), new(0, -9, 0), new(0.1f, 0.2f, 0.5f * side), new(-0.16f, 0.1f, 1.05f * side), new(-0.12f, 0.2f, 0.5f * side));
            }
            model.Add(gull, Quaternion.Euler(0, turn, 0) * new Vector3(0, high, far), turn);
        }
        return model;
    }

    /// <summary>
    /// The seed picks a height of 2.6, 3.1 or 3.6 and a lean from -6 to 6 degrees in steps of 3; a
    /// negative seed would leave these ranges. The middle stays at 1.2, so taller stones also reach
    /// deeper, from 0.1 to 0.6 below the ground. The glowing mark is on the -z side.
    /// </summary>
    public static Model StandingStone(int seed) => new Model().Add(Props.Rock(seed, 0.8f, false), new(0.2f, 0, 0.1f))
        .Block(0, new(0, 1.2f, 0), new(0.95f, 2.6f + seed % 3 * 0.5f, 0.6f), Palette.Stone, 0.72f, new(0, 0, seed % 5 * 3 - 6))
        .Block(0, new(0, 1.6f, -0.3f), new(0.26f, 0.26f, 0.06f), Palette.Lantern.Glowing(0.6f), 1, new(0, 0, 45));

    /// <summary>
    /// A dark lighthouse differs from a lit one in the colour of its lamp room alone; shape and
    /// size are the same, so both fit the same place.
    /// </summary>
    public static Model Lighthouse(bool isDark = false)
    {
        var model = new Model().Add(Props.Rock(3, 1.6f), new(1.6f, 0, 0.6f)).Add(Props.Rock(4, 1.3f), new(-1.7f, 0, -0.2f))
            .Lathe(0, Vector3.Zero, 14, Palette.Stone, new(2, 0), new(1.9f, 0.5f), new(0, 0.51f));
        // Six storeys of 1.25 stand on the base at 0.5 and end at 8. Each is 0.09 narrower at the
        // top than at the bottom, which is where the next one starts, so the wall has no ledges.
        // Gallery, lamp room, roof and ball have fixed heights from 8 upwards and must move if
        // storeys are added.
        for (var i = 0; i < 6; i++)
            model.Lathe(0, new(0, 0.5f + i * 1.25f, 0), 14, i % 2 == 0 ? Palette.Cream : Palette.Ember, new(1.35f - i * 0.09f, 0),
                new(1.26f - i * 0.09f, 1.25f));
        // The gallery and the roof begin their profiles at radius 0, which closes them from below,
        // where they jut out over the wall and the lamp room and can be seen by somebody at the
        // foot.
        return model.Lathe(0, new(0, 8, 0), 14, Palette.Plum, new(0, 0), new(1.15f, 0.02f), new(1.2f, 0.2f), new(0, 0.21f))
            .Lathe(0, new(0, 8.2f, 0), 10, isDark ? Palette.Slate : Palette.Lantern.Glowing(), new(0.55f, 0), new(0.6f, 0.5f), new(0.55f, 1))
            .Lathe(0, new(0, 9.2f, 0), 12, Palette.Ember, new(0, 0.01f), new(0.95f, 0), new(0.35f, 0.6f), new(0, 0.95f))
            .Block(0, new(0, 1.3f, 1.3f), new(0.8f, 1.5f, 0.2f), Wood).Ball(0, new(0, 10.2f, 0), 0.12f, Palette.Lantern.Glowing(0.6f), 5);
    }

    /// <summary>Lit glass round the lamp of the dark lighthouse in the town.</summary>
    public static Model LighthouseLamp() => new Model().Lathe(0, new(0, -0.45f, 0), 10, Palette.Lantern.Glowing(), new(0.46f, 0), new(0.52f, 0.41f), new(0.46f, 0.82f));

    /// <summary>The lighthouse's door, to be opened: it hangs at its left side.</summary>
    public static Model LighthouseDoor() => new Model().Block(0, new(-0.42f, 0, 0.03f), new(0.84f, 1.54f, 0.08f), Wood);

    /// <summary>What the lamp sends both ways along x: cones inside one another, the outer ones fainter, so that the light has no edge.</summary>
    public static Model LighthouseBeam()
    {
        const int shells = 9, sides = 20;
        const float far = 46;
        var model = new Model();
        for (var shell = 1; shell <= shells; shell++)
        {
            // The innermost of the nine shells has a ninth of the full width and a brightness of
            // about 0.099, the outermost the full width and 0.01. Starting from 1.1 rather than 1
            // keeps the last one from vanishing.
            var (wide, bright) = ((float)shell / shells, 0.1f * (1.1f - (float)shell / shells));
            var cone = new Model();
            // Each way is split at a third because alpha is worked out at corners. There the curve
            // gives 0.54, while one long face would pass through about 0.66. The stretch from -0.5
            // to 0.5 stays free round the lamp.
            foreach (var (from, to) in new[] { (0.5f, far / 3), (far / 3, far), (-0.5f, -far / 3), (-far / 3, -far) })
            {
                for (var side = 0; side < sides; side++)
                    cone.Face(0, default, Edge(from, side), Edge(to, side), Edge(to, side + 1), Edge(from, side + 1));
            }
            // Fades to nothing at x = 46. No corner may lie beyond far, since a negative base with
            // the power 1.5 gives NaN.
            model.AddPart(cone.Recolor(vertex => Palette.Lantern.Lighter(0.4f).WithAlpha(bright * MathF.Pow(1 - MathF.Abs(vertex.Position.x) / far, 1.5f))));

            Vector3 Edge(float x, int step) => Quaternion.Euler(step * 360f / sides, 0, 0) * new Vector3(x, (0.25f + MathF.Abs(x) * 0.065f) * wide, 0);
        }
        return model;
    }

    /// <summary>A landing stage that leads out along +z, wide enough for a keeper with company.</summary>
    public static Model Pier()
    {
        var model = new Model();
        // Planks are 0.46 deep at steps of 0.5, which leaves gaps of 0.04.
        for (var i = 0; i < 14; i++)
            model.Block(0, new(0, 0.02f, i * 0.5f), new(3.8f, 0.12f, 0.46f), i % 3 == 0 ? Wood : i % 3 == 1 ? Wood.Lighter(0.12f) : Wood.Lighter(0.2f), 1,
                new(0, Noise.Hash(i, 1, 1) * 3 - 1.5f, 0));
        foreach (var side in (ReadOnlySpan<float>)[1.85f, -1.85f])
        {
            // Posts reach from 1.6 below the origin to 0.72 above it, so the pier can stand over
            // lower ground or water.
            for (var i = 0; i < 4; i++)
                model.Lathe(0, new(side, -1.6f, i * 2.1f + 0.1f), 7, Palette.Bark, new(0.16f, 0), new(0.14f, 2.3f), new(0, 2.32f));
        }
        return model;
    }

    /// <summary>The ferry: round as a nutshell, with a lantern at the bow (+z).</summary>
    public static Model Ferry()
    {
        // Hull has already stretched and bent its own corners, so what is added here keeps the
        // measures as written. The floor lies at 0.42 amidships; the mast starts at 0.3 and so has
        // its foot hidden under it.
        var model = Hull(Palette.Wine).Block(0, new(0, 0.62f, -0.2f), new(1.9f, 0.1f, 0.35f), Wood)
            .Block(0, new(0, 0.62f, -1.3f), new(1.5f, 0.1f, 0.35f), Wood)
            .Block(0, new(0, 1.9f, 0.35f), new(0.13f, 3.2f, 0.13f), Wood).Block(0, new(0, 1.2f, 2.35f), new(0.1f, 1.6f, 0.1f), Wood, 1, new(18, 0, 0));
        // A furled sail and a string of small lights.
        model.Add(new Sculpt(0.09f) { Softness = 0.05f }.Limb(0, new(-1.15f, 3.0f, 0.35f), new(1.15f, 3.1f, 0.35f), 0.15f, 0.12f, Palette.Cream));
        // The string runs from the mast at height 3.4 to the bow at 1.9. The sine is zero at both
        // ends, so the sag of 0.3 leaves them fixed: the middle light hangs at 3.4 - 0.75 - 0.3 =
        // 2.35.
        for (var i = 0; i < 9; i++)
        {
            var part = i / 8f;
            model.Ball(0, new(0, 3.4f - part * 1.5f - MathF.Sin(part * MathF.PI) * 0.3f, 0.45f + part * 2.1f), 0.065f,
                (i % 3 == 0 ? Palette.Rose : Palette.Lantern).Glowing(), 4);
        }
        return model.Ball(0, new(0, 1.75f, 2.75f), new Vector3(0.22f, 0.26f, 0.22f), Quaternion.Identity, _ => Palette.Lantern.Glowing(), 6)
            .Block(0, new(0, 2.03f, 2.75f), new(0.24f, 0.07f, 0.24f), Palette.Plum).Block(0, new(0, 1.48f, 2.75f), new(0.24f, 0.07f, 0.24f), Palette.Plum);
    }

    /// <summary>The hull of a boat along z: planks, a light rim that rises to both ends, and a floor.</summary>
    public static Model Hull(Color color)
    {
        const int sides = 24;
        const float keel = -0.45f, rim = 0.95f;
        // One outline in five bands, up the outside, over the rim and down to the floor. Each band
        // starts at the point where the one before it ends; a changed point has to be changed in
        // both, or the hull gets a gap.
        var hull = new Model().Lathe(0, Vector3.Zero, sides, color, new(0, keel), new(0.6f, -0.28f), new(0.86f, 0.04f))
            .Lathe(0, Vector3.Zero, sides, color.Lighter(0.08f), new(0.86f, 0.04f), new(0.97f, 0.4f)).Lathe(0, Vector3.Zero, sides, color, new(0.97f, 0.4f), new(1, 0.76f))
            .Lathe(0, Vector3.Zero, sides, Palette.Cream, new(1, 0.76f), new(1.04f, 0.78f), new(1.04f, rim), new(0.9f, rim))
            .Lathe(0, Vector3.Zero, sides, Wood.Lighter(0.2f), new(0.9f, rim), new(0.8f, 0.42f), new(0, 0.42f));
        // Turns the round bowl into a boat. The lift grows with the square of z, before z is
        // stretched, and with the height above the keel: the keel stays put, while the outer rim
        // at z = 1.04 rises from 0.95 to about 1.27. The fraction stays between 0 and 1 as long as
        // keel and rim are the lowest and highest points.
        for (var i = 0; i < hull.Vertices.Count; i++)
        {
            var spot = hull.Vertices[i].Position;
            hull.Vertices[i] = hull.Vertices[i] with { Position = new(spot.x * 1.18f, spot.y + spot.z * spot.z * 0.3f * (spot.y - keel) / (rim - keel), spot.z * 2.5f) };
        }
        return hull.Faceted();
    }

    /// <summary>A rock in the sea with a light in a window.</summary>
    public static Model Islet(int seed) => new Model().Add(Props.Rock(seed, 2.2f), Vector3.Zero).Add(Plants.Fir(seed, 3.2f), new(0.7f, 1.4f, 0))
        .Block(0, new(-0.5f, 2.3f, 0.5f), new(0.9f, 1.3f, 0.9f), Palette.Slate)
        .Lathe(0, new(-0.5f, 2.95f, 0.5f), 4, Palette.Wine, new(0.85f, 0), new(0, 0.7f))
        .Block(0, new(-0.5f, 2.6f, 0.97f), new(0.28f, 0.34f, 0.04f), Palette.Lantern.Glowing());

    /// <summary>A short landing stage into a pond, along +z.</summary>
    public static Model Jetty()
    {
        var model = new Model();
        for (var i = 0; i < 7; i++)
            model.Block(0, new(0, 0.16f, i * 0.42f), new(1.3f, 0.09f, 0.38f), i % 2 == 0 ? Wood.Lighter(0.1f) : Wood.Lighter(0.2f), 1, new(0, Noise.Hash(i, 2, 1) * 5 - 2.5f, 0));
        // The posts stand about 0.7 deep and end 0.25 to 0.3 above the planks.
        foreach (var side in (ReadOnlySpan<float>)[0.62f, -0.62f])
            model.Block(0, new(side, -0.1f, 2.6f), new(0.14f, 1.2f, 0.14f), Palette.Bark).Block(0, new(side, -0.1f, 0.6f), new(0.14f, 1.1f, 0.14f), Palette.Bark);
        return model;
    }

    /// <summary>Where a guard stands when it rains, with its flag.</summary>
    public static Model SentryBox()
    {
        var model = new Model();
        // Six boards of 0.24 make the back. The first and the last also give their colour to the
        // side walls, so one side is wine and the other cream; the front, +z, stays open.
        for (var i = 0; i < 6; i++)
        {
            var color = i % 2 == 0 ? Palette.Wine : Palette.Cream;
            model.Block(0, new(-0.6f + i * 0.24f, 1, -0.5f), new(0.24f, 2, 0.08f), color);
            if (i is 0 or 5)
                model.Block(0, new(i == 0 ? -0.68f : 0.68f, 1, 0), new(0.08f, 2, 1), color);
        }
        return model.Lathe(0, new(0, 2, 0), 4, Palette.Lagoon, new(1.1f, 0), new(0, 0.75f)).Block(0, new(0, 0.05f, 0), new(1.5f, 0.1f, 1.2f), Wood)
            .Block(0, new(0, 3.05f, 0), new(0.06f, 0.9f, 0.06f), Wood).Block(0, new(0.36f, 3.25f, 0), new(0.66f, 0.36f, 0.04f), Palette.Lantern, 1, new(0, 12, 4));
    }

    /// <summary>
    /// A ring of eight stones round four crossed logs, with a flame made of two glowing cones.
    /// </summary>
    public static Model Campfire()
    {
        var model = new Model().Lathe(0, Vector3.Zero, 9, Palette.Night.Lighter(0.15f), new(0.5f, 0), new(0, 0.03f));
        for (var i = 0; i < 8; i++)
            model.Block(0, Quaternion.Euler(0, i * 45, 0) * new Vector3(0, 0.09f, 0.52f), new(0.3f, 0.22f, 0.24f), i % 2 == 0 ? Palette.Stone : Palette.Slate.Lighter(0.2f), 0.8f, new(0, i * 45, 0));
        for (var i = 0; i < 4; i++)
            model.Block(0, new(0, 0.16f, 0), new(0.12f, 0.12f, 0.8f), Palette.Bark, 1, new(14, i * 47, 0));
        // The inner flame stands 0.09 off the axis. With its radius of 0.18 it just breaks through
        // the outer one on that side; in the middle it would be hidden.
        return model.Lathe(0, new(0, 0.12f, 0), 6, Palette.Ember.Glowing(), new(0.2f, 0), new(0.26f, 0.14f), new(0, 0.66f))
            .Lathe(0, new(0.04f, 0.14f, 0.08f), 5, Palette.Lantern.Glowing(), new(0.14f, 0), new(0.18f, 0.1f), new(0, 0.44f));
    }

    /// <summary>What is left of a chapel: an arch with a place for a bell.</summary>
    public static Model BellArch()
    {
        var model = new Model();
        foreach (var side in (ReadOnlySpan<float>)[1.25f, -1.25f])
        {
            for (var row = 0; row < 4; row++)
                model.Block(0, new(side, 0.3f + row * 0.58f, 0), new(0.72f - row % 2 * 0.1f, 0.56f, 0.72f), row % 2 == 0 ? Palette.Stone : Palette.Slate.Lighter(0.3f), 0.96f, new(0, row * 4, 0));
        }
        // Seven stones at steps of 26 degrees, on a circle whose radius of 1.25 is also the
        // distance of the pillars from the middle, so the arch comes down on them. The pillars end
        // at about 2.3, the height of the circle's centre.
        for (var i = 0; i < 7; i++)
        {
            var way = Quaternion.Euler(0, 0, -78 + i * 26) * Vector3.Up;
            model.Block(0, new Vector3(0, 2.3f, 0) + way * 1.25f, new(0.6f, 0.58f, 0.66f), i % 2 == 0 ? Palette.Stone : Palette.Slate.Lighter(0.3f), 0.9f, new(0, 0, -78 + i * 26));
        }
        return model.Block(0, new(0, 2.75f, 0), new(1.9f, 0.12f, 0.12f), Wood).Add(Props.Rock(31, 0.5f), new(2.2f, 0, 0.5f)).Add(Props.Rock(32, 0.4f), new(-2, 0, 0.7f));
    }

    /// <summary>A pond with lily pads and reeds.</summary>
    /// <param name="shore">The distance from the water, below zero in it.</param>
    public static Land AddPond(this Land land, Vector2 middle, float level, Func<float, float, float> shore)
    {
        const int rim = 28;
        // Deep water within a lighter shallow, each an outline round the middle.
        var water = new Model();
        // Deeper layers lie slightly higher, so that they cover the shallower ones and don't
        // flicker against them.
        foreach (var (depth, color, lift) in new[] { (-0.05f, Palette.Sky.Lighter(0.3f), 0f), (-0.9f, Palette.Sky, 0.012f), (-2.1f, Palette.Lagoon.Lighter(0.12f), 0.024f) })
        {
            // Goes outwards in steps of 0.1 until the shore function reaches the wanted depth, 12
            // at most. One distance for each direction means that water behind a bend, seen from
            // the middle, is not drawn. If the middle itself is too shallow, the layer shrinks to
            // a point.
            Vector3 Edge(int step)
            {
                var way = Quaternion.Euler(0, step * 360f / rim, 0) * Vector3.Forward;
                var far = 0f;
                while (far < 12 && shore(middle.x + way.x * far, middle.y + way.z * far) < depth)
                    far += 0.1f;
                return way * far + Vector3.Up * lift;
            }
            for (var i = 0; i < rim; i++)
                water.Face(0, color.Glowing(0.25f), Vector3.Up * lift, Edge(i), Edge(i + 1));
        }
        var ground = land.HeightAt(middle.x, middle.y);
        // Land.Add lifts a model to the ground at its place, so that height is taken off again:
        // with ground at -1.2 and level at -0.3, the water is raised by 0.9 and ends at -0.3. The
        // ground is not dug out here; the land's own height has to dip below the level.
        land.Add(new Model().Add(water, Vector3.Up * (level - ground)), middle.x, middle.y);
        // The fixed seed gives the same pond each time. Another draw from it in the loop would
        // shift all later plants.
        var chance = new Random(9);
        for (var i = 0; i < 260; i++)
        {
            var (x, z) = (middle.x + (chance.NextSingle() - 0.5f) * 16, middle.y + (chance.NextSingle() - 0.5f) * 13);
            var way = shore(x, z);
            // Only every seventh try may become a pad, and every twenty-first brings a lily. Pads
            // float 0.03 above the level, just over the highest water layer at 0.024.
            if (way is > -3 and < -0.9f && i % 7 == 0)
                land.Add(new Model().Lathe(0, new(0, level + 0.03f - land.HeightAt(x, z), 0), 7, i % 2 == 0 ? Palette.Leaf : Palette.Moss.Lighter(0.1f), new(0.36f, 0), new(0, 0.015f))
                    .Add(i % 21 == 0 ? Plants.Lily : new Model(), new(0, level + 0.05f - land.HeightAt(x, z), 0)), x, z);
            else if (way is > -0.5f and < 0.5f && Noise.At(new Vector3(x, 1, z) * 0.5f) > 0.52f)
                land.Add(i % 6 == 0 ? Props.Rock(i, 0.34f) : Plants.Reeds(i % 3), x, z, i * 50);
        }
        // Bars the water with blocks of one metre wherever their middle is wet. The grid reaches 8
        // to the sides and 6 to front and back, so wider water needs a wider grid.
        for (var z = middle.y - 6; z <= middle.y + 6; z += 1)
        {
            for (var x = middle.x - 8; x <= middle.x + 8; x += 1)
            {
                if (shore(x, z) < 0)
                    land.Block(x, z, 0, new(1, 1));
            }
        }
        return land;
    }
}
