/*
 * Paints straight onto a Canvas and hands that same canvas back, so a backdrop is one chain of
 * calls in which later strokes lie over earlier ones. The order therefore runs from far to near,
 * beginning with the sky, which covers the whole picture. Scattered details come from a Random
 * made from the seed, and the ridges from Noise, so the same arguments give the same picture
 * again. Stand sets a rendered model on a height found by Lowest, and Float calls Stand twice,
 * once for a boat and once for its reflection.
 */
using SkiaSharp;

namespace Sample.Art;

/// <summary>What backdrops are painted with: skies, hills, water, clouds and lights.</summary>
internal static class Brushwork
{
    public static Canvas Sky(this Canvas canvas, params ReadOnlySpan<Color> colors)
    {
        // The blend ends at 80% of the height; below that the last colour simply goes on, because
        // Shade clamps.
        using var paint = Canvas.Shade(0, canvas.Height * 0.8f, colors);
        canvas.Draw.DrawRect(0, 0, canvas.Width, canvas.Height, paint);
        return canvas;
    }

    public static Canvas Stars(this Canvas canvas, int seed, int count, float lowest)
    {
        // The numbers are drawn in a fixed order, so one more or one fewer draw inside the loop
        // moves all the stars after it.
        var chance = new Random(seed);
        for (var i = 0; i < count; i++)
        {
            // The power crowds stars towards the top: a draw of 0.5 lands at 0.41 of lowest, which
            // is a height in pixels and not a share.
            var (x, y) = (chance.NextSingle() * canvas.Width, MathF.Pow(chance.NextSingle(), 1.3f) * lowest);
            // The fifth power keeps most stars tiny. A draw of 0.5 gives a radius of 0.81, and
            // only a draw near 1 comes close to the limit of 4.1.
            var size = 0.7f + MathF.Pow(chance.NextSingle(), 5) * 3.4f;
            canvas.Draw.DrawCircle(x, y, size, Canvas.Fill(i % 5 == 0 ? Palette.Lantern : Palette.Cream, 0.35f + chance.NextSingle() * 0.6f));
            // Takes a draw above about 0.89, so roughly one star in nine also gets a four-pointed
            // sparkle.
            if (size > 2.6f)
                canvas.Add(Canvas.Star(x, y, 4, size * 4.6f, size * 0.5f), Canvas.Fill(Palette.Cream, 0.7f, 0.8f));
        }
        return canvas;
    }

    /// <summary>A long cloud: round heaps above, flat below, lit from one side.</summary>
    public static Canvas Cloud(this Canvas canvas, int seed, float x, float y, float width, Color light, Color shade, float alpha = 0.9f)
    {
        var chance = new Random(seed);
        using var heap = new SKPathBuilder();
        for (var i = 0; i < 13; i++)
        {
            // Runs from -1 at the left end to 1 at the right.
            var part = i / 12f * 2 - 1;
            // Heaps are 0.19 of the width in the middle and 0.06 at the ends, before chance scales
            // them by 0.7 to 1.3.
            var size = width * (0.06f + 0.13f * (1 - part * part)) * (0.7f + chance.NextSingle() * 0.6f);
            // The oval reaches a full size above y but only half a size below it, which flattens
            // the underside.
            heap.AddOval(new SKRect(x + part * width / 2 - size * 1.25f, y - size, x + part * width / 2 + size * 1.25f, y + size * 0.5f));
        }
        // All heaps form one path and are filled once; filled singly, the translucent paint would
        // show a seam wherever two overlap.
        using var shape = heap.Detach();
        using var paint = Canvas.Shade(y - width * 0.2f, y + width * 0.09f, light.WithAlpha(alpha), shade.WithAlpha(alpha * 0.55f));
        paint.MaskFilter = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, width * 0.006f + 0.6f);
        canvas.Draw.DrawPath(shape, paint);
        return canvas;
    }

    /// <summary>A row of hills, with firs on their backs if wanted.</summary>
    public static Canvas Hills(this Canvas canvas, int seed, float foot, float height, Color top, Color bottom, float firs = 0)
    {
        // Noise of 0 puts the ridge a quarter of the height above the foot, noise of 1 the whole
        // height. Dividing x by the width keeps the same hills on a canvas of another width.
        float Ridge(float x) => foot - height * (0.25f + 0.75f * Noise.Layered(new Vector3(x / canvas.Width * 4.2f + seed * 7, seed, 0), 4));
        using var line = new SKPathBuilder();
        // The outline starts and ends 10 pixels outside the picture, so its upright sides stay out
        // of sight.
        line.MoveTo(-10, canvas.Height);
        for (var x = -10f; x <= canvas.Width + 10; x += 6)
            line.LineTo(x, Ridge(x));
        line.LineTo(canvas.Width + 10, canvas.Height);
        line.Close();
        var chance = new Random(seed);
        // The test for firs must stay in the condition: with 0 the step would be 0 too, and the
        // loop would not end.
        for (var x = 0f; firs > 0 && x < canvas.Width; x += firs * (0.22f + chance.NextSingle() * 0.9f))
        {
            // Leaves clearings, so that firs stand in groups. The step after a skipped place still
            // draws from chance.
            if (Noise.At(new Vector3(x / canvas.Width * 9, seed, 3)) < 0.45f)
                continue;
            // Three pixels below the ridge, so that no gap shows under a fir on a slope.
            var (size, ground) = (firs * (0.7f + chance.NextSingle() * 0.8f), Ridge(x) + 3);
            // Three triangles, each narrower and higher: the half widths are 0.3, 0.23 and 0.16 of
            // the size, the tips at 0.55, 0.83 and 1.11. Each starts below the tip of the one
            // before, so they overlap.
            for (var tier = 0; tier < 3; tier++)
            {
                line.MoveTo(x - size * (0.3f - tier * 0.07f), ground - size * tier * 0.28f);
                line.LineTo(x, ground - size * (0.55f + tier * 0.28f));
                line.LineTo(x + size * (0.3f - tier * 0.07f), ground - size * tier * 0.28f);
                line.Close();
            }
        }
        // Firs and hill are one path under one gradient, so trees merge with the ridge as a
        // silhouette.
        using var shape = line.Detach();
        using var paint = Canvas.Shade(foot - height, foot + height * 0.4f, top, bottom);
        canvas.Draw.DrawPath(shape, paint);
        return canvas;
    }

    /// <summary>Water from a height down, with a path of light on it.</summary>
    public static Canvas Water(this Canvas canvas, int seed, float top, Color far, Color near, float shine, Color glint)
    {
        using var paint = Canvas.Shade(top, canvas.Height, far, near);
        canvas.Draw.DrawRect(0, top, canvas.Width, canvas.Height - top, paint);
        var chance = new Random(seed);
        for (var i = 0; i < 520; i++)
        {
            // Crowds the strokes near the horizon, where part is 0; a draw of 0.5 gives 0.33.
            // Width and length grow with part, which makes the near water look near.
            var part = MathF.Pow(chance.NextSingle(), 1.6f);
            var y = top + 3 + part * (canvas.Height - top);
            var onPath = i % 3 != 0;
            // Two draws added together favour the middle, so the path of light is densest at shine
            // and frays at its sides. On a canvas 1000 wide it reaches 30 pixels to either side at
            // the horizon and 200 at the bottom.
            var x = onPath ? shine + (chance.NextSingle() + chance.NextSingle() - 1) * (30 + part * canvas.Width * 0.17f) : chance.NextSingle() * canvas.Width;
            var length = 8 + part * 70 * chance.NextSingle();
            canvas.Draw.DrawLine(x - length, y, x + length, y,
                Canvas.Line(onPath ? glint : far.Lighter(0.25f), 1 + part * 2.6f, (onPath ? 0.5f : 0.16f) * chance.NextSingle()));
        }
        return canvas;
    }

    /// <summary>Slanting light through the air.</summary>
    public static Canvas Rays(this Canvas canvas, float x, float y, Color color, float strength)
    {
        for (var i = 0; i < 9; i++)
        {
            // Angles count from straight down. The first ray spans -82 to -76 degrees and the last
            // 70 to 82; widths go round 6, 9 and 12 degrees, and the wider a ray, the stronger it
            // is.
            var (from, to) = ((i * 19 - 82) * Angles.ToRadians, (i * 19 - 76 + i % 3 * 3) * Angles.ToRadians);
            var reach = canvas.Width * 1.1f;
            canvas.Add(Canvas.Shape(false, new(x, y), new(x + MathF.Sin(from) * reach, y + MathF.Cos(from) * reach),
                new(x + MathF.Sin(to) * reach, y + MathF.Cos(to) * reach)), Canvas.Fill(color, strength * (0.5f + i % 3 * 0.25f), 14));
        }
        return canvas;
    }

    /// <summary>A paper lantern in the air, with its light round it.</summary>
    public static Canvas Lantern(this Canvas canvas, float x, float y, float size, Color? color = null)
    {
        var paper = color ?? Palette.Honey;
        // Comes first, so that the light lies behind the paper.
        canvas.Glow(x, y, size * 3.4f, paper, 0.5f);
        canvas.Add(Canvas.Shape(true, new(x, y - size * 1.15f), new(x + size * 0.95f, y - size * 0.8f), new(x + size * 0.8f, y + size * 0.8f),
            new(x, y + size * 1.1f), new(x - size * 0.8f, y + size * 0.8f), new(x - size * 0.95f, y - size * 0.8f)),
            Canvas.Shade(y - size, y + size, paper, Palette.Lantern.Lighter(0.4f)));
        canvas.Draw.DrawLine(x - size * 0.34f, y + size * 0.92f, x + size * 0.34f, y + size * 0.92f, Canvas.Line(Palette.Wine, size * 0.2f, 0.8f));
        return canvas;
    }

    /// <summary>A model of the game, standing on a point of the picture, in the light of the hour.</summary>
    public static Canvas Stand(this Canvas canvas, Model model, float x, float ground, int size, float turn, Color light, float tilt = 6)
    {
        using var picture = Portrait.Draw(model, size, turn, null, tilt);
        // Modulate multiplies the model's colours by the light: white leaves them alone, and
        // transparent pixels stay transparent.
        using var paint = new SKPaint { ColorFilter = SKColorFilter.CreateBlendMode(Canvas.Ink(light), SKBlendMode.Modulate) };
        // Lifts the picture so that the feet, not its lower edge, touch the ground. With size 200
        // and feet at 0.85, the top lies 170 pixels above ground.
        canvas.Add(picture, x - size / 2f, ground - size * Lowest(picture, size), paint);
        return canvas;
    }

    /// <summary>A boat in the water: below its line one sees only a little of it upside down.</summary>
    public static Canvas Float(this Canvas canvas, Model boat, float x, float line, int size, float turn, Color light)
    {
        // With size 200 the hull dips 10 pixels below the line, within an oval 160 wide.
        var (deep, half) = (size * 0.05f, size * 0.4f);
        using var outline = new SKPathBuilder();
        outline.AddRect(new SKRect(0, 0, canvas.Width, line));
        outline.AddOval(new SKRect(x - half, line - deep, x + half, line + deep));
        // The region where the upright boat shows: all above the waterline, and the oval round the
        // hull. The reflection gets just what is outside it, so the two never cover each other.
        using var dry = outline.Detach();
        canvas.Draw.Save();
        canvas.Draw.ClipPath(dry, SKClipOperation.Difference, true);
        // The layer fades the finished reflection as a whole, to 70 of 255.
        canvas.Draw.SaveLayer(new SKPaint { Color = SKColors.White.WithAlpha(70) });
        // Mirrors about the oval's lower edge, where boat and reflection meet. The flip belongs
        // inside the layer, so that the first Restore ends both and the second ends the clip.
        canvas.Draw.Scale(1, -1, x, line + deep);
        canvas.Stand(boat, x, line + deep * 2, size, turn, light);
        canvas.Draw.Restore();
        canvas.Draw.Restore();
        canvas.Draw.Save();
        canvas.Draw.ClipPath(dry, SKClipOperation.Intersect, true);
        canvas.Stand(boat, x, line + deep * 2, size, turn, light);
        canvas.Draw.Restore();
        return canvas;
    }

    // Models fill their square in one direction only; the feet are where the last coloured row is.
    private static float Lowest(SKImage picture, int size)
    {
        using var pixels = SKBitmap.FromImage(picture);
        // Searches from the bottom up, so the first hit is the lowest. Every second column is
        // enough, and alpha up to 100 counts as empty, which passes over faint edges.
        for (var y = size - 1; y > 0; y--)
        {
            for (var x = 0; x < size; x += 2)
            {
                if (pixels.GetPixel(x, y).Alpha > 100)
                    return (y + 1f) / size;
            }
        }
        // With nothing coloured found, the picture stands on its own lower edge.
        return 1;
    }
}
