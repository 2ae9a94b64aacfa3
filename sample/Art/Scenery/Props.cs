/*
 * Builds the scenery models out of blocks, balls, turned profiles and single faces, all in code.
 * Public methods each return a fresh Model; private helpers add a furnished room, a roof or a
 * window to a model handed to them and change it in place. A seed fixes the variation, so the
 * order in which random numbers are drawn is part of the look: one more draw shifts those after
 * it. House is the largest path: base, room, gables, timber, roof, door, windows, chimney.
 * Positions are plain numbers that must agree between neighbouring parts.
 */
namespace Sample.Art;

/// <summary>What people and time put into the land: stones, lamps, houses, fences.</summary>
public static class Props
{
    private static readonly Color Wood = Palette.Bark.Lighter(0.12f);
    private static readonly Color Plaster = Palette.Of("FBE9CC");

    /// <summary>
    /// Melts three balls into one sculpt, cuts it into facets, then colours the moss. Recolouring
    /// comes last because it reads the normals of the finished surface: with unit normals, 0.72
    /// picks what lies within about 44 degrees of level.
    /// </summary>
    public static Model Rock(int seed, float size = 0.7f, bool mossy = true)
    {
        var chance = new Random(seed);
        var rock = new Sculpt(size * 0.36f) { Softness = size * 0.1f, Roughness = size * 0.35f, RoughnessSize = size * 0.7f };
        for (var i = 0; i < 3; i++)
        {
            // Centres lie up to half the size to either side and 0.25 to 0.45 of it above the
            // ground, so that the balls, with radii of at least half the size, run into each
            // other.
            var place = new Vector3(chance.NextSingle() - 0.5f, 0.25f + chance.NextSingle() * 0.2f, chance.NextSingle() - 0.5f) * size;
            rock.Ball(0, place, new Vector3(0.55f + chance.NextSingle() * 0.3f, 0.5f + chance.NextSingle() * 0.3f, 0.55f) * size,
                i % 2 == 0 ? Palette.Stone : Palette.Slate.Lighter(0.25f));
        }
        var model = new Model().Add(rock).Faceted();
        return mossy ? model.Recolor(vertex => vertex.Normal.y > 0.72f ? Palette.Pine.Lighter(0.2f) : vertex.Color) : model;
    }

    public static Model Crystals(int seed, Color color)
    {
        var chance = new Random(seed);
        var model = new Model();
        for (var i = 0; i < 5; i++)
        {
            // The first crystal stands upright, and turning it about y changes nothing. The other
            // four lean 24 to 37 degrees outwards, 72 degrees apart with up to 30 more by chance,
            // so their gaps stay between 42 and 102 degrees.
            var way = Quaternion.Euler(0, i * 72 + chance.NextSingle() * 30, 0) * new Vector3(0, 1, i == 0 ? 0 : 0.45f + chance.NextSingle() * 0.3f);
            // Starting a tenth below the origin sinks the feet into the ground. The middle crystal
            // reaches 1.35, the leaning ones 0.5 to 0.95, at half the thickness.
            model.AddCrystal(0, way * -0.1f + new Vector3(0, 0, i * 0.02f), way * (i == 0 ? 1.35f : 0.5f + chance.NextSingle() * 0.45f), i == 0 ? 0.2f : 0.1f,
                i % 2 == 0 ? color : Palette.Lilac);
        }
        return model;
    }

    /// <summary>A post with a hanging light; the light itself is at (0.42, 2.02, 0).</summary>
    public static Model Lamp()
    {
        var model = new Model()
            .Lathe(0, Vector3.Zero, 7, Palette.Slate, new(0.2f, 0), new(0.17f, 0.16f), new(0.08f, 0.24f))
            .Lathe(0, Vector3.Zero, 6, Wood, new(0.065f, 0.2f), new(0.05f, 2.5f), new(0, 2.62f));
        // The arm must end at (0.42, 2.42), for the lantern starts at 1.82 and its cap closes 0.6
        // higher, at the same point. Whoever moves one moves both, and the light named above.
        model.Add(new Sculpt(0.06f) { Softness = 0.02f }.Limb(0, new(0, 2.3f, 0), new(0.24f, 2.5f, 0), 0.04f, 0.035f, Wood)
            .Limb(0, new(0.24f, 2.5f, 0), new(0.42f, 2.42f, 0), 0.035f, 0.03f, Wood));
        model.Lathe(0, new(0.42f, 1.82f, 0), 6, Palette.Plum, new(0, 0), new(0.1f, 0.02f), new(0.13f, 0.07f))
            .Lathe(0, new(0.42f, 1.82f, 0), 6, Palette.Lantern.Glowing(0.9f), new(0.12f, 0.07f), new(0.145f, 0.24f), new(0.12f, 0.38f))
            .Lathe(0, new(0.42f, 1.82f, 0), 6, Palette.Plum, new(0.17f, 0.37f), new(0.05f, 0.52f), new(0, 0.6f));
        return model;
    }

    /// <summary>Two metres of fence along x.</summary>
    public static Model Fence(int seed)
    {
        var chance = new Random(seed);
        var model = new Model();
        // Posts turn by -10 to 9 degrees and lean by -4 to 3, because Next leaves out its upper
        // bound.
        foreach (var x in (ReadOnlySpan<float>)[-0.95f, 0, 0.95f])
            model.Block(0, new(x, 0.4f, 0), new(0.15f, 0.9f, 0.15f), Wood, 0.8f, new(0, chance.Next(20) - 10, chance.Next(8) - 4));
        // Rails of 2.05 end level with the outer faces of the posts (0.95 + 0.075 = 1.025), so
        // pieces set two metres apart overlap by 0.05 instead of leaving a gap.
        foreach (var y in (ReadOnlySpan<float>)[0.35f, 0.65f])
            model.Block(0, new(0, y, 0.05f), new(2.05f, 0.11f, 0.06f), Wood.Lighter(0.15f), 1, new(0, 0, chance.Next(6) - 3));
        return model;
    }

    /// <summary>
    /// The boards reach from 0.03 to 0.09 in z and the post's face is at 0.065, so they are sunk
    /// into the post and stay joined to it despite their tilt.
    /// </summary>
    public static Model Signpost() => new Model()
        .Block(0, new(0, 0.75f, 0), new(0.13f, 1.6f, 0.13f), Wood, 0.85f)
        .Block(0, new(0.22f, 1.32f, 0.06f), new(0.8f, 0.26f, 0.06f), Palette.Sand, 1, new(0, 8, 4))
        .Block(0, new(-0.16f, 0.98f, 0.06f), new(0.66f, 0.23f, 0.06f), Palette.Sand.Darker(0.1f), 1, new(0, -10, -5))
        .Ball(0, new(0, 1.62f, 0), 0.09f, Palette.Lantern.Glowing(0.6f), 5);

    /// <summary>
    /// Box and band need the same angle, or the band would cut through the corners. Seed 1 gives 37
    /// degrees, seed 3 gives 111 % 40 = 31.
    /// </summary>
    public static Model Crate(int seed) => new Model()
        .Block(0, new(0, 0.32f, 0), new(0.62f, 0.62f, 0.62f), Wood.Lighter(0.2f), 1, new(0, seed * 37 % 40, 0))
        .Block(0, new(0, 0.32f, 0), new(0.68f, 0.12f, 0.68f), Wood, 1, new(0, seed * 37 % 40, 0));

    /// <summary>
    /// The hoops follow the bulge of the staves about 0.01 further out: at height 0.5 the wood has
    /// radius 0.31 and the hoop 0.322. A change to the first profile needs the same change in the
    /// hoops, or they vanish in the wood.
    /// </summary>
    public static Model Barrel() => new Model()
        .Lathe(0, Vector3.Zero, 9, Wood.Lighter(0.18f), new(0.24f, 0), new(0.31f, 0.25f), new(0.31f, 0.5f), new(0.25f, 0.75f), new(0, 0.76f))
        .Lathe(0, Vector3.Zero, 9, Palette.Slate, new(0.3f, 0.16f), new(0.318f, 0.24f))
        .Lathe(0, Vector3.Zero, 9, Palette.Slate, new(0.322f, 0.5f), new(0.3f, 0.58f));

    /// <summary>The well of the square, under a small roof.</summary>
    public static Model Well()
    {
        var model = new Model();
        for (var i = 0; i < 12; i++)
        {
            for (var row = 0; row < 3; row++)
            {
                // Half a block of turn per row lays the stones in bond: row 1 covers the joints of
                // row 0, and row 2 is back in line with row 0, one block further on.
                var turn = i * 30 + row * 15;
                // Blocks of 0.46 are a little wider than the 0.44 between neighbouring centres at
                // radius 0.85, which closes the ring. One block in three is of the lighter stone,
                // shifted by one place in the next row.
                model.Block(0, Quaternion.Euler(0, turn, 0) * new Vector3(0, 0.12f + row * 0.23f, 0.85f), new(0.46f, 0.24f, 0.26f),
                    i % 3 == row ? Palette.Stone : Palette.Slate.Lighter(0.35f), 0.95f, new(0, turn, 0));
            }
        }
        // The water's rim at 0.78 lies inside the stones, whose inner faces are at 0.72, so no gap
        // shows around it.
        model.Lathe(0, new(0, 0.42f, 0), 12, Palette.Sky.Glowing(0.4f), new(0.78f, 0), new(0, 0.01f));
        foreach (var side in (ReadOnlySpan<int>)[1, -1])
            model.Block(0, new(0.85f * side, 1.2f, 0), new(0.13f, 1.9f, 0.13f), Wood);
        // The beam under the roof is 1.7 long and so runs from the middle of one post to the
        // middle of the other.
        return AddRoof(model, new(0, 2.05f, 0), new(2.3f, 0.8f, 1.7f), Palette.Ember).Block(0, new(0, 1.72f, 0), new(1.7f, 0.1f, 0.1f), Wood)
            .Block(0, new(0, 1.35f, 0), new(0.26f, 0.24f, 0.26f), Wood.Lighter(0.2f), 1.2f);
    }

    /// <summary>Walls, and what one sees between them: the roof opens to whoever walks behind the house.</summary>
    /// <param name="side">1 or -1: neighbours don't live alike.</param>
    private static void AddRoom(Model model, Vector3 size, int side)
    {
        // The walls start at 0.3, a little below the top of the house's base at 0.34, which hides
        // the joint. The thickness is shared by two layers of 0.06.
        const float floor = 0.3f, thick = 0.12f;
        // The lining has the light of the room.
        foreach (var (inset, color) in new[] { (0f, Plaster), (thick / 2, Plaster.Glowing(0.4f)) })
        {
            // The lining is drawn in by one layer, so the two touch without sharing a visible
            // face. With a depth of 3.4 the outer wall fills 1.64 to 1.70 and the lining 1.58 to
            // 1.64.
            var (wide, deep) = (size.x - inset * 2, size.z - inset * 2);
            foreach (var end in (ReadOnlySpan<int>)[1, -1])
            {
                model.Block(0, new(0, floor + size.y / 2, (deep - thick / 2) / 2 * end), new(wide, size.y, thick / 2), color)
                    .Block(0, new((wide - thick / 2) / 2 * end, floor + size.y / 2, 0), new(thick / 2, size.y, deep), color);
            }
        }
        // The ferry keeper's furniture fits everybody.
        var scale = new Vector3((size.x - thick * 2) / 5, size.y / 2.6f, (size.z - thick * 2) / 4);
        // Of the shell only the floor boards have their centre below zero, so the filter takes the
        // floor and leaves the room's own walls and window out.
        foreach (var block in Room.Shell.Where(static block => block.Centre.y < 0).Concat(Room.Furniture))
        {
            // The scale maps a room of 5 by 2.6 by 4 onto the space within the walls: 4.2 by 3.4
            // outside leaves 3.96 by 3.16, hence 0.792 along x and 0.79 along z.
            var place = Vector3.Scale(block.Centre, scale);
            // Mirroring the centre is enough, as a block looks the same from left and right. The
            // extra 0.1 lifts the floor's surface to 0.4, clear of the base.
            model.Block(0, new(place.x * side, floor + 0.1f + place.y, place.z), Vector3.Scale(block.Size, scale), block.Color.Glowing(block.Glows ? 0.9f : 0.3f));
        }
    }

    /// <summary>A low cottage whose door looks forward (+z): its roof shows beside the people before it.</summary>
    public static Model House(int seed, Color roof, float width = 4.2f, float depth = 3.4f)
    {
        var chance = new Random(seed);
        var (wall, top) = (1.95f, 1.95f);
        var model = new Model()
            .Block(0, new(0, 0.16f, 0), new(width + 0.25f, 0.36f, depth + 0.25f), Palette.Stone);
        // Of seeds from 0 up, even ones give -1 and odd ones 1, so houses with successive seeds
        // have mirrored rooms.
        AddRoom(model, new(width, wall, depth), seed % 2 * 2 - 1);
        // The gables under the roof.
        foreach (var side in (ReadOnlySpan<int>)[1, -1])
            model.Outward(0, Plaster, new(0, 2, 0), new(width / 2 * side, wall + 0.3f, depth / 2), new(width / 2 * side, wall + 0.3f, -depth / 2),
                new(width / 2 * side, wall + 0.3f + top * 0.82f, 0));
        foreach (var x in (ReadOnlySpan<float>)[-0.5f, 0.5f])
        {
            foreach (var z in (ReadOnlySpan<float>)[-0.5f, 0.5f])
                model.Block(0, new(x * width, 0.3f + wall / 2, z * depth), new(0.2f, wall, 0.2f), Wood);
        }
        model.Block(0, new(0, 0.3f + wall, depth / 2), new(width, 0.16f, 0.14f), Wood).Block(0, new(0, 0.36f, depth / 2), new(width, 0.12f, 0.14f), Wood);
        // The roof reaches 0.45 past the walls at the sides and 0.55 at front and back. Its ridge
        // at 4.12 stays above the gable tips at 3.85; a change of wall or top has to keep that
        // order.
        AddRoof(model, new(0, wall + 0.22f, 0), new(width + 0.9f, top, depth + 1.1f), roof);
        // The door strays up to an eighth of the width from the middle, 0.525 for a house of 4.2.
        // Frame, leaf and knob then stand further out one after the other, so none hides the next.
        var door = (chance.NextSingle() - 0.5f) * width * 0.25f;
        model.Block(0, new(door, 1.05f, depth / 2 + 0.03f), new(0.95f, 1.6f, 0.12f), Wood)
            .Block(0, new(door, 1.0f, depth / 2 + 0.08f), new(0.74f, 1.42f, 0.1f), Palette.Lagoon.Darker(0.1f))
            .Ball(0, new(door + 0.25f, 1.0f, depth / 2 + 0.15f), 0.045f, Palette.Lantern, 4)
            .Block(0, new(door, 0.2f, depth / 2 + 0.4f), new(1.15f, 0.18f, 0.6f), Palette.Stone);
        foreach (var x in (ReadOnlySpan<float>)[door - width * 0.32f, door + width * 0.32f])
        {
            // Leaves out a window that would come too near the corner. At width 4.2 the limit is
            // 1.8: a door at 0.5 puts the right window at 1.844, and only the left one at -0.844
            // is built.
            if (MathF.Abs(x) < width / 2 - 0.3f)
                AddWindow(model, new(x, 1.32f, depth / 2), 0);
        }
        foreach (var side in (ReadOnlySpan<int>)[1, -1])
            AddWindow(model, new(width / 2 * side, 1.35f, 0), 90 * side);
        // ChimneyOf gives a point just under the top of the cap, and the stack is built downwards
        // from there to 3.05, below the roof's surface. Its height and z are fixed, so check them
        // when the wall, roof or depth changes.
        var chimney = ChimneyOf(width);
        return model.Block(0, chimney - Vector3.Up * 0.84f, new(0.5f, 1.5f, 0.5f), Palette.Stone).Block(0, chimney - Vector3.Up * 0.06f, new(0.62f, 0.16f, 0.62f), Palette.Slate);
    }

    /// <summary>Where the smoke of a house comes from.</summary>
    public static Vector3 ChimneyOf(float width) => new(width * 0.28f, 4.64f, -0.61f);

    /// <summary>A ring of old stones whose middle leads elsewhere.</summary>
    public static Model Portal()
    {
        var model = new Model().Lathe(0, Vector3.Zero, 14, Palette.Stone, new(1.75f, 0), new(1.6f, 0.16f), new(0, 0.17f))
            .Lathe(0, new(0, 0.172f, 0), 14, Palette.Sky.Glowing(0.7f), new(1.25f, 0), new(1.12f, 0.01f));
        for (var i = 0; i < 11; i++)
        {
            // Eleven stones run from -62 to 242 degrees, where 90 is the top. The 56 degrees left
            // open are centred on the bottom, where the step lies.
            var turn = -62 + i * 30.4f;
            var way = Quaternion.Euler(0, 0, turn) * Vector3.Right;
            model.Block(0, new Vector3(0, 1.55f, 0) + way * 1.5f, new(0.42f, 0.62f, 0.42f), i % 2 == 0 ? Palette.Stone : Palette.Slate.Lighter(0.3f), 0.9f,
                new(0, 0, turn));
            // The inlay is 0.04 deeper than its stone and so shows on both faces. Stone 5 sits at
            // exactly 90 degrees and carries one, right under the crystal.
            if (i % 2 == 1)
                model.Block(0, new Vector3(0, 1.55f, 0) + way * 1.5f, new(0.16f, 0.24f, 0.46f), Palette.Sky.Glowing(0.8f), 1, new(0, 0, turn));
        }
        return model.AddCrystal(0, new(0, 3.1f, 0), new(0, 3.75f, 0), 0.17f, Palette.Sky);
    }

    /// <summary>A round red letter box that hums when there is post.</summary>
    public static Model LetterBox() => new Model()
        .Block(0, new(0, 0.4f, 0), new(0.14f, 0.85f, 0.14f), Wood).Lathe(0, new(0, 0.8f, 0), 12, Palette.Ember, new(0, 0), new(0.27f, 0.02f), new(0.28f, 0.42f))
        .Lathe(0, new(0, 0.8f, 0), 12, Palette.Wine, new(0.33f, 0.42f), new(0.26f, 0.56f), new(0, 0.66f))
        .Block(0, new(0, 1.08f, 0.27f), new(0.3f, 0.05f, 0.04f), Palette.Night)
        .Block(0, new(0.02f, 1.1f, 0.29f), new(0.2f, 0.13f, 0.02f), Palette.Cream, 1, new(0, 0, 8))
        .Ball(0, new(0, 1.49f, 0), 0.06f, Palette.Lantern.Glowing(0.7f), 5);

    /// <summary>The stone that a creature stands on in battle.</summary>
    public static Model Lampstand()
    {
        // The glowing band starts 0.005 above the stone's top at 0.1, since faces at the same
        // height would flicker through each other.
        var model = new Model().Lathe(0, Vector3.Zero, 32, Palette.Stone, new(0.95f, -0.1f), new(0.92f, 0.1f), new(0, 0.1f))
            .Lathe(0, new(0, 0.105f, 0), 32, Palette.Lantern.Glowing(0.75f), new(0.8f, 0), new(0.74f, 0.005f));
        for (var i = 0; i < 6; i++)
            model.Block(0, Quaternion.Euler(0, i * 60, 0) * new Vector3(0, 0.1f, 0.5f), new(0.08f, 0.02f, 0.2f), Palette.Lantern.Glowing(0.6f), 1,
                new(0, i * 60 + 45, 0));
        return model;
    }

    /// <summary>
    /// Takes foot as the middle of the roof at eaves height and size as its full width, rise and
    /// depth. Adds to the given model and returns it for chaining.
    /// </summary>
    private static Model AddRoof(Model model, Vector3 foot, Vector3 size, Color color)
    {
        // Rows of shingles, each lower edge standing a little out over the next row.
        const int rows = 5;
        foreach (var side in (ReadOnlySpan<int>)[1, -1])
        {
            for (var row = 0; row < rows; row++)
            {
                // Maps x from -1 to 1 across the width and up from 0 at the eaves to 1 at the
                // ridge, where both slopes meet at z = 0; lift raises the point off the slope.
                Vector3 Place(float x, float up, float lift) => foot + new Vector3(x * size.x / 2, up * size.y + lift, (1 - up) * size.z / 2 * side);
                var (low, high) = ((float)row / rows, (row + 1f) / rows);
                // Shingles are about 0.55 wide, stretched to fill the row: a width of 5.1 gives 9
                // and the well's 2.3 gives 4. Three is the least.
                var columns = Math.Max((int)(size.x / 0.55f), 3);
                for (var column = 0; column < columns; column++)
                {
                    var (left, right) = (column * 2f / columns - 1, (column + 1) * 2f / columns - 1);
                    // The tone comes from the place in the roof, not from a seed, and sets both
                    // shade and drop: 0.2 gives the darker shade and a lower edge 0.015 further
                    // down the slope.
                    var tone = Noise.Hash(column, row * 2 + side, 3);
                    var drop = (tone - 0.5f) * 0.05f;
                    var shade = tone < 0.33f ? color.Darker(0.1f) : tone < 0.7f ? color : color.Lighter(0.14f);
                    // The lower edge is lifted by 0.1 and the upper by only 0.02, and rows overlap
                    // by about 0.11 of the rise, so the next row's lower edge covers this one's
                    // top.
                    model.Outward(0, shade, foot, Place(left, low - 0.04f + drop, 0.1f), Place(left, high + 0.07f, 0.02f), Place(right, high + 0.07f, 0.02f),
                        Place(right, low - 0.04f + drop, 0.1f));
                }
            }
        }
        foreach (var side in (ReadOnlySpan<int>)[1, -1])
        {
            // A board along the front edge hides how thin the roof is. Behind the house it would seem to hang in the air.
            var (low, high) = (foot + new Vector3(size.x / 2 * side, 0, size.z / 2), foot + new Vector3(size.x / 2 * side, size.y, 0));
            var (down, in_) = (Vector3.Up * -0.2f, Vector3.Right * (-0.12f * side));
            // The first argument point is the one a face turns away from. For the underside it
            // lies 50 above the roof, which makes that face look down.
            model.Outward(0, Wood, foot, low, high, high + down, low + down)
                .Outward(0, Wood, foot + Vector3.Up * 50, low + down, high + down, high + down + in_, low + down + in_);
        }
        return model.Block(0, foot + new Vector3(0, size.y + 0.05f, 0), new(size.x + 0.1f, 0.16f, 0.24f), color.Darker(0.22f));
    }

    /// <summary>
    /// Place is a point on the wall's surface, and turn the angle in degrees that brings +z to the
    /// wall's outward side.
    /// </summary>
    private static void AddWindow(Model model, Vector3 place, float turn)
    {
        var rotation = Quaternion.Euler(0, turn, 0);
        // Offsets are given as for a window facing +z. The position and the block itself must take
        // the same turn, or the parts would come apart on the side walls.
        void Add(Vector3 offset, Vector3 size, Color color) => model.Block(0, place + rotation * offset, size, color, 1, new(0, turn, 0));
        // The fronts step outwards, frame 0.07, pane 0.09, bars 0.12, sill 0.25, so that each part
        // shows before the one behind it.
        Add(new(0, 0, 0.02f), new(0.8f, 0.82f, 0.1f), Wood);
        Add(new(0, 0, 0.06f), new(0.62f, 0.64f, 0.06f), Palette.Lantern.Glowing(0.75f));
        Add(new(0, 0, 0.1f), new(0.06f, 0.64f, 0.04f), Wood);
        Add(new(0, 0, 0.1f), new(0.62f, 0.06f, 0.04f), Wood);
        Add(new(0, -0.5f, 0.14f), new(0.86f, 0.16f, 0.22f), Wood.Lighter(0.2f));
        // Flowers and leaves take turns along the sill, sunk 0.03 into its top at -0.42.
        for (var i = 0; i < 4; i++)
            model.Ball(0, place + rotation * new Vector3(-0.3f + i * 0.2f, -0.37f, 0.16f), 0.08f, i % 2 == 0 ? Palette.Rose : Palette.Leaf, 4);
    }
}
