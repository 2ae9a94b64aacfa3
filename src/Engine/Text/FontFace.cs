using HarfBuzzSharp;
using SkiaSharp;
using SkiaSharp.HarfBuzz;

namespace Engine;

/// <summary>One opened font file: which characters it has, how they follow one another, and their shapes.</summary>
public sealed class FontFace
{
    private static readonly HarfBuzzSharp.Buffer Shaping = new();
    private static int count;

    private readonly SKTypeface typeface;
    private readonly HarfBuzzSharp.Font shaper;
    private readonly SKFont pen;
    private readonly float unit;
    private readonly Dictionary<int, bool> known = [];

    private FontFace(SKTypeface typeface)
    {
        this.typeface = typeface;
        unit = 1f / typeface.UnitsPerEm;
        using var blob = typeface.OpenStream(out var index).ToHarfBuzzBlob();
        using var face = new Face(blob, index);
        shaper = new HarfBuzzSharp.Font(face);
        shaper.SetScale(typeface.UnitsPerEm, typeface.UnitsPerEm);
        shaper.SetFunctionsOpenType();
        pen = new SKFont(typeface, typeface.UnitsPerEm) { LinearMetrics = true, Subpixel = true };
        // Packages are read on workers too.
        Id = Interlocked.Increment(ref count);
    }

    /// <summary>Number of this face in the run, the short key of the glyph atlas.</summary>
    public int Id { get; }

    /// <summary>Opens a font file; null when there is none or it is damaged.</summary>
    public static FontFace? FromFile(string path, int index = 0) =>
        File.Exists(path) && SKTypeface.FromFile(path, index) is { } typeface ? new FontFace(typeface) : null;

    public static FontFace? FromBytes(byte[] bytes)
    {
        using var data = SKData.CreateCopy(bytes);
        return SKTypeface.FromData(data) is { } typeface ? new FontFace(typeface) : null;
    }

    public bool Has(int codePoint)
    {
        if (!known.TryGetValue(codePoint, out var has))
            known[codePoint] = has = pen.GetGlyph(codePoint) != 0;
        return has;
    }

    /// <summary>Appends the glyphs of one stretch of text in the order in which they stand from left to right.</summary>
    internal void Shape(string text, int start, int length, bool rightToLeft, List<ShapedGlyph> result)
    {
        Shaping.ClearContents();
        Shaping.AddUtf16(text.AsSpan(), start, length);
        Shaping.GuessSegmentProperties();
        Shaping.Direction = rightToLeft ? Direction.RightToLeft : Direction.LeftToRight;
        shaper.Shape(Shaping);
        var infos = Shaping.GetGlyphInfoSpan();
        var places = Shaping.GetGlyphPositionSpan();
        for (var i = 0; i < infos.Length; i++)
            result.Add(new ShapedGlyph((ushort)infos[i].Codepoint, (int)infos[i].Cluster,
                places[i].XAdvance * unit, places[i].XOffset * unit, places[i].YOffset * unit));
    }

    internal SKFont Pen(float size, bool bold, bool italic) => new(typeface, size, 1, italic ? -0.2f : 0)
    {
        Embolden = bold,
        Subpixel = true,
        Edging = SKFontEdging.Antialias,
        Hinting = SKFontHinting.Slight,
    };
}
