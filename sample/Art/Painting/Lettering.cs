/*
 * Turns a short text into one path of strokes, whose thickness the caller chooses when drawing it.
 * Write looks up each letter's width and strokes in the table, sets them along an arc and gathers
 * them in one builder. A letter that the table lacks ends the call with an exception, so new
 * wording may need new entries first.
 */
using SkiaSharp;

namespace Sample.Art;

/// <summary>The hand that wrote the title: each letter is a few strokes of a round brush.</summary>
internal static class Lettering
{
    // Letters stand on 100; small ones are half as high as tall ones.
    private static readonly Dictionary<char, (float Width, string Strokes)> letters = new()
    {
        ['S'] = (62, "M54 32 C46 14 12 12 12 35 C12 58 56 50 56 76 C56 106 12 106 5 84"),
        ['t'] = (42, "M18 20 L18 82 C18 98 30 103 39 96 M5 48 L36 48"),
        ['r'] = (40, "M10 50 L10 100 M10 68 C14 50 27 46 36 51"),
        ['a'] = (56, "M45 74 C45 57 37 48 26 48 C14 48 6 58 6 74 C6 90 14 100 26 100 C37 100 45 91 45 74 M46 49 L46 100"),
        ['y'] = (54, "M6 50 L27 94 M48 50 L25 108 C18 124 10 128 1 123"),
        ['s'] = (48, "M40 57 C33 45 10 44 10 59 C10 75 42 68 42 85 C42 103 12 104 4 90"),
        ['o'] = (56, "M26 48 C14 48 6 58 6 74 C6 90 14 100 26 100 C38 100 46 90 46 74 C46 58 38 48 26 48 Z"),
        ['f'] = (38, "M35 19 C22 12 16 22 16 37 L16 100 M4 51 L31 51"),
        ['l'] = (20, "M8 14 L8 100"),
        ['m'] = (80, "M8 50 L8 100 M8 67 C12 45 39 42 39 65 L39 100 M39 67 C43 45 70 42 70 65 L70 100"),
        ['e'] = (54, "M8 74 L45 74 C45 57 37 48 26 48 C14 48 6 58 6 74 C6 92 16 100 28 100 C36 100 42 96 45 90"),
        [' '] = (28, ""),
    };


    /// <summary>Writes along a gentle arc.</summary>
    /// <param name="space">Room between letters, besides their own.</param>
    public static SKPath Write(string text, float x, float y, float scale, float arc, float space)
    {
        using var writing = new SKPathBuilder();
        // The last letter has no room after it, so one is taken off: "Strays" with 6 between is
        // 302 + 6 * 6 - 6 = 332 long before scaling.
        var (at, length) = (0f, text.Sum(letter => letters[letter].Width + space) - space);
        foreach (var letter in text)
        {
            var (width, strokes) = letters[letter];
            // The letter's middle, from near -1 at the left end to near 1 at the right: the S of
            // "Strays" gets 31 / 332 * 2 - 1 = -0.81. It sets the turn, and its square lowers both
            // ends alike.
            var part = (at + width / 2) / length * 2 - 1;
            using var path = SKPath.ParseSvgPathData(strokes);
            var place = SKMatrix.CreateScale(scale, scale)
                .PostConcat(SKMatrix.CreateRotationDegrees(part * arc * 0.35f))
                .PostConcat(SKMatrix.CreateTranslation(x + (at - length / 2) * scale, y + part * part * arc * scale));
            // A blank has no strokes to add, yet it still moves the next letter along.
            if (path != null && strokes.Length > 0)
            {
                using var placed = new SKPath(path);
                placed.Transform(place);
                writing.AddPath(placed);
            }
            at += width + space;
        }
        return writing.Detach();
    }
}
