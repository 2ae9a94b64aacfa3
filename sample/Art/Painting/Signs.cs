/*
 * Holds small drawings as functions that paint on a canvas given by the caller. They share one set
 * of coordinates, about 128 on a side with the middle at 64, 64. Find picks a drawing by name,
 * from this table first and then from the sparks.
 */
using SkiaSharp;

namespace Sample.Art;

/// <summary>Plain white signs for badges, beside the sparks of the effects.</summary>
internal static class Signs
{
    /// <summary>
    /// Each entry only draws; making the canvas and using the result is up to the caller. Later
    /// shapes cover earlier ones, so white comes first and coloured details follow.
    /// </summary>
    private static readonly Dictionary<string, Action<Canvas>> own = new()
    {
        ["star"] = static canvas => canvas.Add(Canvas.Star(64, 66, 5, 58, 27), Canvas.Fill(Color.White)),
        ["flame"] = static canvas =>
        {
            canvas.Add(Canvas.Shape(true, new(70, -8), new(78, 40), new(98, 44), new(118, 86), new(94, 126), new(34, 126), new(10, 88), new(28, 50),
                new(48, 56)), Canvas.Fill(Color.White));
            // The inner flame is half clear, so the white beneath lightens it.
            canvas.Add(Canvas.Shape(true, new(66, 56), new(90, 90), new(78, 118), new(52, 118), new(42, 92)), Canvas.Fill(Palette.Ember, 0.55f));
        },
        ["puff"] = static canvas =>
        {
            // Overlapping discs of one solid white merge into a single cloud without inner edges.
            foreach (var (x, y, size) in new[] { (40f, 74f, 26f), (66f, 54f, 32f), (92f, 74f, 24f), (66f, 80f, 26f) })
                canvas.Draw.DrawCircle(x, y, size, Canvas.Fill(Color.White));
        },
        ["bag"] = static canvas =>
        {
            using var handle = SKPath.ParseSvgPathData("M44 46 C44 12 84 12 84 46");
            // The handle's ends lie at 46, exactly on the upper edge of the body. Drawing the body
            // afterwards hides the lower part of the thick ends.
            canvas.Add(handle, Canvas.Line(Color.White, 9));
            using var body = SKPath.ParseSvgPathData("M26 46 L102 46 C112 78 114 104 104 112 Q98 118 88 118 L40 118 Q30 118 24 112 C14 104 16 78 26 46 Z");
            canvas.Add(body, Canvas.Fill(Color.White));
            using var flap = SKPath.ParseSvgPathData("M26 50 Q64 96 102 50");
            canvas.Add(flap, Canvas.Line(Palette.Bark, 5, 0.6f));
            canvas.Draw.DrawCircle(64, 76, 8, Canvas.Fill(Palette.Bark, 0.7f));
        },
        ["glow"] = static canvas =>
        {
            // Opacity rises towards the middle, 0.6, 0.8 and then full, so that the rings seem to
            // fade outwards.
            canvas.Draw.DrawCircle(64, 64, 52, Canvas.Line(Color.White, 5, 0.6f));
            canvas.Draw.DrawCircle(64, 64, 36, Canvas.Line(Color.White, 6, 0.8f));
            canvas.Draw.DrawCircle(64, 64, 20, Canvas.Fill(Color.White));
        },
        ["moon"] = static canvas => canvas.Add(Canvas.Shape(true, new(78, 4), new(20, 14), new(8, 70), new(50, 126), new(112, 98), new(70, 94), new(44, 62),
            new(56, 24)), Canvas.Fill(Color.White)),
        ["sun"] = static canvas =>
        {
            canvas.Add(Canvas.Star(64, 64, 10, 60, 40), Canvas.Fill(Color.White, 0.75f));
            // The disc is smaller than the star's inner radius of 40, so a paler band stays
            // visible between it and the rays.
            canvas.Draw.DrawCircle(64, 64, 32, Canvas.Fill(Color.White));
        },
        ["flower"] = static canvas =>
        {
            for (var i = 0; i < 5; i++)
            {
                // Sine goes to x and the negated cosine to y, so the first petal is at the top, at
                // 64, 32, and the next follow clockwise. The second lies near 94, 54.
                var (sin, cos) = MathF.SinCos(i * 72 * Angles.ToRadians);
                canvas.Draw.DrawCircle(64 + sin * 32, 64 - cos * 32, 25, Canvas.Fill(Color.White, 0.9f));
            }
            // The petals begin 32 - 25 = 7 from the middle, so this disc covers the gap and the
            // places where they meet.
            canvas.Draw.DrawCircle(64, 64, 17, Canvas.Fill(Palette.Honey));
        },
        ["ring"] = static canvas =>
        {
            canvas.Add(Canvas.Shape(true, new(64, 2), new(116, 20), new(112, 82), new(64, 128), new(16, 82), new(12, 20)), Canvas.Fill(Color.White));
            canvas.Add(Canvas.Star(64, 58, 4, 32, 10), Canvas.Fill(Palette.Slate, 0.6f));
        },
        ["letter"] = static canvas =>
        {
            canvas.Draw.DrawRoundRect(10, 26, 108, 76, 8, 8, Canvas.Fill(Color.White));
            // The flap is only a line, with both ends 4 inside the sides of the envelope.
            canvas.Add(Canvas.Shape(false, new(14, 30), new(64, 74), new(114, 30)), Canvas.Line(Palette.Wine, 6, 0.7f));
        },
        ["heart"] = static canvas => canvas.Add(Canvas.Shape(true, new(64, 34), new(86, 2), new(126, 28), new(112, 76), new(64, 126), new(16, 76), new(2, 28),
            new(42, 2)), Canvas.Fill(Color.White)),
        ["speech"] = static canvas =>
        {
            canvas.Draw.DrawRoundRect(10, 16, 108, 74, 30, 30, Canvas.Fill(Color.White));
            // The tail starts at 80, while the bubble ends at 90, so the two join without a gap.
            canvas.Add(Canvas.Shape(false, new(34, 80), new(66, 84), new(30, 118)), Canvas.Fill(Color.White));
            foreach (var x in (ReadOnlySpan<float>)[40, 64, 88])
                canvas.Draw.DrawCircle(x, 53, 7, Canvas.Fill(Palette.Slate));
        },
        ["portrait"] = static canvas =>
        {
            canvas.Draw.DrawRoundRect(16, 8, 96, 112, 10, 10, Canvas.Fill(Color.White));
            // Inset by 12 on all four sides, which leaves the white beneath as an even frame. The
            // shoulders below end at 106, just above its lower edge at 108.
            canvas.Draw.DrawRoundRect(28, 20, 72, 88, 4, 4, Canvas.Fill(Palette.Wine));
            canvas.Draw.DrawCircle(64, 52, 18, Canvas.Fill(Color.White));
            canvas.Add(Canvas.Shape(true, new(34, 106), new(40, 82), new(64, 74), new(88, 82), new(94, 106)), Canvas.Fill(Color.White));
        },
        ["house"] = static canvas =>
        {
            canvas.Add(Canvas.Shape(false, new(64, 8), new(122, 64), new(6, 64)), Canvas.Fill(Color.White));
            // The walls begin 8 above the foot of the roof, so no seam shows. The door ends at
            // 116, level with the walls.
            canvas.Draw.DrawRoundRect(24, 56, 80, 60, 5, 5, Canvas.Fill(Color.White));
            canvas.Draw.DrawRoundRect(53, 76, 22, 40, 4, 4, Canvas.Fill(Palette.Bark));
        },
        ["book"] = static canvas =>
        {
            canvas.Draw.DrawRoundRect(10, 22, 52, 84, 8, 8, Canvas.Fill(Color.White));
            canvas.Draw.DrawRoundRect(66, 22, 52, 84, 8, 8, Canvas.Fill(Color.White));
            // The remainder picks the page and the half picks the row: i = 3 draws the second line
            // of the right page, from 76 to 108 at height 62.
            for (var i = 0; i < 6; i++)
                canvas.Draw.DrawLine(20 + i % 2 * 56, 44 + i / 2 * 18, 52 + i % 2 * 56, 44 + i / 2 * 18, Canvas.Line(Palette.Slate, 5, 0.6f));
        },
        ["coin"] = static canvas =>
        {
            canvas.Draw.DrawCircle(64, 64, 54, Canvas.Fill(Color.White));
            canvas.Draw.DrawCircle(64, 64, 42, Canvas.Line(Palette.Honey, 6));
            canvas.Add(Canvas.Star(64, 64, 4, 30, 10), Canvas.Fill(Palette.Honey));
        },
        ["gear"] = static canvas =>
        {
            // Each bar runs through the middle and makes two teeth, so four bars at 45 degrees
            // give eight. The disc drawn afterwards has a radius of 42 and leaves their ends,
            // which reach 50, standing out.
            for (var i = 0; i < 4; i++)
            {
                var (sin, cos) = MathF.SinCos(i * 45 * Angles.ToRadians);
                canvas.Draw.DrawLine(64 - cos * 50, 64 - sin * 50, 64 + cos * 50, 64 + sin * 50, Canvas.Line(Color.White, 22));
            }
            canvas.Draw.DrawCircle(64, 64, 42, Canvas.Fill(Color.White));
            canvas.Draw.DrawCircle(64, 64, 18, Canvas.Fill(Palette.Lagoon));
        },
        ["faster"] = static canvas =>
        {
            // The first arrow's tip reaches 66, a little into the second one, which starts at 62.
            foreach (var x in (ReadOnlySpan<float>)[12, 62])
                canvas.Add(Canvas.Shape(false, new(x, 18), new(x + 54, 64), new(x, 110)), Canvas.Fill(Color.White));
        },
        ["whistle"] = static canvas =>
        {
            canvas.Draw.DrawCircle(48, 78, 36, Canvas.Fill(Color.White));
            // The mouthpiece starts at 42, level with the top of the round body (78 - 36), so both
            // form one straight upper edge.
            canvas.Draw.DrawRoundRect(44, 42, 78, 30, 6, 6, Canvas.Fill(Color.White));
            canvas.Draw.DrawCircle(48, 78, 14, Canvas.Fill(Palette.Moss));
            canvas.Draw.DrawLine(24, 12, 34, 30, Canvas.Line(Color.White, 8));
            canvas.Draw.DrawLine(56, 6, 54, 26, Canvas.Line(Color.White, 8));
        },
        ["change"] = static canvas =>
        {
            // The second arc is the first one turned by half around 64, 64, and so are the two
            // arrowheads. A point x, y has its partner at 128 - x, 128 - y, so a change to one
            // side needs the same on the other.
            using var way = SKPath.ParseSvgPathData("M20 56 A46 46 0 0 1 98 34 M108 72 A46 46 0 0 1 30 94");
            canvas.Add(way, Canvas.Line(Color.White, 15));
            canvas.Add(Canvas.Shape(false, new(112, 10), new(112, 58), new(70, 46)), Canvas.Fill(Color.White));
            canvas.Add(Canvas.Shape(false, new(16, 118), new(16, 70), new(58, 82)), Canvas.Fill(Color.White));
        },
        ["flag"] = static canvas =>
        {
            canvas.Draw.DrawLine(30, 12, 30, 118, Canvas.Line(Color.White, 10));
            // The cloth begins at 32, inside the pole's width of 25 to 35, which joins them.
            canvas.Add(Canvas.Shape(true, new(32, 14), new(74, 4), new(92, 26), new(122, 18), new(112, 66), new(80, 74), new(62, 54), new(32, 66)),
                Canvas.Fill(Color.White));
        },
    };

    /// <summary>
    /// An entry here hides a spark of the same name. The sparks are only asked when this table has
    /// no match, so a name must be in one of the two.
    /// </summary>
    public static Action<Canvas> Find(string name) => own.GetValueOrDefault(name) ?? Sparks.All[name];
}
