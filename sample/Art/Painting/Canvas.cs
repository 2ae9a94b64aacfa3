/*
 * Holds a bitmap in memory and the SKCanvas that draws into it, along with helpers that make
 * colours, paints and paths. The static helpers touch no canvas; what they return takes effect
 * when drawn, through Add or through Draw directly. Callers paint from back to front, then take
 * the result with ToImage or ToTexture, and dispose the canvas at the end.
 */
using SkiaSharp;

namespace Sample.Art;

/// <summary>A picture in the making, with the palette's colours and soft brushes. Pixels count from the top left.</summary>
public sealed class Canvas : IDisposable
{
    private readonly SKBitmap bitmap;

    public Canvas(int width, int height)
    {
        bitmap = new SKBitmap(new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Premul));
        Draw = new SKCanvas(bitmap);
        // What is never painted stays see-through, which icons and overlays count on.
        Draw.Clear(SKColors.Transparent);
    }

    public int Width => bitmap.Width;
    public int Height => bitmap.Height;

    public SKCanvas Draw { get; }

    /// <summary>
    /// Channels are clamped before the cast, since a value above 1 would not fit in a byte. The
    /// cast cuts off, so 0.5 becomes 127. The alpha given multiplies the colour's own.
    /// </summary>
    public static SKColor Ink(Color color, float alpha = 1) => new(
        (byte)(Math.Clamp(color.r, 0, 1) * 255), (byte)(Math.Clamp(color.g, 0, 1) * 255), (byte)(Math.Clamp(color.b, 0, 1) * 255),
        (byte)(Math.Clamp(color.a * alpha, 0, 1) * 255));

    public static SKPaint Fill(Color color, float alpha = 1, float blur = 0) => new()
    {
        Color = Ink(color, alpha),
        IsAntialias = true,
        MaskFilter = blur > 0 ? SKMaskFilter.CreateBlur(SKBlurStyle.Normal, blur) : null,
    };

    /// <summary>
    /// Round caps reach half the width past both ends, so a line comes out longer than its points.
    /// </summary>
    public static SKPaint Line(Color color, float width, float alpha = 1, float blur = 0)
    {
        var paint = Fill(color, alpha, blur);
        (paint.Style, paint.StrokeWidth, paint.StrokeCap, paint.StrokeJoin) = (SKPaintStyle.Stroke, width, SKStrokeCap.Round, SKStrokeJoin.Round);
        return paint;
    }

    /// <summary>Colours from top to bottom.</summary>
    public static SKPaint Shade(float top, float bottom, params ReadOnlySpan<Color> colors)
    {
        // No positions are given, so the colours are spread evenly: three of them sit at top,
        // middle and bottom. The heights follow the transform in force when the paint is used, not
        // the one when it is made.
        var inks = new SKColor[colors.Length];
        for (var i = 0; i < inks.Length; i++)
            inks[i] = Ink(colors[i]);
        return new SKPaint { IsAntialias = true, Shader = SKShader.CreateLinearGradient(new(0, top), new(0, bottom), inks, SKShaderTileMode.Clamp) };
    }

    /// <summary>Light that fades outwards.</summary>
    public void Glow(float x, float y, float radius, Color color, float strength = 1)
    {
        // Full strength in the middle, 35% of it at 0.4 of the radius and nothing at the rim, so
        // the circle shows no edge.
        using var paint = new SKPaint
        {
            IsAntialias = true,
            Shader = SKShader.CreateRadialGradient(new(x, y), radius, [Ink(color, strength), Ink(color, strength * 0.35f), Ink(color, 0)], [0, 0.4f, 1],
                SKShaderTileMode.Clamp),
        };
        Draw.DrawCircle(x, y, radius, paint);
    }

    /// <summary>Lays another picture on this one.</summary>
    public void Add(SKImage picture, float x, float y, SKPaint? paint = null) =>
        Draw.DrawImage(picture, x, y, new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear), paint);

    /// <summary>
    /// Takes over the paint and disposes it, so pass a fresh one and do not use it again. The path
    /// stays with the caller, who may draw it several times.
    /// </summary>
    public void Add(SKPath path, SKPaint paint)
    {
        Draw.DrawPath(path, paint);
        paint.Dispose();
    }

    /// <summary>A closed outline through points, rounded where it bends.</summary>
    public static SKPath Shape(bool isRound, params ReadOnlySpan<Vector2> points)
    {
        // When rounded, the points are only pulled towards; the line passes through the middles of
        // the sides. For a square from (0, 0) to (10, 10), it starts at (0, 5) and bends round (0,
        // 0) to (5, 0). No points give an empty path.
        using var path = new SKPathBuilder();
        for (var i = 0; i < points.Length; i++)
        {
            // The remainder joins the last point to the first.
            var (here, next) = (points[i], points[(i + 1) % points.Length]);
            var middle = (here + next) * 0.5f;
            if (i == 0 && isRound)
            {
                var last = (points[^1] + here) * 0.5f;
                path.MoveTo(last.x, last.y);
            }
            else if (i == 0)
            {
                path.MoveTo(here.x, here.y);
            }
            if (isRound)
                path.QuadTo(here.x, here.y, middle.x, middle.y);
            else
                path.LineTo(next.x, next.y);
        }
        path.Close();
        return path.Detach();
    }

    public static SKPath Star(float x, float y, int rays, float outer, float inner, float turn = 0)
    {
        var points = new Vector2[rays * 2];
        for (var i = 0; i < points.Length; i++)
        {
            // Outer and inner points take turns, two for each ray. Five rays make ten points 36
            // degrees apart, and the -90 sets the first one straight up.
            var (around, reach) = ((i * 180f / rays + turn - 90) * Angles.ToRadians, i % 2 == 0 ? outer : inner);
            points[i] = new Vector2(x + MathF.Cos(around) * reach, y + MathF.Sin(around) * reach);
        }
        return Shape(false, points);
    }

    /// <summary>
    /// The caller owns the image and has to dispose it.
    /// </summary>
    public SKImage ToImage()
    {
        Draw.Flush();
        return SKImage.FromBitmap(bitmap);
    }

    public Texture ToTexture(bool mipmaps = true)
    {
        // Goes by way of PNG, which loses nothing, because Texture.Decode takes encoded bytes.
        using var image = ToImage();
        using var png = image.Encode(SKEncodedImageFormat.Png, 100);
        return Texture.Decode(png.AsSpan(), mipmaps)!;
    }

    public void Dispose()
    {
        // The drawing surface goes first, as it writes into the bitmap.
        Draw.Dispose();
        bitmap.Dispose();
    }
}
