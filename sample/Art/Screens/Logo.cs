using SkiaSharp;

namespace Sample.Art;

/// <summary>The name of the sample game, with one of its strays resting on it.</summary>
public static class Logo
{
    // In design units; painted denser, so that large windows stay sharp.
    public const int Width = 560;
    public const int Height = 230;

    private const float Density = 2.5f;

    private const string Name = "Strayweather";

    private static readonly Dictionary<string, string> Lines = new()
    {
        ["CN"] = "把走失的风雨领回家",
        ["EN"] = "bring the lost clouds home",
    };

    /// <summary>Without a language the name stands alone, as on the very first screen.</summary>
    public static byte[] Paint(string? language)
    {
        using var surface = SKSurface.Create(new SKImageInfo((int)(Width * Density), (int)(Height * Density), SKColorType.Rgba8888, SKAlphaType.Premul));
        var canvas = surface.Canvas;
        canvas.Clear(SKColors.Transparent);
        canvas.Scale(Density);
        Stray(canvas, Width / 2f, 58);
        Letters(canvas, Name, 156, 78, 0xFFFBEA, 0xFFC05A, 11);
        if (language != null)
            Letters(canvas, Lines.GetValueOrDefault(language, Lines["EN"]), 198, 22, 0xFFF1D2, 0xFFF1D2, 4.5f);
        using var image = surface.Snapshot();
        using var png = image.Encode(SKEncodedImageFormat.Png, 90);
        return png.ToArray();
    }

    private static void Letters(SKCanvas canvas, string text, float baseline, float size, uint top, uint bottom, float rim)
    {
        using var letters = Font.Default.Outline(text, size);
        var bounds = letters.TightBounds;
        using var path = new SKPath(letters);
        path.Transform(SKMatrix.CreateTranslation((Width - bounds.Width) / 2 - bounds.Left, baseline));
        using var shadow = Brushes.Stroke(0x1D1330, rim + 4);
        shadow.Color = shadow.Color.WithAlpha(130);
        shadow.MaskFilter = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 3);
        canvas.Save();
        canvas.Translate(0, rim * 0.35f);
        canvas.DrawPath(path, shadow);
        canvas.Restore();
        using var edge = Brushes.Stroke(0x4A2A5E, rim);
        canvas.DrawPath(path, edge);
        using var fill = new SKPaint
        {
            IsAntialias = true,
            Shader = SKShader.CreateLinearGradient(new SKPoint(0, baseline - size * 0.75f), new SKPoint(0, baseline), [Brushes.Ink24(top), Brushes.Ink24(bottom)], SKShaderTileMode.Clamp),
        };
        canvas.DrawPath(path, fill);
    }

    /// <summary>A sleepy little cloud with a lantern flame on its head.</summary>
    private static void Stray(SKCanvas canvas, float x, float y)
    {
        using var body = new SKPathBuilder();
        foreach (var (dx, dy, radius) in ((float, float, float)[])[(-40, 12, 21), (-18, -2, 27), (12, -6, 31), (38, 10, 22), (0, 16, 26)])
            body.AddCircle(x + dx, y + dy, radius);
        using var heap = body.Detach();
        using var shape = heap.Simplify();
        using var edge = Brushes.Stroke(0x4A2A5E, 6);
        canvas.DrawPath(shape, edge);
        using var fill = new SKPaint
        {
            IsAntialias = true,
            Shader = SKShader.CreateLinearGradient(new SKPoint(0, y - 38), new SKPoint(0, y + 42), [Brushes.Ink24(0xFFFFFF), Brushes.Ink24(0xD9C8F4)], SKShaderTileMode.Clamp),
        };
        canvas.DrawPath(shape, fill);
        using var line = Brushes.Stroke(0x4A2A5E, 3.4f);
        using var face = new SKPathBuilder();
        foreach (var side in (float[])[-1, 1])
        {
            face.MoveTo(x + side * 17 - 6, y + 8);
            face.QuadTo(x + side * 17, y + 14, x + side * 17 + 6, y + 8);
        }
        face.MoveTo(x - 4, y + 18);
        face.QuadTo(x, y + 22, x + 4, y + 18);
        using var features = face.Detach();
        canvas.DrawPath(features, line);
        using var cheek = new SKPaint { IsAntialias = true, Color = Brushes.Ink24(0xF7A08C).WithAlpha(150) };
        canvas.DrawOval(x - 29, y + 18, 6, 4, cheek);
        canvas.DrawOval(x + 29, y + 18, 6, 4, cheek);
        canvas.Save();
        canvas.Translate(x - 6, y - 60);
        canvas.Scale(0.72f);
        Brushes.Shape(canvas, 0xFFE98F, 0xF2784B, "M20 3 C24 12 33 15 33 25 A13 13 0 0 1 7 25 C7 18 12 16 13 10 C16 12 17 14 17 17 C20 13 21 8 20 3 Z");
        canvas.Restore();
    }
}
