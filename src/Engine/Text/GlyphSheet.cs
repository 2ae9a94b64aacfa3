using SkiaSharp;

namespace Engine;

/// <summary>
/// Draws glyphs once, at the very pixel size they are shown in, and packs them into one picture of white letters.
/// When it is full it starts anew, larger at first; whoever holds places in it watches <see cref="Generation"/>.
/// </summary>
internal sealed class GlyphSheet
{
    /// <summary>Larger letters are drawn in this size and stretched: a few of them would fill the picture.</summary>
    public const float LargestLetter = 256;

    private const int Gap = 1;

    // Small letters may stand between two pixels in quarter steps; above this size nobody sees it.
    private const float SteppedSize = 40;

    private readonly record struct Key(int Face, ushort Glyph, ushort Size, ushort Stroke, byte Step, byte Style);

    private readonly Dictionary<Key, GlyphImage> images = [];
    private readonly Dictionary<(int, ushort, byte), SKFont> pens = [];
    private readonly SKPaint fill = new() { IsAntialias = true, Color = SKColors.White };
    private readonly SKPaint stroke = new()
    {
        IsAntialias = true,
        Color = SKColors.White,
        Style = SKPaintStyle.StrokeAndFill,
        StrokeJoin = SKStrokeJoin.Round,
    };
    private readonly int largest;
    private byte[] scratch = new byte[64 * 64];
    private int x, y, rowHeight;

    public GlyphSheet(int size = 1024, int largest = 4096)
    {
        this.largest = largest;
        Texture = new Texture(size, size) { Name = "Letters" };
        Restart();
    }

    /// <summary>The sheet that all labels share.</summary>
    public static GlyphSheet Shared { get; } = new();

    public Texture Texture { get; private set; }

    /// <summary>Counts the fresh starts; places from an older one are void.</summary>
    public int Generation { get; private set; }

    /// <summary>A fully covered spot, for lines and carets drawn with the same picture.</summary>
    public Rect Solid => new(2f / Texture.Width, 2f / Texture.Width, 0, 0);

    /// <summary>Splits a pen position into the whole pixel and the quarter the glyph is drawn for.</summary>
    public static (int Pixel, int Step) Snap(float at, float size)
    {
        if (size >= SteppedSize)
            return ((int)MathF.Floor(at + 0.5f), 0);
        var quarters = (int)MathF.Floor(at * 4 + 0.5f);
        return (quarters >> 2, quarters & 3);
    }

    /// <summary>The image of a glyph at a size in pixels, with a stroke around it when asked.</summary>
    public GlyphImage Find(FontFace face, ushort glyph, float size, float strokeWidth, int step, bool embolden, bool italic)
    {
        var style = (byte)((embolden ? 1 : 0) | (italic ? 2 : 0));
        var key = new Key(face.Id, glyph, (ushort)(size * 16), (ushort)(strokeWidth * 16), (byte)step, style);
        if (!images.TryGetValue(key, out var image))
        {
            image = Draw(face, glyph, size, strokeWidth, step, style);
            images[key] = image;
        }
        return image;
    }

    private GlyphImage Draw(FontFace face, ushort glyph, float size, float strokeWidth, int step, byte style)
    {
        var penKey = (face.Id, (ushort)(size * 16), style);
        if (!pens.TryGetValue(penKey, out var pen))
            pens[penKey] = pen = face.Pen(size, (style & 1) != 0, (style & 2) != 0);
        var paint = strokeWidth > 0 ? stroke : fill;
        stroke.StrokeWidth = strokeWidth * 2;

        Span<float> widths = stackalloc float[1];
        Span<SKRect> boxes = stackalloc SKRect[1];
        ReadOnlySpan<ushort> glyphs = [glyph];
        pen.GetGlyphWidths(glyphs, widths, boxes, paint);
        var box = boxes[0];
        if (box.Width <= 0 || box.Height <= 0)
            return default;
        var left = (int)MathF.Floor(box.Left) - 1;
        var top = (int)MathF.Floor(box.Top) - 1;
        var width = Math.Min((int)MathF.Ceiling(box.Right) + 2 - left, Texture.Width - 8);
        var height = Math.Min((int)MathF.Ceiling(box.Bottom) + 1 - top, Texture.Height - 8);
        if (!Reserve(width, height, out var column, out var row))
        {
            Restart();
            pen = pens[penKey] = face.Pen(size, (style & 1) != 0, (style & 2) != 0);
            Reserve(width, height, out column, out row);
        }
        Paint(glyphs, pen, paint, width, height, new SKPoint(-left + step / 4f, -top));
        CopyCoverage(column, row, width, height);
        return new GlyphImage(column, row, width, height, left, -top - height);
    }

    private unsafe void Paint(ReadOnlySpan<ushort> glyphs, SKFont pen, SKPaint paint, int width, int height, SKPoint at)
    {
        if (scratch.Length < width * height)
            scratch = new byte[width * height];
        Array.Clear(scratch);
        fixed (byte* pixels = scratch)
        {
            using var surface = SKSurface.Create(new SKImageInfo(width, height, SKColorType.Alpha8), (IntPtr)pixels, width);
            using var builder = new SKTextBlobBuilder();
            builder.AddRun(glyphs, pen, SKPoint.Empty);
            using var text = builder.Build();
            surface.Canvas.DrawText(text, at.X, at.Y, paint);
            surface.Canvas.Flush();
        }
    }

    // The picture's rows count from the bottom, the sheet's from the top of each letter: letters stand on their heads in it.
    private void CopyCoverage(int column, int row, int width, int height)
    {
        var pixels = Texture.Pixels;
        for (var line = 0; line < height; line++)
            for (var i = 0; i < width; i++)
                pixels[((row + line) * Texture.Width + column + i) * 4 + 3] = scratch[line * width + i];
        Texture.Apply(row, height);
    }

    private bool Reserve(int width, int height, out int column, out int row)
    {
        if (x + width + Gap > Texture.Width)
            (x, y, rowHeight) = (Gap, y + rowHeight + Gap, 0);
        (column, row) = (x, y);
        if (y + height + Gap > Texture.Height)
            return false;
        x += width + Gap;
        rowHeight = Math.Max(rowHeight, height);
        return true;
    }

    private void Restart()
    {
        if (Generation > 0 && Texture.Width < largest)
        {
            var old = Texture;
            Texture = new Texture(old.Width * 2, old.Height * 2) { Name = old.Name };
        }
        images.Clear();
        foreach (var pen in pens.Values)
            pen.Dispose();
        pens.Clear();
        // White everywhere, so that smoothing never mixes in black; only opacity tells letters from nothing.
        var pixels = System.Runtime.InteropServices.MemoryMarshal.Cast<byte, uint>(Texture.Pixels);
        pixels.Fill(0x00FFFFFF);
        for (var row = 0; row < 4; row++)
            pixels.Slice(row * Texture.Width, 4).Fill(uint.MaxValue);
        Texture.Apply();
        (x, y, rowHeight) = (4 + Gap, Gap, 4);
        Generation++;
    }
}
