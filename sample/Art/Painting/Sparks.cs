/*
 * Holds painters for the effect pictures, keyed by name, as delegates that draw on a canvas handed
 * to them. A caller picks one from All and passes it to Paint, which makes the square canvas, runs
 * the painter and turns the result into a texture. Building the dictionary draws nothing, and the
 * painters capture nothing, so one call leaves no trace in the next. Coordinates are laid out for
 * a side of 128 with the middle at 64, and later strokes cover earlier ones.
 */
using SkiaSharp;

namespace Sample.Art;

/// <summary>The small pictures that effects are made of. They are white where the effect gives the colour.</summary>
public static class Sparks
{
    /// <summary>
    /// Many painters write their coordinates as plain numbers, so this cannot change alone: at 256
    /// the butterfly's x values would move with Half to 128, while the drop would stay around 64.
    /// </summary>
    private const int Size = 128;
    private const float Half = Size / 2f;

    public static IReadOnlyDictionary<string, Action<Canvas>> All { get; } = new Dictionary<string, Action<Canvas>>
    {
        ["glow"] = static canvas => canvas.Glow(Half, Half, Half, Color.White),
        ["star"] = static canvas =>
        {
            canvas.Glow(Half, Half, 46, Color.White, 0.45f);
            canvas.Add(Canvas.Star(Half, Half, 4, 60, 9), Canvas.Fill(Color.White, 1, 1.5f));
        },
        ["ring"] = static canvas =>
        {
            // Both strokes follow the same radius, the wide one first. The narrow one then lies
            // along its middle and leaves (7 - 3) / 2 = 2 showing on either side.
            canvas.Draw.DrawCircle(Half, Half, 50, Canvas.Line(Color.White, 7, 0.5f, 6));
            canvas.Draw.DrawCircle(Half, Half, 50, Canvas.Line(Color.White, 3, 1, 0.8f));
        },
        ["puff"] = static canvas =>
        {
            foreach (var (x, y, size) in new[] { (64f, 62f, 34f), (42f, 72f, 24f), (88f, 74f, 24f), (52f, 46f, 22f), (80f, 50f, 20f) })
                canvas.Draw.DrawCircle(x, y, size, Canvas.Fill(Color.White, 0.55f, 7));
        },
        ["drop"] = static canvas =>
        {
            canvas.Add(Canvas.Shape(true, new(64, 8), new(78, 48), new(96, 84), new(64, 122), new(32, 84), new(50, 48)), Canvas.Fill(Color.White, 0.9f, 1));
            canvas.Draw.DrawOval(54, 86, 7, 12, Canvas.Fill(Palette.Lagoon, 0.35f, 2));
        },
        ["leaf"] = static canvas =>
        {
            canvas.Add(Canvas.Shape(true, new(64, 4), new(100, 44), new(96, 88), new(64, 124), new(32, 88), new(28, 44)), Canvas.Fill(Color.White));
            canvas.Draw.DrawLine(64, 22, 64, 116, Canvas.Line(Palette.Pine, 4, 0.45f));
        },
        ["butterfly"] = static canvas =>
        {
            // The sign mirrors x about the middle, so one set of points gives both wings: an
            // offset of 26 lands at 90 for side 1 and at 38 for side -1.
            foreach (var side in (ReadOnlySpan<int>)[1, -1])
            {
                canvas.Add(Canvas.Shape(true, new(Half, 62), new(Half + side * 26, 16), new(Half + side * 56, 20), new(Half + side * 46, 62)), Canvas.Fill(Palette.Lilac.Lighter(0.2f)));
                canvas.Add(Canvas.Shape(true, new(Half, 62), new(Half + side * 40, 68), new(Half + side * 34, 108), new(Half + side * 12, 100)), Canvas.Fill(Palette.Rose.Lighter(0.25f)));
                canvas.Draw.DrawCircle(Half + side * 36, 38, 8, Canvas.Fill(Palette.Cream));
            }
            // The body comes after both wings because they meet at x = 64; the oval covers 59 to
            // 69 and hides that seam.
            canvas.Draw.DrawOval(Half, 66, 5, 30, Canvas.Fill(Palette.Plum));
        },
        ["flame"] = static canvas =>
        {
            canvas.Add(Canvas.Shape(true, new(70, 2), new(74, 44), new(104, 74), new(94, 116), new(62, 126), new(30, 112), new(28, 74), new(50, 56)),
                Canvas.Fill(Color.White, 0.85f, 4));
            canvas.Glow(64, 90, 34, Color.White, 0.9f);
        },
        ["flake"] = static canvas =>
        {
            for (var i = 0; i < 6; i++)
            {
                // Rotations add up on the canvas, so the state is saved and restored around every
                // arm. Without that, the third arm would stand at 0 + 60 + 120 = 180 degrees
                // instead of 120.
                canvas.Draw.Save();
                canvas.Draw.RotateDegrees(i * 60, Half, Half);
                canvas.Draw.DrawLine(Half, Half, Half, 10, Canvas.Line(Color.White, 6));
                canvas.Draw.DrawLine(Half, 30, 50, 17, Canvas.Line(Color.White, 5));
                canvas.Draw.DrawLine(Half, 30, 78, 17, Canvas.Line(Color.White, 5));
                canvas.Draw.Restore();
            }
        },
        ["shard"] = static canvas =>
        {
            canvas.Add(Canvas.Shape(false, new(64, 8), new(102, 52), new(84, 112), new(40, 116), new(24, 58)), Canvas.Fill(Color.White));
            canvas.Add(Canvas.Shape(false, new(64, 8), new(102, 52), new(66, 64)), Canvas.Fill(Palette.Plum, 0.25f));
        },
        ["note"] = static canvas =>
        {
            canvas.Draw.DrawOval(42, 98, 22, 16, Canvas.Fill(Color.White));
            // The stem is 8 wide around x = 61 and so spans 57 to 65, which overlaps the head's
            // right end at 42 + 22 = 64 and leaves no gap.
            canvas.Draw.DrawLine(61, 96, 61, 24, Canvas.Line(Color.White, 8));
            canvas.Add(Canvas.Shape(true, new(58, 16), new(84, 32), new(98, 62), new(88, 66), new(80, 46), new(58, 40)), Canvas.Fill(Color.White));
        },
        ["bubble"] = static canvas =>
        {
            canvas.Draw.DrawCircle(Half, Half, 50, Canvas.Fill(Color.White, 0.18f));
            canvas.Draw.DrawCircle(Half, Half, 50, Canvas.Line(Color.White, 5, 0.85f));
            canvas.Draw.DrawOval(46, 42, 13, 9, Canvas.Fill(Color.White, 0.95f, 1.5f));
        },
        ["bolt"] = static canvas =>
        {
            var path = Canvas.Shape(false, new(76, 4), new(34, 70), new(60, 70), new(48, 124), new(96, 52), new(68, 52));
            // One path serves both fills. DrawPath only reads it, and Add receives it last, after
            // which it is not used again; keep that order.
            canvas.Draw.DrawPath(path, Canvas.Fill(Color.White, 0.6f, 7));
            canvas.Add(path, Canvas.Fill(Color.White));
        },
        ["gust"] = static canvas =>
        {
            foreach (var (y, length, width) in new[] { (40f, 92f, 7f), (66f, 112f, 9f), (92f, 76f, 6f) })
            {
                using var path = new SKPathBuilder();
                path.MoveTo(8, y);
                // The control points scale with the length, so the three lines share one bend. For
                // (40, 92) the curve leaves (8, 40), is pulled by (46, 26) and (73.6, 50), and
                // ends at (92, 30).
                path.CubicTo(length * 0.5f, y - 14, length * 0.8f, y + 10, length, y - 10);
                canvas.Add(path.Detach(), Canvas.Line(Color.White, width, 0.85f, 1));
            }
        },
        ["circle"] = static canvas =>
        {
            // The keepers' sign, drawn on the ground.
            foreach (var (radius, width) in new[] { (58f, 3f), (50f, 1.5f), (30f, 1.5f) })
                canvas.Draw.DrawCircle(Half, Half, radius, Canvas.Line(Color.White, width));
            canvas.Add(Canvas.Star(Half, Half, 6, 50, 29), Canvas.Line(Color.White, 1.6f));
            for (var i = 0; i < 12; i++)
            {
                // Twelve dots stand 30 degrees apart at radius 54, midway between the rings of 50
                // and 58. Even steps get the larger dot, so the sizes alternate around the circle.
                var (sin, cos) = MathF.SinCos(i * 30 * Angles.ToRadians);
                canvas.Draw.DrawCircle(Half + cos * 54, Half + sin * 54, i % 2 == 0 ? 2.6f : 1.4f, Canvas.Fill(Color.White));
            }
            canvas.Add(Canvas.Star(Half, Half, 4, 20, 6), Canvas.Fill(Color.White));
        },
        ["lantern"] = static canvas =>
        {
            // The light goes down first so that it stays behind the paper. The ribs run from 32 to
            // 98 and fit between the two caps, which end at 29 and begin at 99.
            canvas.Glow(64, 68, 60, Palette.Honey, 0.6f);
            canvas.Add(Canvas.Shape(true, new(64, 24), new(96, 36), new(98, 74), new(80, 104), new(48, 104), new(30, 74), new(32, 36)),
                Canvas.Shade(24, 108, Palette.Lantern, Palette.Ember));
            foreach (var x in (ReadOnlySpan<float>)[50, 64, 78])
                canvas.Draw.DrawLine(x, 32, x, 98, Canvas.Line(Palette.Wine, 2, 0.4f));
            canvas.Draw.DrawRoundRect(46, 20, 36, 9, 3, 3, Canvas.Fill(Palette.Plum));
            canvas.Draw.DrawRoundRect(48, 99, 32, 8, 3, 3, Canvas.Fill(Palette.Plum));
        },
        ["shadow"] = static canvas => canvas.Glow(Half, Half, Half, Palette.Night, 0.7f),
    };

    public static Texture Paint(Action<Canvas> paint)
    {
        // The canvas lives only for this call, so a painter must not keep it. It is also disposed
        // if the painter throws, and the texture has to be taken before that happens.
        using var canvas = new Canvas(Size, Size);
        paint(canvas);
        return canvas.ToTexture();
    }
}
