/*
 * Draws the pointer's picture on a small canvas and returns it as a texture. Hand builds the
 * paths, paints a shadow, then the hand, the cuff and the folds between the fingers, each over the
 * one before.
 */
using SkiaSharp;

namespace Sample.Art;

/// <summary>Pictures of the pointer.</summary>
public static class Cursors
{
    private const float Size = 34;

    /// <summary>A hand in a keeper's glove that points at something to click.</summary>
    public static Texture Hand()
    {
        using var canvas = new Canvas((int)Size, (int)Size);
        using var hand = SKPath.ParseSvgPathData(
            "M9.6 17 L9.6 4.6 A2.6 2.6 0 0 1 14.8 4.6 L14.8 13 A2.4 2.4 0 0 1 19.4 13 A2.4 2.4 0 0 1 24 14 A2.3 2.3 0 0 1 28.4 15.4 L28.4 21.5 C28.4 24 27.4 25.5 26.6 27"
            + " L13.4 27 C11 24.5 8.4 22 5.6 19.2 C3.6 17 6.6 14.4 8.8 16.4 Z");
        using var cuff = SKPath.ParseSvgPathData("M14.4 26 L25.8 26 A2 2 0 0 1 27.8 28 L27.8 29.6 A2 2 0 0 1 25.8 31.6 L14.4 31.6 A2 2 0 0 1 12.4 29.6 L12.4 28 A2 2 0 0 1 14.4 26 Z");
        // Only the shadow is shifted; the opposite shift below must match it exactly, or the hand
        // would be drawn out of place.
        canvas.Draw.Translate(1.2f, 2);
        canvas.Add(hand, Canvas.Fill(Palette.Night, 0.45f, 1.6f));
        canvas.Draw.Translate(-1.2f, -2);
        foreach (var (shape, color) in new[] { (hand, Palette.Cream), (cuff, Palette.Ember) })
        {
            // The outline comes before the fill, which covers its inner half and leaves 1.3
            // visible. As the cuff follows the hand, its outline also crosses the wrist.
            canvas.Add(shape, Canvas.Line(Palette.Plum, 2.6f));
            canvas.Add(shape, Canvas.Fill(color));
        }
        using var folds = SKPath.ParseSvgPathData("M19.4 14 L19.4 18 M24 15 L24 18.5 M14.8 13 L14.8 17.5");
        canvas.Add(folds, Canvas.Line(Palette.Plum, 1.2f, 0.8f));
        return canvas.ToTexture(false);
    }
}
