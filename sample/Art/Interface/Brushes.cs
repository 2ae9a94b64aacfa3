/*
 * Draws the plates, balls, icons and ornaments of the interface onto a Skia canvas, each from the
 * upper left corner of its own picture. Ink24, Gradient and Stroke make the colours and paints,
 * and the other methods lay those over one another, from the lowest layer to the top. Whoever
 * calls Gradient or Stroke owns the paint and disposes of it, as the methods here do with "using".
 * Methods that turn or clip the canvas put it back before they return, so that brushes can be
 * combined in one picture.
 */
using SkiaSharp;

namespace Sample.Art;

/// <summary>The strokes that the interface is painted with. Colours are written as 0xRRGGBB.</summary>
internal static class Brushes
{
    /// <summary>
    /// Sets the upper byte to FF, as SKColor reads 0xAARRGGBB: 0xFFB35C becomes 0xFFFFB35C. An
    /// alpha in the value is lost, so see-through colours either go to SKColor directly or call
    /// WithAlpha afterwards.
    /// </summary>
    public static SKColor Ink24(uint value) => new(value | 0xFF000000);

    /// <summary>
    /// Runs from y = 0 to height on the canvas, not from the top to the bottom of the shape that is
    /// filled. Clamp continues the end colours outside that range.
    /// </summary>
    public static SKPaint Gradient(float height, uint top, uint bottom) => new()
    {
        IsAntialias = true,
        Shader = SKShader.CreateLinearGradient(new SKPoint(0, 0), new SKPoint(0, height), [Ink24(top), Ink24(bottom)], SKShaderTileMode.Clamp),
    };

    /// <summary>
    /// The line lies half on each side of its path, which is why the callers draw their outlines a
    /// little inside the picture. The round caps also turn a very short line into a dot.
    /// </summary>
    public static SKPaint Stroke(uint color, float width) => new()
    {
        IsAntialias = true,
        Color = Ink24(color),
        Style = SKPaintStyle.Stroke,
        StrokeWidth = width,
        StrokeCap = SKStrokeCap.Round,
        StrokeJoin = SKStrokeJoin.Round,
    };

    public static void Plate(SKCanvas canvas, float width, float height, float radius, uint top, uint bottom, uint edge, float line)
    {
        // Half the line plus half a unit is kept free, so that neither the edge nor its smoothing
        // is cut off. With a width of 48 and a line of 2 the rectangle runs from 1.5 to 46.5 and
        // the line covers 0.5 to 47.5.
        var rect = new SKRect(line / 2 + 0.5f, line / 2 + 0.5f, width - line / 2 - 0.5f, height - line / 2 - 0.5f);
        using var fill = Gradient(height, top, bottom);
        canvas.DrawRoundRect(rect, radius, radius, fill);
        // Skia draws a stroke of width 0 as a hairline, so a plate without an edge has to stop
        // here.
        if (line <= 0)
            return;
        using var stroke = Stroke(edge, line);
        canvas.DrawRoundRect(rect, radius, radius, stroke);
    }

    /// <summary>An edge with nothing inside.</summary>
    public static void Frame(SKCanvas canvas, float width, float height, float radius, uint edge, float line)
    {
        // Uses the same rectangle as Plate, so a frame and a plate of equal size and line lie
        // exactly upon each other.
        using var stroke = Stroke(edge, line);
        canvas.DrawRoundRect(new SKRect(line / 2 + 0.5f, line / 2 + 0.5f, width - line / 2 - 0.5f, height - line / 2 - 0.5f), radius, radius, stroke);
    }

    public static void Pill(SKCanvas canvas, float width, float height, uint top, uint bottom, uint edge)
    {
        // The edge colour fills the whole form first and the lighter face covers all but its foot.
        // At a height of 44 the foot ends at 43.5 and the face at 39.5, which leaves a strip of 4
        // that looks like thickness.
        using var foot = new SKPaint { IsAntialias = true, Color = Ink24(edge) };
        canvas.DrawRoundRect(new SKRect(0.5f, 2, width - 0.5f, height - 0.5f), 16, 16, foot);
        using var fill = Gradient(height, top, bottom);
        canvas.DrawRoundRect(new SKRect(1.5f, 1, width - 1.5f, height - 4.5f), 15, 15, fill);
        using var shine = new SKPaint { IsAntialias = true, Color = new SKColor(255, 255, 255, 70) };
        canvas.DrawRoundRect(new SKRect(6, 3.5f, width - 6, 12), 5, 5, shine);
    }

    /// <summary>
    /// The radius comes from the width alone, so the picture should be square. A larger inset makes
    /// a smaller ball around the same centre: at width 30 an inset of 8 gives a radius of 7, the
    /// usual 1 gives 14.
    /// </summary>
    public static void Ball(SKCanvas canvas, float width, float height, uint top, uint bottom, uint edge, float inset = 1)
    {
        using var fill = Gradient(height, top, bottom);
        canvas.DrawCircle(width / 2, height / 2, width / 2 - inset, fill);
        using var stroke = Stroke(edge, 1.5f);
        canvas.DrawCircle(width / 2, height / 2, width / 2 - inset - 0.5f, stroke);
    }

    /// <summary>A dark disc that lets the world through, with an arrow to each side.</summary>
    public static void Pad(SKCanvas canvas, float width, float height)
    {
        // Given to SKColor directly to keep its alpha of 0x8C, which Ink24 would overwrite.
        using var ground = new SKPaint { Color = new SKColor(0x8C2B2047), IsAntialias = true };
        canvas.DrawCircle(width / 2, height / 2, width / 2 - 2, ground);
        using var rim = Stroke(0xE8B04B, 2.5f);
        canvas.DrawCircle(width / 2, height / 2, width / 2 - 3, rim);
        for (var side = 0; side < 4; side++)
        {
            // Each arrow starts from the unturned canvas, otherwise the turns would add up. The
            // turn comes before the shift, so that the shift follows the turned axes and puts the
            // arrow's x = 0 in the middle of its side, with the tip 12 from the edge.
            canvas.Save();
            canvas.RotateDegrees(side * 90, width / 2, height / 2);
            canvas.Translate(width / 2, 0);
            Line(canvas, 0xFFE9BE, 4, "M-8 20 L0 12 L8 20");
            canvas.Restore();
        }
    }

    /// <summary>
    /// The path is SVG path data in canvas units. Text that can't be parsed gives a null path,
    /// which DrawPath refuses with an exception.
    /// </summary>
    public static void Line(SKCanvas canvas, uint color, float width, string path)
    {
        using var shape = SKPath.ParseSvgPathData(path);
        using var stroke = Stroke(color, width);
        canvas.DrawPath(shape, stroke);
    }

    /// <summary>
    /// The gradient always spans 40 units, the grid on which the icons are drawn; a path for
    /// another size needs a canvas scaled to fit, as Emblem in Skin does.
    /// </summary>
    public static void Shape(SKCanvas canvas, uint top, uint bottom, string path)
    {
        using var shape = SKPath.ParseSvgPathData(path);
        using var fill = Gradient(40, top, bottom);
        canvas.DrawPath(shape, fill);
        using var stroke = Stroke(0x4A2F2B, 1.6f);
        canvas.DrawPath(shape, stroke);
    }

    /// <summary>A plate that lies on a soft shadow, with a thin line inside its edge.</summary>
    public static void Sheet(SKCanvas canvas, float width, float height, float radius, uint top, uint bottom, uint edge, uint line)
    {
        const float margin = 10;
        // Sits 3 higher than the middle to leave room for the shadow, which falls 4 lower. At 96
        // by 96 the sheet covers 7 to 83 from top to bottom and the shadow 11 to 87, with 9 units
        // left for its blur.
        var rect = new SKRect(margin, margin - 3, width - margin, height - margin - 3);
        using var shadow = new SKPaint { IsAntialias = true, Color = Ink24(0x1D1330).WithAlpha(120), MaskFilter = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 4) };
        canvas.DrawRoundRect(new SKRect(rect.Left, rect.Top + 4, rect.Right, rect.Bottom + 4), radius, radius, shadow);
        using var frame = new SKPaint { IsAntialias = true, Color = Ink24(edge) };
        canvas.DrawRoundRect(rect, radius, radius, frame);
        rect.Inflate(-3, -3);
        using var fill = Gradient(height, top, bottom);
        canvas.DrawRoundRect(rect, radius - 3, radius - 3, fill);
        rect.Inflate(-4, -4);
        using var inner = Stroke(line, 1);
        canvas.DrawRoundRect(rect, radius - 7, radius - 7, inner);
    }

    /// <summary>White light that fades to the rim.</summary>
    public static void Glow(SKCanvas canvas, float width, float height)
    {
        // The last stop is fully transparent and Clamp carries it on, so the corners beyond the
        // circle stay empty.
        using var paint = new SKPaint
        {
            IsAntialias = true,
            Shader = SKShader.CreateRadialGradient(new SKPoint(width / 2, height / 2), width / 2,
                [SKColors.White, SKColors.White.WithAlpha(110), SKColors.White.WithAlpha(0)], [0, 0.35f, 1], SKShaderTileMode.Clamp),
        };
        canvas.DrawRect(0, 0, width, height, paint);
    }

    /// <summary>A strip that fades out to both sides, to set words on.</summary>
    public static void Band(SKCanvas canvas, float width, float height)
    {
        // At a width of 160 the strip is fully white from 48 to 112.
        using var paint = new SKPaint
        {
            Shader = SKShader.CreateLinearGradient(new SKPoint(0, 0), new SKPoint(width, 0),
                [SKColors.White.WithAlpha(0), SKColors.White, SKColors.White, SKColors.White.WithAlpha(0)], [0, 0.3f, 0.7f, 1], SKShaderTileMode.Clamp),
        };
        canvas.DrawRect(0, 0, width, height, paint);
    }

    /// <summary>Grows denser towards the lower edge, for words at the foot of a picture.</summary>
    public static void Foot(SKCanvas canvas, float width, float height)
    {
        // Starts at y = 2, so the topmost two units are wholly transparent and the upper edge
        // shows no seam.
        using var paint = new SKPaint
        {
            Shader = SKShader.CreateLinearGradient(new SKPoint(0, 2), new SKPoint(0, height),
                [SKColors.White.WithAlpha(0), SKColors.White.WithAlpha(150), SKColors.White], [0, 0.4f, 1], SKShaderTileMode.Clamp),
        };
        canvas.DrawRect(0, 0, width, height, paint);
    }

    /// <summary>A cloth strip with folded, notched ends.</summary>
    public static void Ribbon(SKCanvas canvas, float width, float height, uint top, uint bottom, uint edge)
    {
        // The body ends 8 above the lower edge, and the tails hang down into that space. They are
        // drawn first, because the body has to cover their inner parts.
        var body = height - 8;
        foreach (var (outer, inner, fold) in ((float, float, float)[])[(1, 30, 20), (width - 1, width - 30, width - 20)])
        {
            // The notch reaches 30% of the way inwards, and the same formula serves both sides: at
            // width 120 it lies at 9.7 on the left and, as inner is less than outer there, at
            // 110.3 on the right.
            var notch = outer + (inner - outer) * 0.3f;
            using var tail = SKPath.ParseSvgPathData($"M{outer} 8 L{inner} 8 L{inner} {height - 1} L{outer} {height - 1} L{notch} {(height + 7) / 2} Z");
            using var cloth = Gradient(height, bottom, edge);
            canvas.DrawPath(tail, cloth);
            // The dark triangle fills the gap between the body's lower edge and the tail, from the
            // body's end at fold to the tail's inner end, and so looks like the cloth folded back.
            using var shade = SKPath.ParseSvgPathData($"M{fold} {body} L{inner} {body} L{inner} {height - 1} Z");
            using var dark = new SKPaint { IsAntialias = true, Color = Ink24(edge) };
            canvas.DrawPath(shade, dark);
        }
        var rect = new SKRect(20, 1, width - 20, body);
        using var fill = Gradient(body, top, bottom);
        canvas.DrawRoundRect(rect, 3, 3, fill);
        rect.Inflate(-3, -3);
        using var seam = new SKPaint { IsAntialias = true, Color = SKColors.White.WithAlpha(90), StrokeWidth = 1 };
        canvas.DrawLine(rect.Left, rect.Top, rect.Right, rect.Top, seam);
        canvas.DrawLine(rect.Left, rect.Bottom, rect.Right, rect.Bottom, seam);
    }

    /// <summary>A golden ring with light around it.</summary>
    public static void Chosen(SKCanvas canvas, float width, float height)
    {
        var rect = new SKRect(6.5f, 6.5f, width - 6.5f, height - 6.5f);
        // The blurred, wider stroke goes beneath the ring. The inset of 6.5 leaves it 4 units to
        // fade in before the picture ends.
        using var light = Stroke(0xFFC857, 5);
        light.MaskFilter = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 2.2f);
        canvas.DrawRoundRect(rect, 16, 16, light);
        using var ring = Stroke(0xFFE9A0, 3);
        canvas.DrawRoundRect(rect, 16, 16, ring);
    }

    /// <summary>A speech bubble whose tail points down from its left half.</summary>
    public static void Bubble(SKCanvas canvas, float width, float height)
    {
        // The path runs clockwise from the upper left, and the tail leaves the lower edge at x =
        // 22 and returns at x = 14. The corner's arc has already begun there: its centre is (18,
        // height - 28), so at x = 14 it lies about 15.5 below that, which is the height - 12.5
        // where the tail rejoins it.
        using var shape = SKPath.ParseSvgPathData($"M18 2 L{width - 18} 2 A16 16 0 0 1 {width - 2} 18 L{width - 2} {height - 28} A16 16 0 0 1 {width - 18} {height - 12}"
            + $" L22 {height - 12} L14 {height - 2} L14 {height - 12.5f} A16 16 0 0 1 2 {height - 28} L2 18 A16 16 0 0 1 18 2 Z");
        using var edge = Stroke(0xB9793F, 2.5f);
        // The edge goes first and the fill covers its inner half, so 1.25 of the 2.5 units stay
        // visible outside the path.
        canvas.DrawPath(shape, edge);
        using var fill = Gradient(height, 0xFFFFFF, 0xFFF3DC);
        canvas.DrawPath(shape, fill);
    }

    /// <summary>A paper lantern with a flame behind the paper.</summary>
    public static void Lantern(SKCanvas canvas, float width, float height)
    {
        // Widths are fixed distances from the middle and the body always spans 20 to 68; only the
        // tassel's length follows the height.
        var middle = width / 2;
        Line(canvas, 0x4A2F2B, 2, $"M{middle} 1 L{middle} 14");
        using var shape = SKPath.ParseSvgPathData($"M{middle - 13} 20 C{middle - 30} 30 {middle - 30} 58 {middle - 13} 68 L{middle + 13} 68 C{middle + 30} 58 {middle + 30} 30 {middle + 13} 20 Z");
        using var paper = new SKPaint
        {
            IsAntialias = true,
            Shader = SKShader.CreateRadialGradient(new SKPoint(middle, 48), 32, [Ink24(0xFFF6C9), Ink24(0xFFC857), Ink24(0xEF6F3C)], [0, 0.45f, 1], SKShaderTileMode.Clamp),
        };
        canvas.DrawPath(shape, paper);
        using var rib = Stroke(0xB4512C, 1.2f);
        // The ribs are ovals 30 to each side, while the paper bulges by less than 26, so they are
        // clipped to it. The clip must be gone before the edge is drawn, or the outer half of that
        // line would be cut off.
        canvas.Save();
        canvas.ClipPath(shape, antialias: true);
        foreach (var y in (float[])[30, 39, 49, 58])
            canvas.DrawOval(middle, y - 3, 30, 7, rib);
        canvas.Restore();
        using var edge = Stroke(0x7A3B2A, 2);
        canvas.DrawPath(shape, edge);
        using var wood = new SKPaint { IsAntialias = true, Color = Ink24(0x6B3F2E) };
        canvas.DrawRoundRect(new SKRect(middle - 14, 13, middle + 14, 21), 3, 3, wood);
        canvas.DrawRoundRect(new SKRect(middle - 14, 67, middle + 14, 74), 3, 3, wood);
        Line(canvas, 0xC9573A, 2.5f, $"M{middle} 75 L{middle} {height - 2} M{middle - 4} 76 L{middle - 5} {height - 5} M{middle + 4} 76 L{middle + 5} {height - 5}");
    }
}
