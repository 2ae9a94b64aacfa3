/*
 * Draws the whole icon sheet and returns it with the names in the order of its cells. List yields
 * a name and a drawing action for each icon; Paint runs these actions in parallel, each on a small
 * canvas of its own, and then lays the pictures out from left to right and top to bottom. The
 * actions are put together from a few layers: Plate for the ground, Put for a rendered model and
 * Spark for a tinted sign. The name at index i belongs to column i % 16 and row i / 16, so names
 * and pictures must keep one order.
 */
using SkiaSharp;

namespace Sample.Art;

/// <summary>
/// The sheet of all icons that the tables name by number: strays, people, goods, skills, states and the rest.
/// What has a model in the game is drawn from that model.
/// </summary>
public static class Icons
{
    /// <summary>
    /// Side of an icon in pixels. Many places below are written out for 128, such as the corners in
    /// State and Medal, and would not follow a change here.
    /// </summary>
    public const int Cell = 128;

    private const int Across = 16;
    private const int FirstSkill = 7001;
    private const int FirstStray = 8001;
    private const int FirstMount = 9001;
    private const float Half = Cell / 2f;

    /// <summary>
    /// Read side by side with kindColors, index for index from 0 to 17, so an entry added to one
    /// needs its partner in the other. Some signs come twice and are told apart by colour.
    /// </summary>
    private static readonly string[] kinds =
        ["star", "flame", "gust", "drop", "leaf", "bolt", "flake", "shard", "puff", "leaf", "bubble", "moon", "sun", "ring", "note", "puff", "flower", "star"];

    private static readonly Color[] kindColors =
    [
        Palette.Soil, Palette.Ember, Palette.Of("8CC7CF"), Palette.Of("4F94D4"), Palette.Moss, Palette.Of("E5B32E"), Palette.Of("7FB9E6"), Palette.Slate,
            Palette.Of("A98A62"),
        Palette.Of("4E7A45"), Palette.Of("A487D6"), Palette.Of("4A3C78"), Palette.Honey, Palette.Of("7A8499"), Palette.Rose, Palette.Of("A9B7C9"),
            Palette.Of("E07FA8"), Palette.Of("6E63C4"),
    ];

    /// <summary>Each skill's icon, its kind (from 1) and the number of sparks on it.</summary>
    private static readonly (int Icon, int Kind, int Sparks)[] skills =
    [
        (7001, 1, 1), (7002, 1, 3), (7003, 2, 1), (7004, 2, 3), (7005, 3, 2), (7006, 4, 1), (7007, 4, 3), (7008, 5, 1),
        (7009, 5, 3), (7010, 6, 2), (7011, 7, 2), (7012, 8, 1), (7013, 8, 3), (7014, 11, 3), (7015, 12, 1), (7016, 13, 1),
        (7017, 14, 1), (7018, 15, 2), (7019, 15, 1), (7020, 16, 2), (7021, 2, 2), (7022, 18, 3), (7023, 18, 1), (7024, 10, 2),
        (7025, 13, 3), (7026, 17, 1),
    ];

    public static (Texture Sheet, IReadOnlyList<string> Names) Paint()
    {
        // The list is made once and kept, because pictures, rows and names all have to come from
        // the same order.
        var recipes = List().ToList();
        var rows = (recipes.Count + Across - 1) / Across;
        var pictures = new SKImage[recipes.Count];
        // Each pass writes only its own slot, so no lock is needed. The actions run at the same
        // time on several threads and must not change anything they share. The call returns when
        // all are done.
        Parallel.For(0, pictures.Length, i => pictures[i] = Draw(recipes[i].Paint));
        using var sheet = new Canvas(Across * Cell, rows * Cell);
        // One after another, since all of them draw on the same canvas. Picture 18 goes to column
        // 2 of row 1, at (256, 128).
        for (var i = 0; i < pictures.Length; i++)
        {
            sheet.Add(pictures[i], i % Across * Cell, i / Across * Cell);
            pictures[i].Dispose();
        }
        return (sheet.ToTexture(), [.. recipes.Select(recipe => recipe.Name)]);
    }

    /// <summary>
    /// The canvas is gone when this returns; the image lives on and belongs to the caller.
    /// </summary>
    private static SKImage Draw(Action<Canvas> paint)
    {
        using var canvas = new Canvas(Cell, Cell);
        paint(canvas);
        return canvas.ToImage();
    }

    /// <summary>
    /// Only lists: the actions run later, in Paint, once the whole list has been read. What an
    /// action uses has to hold its value until then.
    /// </summary>
    private static IEnumerable<(string Name, Action<Canvas> Paint)> List()
    {
        // A sprite that the sheet lacks shows the one named "0".
        yield return ("0", static _ => { });
        foreach (var (_, icon, make) in Being.Creatures)
        {
            // Steps of 5 through 18 colours share no divisor, so 18 strays in a row get 18
            // different grounds: 8001 takes index 2, 8002 takes 7 and 8005 takes 4. Numbers from
            // 9001 on are sky blue. A number below 8001 would give a negative index.
            var color = icon < FirstMount ? kindColors[((icon - FirstStray) * 5 + 2) % 18] : Palette.Sky;
            yield return ($"{icon}", canvas => Creature(canvas, make(), color));
        }
        // The names have to stand in Person.Looks, because Face takes the first match and throws
        // if there is none.
        foreach (var (icon, look, color) in new[] { (4001, "Rowan", Palette.Sky), (4002, "Wren", Palette.Lilac), (4003, "Bricket", Palette.Honey),
            (4004, "Sill", Palette.Mint), (4005, "Odo", Palette.Ember), (4007, "Linnea", Palette.Mint), (4008, "Nan", Palette.Lilac) })
            yield return ($"{icon}", canvas => Face(canvas, look, color));
        // Missing from the row above because it is drawn as a creature, not as a person's face.
        yield return ("4006", static canvas => Creature(canvas, Cindle.Make(), Palette.Plum));
        // No plate, turn or tilt: the ring is seen straight on, and the rest of the cell stays
        // transparent.
        foreach (var (icon, color, beads) in new[] { (4101, Palette.Soil, Palette.Sand), (4102, Palette.Wine, Palette.Lantern),
            (4103, Palette.Honey, Palette.Cream) })
            yield return ($"{icon}", canvas => Put(canvas, Goods.Ring(color, beads), 0, 124, 0));
        // The wheel 6010 lies flat, so at the usual tilt of 12 one would see little but its rim;
        // 55 looks down on it.
        foreach (var (name, make) in Goods.All)
            yield return (name, canvas => Put(canvas, make(), 24, 104, name == "6010" ? 55 : 12));
        yield return ("6201", static canvas => Coin(canvas, Palette.Honey, "lantern"));
        yield return ("6202", static canvas => Coin(canvas, Palette.Lilac, "moon"));
        for (var i = 0; i < 18; i++)
        {
            // A copy for each pass. The loop's own variable is shared by all the actions and would
            // already be 18 when they run.
            var kind = i;
            yield return ($"{5001 + i}", canvas => Kind(canvas, kind));
        }
        // The table counts kinds from 1 and the arrays from 0, hence the -1. The factor 37 gives
        // neighbouring skills different turns: 0 for 7001, 37 for 7002, 74 for 7003.
        foreach (var (icon, kind, sparks) in skills)
            yield return ($"{icon}", canvas => Skill(canvas, kind - 1, sparks, (icon - FirstSkill) * 37));
        // These kinds count from 0, unlike those in the skills table: 1 is "flame" here.
        foreach (var (icon, kind) in new[] { (6401, 1), (6402, 10), (6403, 4), (6404, 15), (6405, 12), (6406, 13), (6407, 8), (6408, 7), (6409, 17),
            (6411, 0), (6412, 13), (6413, 2) })
            yield return ($"{icon}", canvas => State(canvas, kind));
        foreach (var (icon, spark, color) in new[]
        {
            (5101, "shard", Palette.Ember), (5102, "glow", Palette.Sky), (5103, "note", Palette.Rose), (5201, "flame", Palette.Ember),
            (5202, "gust", Palette.Sky), (5203, "leaf", Palette.Moss), (5204, "star", Palette.Lilac),
            (9101, "sun", Palette.Honey), (9102, "moon", Palette.Plum), (9201, "letter", Palette.Ember), (9202, "heart", Palette.Rose),
            (9203, "speech", Palette.Sky), (9204, "house", Palette.Moss),
            (9205, "book", Palette.Wine), (9206, "coin", Palette.Honey), (9207, "lantern", Palette.Plum), (9208, "flag", Palette.Lagoon), (9209, "bag", Palette.Bark),
            (9210, "gear", Palette.Lagoon), (9211, "faster", Palette.Ember), (9212, "whistle", Palette.Moss), (9213, "change", Palette.Leaf),
            (9214, "portrait", Palette.Wine), (9215, "lantern", Palette.Lilac),
        })
            yield return ($"{icon}", canvas => Badge(canvas, spark, color));
        // Marks that lie over the picture of a goods icon.
        foreach (var (icon, spark, color, isRight) in new[] { ("3021", "leaf", Palette.Leaf, true), ("3023", "shard", Palette.Slate, false),
            ("1201", "ring", Palette.Rose, false), ("3025", "heart", Palette.Ember, false), ("3026", "star", Palette.Plum, false) })
            yield return (icon, canvas => Corner(canvas, spark, color, isRight));
        for (var i = 0; i < 4; i++)
        {
            // Copied for the same reason as kind above; the actions see 1 to 4 stars.
            var count = i + 1;
            yield return ($"{5301 + i}", canvas => Stars(canvas, count, Palette.Lantern));
            yield return ($"{5311 + i}", canvas => Stars(canvas, count, Palette.Sky));
            yield return ($"{5321 + i}", canvas => Stars(canvas, count, Palette.Slate));
        }
        for (var i = 0; i < 3; i++)
        {
            var (metal, rank) = (new[] { Palette.Of("C98A5F"), Palette.Stone.Lighter(0.4f), Palette.Honey }[i], i + 1);
            yield return ($"{9301 + i}", canvas => Medal(canvas, metal, rank));
            yield return ($"{9311 + i}", canvas => Stars(canvas, rank, metal));
            yield return ($"{9321 + i}", canvas => Put(canvas, Props.Crate(i).Recolor(vertex => Color.Lerp(vertex.Color, metal, 0.45f)), 30, 104));
        }
    }

    private static void Plate(Canvas canvas, Color color, bool isRound)
    {
        var rect = new SKRect(5, 4, Cell - 5, Cell - 6);
        // For a round plate the radius of 64 is more than half of the 118 pixel side. Skia cuts it
        // down to fit, which makes a circle.
        var corner = isRound ? Half : 26;
        using var shadow = Canvas.Fill(Palette.Night, 0.35f, 3);
        canvas.Draw.DrawRoundRect(rect.Left, rect.Top + 3, rect.Width, rect.Height, corner, corner, shadow);
        using var edge = Canvas.Fill(Palette.Cream);
        canvas.Draw.DrawRoundRect(rect, corner, corner, edge);
        // Shrinks the same rect, leaving 5 pixels of cream around the fill. The gradient and the
        // fill below use the smaller one.
        rect.Inflate(-5, -5);
        using var fill = Canvas.Shade(rect.Top, rect.Bottom, color.Lighter(0.42f), color, color.Darker(0.2f));
        // The corner shrinks along with the rect, so the border is as thick in the corners as on
        // the sides.
        canvas.Draw.DrawRoundRect(rect, corner - 5, corner - 5, fill);
    }

    private static void Creature(Canvas canvas, Being being, Color color)
    {
        Plate(canvas, color, true);
        canvas.Glow(Half, 70, 52, Palette.Cream, 0.5f);
        Put(canvas, being.Body, 28, 104);
    }

    private static void Face(Canvas canvas, string look, Color color)
    {
        Plate(canvas, color, true);
        canvas.Draw.Save();
        using var round = new SKPathBuilder();
        // The same circle as the coloured inside of a round plate, with its middle at (64, 63) and
        // a radius of 54. The person is cut off there and leaves the cream border free.
        round.AddCircle(Half, Half - 1, 54);
        using var inside = round.Detach();
        canvas.Draw.ClipPath(inside, antialias: true);
        var person = Person.Make(Person.Looks.First(known => known.Name == look));
        using var picture = Portrait.Draw(person.Body, 116, 16, (new Vector3(0, 1.29f, 0), 0.47f), 4);
        // The picture, 116 wide, covers the circle on all sides, so no straight edge of it shows.
        canvas.Add(picture, 6, 8);
        canvas.Draw.Restore();
    }

    private static void Put(Canvas canvas, Model model, float turn, int size, float tilt = 12)
    {
        using var picture = Portrait.Draw(model, size, turn, null, tilt);
        // Centred: a size of 104 leaves 12 pixels on every side, a size of 124 leaves 2.
        canvas.Add(picture, (Cell - size) / 2f, (Cell - size) / 2f);
    }

    private static void Kind(Canvas canvas, int kind)
    {
        Plate(canvas, kindColors[kind], true);
        Spark(canvas, kinds[kind], Half, Half - 2, 74, 0, Palette.Cream);
    }

    private static void Skill(Canvas canvas, int kind, int sparks, int turn)
    {
        Plate(canvas, kindColors[kind], false);
        canvas.Glow(Half, Half, 56, Palette.Lantern, 0.55f);
        // Counts down, so that the first extra spark lies over the second, and the main one, drawn
        // last, over both. With three sparks, number 2 sits at the lower left and number 1 at the
        // upper right; with one spark the loop does nothing.
        for (var i = sparks - 1; i > 0; i--)
            Spark(canvas, kinds[kind], Half + (i == 1 ? 28 : -28), Half + (i == 1 ? -18 : 20), 46, turn + i * 40, kindColors[kind].Lighter(0.55f));
        // The main spark leans by -15 to 14 degrees at most, so it stays readable: for 7002, 37 %
        // 30 - 15 is -8. With company it shrinks from 88 to 72 and moves 6 to the left.
        Spark(canvas, kinds[kind], Half - (sparks > 1 ? 6 : 0), Half, sparks > 1 ? 72 : 88, turn % 30 - 15, Palette.Cream);
    }

    private static void State(Canvas canvas, int kind)
    {
        using var fill = Canvas.Shade(16, 112, kindColors[kind].Lighter(0.3f), kindColors[kind].Darker(0.1f));
        // A hexagon standing on its point, which sets states apart from the round and square
        // plates.
        using var shape = Canvas.Shape(false, new(64, 6), new(116, 36), new(116, 92), new(64, 122), new(12, 92), new(12, 36));
        canvas.Draw.DrawPath(shape, fill);
        using var edge = Canvas.Line(Palette.Cream, 7);
        canvas.Draw.DrawPath(shape, edge);
        Spark(canvas, kinds[kind], Half, Half, 68, 0, Palette.Cream);
    }

    private static void Badge(Canvas canvas, string sign, Color color)
    {
        Plate(canvas, color, false);
        Spark(canvas, sign, Half, Half - 1, 78, 0, Palette.Cream);
    }

    private static void Corner(Canvas canvas, string sign, Color color, bool isRight)
    {
        // The disc has a radius of 23 about a point 24 from the edges, so it just fits in an upper
        // corner. All else stays empty and lets the picture below show through.
        var x = isRight ? Cell - 24 : 24;
        canvas.Draw.DrawCircle(x, 24, 23, Canvas.Fill(Palette.Cream));
        canvas.Draw.DrawCircle(x, 24, 20, Canvas.Fill(color));
        Spark(canvas, sign, x, 24, 28, 0, Palette.Cream);
    }

    private static void Stars(Canvas canvas, int count, Color color)
    {
        // Four stars at 21 would reach 71 pixels from the middle, past the cell's 64. At 16 they
        // reach 54, about as far as three large ones.
        var size = count > 3 ? 16 : 21;
        for (var i = 0; i < count; i++)
        {
            // Spreads the row evenly about the middle: two stars stand at -0.5 and 0.5 steps,
            // three at -1, 0 and 1.
            var x = Half + (i - (count - 1) / 2f) * size * 1.6f;
            // The further from the middle, the lower, by 5 pixels a step, so the row forms a
            // gentle arch.
            using var star = Canvas.Star(x, Half + MathF.Abs(i - (count - 1) / 2f) * 5, 5, size, size * 0.45f);
            using var edge = Canvas.Line(Palette.Bark.Darker(0.3f), 6);
            // Drawn before the fill, which covers the inner half and leaves 3 pixels of dark edge
            // outside.
            canvas.Draw.DrawPath(star, edge);
            using var fill = Canvas.Shade(Half - 20, Half + 22, color.Lighter(0.5f), color);
            canvas.Draw.DrawPath(star, fill);
        }
    }

    /// <summary>What goods are paid with.</summary>
    private static void Coin(Canvas canvas, Color metal, string sign)
    {
        canvas.Draw.DrawCircle(Half, Half + 4, 50, Canvas.Fill(Palette.Night, 0.35f, 4));
        canvas.Draw.DrawCircle(Half, Half, 52, Canvas.Fill(metal.Darker(0.45f)));
        canvas.Draw.DrawCircle(Half, Half - 2, 47, Canvas.Shade(16, 112, metal.Lighter(0.75f), metal));
        // The gradient runs the other way from the rim's, darker above and lighter below, so the
        // face looks sunk in.
        canvas.Draw.DrawCircle(Half, Half - 1, 36, Canvas.Shade(28, 100, metal, metal.Lighter(0.45f)));
        Spark(canvas, sign, Half, Half - 1, 54, 0, Palette.Cream);
    }

    private static void Medal(Canvas canvas, Color metal, int rank)
    {
        // The ribbons come first, so that the disc, which begins at 40, hides their lower ends.
        canvas.Add(Canvas.Shape(false, new(34, 4), new(62, 4), new(74, 56), new(50, 62)), Canvas.Fill(Palette.Wine));
        canvas.Add(Canvas.Shape(false, new(66, 4), new(94, 4), new(78, 62), new(54, 56)), Canvas.Fill(Palette.Ember));
        canvas.Draw.DrawCircle(Half, 80, 40, Canvas.Fill(Palette.Bark.Darker(0.3f)));
        canvas.Draw.DrawCircle(Half, 80, 36, Canvas.Shade(44, 116, metal.Lighter(0.6f), metal));
        // The better the rank number counts up, the more rays: 6, 7 and 8 for ranks 1 to 3.
        canvas.Add(Canvas.Star(Half, 81, 5 + rank, 25, 13), Canvas.Fill(Palette.Cream));
    }

    private static void Spark(Canvas canvas, string sign, float x, float y, float size, float turn, Color color)
    {
        // The sign is drawn on a full cell of its own first, so that it can be tinted, turned and
        // scaled as one picture.
        using var picture = Draw(Signs.Find(sign));
        // Multiplies the sign's colours by the tint, so white parts take the tint fully and darker
        // parts stay darker.
        using var tint = new SKPaint { IsAntialias = true, ColorFilter = SKColorFilter.CreateBlendMode(Canvas.Ink(color), SKBlendMode.Modulate) };
        using var shadow = new SKPaint { ImageFilter = SKImageFilter.CreateDropShadowOnly(0, 3, 2, 2, Canvas.Ink(Palette.Night, 0.45f)) };
        canvas.Draw.Save();
        // Move, turn and scale in this order let the picture, laid at minus half a cell, turn
        // about its own middle and end up centred on (x, y). A size of 64 scales it by 0.5.
        canvas.Draw.Translate(x, y);
        canvas.Draw.RotateDegrees(turn);
        canvas.Draw.Scale(size / Cell);
        // The shadow goes down by itself first, because this filter draws no picture, and the
        // tinted sign covers it.
        canvas.Add(picture, -Half, -Half, shadow);
        canvas.Add(picture, -Half, -Half, tint);
        canvas.Draw.Restore();
    }
}
