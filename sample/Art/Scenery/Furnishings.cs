/*
 * Builds furniture and decoration from blocks, turned profiles, balls and single faces. The
 * methods that return a Model start a new one about their own origin and leave the placing to the
 * caller; AddRings and AddFloor instead lay many small stone models on a given Land and return it
 * for chaining. Variety comes from a seeded Random or from Noise.Hash, so the same arguments give
 * the same result again. Moving parts, such as the mill's sails, are models of their own, centred
 * on their axle.
 */
namespace Sample.Art;

/// <summary>What makes a place lived in: stalls, benches, boats, beds of flowers.</summary>
public static class Furnishings
{
    private static readonly Color Wood = Palette.Bark.Lighter(0.16f);

    /// <summary>How far a hem lies before its cloth.</summary>
    private static readonly Vector3 Lift = new(0, 0, 0.05f);

    /// <summary>A market stall under striped cloth, open to the front (+z).</summary>
    public static Model Stall(int seed, Color cloth)
    {
        var model = new Model();
        // The front posts are shorter, 1.75 against 2.2, so the roof slopes to the customers. A
        // block is placed by its middle, so tall / 2 puts its foot on the ground.
        foreach (var (x, z, tall) in new[] { (1.15f, 0.7f, 1.75f), (-1.15f, 0.7f, 1.75f), (1.15f, -0.7f, 2.2f), (-1.15f, -0.7f, 2.2f) })
            model.Block(0, new(x, tall / 2, z), new(0.1f, tall, 0.1f), Wood);
        // Seven strips of 0.4 run from x = -1.4 to 1.4; the odd count gives both outer ones the
        // cloth's colour.
        for (var i = 0; i < 7; i++)
        {
            var (left, color) = (-1.4f + i * 0.4f, i % 2 == 0 ? cloth : Palette.Cream);
            // The strip itself, then a pointed flap that hangs from its front edge down to y =
            // 1.52.
            model.Outward(0, color, Vector3.Zero, new(left, 2.28f, -0.85f), new(left, 1.78f, 1.0f), new(left + 0.4f, 1.78f, 1.0f), new(left + 0.4f, 2.28f, -0.85f))
                .Outward(0, color.Darker(0.08f), Vector3.Zero, new(left, 1.78f, 1.0f), new(left + 0.2f, 1.52f, 1.03f), new(left + 0.4f, 1.78f, 1.0f));
        }
        model.Block(0, new(0, 0.45f, 0.35f), new(2.2f, 0.9f, 0.6f), Wood.Lighter(0.12f)).Block(0, new(0, 0.92f, 0.4f), new(2.4f, 0.08f, 0.8f), Wood);
        // The seed decides just the colours of the goods. Each box draws for itself, so two can
        // hold the same.
        var chance = new Random(seed);
        Color[] goods = [Palette.Ember, Palette.Honey, Palette.Rose, Palette.Leaf, Palette.Wine];
        for (var box = 0; box < 4; box++)
        {
            var color = goods[chance.Next(goods.Length)];
            model.Block(0, new(-0.84f + box * 0.56f, 1.0f, 0.72f), new(0.5f, 0.14f, 0.42f), Wood.Lighter(0.3f));
            // Three columns and two rows by remainder and whole division: i = 4 is column 1, row
            // 1. The columns lie 0.14 apart about the middle of the box.
            for (var i = 0; i < 6; i++)
                model.Ball(0, new(-0.98f + box * 0.56f + i % 3 * 0.14f, 1.1f, 0.64f + i / 3 * 0.16f), 0.08f, i % 2 == 0 ? color : color.Lighter(0.15f), 4);
        }
        return model;
    }

    /// <summary>A paper lantern on a leaf, for still water.</summary>
    public static Model SwimmingLantern(Color paper) => new Model()
        .Lathe(0, Vector3.Zero, 8, Palette.Leaf, new(0.33f, 0), new(0.28f, 0.05f), new(0, 0.05f))
        .Lathe(0, new(0, 0.05f, 0), 6, paper.Glowing(0.9f), new(0.16f, 0), new(0.25f, 0.16f), new(0.22f, 0.36f), new(0.12f, 0.42f))
        .Lathe(0, new(0, 0.46f, 0), 6, Palette.Lantern.Glowing(), new(0.12f, 0), new(0, 0.01f));

    /// <summary>A small open stage, a round floor before a curtain, under a string of ten lanterns. It looks to the front (+z).</summary>
    public static Model LanternStage()
    {
        // Thin discs, each topping the one before. The glowing one reaches out to 1.2 and the last
        // covers it to 1.1, so a ring of light 0.1 wide is left.
        var model = new Model().Lathe(0, Vector3.Zero, 24, Wood, new(1.75f, 0), new(1.7f, 0.2f), new(0, 0.21f))
            .Lathe(0, new(0, 0.212f, 0), 24, Palette.Wine.Lighter(0.1f), new(1.45f, 0), new(0, 0.012f))
            .Lathe(0, new(0, 0.22f, 0), 24, Palette.Lantern.Glowing(0.55f), new(1.2f, 0), new(1.1f, 0.012f))
            .Lathe(0, new(0, 0.226f, 0), 24, Palette.Wine.Lighter(0.1f), new(1.1f, 0), new(0, 0.012f));
        // The curtain hangs in folds round the back.
        const int folds = 26;
        for (var i = 0; i < folds; i++)
        {
            // Fold edges run from -62 to 62 degrees round the back, on an oval 3.1 wide and 2
            // deep. Even and odd edges shift by 0.07 in opposite directions, which makes the
            // zigzag; neighbours share an edge, so no gap opens.
            Vector3 Place(int fold, float y)
            {
                var way = Quaternion.Euler(0, -62 + fold * 124f / folds, 0) * -Vector3.Forward;
                return new Vector3(way.x * 3.1f, y, way.z * 2 + (fold % 2 == 0 ? 0.07f : -0.07f));
            }
            var color = i % 2 == 0 ? Palette.Plum.Lighter(0.1f) : Palette.Plum.Darker(0.08f);
            // The same four corners twice, looking away from a point far behind and one far in
            // front, so the curtain shows from both sides. The golden hem is on the front alone,
            // held off the cloth by Lift.
            model.Outward(0, color, new(0, 1, -9), Place(i, 0.05f), Place(i, 3), Place(i + 1, 3), Place(i + 1, 0.05f))
                .Outward(0, color, new(0, 1, 9), Place(i, 0.05f), Place(i, 3), Place(i + 1, 3), Place(i + 1, 0.05f))
                .Outward(0, i % 2 == 0 ? Palette.Honey : Palette.Lantern, new(0, 1, -9), Place(i, 2.78f) + Lift, Place(i, 3.06f) + Lift, Place(i + 1, 3.06f) + Lift, Place(i + 1, 2.78f) + Lift);
        }
        // The posts stand at x = 2.85 and -2.85, the width that the string of lanterns is
        // stretched over.
        foreach (var side in (ReadOnlySpan<float>)[1, -1])
            model.Lathe(0, new(2.85f * side, 0, -0.85f), 8, Wood, new(0.16f, 0), new(0.1f, 0.3f), new(0.08f, 3.5f), new(0, 3.52f))
                .Ball(0, new(2.85f * side, 3.6f, -0.85f), 0.16f, Palette.Honey, 6);
        for (var i = 0; i < 10; i++)
        {
            // Runs from -0.9 to 0.9 in steps of 0.2, which keeps the outer lanterns clear of the
            // posts.
            var part = (i + 0.5f) / 5 - 1;
            // A parabola stands in for the sagging string: 2.85 high in the middle, about 3.3 at
            // the outer lanterns.
            var hook = new Vector3(part * 2.85f, 3.4f - 0.55f * (1 - part * part), -0.85f);
            var paper = (i % 3) switch { 0 => Palette.Lantern, 1 => Palette.Ember, _ => Palette.Rose };
            // Each lantern brings its own piece of string. Pieces are 0.6 long but 0.57 apart, so
            // they overlap, and the roll of part * 20 degrees follows the slope.
            model.Block(0, hook + new Vector3(0, 0.06f, 0), new(0.6f, 0.025f, 0.025f), Wood, 1, new(0, 0, part * 20))
                .Ball(0, hook - new Vector3(0, 0.2f, 0), new Vector3(0.17f, 0.2f, 0.17f), Quaternion.Identity, _ => paper.Glowing(0.95f), 7)
                .Block(0, hook, new(0.15f, 0.05f, 0.15f), Palette.Plum).Block(0, hook - new Vector3(0, 0.4f, 0), new(0.13f, 0.05f, 0.13f), Palette.Plum);
        }
        return model;
    }

    /// <summary>
    /// Looks to the front (+z), with its back at z = -0.27. The legs end at 0.44, a little inside
    /// the slats, whose undersides are at 0.425.
    /// </summary>
    public static Model Bench()
    {
        var model = new Model();
        for (var i = 0; i < 3; i++)
            model.Block(0, new(0, 0.46f, -0.16f + i * 0.16f), new(1.5f, 0.07f, 0.14f), i == 1 ? Wood : Wood.Lighter(0.12f));
        foreach (var side in (ReadOnlySpan<float>)[0.62f, -0.62f])
            model.Block(0, new(side, 0.22f, 0), new(0.1f, 0.44f, 0.42f), Palette.Slate);
        return model.Block(0, new(0, 0.78f, -0.27f), new(1.5f, 0.2f, 0.06f), Wood, 1, new(-12, 0, 0));
    }

    /// <summary>A small boat for two, along z.</summary>
    public static Model RowBoat(Color color) => new Model().Add(Landmarks.Hull(color), Vector3.Zero, 0, 0.55f)
        .Block(0, new(0, 0.4f, -0.35f), new(1.1f, 0.06f, 0.24f), Wood).Block(0, new(0, 0.4f, 0.45f), new(1, 0.06f, 0.22f), Wood)
        .Block(0, new(0.25f, 0.5f, 0), new(0.06f, 0.05f, 1.9f), Wood.Lighter(0.2f), 1, new(0, 12, 0));

    /// <summary>A round bed of flowers within stones.</summary>
    public static Model FlowerBed(int seed, float radius, Color color)
    {
        var model = new Model().Lathe(0, Vector3.Zero, 14, Palette.Soil.Darker(0.15f), new(radius, 0.02f), new(radius * 0.9f, 0.16f), new(0, 0.2f));
        // Fourteen steps of 25.7 degrees make 359.8, close enough to a full turn. The stones'
        // length grows with the radius, so the gaps keep their proportion.
        for (var i = 0; i < 14; i++)
            model.Block(0, Quaternion.Euler(0, i * 25.7f, 0) * new Vector3(0, 0.1f, radius), new(0.4f * radius, 0.22f, 0.22f),
                i % 3 == 0 ? Palette.Stone : Palette.Slate.Lighter(0.35f), 0.85f, new(0, i * 25.7f, 0));
        // The seed changes just the heights; places and colours follow from the index.
        var chance = new Random(seed);
        for (var i = 0; i < 26; i++)
        {
            // Turning by 137.5 degrees each time keeps flowers from lining up, and the square root
            // spreads them evenly over the area. The last one lies at about 0.81 of the radius,
            // inside the stones.
            var way = Quaternion.Euler(0, i * 137.5f, 0) * new Vector3(0, 0, radius * 0.82f * MathF.Sqrt((i + 0.5f) / 26));
            var tall = 0.3f + chance.NextSingle() * 0.14f;
            // The leaves sit 0.1 below the blossom, so they move with its height.
            model.Ball(0, way + Vector3.Up * (tall - 0.1f), 0.12f, Palette.Leaf, 4)
                .Ball(0, way + Vector3.Up * tall, 0.085f, i % 4 == 0 ? Palette.Cream : i % 2 == 0 ? color : color.Lighter(0.25f), 4);
        }
        return model;
    }

    /// <summary>Rings of laid stones around a middle.</summary>
    public static Land AddRings(this Land land, Vector2 middle, float from, float to)
    {
        var ring = 0;
        // The outer limit is left out, and nothing is laid when from isn't below to.
        for (var radius = from; radius < to; radius += 0.62f, ring++)
        {
            // One stone for each 0.85 of the way round, rounded down: a radius of 2 gives 14.
            var stones = (int)(radius * 2 * MathF.PI / 0.85f);
            for (var i = 0; i < stones; i++)
            {
                // One value for each stone decides whether it is left out, its colour and its
                // shade, so the pavement comes out the same on every run.
                var tone = Noise.Hash(i, ring, 7);
                // The limit climbs from 0 at the inner ring towards 0.55 at the outer, and is
                // 0.275 halfway.
                if (tone < (radius - from) / (to - from) * 0.55f)
                    continue; // the pavement thins out
                // Odd rings are turned by half a stone, so that joints don't line up from ring to
                // ring.
                var turn = (i + ring % 2 * 0.5f) * 360f / stones;
                var way = Quaternion.Euler(0, turn, 0) * new Vector3(0, 0, radius);
                var color = ring % 4 == 0 ? Palette.Rose.Lighter(0.5f) : tone < 0.5f ? Palette.Sand.Lighter(0.12f) : tone < 0.8f ? Palette.Stone.Lighter(0.3f) : Palette.Sand;
                // The second part of middle is the world's z. The turn lays the long side of the
                // stone along the ring.
                land.Add(new Model().Block(0, Vector3.Zero, new(0.74f, 0.07f, 0.52f), Color.Lerp(color, Palette.Soil, 0.2f + tone * 0.15f), 0.9f), middle.x + way.x, middle.y + way.z, turn);
            }
        }
        return land;
    }

    /// <summary>A round floor of stones about the middle of the world, with a star of light ones and a rim.</summary>
    public static Land AddFloor(this Land land, float radius)
    {
        const float step = 0.62f;
        const int points = 8;
        var ring = 0;
        // Starts at 0.372 to leave the centre small, and stops a step before the radius to leave
        // room for the rim.
        for (var way = step * 0.6f; way < radius - step; way += step, ring++)
        {
            // The innermost ring would get 2 stones by its length; at least 4 are laid so that it
            // still looks round.
            var stones = Math.Max((int)(way * MathF.Tau / 0.86f), 4);
            for (var i = 0; i < stones; i++)
            {
                var turn = (i + ring % 2 * 0.5f) * 360f / stones;
                // How far from the nearest point of the star, which narrows outwards.
                var aside = MathF.Abs(turn % (360f / points) - 180f / points) * way * MathF.Tau / 360;
                // A stone belongs to the star when it is closer to a point's line than 1.5 - way *
                // 0.2: 0.5 at a distance of 5, and nothing from 7.5 outwards.
                var isStar = aside > way * MathF.PI / points - Math.Max(1.5f - way * 0.2f, 0);
                // The two lilac rings come first in the choice and run right through the star.
                var accent = ring is 3 or 9 ? Palette.Lilac : isStar ? Palette.Sand : Palette.Stone;
                var color = Color.Lerp(Color.Lerp(Palette.Slate, Palette.Lagoon, 0.3f), accent, 0.16f).Darker(0.45f - Noise.Hash(i, ring, 7) * 0.08f);
                // The stone takes its share of the ring less 0.05, which is left open as the
                // joint.
                Lay(Stone(way * MathF.Tau / stones - 0.05f, 0.07f, step - 0.05f, color), way, turn);
            }
        }
        const int rim = 48;
        // The rim has a fixed count, so its stones get wider with the radius instead of more
        // numerous.
        for (var i = 0; i < rim; i++)
            Lay(Stone(radius * MathF.Tau / rim - 0.04f, 0.34f, 0.5f, i % 4 == 0 ? Palette.Lilac.Lighter(0.1f) : Palette.Slate.Lighter(0.25f)), radius, i * 360f / rim);
        return land;

        void Lay(Model stone, float way, float turn)
        {
            // The same turn places the stone and rotates it, so its width keeps to the ring.
            var place = Quaternion.Euler(0, turn, 0) * new Vector3(0, 0, way);
            land.Add(stone, place.x, place.z, turn);
        }

        // Sinks the stone 0.055 into the ground whatever its height: a flat one of 0.07 shows
        // 0.015, one of the rim's 0.34 shows 0.285.
        static Model Stone(float width, float height, float depth, Color color) =>
            new Model().Block(0, new(0, height / 2 - 0.055f, 0), new(width, height, depth), color, 0.94f);
    }

    /// <summary>A round, low mill without its sails.</summary>
    public static Model Windmill() => new Model()
        .Lathe(0, Vector3.Zero, 12, Palette.Stone, new(2, 0), new(1.85f, 0.45f), new(0, 0.46f))
        .Lathe(0, new(0, 0.45f, 0), 12, Palette.Cream.Darker(0.08f), new(1.72f, 0), new(1.3f, 2.3f), new(0, 2.31f))
        .Lathe(0, new(0, 1.5f, 0), 12, Wood, new(1.54f, 0), new(1.56f, 0.02f), new(1.53f, 0.14f), new(1.4f, 0.16f))
        .Lathe(0, new(0, 2.7f, 0), 12, Palette.Wine, new(1.65f, 0), new(1.2f, 0.75f), new(0, 1.5f))
        .Block(0, new(0, 1.15f, 1.55f), new(0.95f, 1.5f, 0.3f), Wood).Block(0, new(0, 1.1f, 1.62f), new(0.72f, 1.32f, 0.24f), Palette.Lagoon.Darker(0.1f))
        .Block(0, new(0.85f, 2.2f, 1.15f), new(0.4f, 0.46f, 0.2f), Palette.Lantern.Glowing(0.7f), 1, new(0, 38, 0))
        .Block(0, new(-0.85f, 2.2f, 1.15f), new(0.4f, 0.46f, 0.2f), Palette.Lantern.Glowing(0.7f), 1, new(0, -38, 0))
        .Block(0, new(0, 3.15f, 1.3f), new(0.26f, 0.26f, 1.2f), Wood);

    /// <summary>The mill's sails round their axle, along z.</summary>
    public static Model Sails()
    {
        var model = new Model().Ball(0, Vector3.Zero, 0.22f, Wood);
        for (var i = 0; i < 4; i++)
        {
            var turn = i * 90;
            // Along the arm, and in the next line across it; the cloth is placed by these two, so
            // one piece of code serves all four arms.
            var way = Quaternion.Euler(0, 0, turn) * Vector3.Up;
            var side = Quaternion.Euler(0, 0, turn) * Vector3.Right;
            // Its middle is at half its length, so the arm reaches from the axle to 2.3.
            model.Block(0, way * 1.15f, new(0.1f, 2.3f, 0.08f), Wood, 1, new(0, 0, turn));
            // The cloths are 0.4 long and 0.46 apart, which leaves gaps of 0.06, and they lie on
            // one side of the arm.
            for (var cloth = 0; cloth < 4; cloth++)
                model.Block(0, way * (0.62f + cloth * 0.46f) + side * 0.3f - Vector3.Forward * 0.03f, new(0.54f, 0.4f, 0.04f),
                    cloth % 2 == 0 ? Palette.Cream : Palette.Rose.Lighter(0.2f), 1, new(0, 0, turn));
        }
        return model;
    }

    /// <summary>Paper sails for the wind to play with, round an axle along z.</summary>
    public static Model Pinwheel(Color paper)
    {
        var model = new Model().Ball(0, new(0, 0, 0.05f), 0.06f, Palette.Lantern, 4);
        for (var i = 0; i < 6; i++)
        {
            // The second direction is 50 degrees on from the first; it pulls the third corner of
            // the paper round to give it a twist.
            var (way, side) = (Quaternion.Euler(0, 0, i * 60) * Vector3.Up, Quaternion.Euler(0, 0, i * 60 + 50) * Vector3.Up);
            var color = i % 2 == 0 ? paper : Palette.Cream;
            // One triangle for each side, as paper is seen from both. The corner lifted by 0.08 in
            // z makes the fold.
            foreach (var behind in (ReadOnlySpan<int>)[-9, 9])
                model.Outward(0, color, new(0, 0, behind), Vector3.Zero, way * 0.48f, way * 0.3f + side * 0.2f + Vector3.Forward * 0.08f);
        }
        return model;
    }

    /// <summary>
    /// The profile closes at radius 0, and the knob's ball, lower than its radius above the top,
    /// sinks into it.
    /// </summary>
    public static Model Post(float tall) => new Model().Lathe(0, Vector3.Zero, 6, Wood, new(0.09f, 0), new(0.06f, tall), new(0, tall + 0.02f))
        .Ball(0, new(0, tall + 0.06f, 0), 0.1f, Palette.Honey, 4);

    /// <summary>A piece of rope between two places beside its middle, and the paper lantern that hangs there.</summary>
    public static Model RopeLantern(Vector3 from, Vector3 to, Color? paper, float height)
    {
        // Both ends are offsets from this point, not places in the world.
        var middle = new Vector3(0, height, 0);
        var model = new Model().Outward(0, Wood, middle - Vector3.Up, middle + from, middle + to, middle + to + Vector3.Up * 0.035f, middle + from + Vector3.Up * 0.035f)
            .Outward(0, Wood, middle + new Vector3(0, 0, -9), middle + from, middle + to, middle + to + Vector3.Up * 0.035f, middle + from + Vector3.Up * 0.035f);
        // Without paper just the rope is returned. Otherwise the lantern hangs from 0.36 to 0.06
        // below the middle, with its cap over the upper end.
        return paper is not { } color ? model
            : model.Lathe(0, middle - Vector3.Up * 0.36f, 7, color.Glowing(0.9f), new(0.07f, 0), new(0.16f, 0.1f), new(0.16f, 0.2f), new(0.07f, 0.3f))
                .Lathe(0, middle - Vector3.Up * 0.07f, 6, Palette.Plum, new(0.09f, 0), new(0, 0.08f));
    }

    /// <summary>A brass telescope on three legs, towards the front (+z).</summary>
    public static Model Telescope()
    {
        // The wider end piece is a block of its own with the same tilt. Half a unit further along,
        // 8 degrees raise it by 0.07, hence 1.19 after 1.12.
        var model = new Model().Block(0, new(0, 1.12f, 0.1f), new(0.15f, 0.15f, 0.9f), Palette.Honey, 1, new(-8, 0, 0))
            .Block(0, new(0, 1.19f, 0.62f), new(0.2f, 0.2f, 0.16f), Palette.Bark, 1, new(-8, 0, 0));
        // Each leg leans 22 degrees inwards: its foot is about 0.43 from the axis and its top
        // about 0.01, so the three meet under the tube.
        for (var i = 0; i < 3; i++)
            model.Block(0, Quaternion.Euler(0, i * 120, 0) * new Vector3(0, 0.52f, 0.22f), new(0.06f, 1.12f, 0.06f), Wood, 1, new(-22, i * 120, 0));
        return model;
    }

    /// <summary>A painting that isn't finished yet, towards the front (+z).</summary>
    public static Model Easel()
    {
        // The same 10 degrees as the canvas, so the painted shapes lie flat on it; change both
        // together.
        var lean = Quaternion.Euler(-10, 0, 0);
        var model = new Model().Block(0, new(0, 0.95f, 0.02f), new(0.95f, 0.72f, 0.05f), Palette.Cream, 1, new(-10, 0, 0))
            .Ball(0, new(-0.08f, 0.9f, 0.055f), new(0.3f, 0.19f, 0.02f), lean, static way => way.y > 0.25f ? Palette.Leaf : Palette.Stone, 8)
            .Ball(0, new(0.2f, 0.82f, 0.085f), new(0.15f, 0.11f, 0.02f), lean, static _ => Palette.Stone.Lighter(0.15f), 8)
            .Ball(0, new(0.21f, 0.81f, 0.11f), 0.025f, Palette.Plum, 4)
            .Block(0, new(0, 0.56f, 0.08f), new(1, 0.06f, 0.14f), Wood);
        // Two legs in front and one 0.3 behind, which leans 22 degrees forward so that its top
        // comes up to the canvas.
        foreach (var (x, z, slant) in new[] { (-0.36f, -0.04f, -8f), (0.36f, -0.04f, -8f), (0f, -0.3f, 22f) })
            model.Block(0, new(x, 0.7f, z), new(0.06f, 1.45f, 0.06f), Wood, 1, new(slant, 0, 0));
        return model;
    }

    /// <summary>
    /// The hive stands on its board at y = 0.25. The dark entrance looks to the front (+z) and
    /// sticks out about 0.03 from the wall, or it would vanish inside.
    /// </summary>
    public static Model BeeHive(Color color) => new Model()
        .Block(0, new(0, 0.2f, 0), new(0.7f, 0.1f, 0.7f), Wood).Block(0, new(0, 0.1f, 0), new(0.5f, 0.2f, 0.5f), Wood.Darker(0.1f))
        .Lathe(0, new(0, 0.25f, 0), 10, color, new(0.34f, 0), new(0.38f, 0.2f), new(0.32f, 0.46f), new(0.17f, 0.64f), new(0, 0.7f))
        .Block(0, new(0, 0.36f, 0.34f), new(0.16f, 0.1f, 0.1f), Palette.Night);
}
