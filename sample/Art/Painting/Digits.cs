/*
 * Paints the battle characters into one sheet, and tells where on it each one stands. Paint and
 * Places both walk the same table of strokes in the same order, six to a row, so a character added
 * to the table moves both alike. Every character is the same path drawn several times, from the
 * widest dark line to the narrowest light one.
 */
using SkiaSharp;

namespace Sample.Art;

/// <summary>The numbers that jump up in battles: fat, bright inside and dark outside, so that they stand out from any ground.</summary>
public static class Digits
{
    /// <summary>Side of a digit's picture in pixels; the digit stands in its middle.</summary>
    public const int Side = 144;

    private const int PerRow = 6;
    /// <summary>
    /// Width of the coloured core; the dark and white lines below it are this plus a margin.
    /// </summary>
    private const float Brush = 21;

    // In a box of 60 by 100.
    private static readonly (char Digit, string Stroke)[] strokes =
    [
        ('0', "M30 12 C47 12 50 30 50 50 C50 70 47 88 30 88 C13 88 10 70 10 50 C10 30 13 12 30 12 Z"),
        ('1', "M15 29 L34 13 L34 87"),
        ('2', "M12 31 C13 6 48 7 48 32 C48 49 17 66 12 87 L50 87"),
        ('3', "M12 23 C22 6 47 11 46 30 C45 43 36 48 27 48 C40 48 50 55 49 69 C48 91 21 94 10 77"),
        ('4', "M39 87 L39 13 L9 65 L52 65"),
        ('5', "M46 13 L17 13 L14 46 C28 37 50 43 49 65 C48 91 21 93 10 77"),
        ('6', "M42 13 C23 20 10 42 10 65 C10 95 50 95 50 65 C50 40 18 39 11 60"),
        ('7', "M10 13 L49 13 L24 87"),
        ('8', "M30 12 C51 12 50 46 30 47 C7 49 6 88 30 88 C54 88 53 49 30 47 C10 46 9 12 30 12 Z"),
        ('9', "M18 87 C37 80 50 58 50 35 C50 5 10 5 10 35 C10 60 42 61 49 40"),
        ('+', "M30 28 L30 72 M8 50 L52 50"),
        ('-', "M10 50 L50 50"),
    ];

    /// <param name="isWild">Leaning forward, with sparks.</param>
    public static Texture Paint(Color top, Color bottom, Color edge, bool isWild)
    {
        // Rounds the rows up: 12 characters make (12 + 5) / 6 = 2 rows, a sheet of 864 by 288.
        using var canvas = new Canvas(PerRow * Side, (strokes.Length + PerRow - 1) / PerRow * Side);
        for (var i = 0; i < strokes.Length; i++)
        {
            using var plain = SKPath.ParseSvgPathData(strokes[i].Stroke);
            using var path = new SKPath(plain);
            // First moves the middle of the 60 by 100 box to the origin, then slants about it. At
            // -0.16 the top, 50 above the middle, shifts 8 to the right and the foot 8 to the
            // left.
            path.Transform(SKMatrix.CreateTranslation(-30, -50).PostConcat(SKMatrix.CreateSkew(isWild ? -0.16f : -0.06f, 0)));
            canvas.Draw.Save();
            // From here on the cell's middle is the origin, which the heights in Shaded and the
            // clip below rely on. Character 7 has its middle at (216, 216).
            canvas.Draw.Translate((i % PerRow + 0.5f) * Side, (i / PerRow + 0.5f) * Side);
            // Widths of 41, 37, 26 and 21 lie over each other: a soft shadow, then 5.5 pixels of
            // edge and 2.5 of white left showing round the core.
            Stroke(canvas, path, Canvas.Line(edge, Brush + 20, 0.45f, 4), 3);
            Stroke(canvas, path, Canvas.Line(edge, Brush + 16), 0);
            Stroke(canvas, path, Canvas.Line(Color.White, Brush + 5), 0);
            Stroke(canvas, path, Shaded(top, bottom), 0);
            // Light from above runs along the upper edge.
            canvas.Draw.Save();
            // The clip is set before Stroke shifts the path, so it stays 6 above the middle while
            // the line moves up by 4.
            canvas.Draw.ClipRect(new SKRect(-Side, -Side, Side, -6));
            Stroke(canvas, path, Canvas.Line(Color.White, 5, 0.75f), -4);
            canvas.Draw.Restore();
            canvas.Draw.Restore();
        }
        return canvas.ToTexture();
    }

    /// <summary>Each character with the lower left corner of its picture.</summary>
    public static IEnumerable<(char Digit, int X, int Y)> Places()
    {
        // Y counts from the bottom here, while Paint counts rows from the top, so rows are turned
        // round: the first row gets 144 and the second 0.
        var rows = (strokes.Length + PerRow - 1) / PerRow;
        for (var i = 0; i < strokes.Length; i++)
            yield return (strokes[i].Digit, i % PerRow * Side, (rows - 1 - i / PerRow) * Side);
    }

    /// <summary>
    /// Each call needs a paint of its own, because Add disposes it; the path is kept for the next
    /// layer.
    /// </summary>
    private static void Stroke(Canvas canvas, SKPath path, SKPaint paint, float down)
    {
        canvas.Draw.Save();
        canvas.Draw.Translate(0, down);
        canvas.Add(path, paint);
        canvas.Draw.Restore();
    }

    private static SKPaint Shaded(Color top, Color bottom)
    {
        // Naming the top colour twice keeps it pure down to the middle, at -1; the blend fills
        // just the lower half.
        var paint = Canvas.Shade(-48, 46, top, top, bottom);
        (paint.Style, paint.StrokeWidth, paint.StrokeCap, paint.StrokeJoin) = (SKPaintStyle.Stroke, Brush, SKStrokeCap.Round, SKStrokeJoin.Round);
        return paint;
    }
}
