/*
 * Shapes a text once and arranges it into lines as often as needed. Shape strips the tags,
 * resolves reading levels and fills runs, glyphs and advances, none of which depend on the size.
 * Arrange breaks lines from the advances, then places glyphs, strokes and carets. Call Shape
 * first, then Reserve where a character needs another width, then Arrange. The buffers are reused,
 * and Shape leaves the previous lines and placed glyphs standing, so arrange again before reading
 * results.
 */
using System.Text;

namespace Engine;

/// <summary>
/// Turns a text into placed glyphs. Shaping (which glyphs, how wide) happens once for a text;
/// arranging it into lines can then be repeated for other sizes at little cost.
/// </summary>
public sealed class TextLayout
{
    /// <summary>Distance between base lines, in parts of the font size.</summary>
    public const float LinePitch = 1.2f;

    // The first base line below the upper edge: puts capitals in the middle of a line as high as the font.
    private const float FirstBaseLine = 0.85f;

    /// <summary>
    /// Consulted only where an ideograph stands on either side of the possible break; after a blank
    /// or hyphen these lists play no part.
    /// </summary>
    private const string NeverFirst = "，。、；：？！）》」』】’”…,.;:?!)]}%";
    private const string NeverLast = "（《「『【‘“([{";

    private readonly List<Run> runs = [];
    private readonly List<ShapedGlyph> shaped = [];
    private readonly List<TextSpan> spans = [];
    private readonly List<Piece> pieces = [];
    private readonly List<Line> lines = [];
    /// <summary>
    /// One total per character, in parts of the font size: glyph advances are summed on the
    /// character their cluster names, and characters without a glyph of their own stay 0.
    /// </summary>
    private float[] advances = [];
    private byte[] levels = [];
    private Vector2[] carets = [];
    private bool markup;

    internal List<PlacedGlyph> Glyphs { get; } = [];
    internal List<TextStroke> Strokes { get; } = [];

    /// <summary>The text without its tags.</summary>
    public string Shown { get; private set; } = "";

    public float Width { get; private set; }
    public float Height { get; private set; }
    public float Size { get; private set; }
    public int LineCount => lines.Count;

    /// <summary>Whether the last arrangement had to leave characters out.</summary>
    public bool Cut { get; private set; }

    /// <summary>
    /// Start and End are character indices, End excluded; FirstGlyph and GlyphCount mark the run's
    /// stretch in the shaped list.
    /// </summary>
    private readonly record struct Run(int Start, int End, int FirstGlyph, int GlyphCount, FontFace Face, bool Embolden, bool Italic, byte Level);

    /// <summary>
    /// The part of a run that falls on one line; Run is an index into runs.
    /// </summary>
    private readonly record struct Piece(int Run, int Start, int End, byte Level);

    /// <summary>
    /// Width leaves out blanks at the end, so they affect neither alignment nor the measured size.
    /// </summary>
    private readonly record struct Line(int Start, int End, float Width);

    /// <summary>Size of a text on one line per line feed, without keeping it.</summary>
    public static Vector2 Measure(string text, Font font, float size, FontStyle style = FontStyle.Normal, bool markup = true)
    {
        var layout = new TextLayout();
        layout.Shape(text, font, style, markup);
        // An empty frame sets no limits, so only line feeds break the text.
        layout.Arrange(size, new TextFrame());
        return new Vector2(layout.Width, layout.Height);
    }

    public void Shape(string text, Font font, FontStyle style, bool markup)
    {
        runs.Clear();
        shaped.Clear();
        spans.Clear();
        // The spans list is filled only when this is true, so every read of spans must check it
        // first.
        this.markup = markup && text.Contains('[');
        Shown = this.markup ? Markup.Read(text, spans) : text;
        // Equal length is already too small, because the caret after the last character needs a
        // slot of its own. A text of 20 characters gets 20 * 3 / 2 + 1 = 31 slots.
        if (advances.Length <= Shown.Length)
        {
            var room = Math.Max(16, Shown.Length * 3 / 2 + 1);
            (advances, levels, carets) = (new float[room], new byte[room], new Vector2[room]);
        }
        // Advances are added up while shaping, so sums left from the previous text would widen
        // this one.
        Array.Clear(advances, 0, Shown.Length + 1);

        for (var start = 0; start < Shown.Length;)
        {
            var end = Shown.IndexOf('\n', start);
            if (end < 0)
                end = Shown.Length;
            TextDirections.Resolve(Shown, start, end, levels);
            ShapeLine(start, end, font, style);
            // Steps over the line feed, which is never shaped and keeps an advance of 0.
            start = end + 1;
        }
    }

    private void ShapeLine(int start, int end, Font font, FontStyle style)
    {
        var from = start;
        FontFace? face = null;
        var look = (Embolden: false, Italic: false, Bold: false);
        for (var i = start; i < end;)
        {
            // A surrogate pair is taken in one step, so a run can't begin in its middle.
            var length = char.IsSurrogatePair(Shown, i) ? 2 : 1;
            var span = markup ? spans[i] : default;
            var bold = span.Bold || (style & FontStyle.Bold) != 0;
            var italic = span.Italic || (style & FontStyle.Italic) != 0;
            var next = face;
            var embolden = look.Embolden;
            // Blanks and marks stay with the letters before them, as long as nothing else changes.
            if (face == null || look.Bold != bold || !Joins(Shown[i]))
                next = font.FaceFor(Rune.TryGetRuneAt(Shown, i, out var letter) ? letter.Value : Rune.ReplacementChar.Value, bold, out embolden);
            // A run goes to its face in a single call, so it can have only one face, look and
            // level; a change in any of them closes it before this character.
            if (i > from && (next != face || look != (embolden, italic, bold) || levels[i] != levels[i - 1]))
            {
                Add(from, i);
                from = i;
            }
            (face, look) = (next, (embolden, italic, bold));
            i += length;
        }
        // The loop closes a run only when something changes, so the last one is added here; an
        // empty line adds none.
        if (end > from)
            Add(from, end);

        void Add(int a, int b)
        {
            var first = shaped.Count;
            // Odd levels are shaped from right to left.
            face!.Shape(Shown, a, b - a, (levels[a] & 1) != 0, shaped);
            for (var g = first; g < shaped.Count; g++)
                advances[shaped[g].Cluster] += shaped[g].Advance;
            runs.Add(new Run(a, b, first, shaped.Count - first, face, look.Embolden, look.Italic, levels[a]));
        }
    }

    /// <summary>
    /// Covers the blank, the zero width joiner, variation selectors and combining marks; asking for
    /// a face for these alone could split them from their letter.
    /// </summary>
    private static bool Joins(char c) => c is ' ' or '\u200D' or (>= '\uFE00' and <= '\uFE0F') ||
        char.GetUnicodeCategory(c) is System.Globalization.UnicodeCategory.NonSpacingMark;

    /// <summary>Breaks the shaped text into lines of the given size and places its glyphs.</summary>
    public void Arrange(float size, in TextFrame frame)
    {
        Size = size;
        BreakLines(size, frame);
        Glyphs.Clear();
        Strokes.Clear();
        var pitch = size * LinePitch + frame.LineSpacing;
        // The last line counts with the font size instead of the full pitch: 3 lines at size 20
        // without extra spacing give 24 * 2 + 20 = 68.
        Height = lines.Count == 0 ? 0 : pitch * (lines.Count - 1) + size;
        Width = 0;
        foreach (var line in lines)
            Width = MathF.Max(Width, line.Width);
        // Without a frame width, lines are aligned against the widest of them.
        var room = frame.Width > 0 ? frame.Width : Width;
        for (var i = 0; i < lines.Count; i++)
        {
            var spare = room - lines[i].Width;
            var x = frame.Alignment switch
            {
                TextAlignment.Center => spare / 2,
                TextAlignment.Right => spare,
                _ => 0,
            };
            // y grows upward, so base lines go down into the negative: at size 20 they lie at -17,
            // -41, -65.
            PlaceLine(lines[i], x, -size * FirstBaseLine - pitch * i, size, frame.LetterSpacing);
        }
    }

    private void BreakLines(float size, in TextFrame frame)
    {
        lines.Clear();
        Cut = false;
        var spacing = frame.LetterSpacing;
        // The small allowance keeps a text that fits exactly from wrapping through rounding.
        var limit = frame.Wrap && frame.Width > 0 ? frame.Width + 0.01f : float.MaxValue;
        // good is the last possible break in the current line, or -1; goodWidth is the line's
        // width if broken there, and solid is the width up to the last character that is no blank.
        int start = 0, good = -1;
        float width = 0, goodWidth = 0, solid = 0;
        for (var i = 0; i <= Shown.Length; i++)
        {
            // The loop runs one step past the text so that its end closes a line just as a line
            // feed does. "a\n" gives two lines, the second empty.
            if (i == Shown.Length || Shown[i] == '\n')
            {
                if (i < Shown.Length || i > start || lines.Count == 0 || Shown.Length > 0 && Shown[^1] == '\n')
                    lines.Add(new Line(start, i, solid));
                (start, good, width, solid) = (i + 1, -1, 0, 0);
                continue;
            }
            if (i > start && CanBreakBefore(i))
                (good, goodWidth) = (i, solid);
            var advance = Advance(i);
            // Blanks may hang over the edge, and characters without width stay with the one
            // before. Requiring i > start leaves at least one character on each line, without
            // which a very narrow frame would loop forever.
            if (width + advance > limit && Shown[i] != ' ' && i > start && advance > 0)
            {
                if (good > start)
                {
                    lines.Add(new Line(start, good, goodWidth));
                    start = good;
                }
                else
                {
                    // No break was found in this line, so the word is split at the character that
                    // overflows.
                    lines.Add(new Line(start, i, solid));
                    start = i;
                }
                (good, width, solid) = (-1, 0, 0);
                // Goes back so that the loop's increment lands on the new line's first character
                // and measures it afresh.
                i = start - 1;
                continue;
            }
            width += advance;
            if (Shown[i] != ' ')
                solid = width;
        }
        // The loop adds one empty line even for an empty text; removing it makes the height 0.
        if (Shown.Length == 0)
            lines.Clear();
        var most = frame.MaxLines > 0 ? frame.MaxLines : int.MaxValue;
        // At size 20 a height of 68 gives 48 / 24 + 1.001, so 3 lines; the extra 0.001 absorbs
        // rounding. One line is kept however low the frame.
        if (frame.Height > 0)
            most = Math.Min(most, Math.Max(1, (int)((frame.Height - size) / (size * LinePitch + frame.LineSpacing) + 1.001f)));
        if (lines.Count > most)
        {
            lines.RemoveRange(most, lines.Count - most);
            Cut = true;
        }

        // Letter spacing goes only to characters that have a width.
        float Advance(int i) => advances[i] > 0 ? advances[i] * size + spacing : 0;
    }

    private bool CanBreakBefore(int i)
    {
        var (last, next) = (Shown[i - 1], Shown[i]);
        // In a row of blanks only the place after the last one counts, so a wrapped line doesn't
        // begin with a blank.
        if (last is ' ' or '-')
            return next != ' ';
        return (IsIdeograph(last) || IsIdeograph(next)) && !NeverFirst.Contains(next) && !NeverLast.Contains(last) && next != ' ';
    }

    private static bool IsIdeograph(char c) => c is >= '\u2E80' and <= '\uD7A3' or >= '\uF900' and <= '\uFAFF' or >= '\uFF00' and <= '\uFFEF';

    private void PlaceLine(Line line, float x, float y, float size, float spacing)
    {
        pieces.Clear();
        byte highest = 0, lowest = 255;
        for (var r = 0; r < runs.Count; r++)
        {
            var run = runs[r];
            // Both ends are exclusive, so a run that merely touches the line is left out.
            if (run.End <= line.Start || run.Start >= line.End)
                continue;
            pieces.Add(new Piece(r, Math.Max(run.Start, line.Start), Math.Min(run.End, line.End), run.Level));
            highest = Math.Max(highest, run.Level);
            lowest = Math.Min(lowest, run.Level);
        }
        // From the deepest level up, every stretch that lies at least that deep is turned round.
        for (var level = highest; level > 0 && level >= lowest; level--)
            for (var i = 0; i < pieces.Count; i++)
            {
                // With levels 1, 2, 1 for pieces A, B, C, level 2 leaves B in place and level 1
                // turns all three into C, B, A.
                var end = i;
                while (end < pieces.Count && pieces[end].Level >= level)
                    end++;
                if (end > i + 1)
                    pieces.Reverse(i, end - i);
                i = Math.Max(i, end - 1);
            }

        foreach (var piece in pieces)
        {
            var run = runs[piece.Run];
            for (var g = run.FirstGlyph; g < run.FirstGlyph + run.GlyphCount; g++)
            {
                var glyph = shaped[g];
                // A run broken across lines is visited for each of them; only glyphs of this piece
                // are placed.
                if (glyph.Cluster < piece.Start || glyph.Cluster >= piece.End)
                    continue;
                var advance = glyph.Advance > 0 ? glyph.Advance * size + spacing : 0;
                var span = markup ? spans[glyph.Cluster] : default;
                // Blanks get no glyph but still move x, carry strokes and set a caret.
                if (!char.IsWhiteSpace(Shown[glyph.Cluster]))
                    Glyphs.Add(new PlacedGlyph(run.Face, glyph.Glyph, x + glyph.OffsetX * size, y + glyph.OffsetY * size,
                        advance, glyph.Cluster, span.Color, run.Embolden, run.Italic));
                if (span.Underline)
                    AddStroke(x, y - size * 0.12f, advance, size, span.Color);
                if (span.Strike)
                    AddStroke(x, y + size * 0.27f, advance, size, span.Color);
                // In text read from right to left, the place before a character is its right edge.
                carets[glyph.Cluster] = new Vector2((piece.Level & 1) != 0 ? x + advance : x, y);
                x += advance;
            }
        }
        // After a wrap this index is also the next line's first character, whose glyph then
        // overwrites the entry with its own place.
        carets[line.End] = new Vector2(x, y);
    }

    private void AddStroke(float x, float y, float width, float size, uint? color)
    {
        // Extends the previous stroke if this one continues it, so an underlined word becomes one
        // stroke instead of one for each letter.
        if (Strokes.Count > 0 && Strokes[^1] is var last && last.Y == y && last.Color == color && MathF.Abs(last.X + last.Width - x) < 0.01f)
            Strokes[^1] = last with { Width = last.Width + width };
        else
            Strokes.Add(new TextStroke(x, y, width, MathF.Max(1, size * 0.06f), color));
    }

    /// <summary>Gives a character of the shaped text another width, in parts of the font size: the room of a picture between the letters.</summary>
    public void Reserve(int character, float width)
    {
        // Line breaking reads this array while placing reads the glyph, so both must get the same
        // width. Shape resets both, so call this after it and before Arrange.
        advances[character] = width;
        var glyph = shaped.FindIndex(glyph => glyph.Cluster == character);
        if (glyph >= 0)
            shaped[glyph] = shaped[glyph] with { Advance = width };
    }

    /// <summary>The first character of a line.</summary>
    public int StartOf(int line) => lines[line].Start;

    /// <summary>Where the caret stands before a character, on the base line.</summary>
    public Vector2 CaretAt(int character) => Shown.Length == 0 ? new Vector2(0, -Size * FirstBaseLine) : carets[Math.Clamp(character, 0, Shown.Length)];

    /// <summary>The character before which a touched point puts the caret.</summary>
    public int CharacterAt(Vector2 point)
    {
        var best = 0;
        var nearest = float.MaxValue;
        for (var i = 0; i <= Shown.Length; i++)
        {
            var caret = CaretAt(i);
            // The factor of 1000 lets the nearest line win before the position within it counts.
            // Raising the caret by 0.35 of the size compares with the middle of the line: at size
            // 20, -17 becomes -10.
            var distance = MathF.Abs(caret.y + Size * 0.35f - point.y) * 1000 + MathF.Abs(caret.x - point.x);
            if (distance < nearest)
                (best, nearest) = (i, distance);
        }
        return best;
    }
}
