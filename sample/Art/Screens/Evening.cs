/*
 * Paints two PNG pictures with SkiaSharp: an opaque evening landscape and a transparent layer of
 * drifting lights. Both go through Paint, which owns the surface, sets the scale and encodes the
 * result, while a brush draws in units of Width by Height. The landscape is laid down from back to
 * front, so the order of calls decides what covers what. One seeded Random is handed through
 * stars, clouds and grass, so a draw added to or taken from one of them also changes those painted
 * later.
 */
using SkiaSharp;

namespace Sample.Art;

/// <summary>The painting behind the first screens: islands of the sky at lantern time.</summary>
public static class Evening
{
    // Larger than the design space, so that no shape of screen shows its edge.
    public const int Width = 1500;
    public const int Height = 860;

    /// <summary>
    /// Pixels per unit of the landscape: 1500 by 860 becomes 2400 by 1376. The foreground is
    /// painted at 1, in the same proportions.
    /// </summary>
    private const float Density = 1.6f;

    private delegate void Brush(SKCanvas canvas);

    /// <summary>The whole landscape.</summary>
    public static byte[] Picture() => Paint(Density, SKAlphaType.Opaque, static canvas =>
    {
        Sky(canvas);
        // Sun, hills and islands draw nothing from this, so they can be changed or moved without
        // disturbing the clouds and the grass.
        var chance = new Random(11);
        Stars(canvas, chance);
        Sun(canvas, 980, 470);
        // Comes after the sun and at its level, so that the bank veils its lower half. Later banks
        // lie lower and are less transparent, which brings them nearer to the eye.
        Clouds(canvas, chance, 470, 5, 0xF7B58C, 0xD9798A, 150);
        Island(canvas, 300, 330, 150, 0x8D6BA8, 0x6C4F8D, false);
        Island(canvas, 1240, 265, 105, 0xA57FB4, 0x7E5E9C, false);
        Clouds(canvas, chance, 560, 6, 0xE68C88, 0xA9608F, 200);
        Hills(canvas, 600, 46, 0x7D4F8C, 0x5C3B78, 1.3f);
        // The nearest island, and the only one with houses. The clouds and hills after it may
        // cover its lower parts but not the other way round.
        Island(canvas, 1130, 470, 190, 0x5C7F6B, 0x4B3566, true);
        Clouds(canvas, chance, 690, 7, 0xC9708F, 0x7A4A86, 235);
        Hills(canvas, 735, 60, 0x4C3570, 0x33264F, 4.1f);
        Grass(canvas, chance);
    });

    /// <summary>What drifts before the landscape.</summary>
    public static byte[] Foreground() => Paint(1, SKAlphaType.Premul, static canvas =>
    {
        var chance = new Random(5);
        for (var i = 0; i < 26; i++)
        {
            // Lights keep between 300 and 770, clear of the upper sky and the bottom edge.
            var (x, y) = ((float)chance.NextDouble() * Width, 300 + (float)chance.NextDouble() * 470);
            // Sizes run from 3 to 10, and Light draws three times as wide, so the glows have radii
            // from 9 to 30.
            Light(canvas, x, y, 3 + (float)chance.NextDouble() * 7);
        }
    });

    /// <summary>
    /// Runs the brush on a new surface and returns the PNG's bytes. An opaque alpha type suits only
    /// a brush that fills the whole picture, as the sky does; the foreground needs Premul to keep
    /// its transparency.
    /// </summary>
    private static byte[] Paint(float density, SKAlphaType alpha, Brush brush)
    {
        using var surface = SKSurface.Create(new SKImageInfo((int)(Width * density), (int)(Height * density), SKColorType.Rgba8888, alpha));
        // Has to come before the brush, which knows nothing of pixels.
        surface.Canvas.Scale(density);
        brush(surface.Canvas);
        using var image = surface.Snapshot();
        using var png = image.Encode(SKEncodedImageFormat.Png, 90);
        // Copies the bytes out, since the encoded data is released when the method ends.
        return png.ToArray();
    }

    private static void Sky(SKCanvas canvas)
    {
        // The last colour is reached at 0.82 of the height, about 705, and holds from there down.
        // Dithering keeps so long a gradient from showing bands.
        using var paint = new SKPaint
        {
            Shader = SKShader.CreateLinearGradient(new SKPoint(0, 0), new SKPoint(0, Height),
                [Brushes.Ink24(0x2B2347), Brushes.Ink24(0x5B3A6E), Brushes.Ink24(0xC7607A), Brushes.Ink24(0xF9A866), Brushes.Ink24(0xFFD9A0)],
                [0, 0.26f, 0.5f, 0.68f, 0.82f], SKShaderTileMode.Clamp),
            IsDither = true,
        };
        canvas.DrawRect(0, 0, Width, Height, paint);
    }

    private static void Stars(SKCanvas canvas, Random chance)
    {
        using var paint = new SKPaint { IsAntialias = true };
        for (var i = 0; i < 130; i++)
        {
            // The product of two random numbers leans towards zero, so the stars crowd at the top:
            // their mean height is about 95 of the possible 380.
            var (x, y) = ((float)chance.NextDouble() * Width, (float)(chance.NextDouble() * chance.NextDouble()) * 380);
            // Stars fade towards the horizon: at the top the alpha lies between 60 and 209, at 380
            // only between 60 and 67. It stays within a byte for y from 0 to 400.
            paint.Color = Brushes.Ink24(0xFFF1CF).WithAlpha((byte)(60 + chance.Next(150) * (1 - y / 400)));
            canvas.DrawCircle(x, y, 0.6f + (float)chance.NextDouble() * 1.2f, paint);
        }
    }

    private static void Sun(SKCanvas canvas, float x, float y)
    {
        // Plus adds the glow to the sky's colours instead of covering them. The gradient is fully
        // transparent at 420, the radius of the circle, so no rim shows. The disc follows with
        // normal blending.
        using var glow = new SKPaint
        {
            IsAntialias = true,
            BlendMode = SKBlendMode.Plus,
            Shader = SKShader.CreateRadialGradient(new SKPoint(x, y), 420,
                [Brushes.Ink24(0xFFC470).WithAlpha(190), Brushes.Ink24(0xF08850).WithAlpha(70), SKColors.Transparent], [0, 0.35f, 1], SKShaderTileMode.Clamp),
        };
        canvas.DrawCircle(x, y, 420, glow);
        using var disc = new SKPaint { IsAntialias = true, Color = Brushes.Ink24(0xFFF0C4) };
        canvas.DrawCircle(x, y, 58, disc);
    }

    /// <summary>A bank of round clouds, lit from below the horizon.</summary>
    private static void Clouds(SKCanvas canvas, Random chance, float level, int heaps, uint top, uint bottom, byte alpha)
    {
        using var path = new SKPathBuilder();
        // Counting up to and including heaps puts a heap near both edges. With 5 heaps the step is
        // 300 and chance moves a middle by up to 105 either way. Heaps must be at least 1, as it
        // divides the width.
        for (var i = 0; i <= heaps; i++)
        {
            var middle = Width * (i + (float)chance.NextDouble() * 0.7f - 0.35f) / heaps;
            for (var puff = 0; puff < 7; puff++)
            {
                // Seven puffs, 34 apart, form a dome: the radius is 52 in the middle and 19 at the
                // ends, plus up to 10 by chance.
                var (x, radius) = (middle + (puff - 3) * 34, 52 - Math.Abs(puff - 3) * 11 + (float)chance.NextDouble() * 10);
                path.AddCircle(x, level - radius * 0.35f, radius);
            }
        }
        // Low puffs all along close the gaps between the heaps.
        for (var x = 0f; x <= Width; x += 46)
            path.AddCircle(x, level + 26 + (float)chance.NextDouble() * 14, 44 + (float)chance.NextDouble() * 12);
        // Fills the bank below the puffs. It ends at level + 130, where the gradient has already
        // faded out at level + 120, so its straight lower edge can't be seen.
        path.AddRect(new SKRect(0, level + 40, Width, level + 130));
        using var heap = path.Detach();
        // The bank is merged into one outline and painted in one go. Translucent circles drawn one
        // by one would show darker where they overlap.
        using var union = heap.Simplify();
        using var paint = new SKPaint
        {
            IsAntialias = true,
            Shader = SKShader.CreateLinearGradient(new SKPoint(0, level - 75), new SKPoint(0, level + 120),
                [Brushes.Ink24(top).WithAlpha(alpha), Brushes.Ink24(bottom).WithAlpha(alpha), Brushes.Ink24(bottom).WithAlpha(0)], [0, 0.55f, 1], SKShaderTileMode.Clamp),
        };
        canvas.DrawPath(union, paint);
    }

    /// <summary>
    /// Draws a ridge from two waves of different length and fills it down to the picture's edge.
    /// The waves add up to at most 0.9 of swing above or below level; phase shifts them, which
    /// gives each range its own outline.
    /// </summary>
    private static void Hills(SKCanvas canvas, float level, float swing, uint top, uint bottom, float phase)
    {
        using var path = new SKPathBuilder();
        path.MoveTo(0, Height);
        // The step must divide Width, as 12 does 1500 in 125 steps, for the last point to land on
        // the right edge.
        for (var x = 0; x <= Width; x += 12)
            path.LineTo(x, level - swing * (MathF.Sin(x * 0.0065f + phase) * 0.6f + MathF.Sin(x * 0.0149f + phase * 2) * 0.3f));
        path.LineTo(Width, Height);
        path.Close();
        using var ridge = path.Detach();
        using var paint = new SKPaint
        {
            IsAntialias = true,
            Shader = SKShader.CreateLinearGradient(new SKPoint(0, level - swing), new SKPoint(0, level + 150), [Brushes.Ink24(top), Brushes.Ink24(bottom)], SKShaderTileMode.Clamp),
        };
        canvas.DrawPath(ridge, paint);
    }

    /// <summary>A floating island; a lived-in one has houses with lit windows.</summary>
    private static void Island(SKCanvas canvas, float x, float y, float size, uint ground, uint rock, bool isLivedIn)
    {
        // SVG path data needs a point in its decimals, so the numbers are formatted without regard
        // to the user's culture; a decimal comma would be read as a separator.
        using var below = SKPath.ParseSvgPathData(string.Create(System.Globalization.CultureInfo.InvariantCulture,
            $"M{x - size} {y} Q{x - size * 0.7f} {y + size * 0.25f} {x - size * 0.42f} {y + size * 0.42f} L{x - size * 0.2f} {y + size * 0.78f} L{x + size * 0.02f} {y + size * 0.5f} L{x + size * 0.2f} {y + size * 0.62f} Q{x + size * 0.6f} {y + size * 0.3f} {x + size} {y} Z"));
        using var stone = new SKPaint
        {
            IsAntialias = true,
            Shader = SKShader.CreateLinearGradient(new SKPoint(0, y), new SKPoint(0, y + size * 0.8f), [Brushes.Ink24(rock), Brushes.Ink24(rock).WithAlpha(150)], SKShaderTileMode.Clamp),
        };
        canvas.DrawPath(below, stone);
        // The oval is as wide as the rock's straight upper edge and is painted after it, which
        // hides that edge under the ground.
        using var top = new SKPaint { IsAntialias = true, Color = Brushes.Ink24(ground) };
        canvas.DrawOval(x, y, size, size * 0.16f, top);
        using var tree = new SKPaint { IsAntialias = true, Color = Brushes.Ink24(rock) };
        // Places and heights are fractions of the island's size. Trunks reach 0.7 of the height
        // and crowns begin at 0.58, so they join. The trees keep to the outer parts, beyond 0.6,
        // and leave the middle to the houses.
        foreach (var (at, height) in ((float, float)[])[(-0.72f, 0.2f), (-0.6f, 0.28f), (0.62f, 0.24f), (0.74f, 0.17f)])
        {
            canvas.DrawRect(x + size * at - size * 0.012f, y - size * height * 0.7f, size * 0.024f, size * height * 0.7f, tree);
            canvas.DrawCircle(x + size * at, y - size * height, size * height * 0.42f, tree);
        }
        if (!isLivedIn)
            return;
        // The houses stand slightly above the oval's middle line, so that some ground shows before
        // them.
        foreach (var (at, width, height) in ((float, float, float)[])[(-0.34f, 0.2f, 0.18f), (-0.06f, 0.24f, 0.25f), (0.27f, 0.18f, 0.15f)])
            House(canvas, x + size * at, y - size * 0.03f, size * width, size * height);
    }

    /// <summary>
    /// Takes y as the line the house stands on and x as its middle. The roof reaches 0.16 of the
    /// width past each wall.
    /// </summary>
    private static void House(SKCanvas canvas, float x, float y, float width, float height)
    {
        using var wall = new SKPaint { IsAntialias = true, Color = Brushes.Ink24(0x6B4370) };
        canvas.DrawRect(x - width / 2, y - height, width, height, wall);
        using var roof = new SKPaint { IsAntialias = true, Color = Brushes.Ink24(0x3E2B57) };
        using var shape = new SKPathBuilder();
        shape.MoveTo(x - width * 0.66f, y - height);
        shape.LineTo(x, y - height - width * 0.52f);
        shape.LineTo(x + width * 0.66f, y - height);
        shape.Close();
        using var gable = shape.Detach();
        canvas.DrawPath(gable, roof);
        using var window = new SKPaint { IsAntialias = true, Color = Brushes.Ink24(0xFFD873) };
        canvas.DrawRoundRect(new SKRect(x - width * 0.14f, y - height * 0.72f, x + width * 0.14f, y - height * 0.26f), 2, 2, window);
        // Comes last, so that the glow spills over wall and roof. On the island of size 190 the
        // middle house is 45.6 wide, which makes a glow of radius 30.
        Light(canvas, x, y - height * 0.5f, width * 0.22f);
    }

    /// <summary>
    /// A soft light around a bright core: the colour falls off quickly up to 0.22 of the radius and
    /// then slowly to nothing at the circle's edge. Size is a third of the radius drawn.
    /// </summary>
    private static void Light(SKCanvas canvas, float x, float y, float size)
    {
        using var glow = new SKPaint
        {
            IsAntialias = true,
            Shader = SKShader.CreateRadialGradient(new SKPoint(x, y), size * 3,
                [Brushes.Ink24(0xFFF3C0).WithAlpha(230), Brushes.Ink24(0xFFC857).WithAlpha(110), Brushes.Ink24(0xFFC857).WithAlpha(0)], [0, 0.22f, 1], SKShaderTileMode.Clamp),
        };
        canvas.DrawCircle(x, y, size * 3, glow);
    }

    /// <summary>
    /// Plants 300 blades, 5 apart, along the lower edge. They are 14 to 44 high and lean from 5 to
    /// the left to 11 to the right, so the grass as a whole bends to the right.
    /// </summary>
    private static void Grass(SKCanvas canvas, Random chance)
    {
        using var paint = Brushes.Stroke(0x241A3B, 2.4f);
        for (var x = 0f; x < Width; x += 5)
        {
            var (height, bend) = (14 + (float)chance.NextDouble() * 30, (float)chance.NextDouble() * 16 - 5);
            using var blade = new SKPathBuilder();
            blade.MoveTo(x, Height);
            // The control point stands straight above the root, so a blade leaves the ground
            // upright and bends only towards its tip.
            blade.QuadTo(x, Height - height * 0.6f, x + bend, Height - height);
            using var line = blade.Detach();
            canvas.DrawPath(line, paint);
        }
    }
}
