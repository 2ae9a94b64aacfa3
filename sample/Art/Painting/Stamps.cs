/*
 * Holds the painters for the skill pictures, which have the same signature as those in Sparks and
 * are laid out around 64 on a square of 128. They stack shapes, so the order of the calls decides
 * what covers what. Bordered gives a shape its dark rim and shading, Vine builds the two winding
 * plants, and Model sets a portrait of a model in the middle of the canvas. Building the
 * dictionary draws nothing; models are made only when their painter runs.
 */
using SkiaSharp;

namespace Sample.Art;

/// <summary>
/// The pictures by which one knows a skill: a bell, a bowl of soup, a pair of scissors. They have colours of their own, with a
/// dark edge that stands out in daylight.
/// </summary>
public static class Stamps
{
    /// <summary>
    /// The rim colour shared by the painters and helpers here. Palette.Of throws on text that is no
    /// colour, so a mistyped value would keep this whole class from initialising.
    /// </summary>
    private static readonly Color edge = Palette.Of("4A3358");

    public static IReadOnlyDictionary<string, Action<Canvas>> All { get; } = new Dictionary<string, Action<Canvas>>
    {
        ["bang"] = static canvas =>
        {
            // Both stars get the same 9 and 8 and differ only in their two sizes, so the pale one
            // sits inside the larger one with its rays in line.
            Bordered(canvas, Canvas.Star(64, 64, 9, 60, 34, 8), Palette.Honey, Palette.Ember);
            canvas.Add(Canvas.Star(64, 64, 9, 42, 24, 8), Canvas.Fill(Palette.Cream));
        },
        // The next three take the colour of the effect.
        ["sweep"] = static canvas => canvas.Add(Canvas.Shape(true, new(10, 70), new(24, 8), new(104, 8), new(118, 70), new(104, 46), new(64, 30), new(24, 46)),
            Canvas.Fill(Color.White, 0.95f, 1)),
        ["whirl"] = static canvas =>
        {
            for (var i = 0; i < 3; i++)
            {
                using var path = new SKPathBuilder();
                // Every turn lies 13 further in and starts 130 degrees later, with a shorter
                // sweep: the boxes span 8 to 120, 21 to 107 and 34 to 94, and the sweeps are 225,
                // 200 and 175 degrees.
                path.AddArc(new SKRect(8 + i * 13, 8 + i * 13, 120 - i * 13, 120 - i * 13), i * 130, 225 - i * 25);
                canvas.Add(path.Detach(), Canvas.Line(Color.White, 8 - i * 1.5f, 0.95f, 0.6f));
            }
        },
        ["twister"] = static canvas =>
        {
            // All six coils are drawn dark before any is drawn light. Done coil by coil, the dark
            // stroke of the next one could cut into the light stroke above it.
            foreach (var (width, color) in new[] { (17f, edge), (10f, Color.White) })
            {
                for (var i = 0; i < 6; i++)
                {
                    using var path = new SKPathBuilder();
                    var (middle, half) = (64 + MathF.Sin(i * 1.7f) * 7, 50 - i * 8f);
                    // The boxes narrow and flatten on the way down: the first is 100 wide and 18
                    // high, the last 20 wide and 8 high. The sweep of 290 degrees leaves an
                    // opening of 70 at the upper right, and the sine shifts the middle by at most
                    // 7 to either side.
                    path.AddArc(new SKRect(middle - half, 8 + i * 19, middle + half, 26 + i * 17), -30, 290);
                    // The test looks at the width of the pass, 17 or 10, and not at the stroke,
                    // which shrinks by 1 per coil. The dark pass thus keeps its colour, while in
                    // the light pass even coils stay white and odd ones go 80 percent of the way
                    // to the blue. The dark stroke is 7 wider on every coil, so the rim stays 3.5.
                    canvas.Add(path.Detach(), Canvas.Line(width > 12 ? color : Color.Lerp(color, Palette.Of("8CC7CF"), i % 2 * 0.8f), width - i));
                }
            }
        },
        ["heart"] = static canvas =>
        {
            // The shape is drawn with DrawPath, which leaves the path with its caller, so it is
            // disposed here.
            using var shape = Canvas.Shape(true, new(64, 40), new(84, 12), new(118, 30), new(106, 74), new(64, 116), new(22, 74), new(10, 30), new(44, 12));
            canvas.Draw.DrawPath(shape, Canvas.Fill(Color.White));
            canvas.Draw.DrawOval(42, 46, 10, 7, Canvas.Fill(Palette.Plum, 0.18f));
        },
        ["splash"] = static canvas =>
        {
            Bordered(canvas, Canvas.Shape(true, new(8, 122), new(24, 92), new(10, 52), new(36, 82), new(34, 22), new(54, 74), new(66, 6), new(76, 74),
                new(96, 24),
                new(92, 82), new(118, 52), new(106, 92), new(120, 122)), Palette.Sky.Lighter(0.55f), Palette.Lagoon);
            canvas.Draw.DrawOval(64, 104, 34, 9, Canvas.Fill(Palette.Cream, 0.55f, 2));
        },
        ["water"] = static canvas =>
        {
            Bordered(canvas, Canvas.Shape(true, new(64, 10), new(112, 22), new(118, 72), new(96, 118), new(40, 118), new(10, 78), new(18, 22)),
                Palette.Sky.Lighter(0.4f), Palette.Lagoon);
            canvas.Draw.DrawOval(46, 40, 15, 10, Canvas.Fill(Palette.Cream, 0.9f, 1));
            canvas.Draw.DrawCircle(84, 88, 6, Canvas.Fill(Palette.Cream, 0.6f));
        },
        ["puddle"] = static canvas =>
        {
            canvas.Add(Canvas.Shape(true, new(20, 20), new(64, 6), new(96, 22), new(124, 54), new(104, 78), new(108, 112), new(62, 122), new(24, 108),
                new(4, 70)),
                Canvas.Fill(Palette.Sky, 0.85f, 1));
            canvas.Draw.DrawOval(58, 52, 30, 18, Canvas.Fill(Palette.Cream, 0.45f, 4));
        },
        ["seed"] = static canvas =>
        {
            // The seed comes before its leaf, whose lower end reaches y = 36 and so overlaps the
            // seed's top at 34.
            Bordered(canvas, Canvas.Shape(true, new(64, 34), new(100, 52), new(100, 94), new(64, 122), new(28, 94), new(28, 52)), Palette.Soil.Lighter(0.2f),
                Palette.Bark);
            Bordered(canvas, Canvas.Shape(true, new(62, 36), new(70, 6), new(108, 4), new(96, 34)), Palette.Leaf.Lighter(0.2f), Palette.Moss);
            canvas.Draw.DrawOval(50, 66, 7, 12, Canvas.Fill(Palette.Cream, 0.6f, 1));
        },
        ["sprout"] = static canvas =>
        {
            // A line has no area to shade, so its rim is a wider stroke beneath: 15 under 9 leaves
            // 3 on either side. The leaves follow, because both start at (64, 62) on the stalk and
            // cover its upper end.
            canvas.Draw.DrawLine(64, 122, 64, 56, Canvas.Line(edge, 15));
            canvas.Draw.DrawLine(64, 122, 64, 56, Canvas.Line(Palette.Leaf, 9));
            Bordered(canvas, Canvas.Shape(true, new(64, 62), new(46, 22), new(8, 16), new(16, 56)), Palette.Mint, Palette.Leaf);
            Bordered(canvas, Canvas.Shape(true, new(64, 62), new(82, 12), new(122, 8), new(112, 48)), Palette.Mint, Palette.Leaf);
        },
        ["root"] = static canvas => Vine(canvas, Palette.Bark, Palette.Soil, Palette.Leaf, false),
        ["bramble"] = static canvas => Vine(canvas, Palette.Pine, Palette.Leaf, Palette.Rose, true),
        ["wool"] = static canvas =>
        {
            // The first pass draws the nine tufts 7 larger in the rim colour, the second at their
            // own size. Since all dark discs come first, only the outer outline of the whole
            // fleece stays dark. At the sides it reaches 64 + 36 + 18 + 7 = 125, just inside the
            // canvas.
            foreach (var (width, color) in new[] { (7f, edge), (0f, Palette.Cream) })
            {
                for (var i = 0; i < 9; i++)
                {
                    var (sin, cos) = MathF.SinCos(i * 40 * Angles.ToRadians);
                    canvas.Draw.DrawCircle(64 + cos * 36, 64 + sin * 34, 18 + width, Canvas.Fill(color));
                }
            }
            // The enlarged dark tufts also reach inwards, past the light ones. This disc covers
            // what they leave dark in the middle.
            canvas.Draw.DrawCircle(64, 64, 36, Canvas.Fill(Palette.Cream));
            foreach (var (x, y) in new[] { (48f, 50f), (80f, 58f), (58f, 82f) })
            {
                using var curl = new SKPathBuilder();
                curl.AddArc(new SKRect(x - 11, y - 11, x + 11, y + 11), 20, 260);
                canvas.Add(curl.Detach(), Canvas.Line(Palette.Sand.Darker(0.1f), 5));
            }
        },
        ["pane"] = static canvas =>
        {
            canvas.Draw.DrawCircle(64, 64, 58, Canvas.Fill(Palette.Of("BFE8FA"), 0.5f, 2));
            for (var i = 0; i < 6; i++)
            {
                canvas.Draw.Save();
                // The arm is drawn once, pointing up, and turned about the middle in steps of 60
                // degrees. Save and Restore keep the turns from adding up.
                canvas.Draw.RotateDegrees(i * 60, 64, 64);
                foreach (var (width, color) in new[] { (10f, Palette.Of("4E86BF")), (5f, Color.White) })
                {
                    canvas.Draw.DrawLine(64, 64, 64, 8, Canvas.Line(color, width));
                    // Two pairs of twigs leave the arm and rise by 0.8 of their reach: the pair at
                    // y = 46 ends at (50, 34.8) and (78, 34.8). They are part of the colour pass,
                    // so the dark strokes of an arm are complete before its white ones begin.
                    foreach (var (y, reach) in new[] { (46f, 14f), (30f, 18f) })
                    {
                        canvas.Draw.DrawLine(64, y, 64 - reach, y - reach * 0.8f, Canvas.Line(color, width));
                        canvas.Draw.DrawLine(64, y, 64 + reach, y - reach * 0.8f, Canvas.Line(color, width));
                    }
                }
                canvas.Draw.Restore();
            }
        },
        ["icicle"] = static canvas =>
        {
            Bordered(canvas, Canvas.Shape(false, new(64, 4), new(88, 46), new(80, 104), new(64, 124), new(48, 104), new(40, 46)), Color.White,
                Palette.Of("7FB9E6"));
            canvas.Draw.DrawLine(58, 30, 56, 92, Canvas.Line(Color.White, 6, 0.9f));
        },
        ["pebble"] = static canvas => Model(canvas, Props.Rock(5, 0.5f, false), 118, 30),
        ["boulder"] = static canvas => Model(canvas, Props.Rock(9, 1.1f), 126, 60),
        ["mud"] = static canvas =>
        {
            Bordered(canvas, Canvas.Shape(true, new(30, 20), new(74, 10), new(112, 34), new(114, 84), new(84, 116), new(36, 110), new(10, 66)), Palette.Soil,
                Palette.Bark);
            canvas.Draw.DrawOval(48, 42, 13, 8, Canvas.Fill(Palette.Sand, 0.8f, 1));
        },
        ["splat"] = static canvas =>
        {
            Bordered(canvas, Canvas.Shape(true, new(64, 40), new(66, 4), new(82, 38), new(118, 20), new(96, 54), new(126, 74), new(92, 78), new(104, 118),
                new(72, 94),
                new(52, 124), new(46, 92), new(8, 104), new(32, 72), new(4, 46), new(40, 46), new(26, 12)), Palette.Soil, Palette.Bark);
            canvas.Draw.DrawOval(56, 58, 14, 9, Canvas.Fill(Palette.Sand, 0.7f, 1));
        },
        ["soup"] = static canvas =>
        {
            // As with the wool, all circles are drawn 6 larger in the rim colour before any light
            // one, so overlapping circles merge into one outline without dark lines inside.
            foreach (var (size, color) in new[] { (6f, edge), (0f, Palette.Cream) })
            {
                foreach (var (x, y, radius) in new[] { (34f, 62f, 26f), (64f, 46f, 36f), (96f, 62f, 25f), (64f, 78f, 32f), (26f, 112f, 7f), (40f, 104f, 10f) })
                    canvas.Draw.DrawCircle(x, y, radius + size, Canvas.Fill(color));
            }
            // The surface is a full oval drawn before the bowl. The bowl starts at the oval's
            // middle, y = 62, and hides its lower half, so only the far half shows above the brim.
            canvas.Draw.DrawOval(66, 62, 29, 9, Canvas.Fill(Palette.Ember));
            canvas.Add(Canvas.Shape(true, new(36, 62), new(96, 62), new(90, 92), new(66, 98), new(42, 92)), Canvas.Shade(62, 96, Palette.Sky, Palette.Lagoon));
            foreach (var x in (ReadOnlySpan<float>)[54, 66, 78])
                canvas.Add(Canvas.Shape(true, new(x, 52), new(x + 6, 42), new(x - 4, 32), new(x + 3, 20), new(x - 1, 34), new(x + 9, 42)),
                    Canvas.Fill(Palette.Soil, 0.8f));
        },
        ["shade"] = static canvas =>
        {
            canvas.Add(Canvas.Shape(true, new(20, 126), new(26, 56), new(8, 16), new(36, 32), new(36, 2), new(56, 26), new(68, 0), new(78, 28), new(102, 4),
                new(98, 36), new(124, 20), new(104, 66), new(108, 126)), Canvas.Shade(0, 126, Palette.Plum.Lighter(0.1f), Palette.Night));
            foreach (var x in (ReadOnlySpan<float>)[50, 80])
                canvas.Draw.DrawOval(x, 48, 8, 10, Canvas.Fill(Palette.Lantern));
        },
        ["idea"] = static canvas =>
        {
            Bordered(canvas, Canvas.Shape(true, new(64, 6), new(108, 22), new(106, 62), new(82, 84), new(46, 84), new(22, 62), new(20, 22)), Palette.Cream,
                Palette.Lantern);
            canvas.Add(Canvas.Shape(true, new(64, 24), new(78, 46), new(74, 68), new(54, 68), new(50, 46)), Canvas.Shade(26, 68, Palette.Honey, Palette.Ember));
            // Dark and light can share one loop here because the bands do not touch: the light
            // band at 94 ends at 98, and the dark one at 108 begins at 100.5.
            foreach (var y in (ReadOnlySpan<float>)[94, 108])
            {
                canvas.Draw.DrawLine(48, y, 80, y, Canvas.Line(edge, 15));
                canvas.Draw.DrawLine(48, y, 80, y, Canvas.Line(Palette.Soil, 8));
            }
        },
        ["arrow"] = static canvas => Bordered(canvas,
            Canvas.Shape(false, new(64, 8), new(116, 62), new(86, 62), new(86, 118), new(42, 118), new(42, 62), new(12, 62)), Color.White, Color.White),
        ["gear"] = static canvas => Model(canvas, Goods.All["6010"](), 124, 0, 82),
        ["bell"] = static canvas =>
        {
            // The clapper comes first because the bell has to cover its upper part; it spans 92 to
            // 120, and the bell's lowest points are at 104.
            canvas.Draw.DrawCircle(64, 106, 14, Canvas.Fill(edge));
            canvas.Draw.DrawCircle(64, 106, 9, Canvas.Fill(Palette.Bark));
            Bordered(canvas, Canvas.Shape(true, new(50, 8), new(78, 8), new(100, 34), new(100, 72), new(124, 104), new(4, 104), new(28, 72), new(28, 34)),
                Palette.Lantern, Palette.Of("C98A2E"));
            canvas.Draw.DrawLine(18, 92, 110, 92, Canvas.Line(Palette.Bark, 4, 0.6f));
            canvas.Add(Canvas.Shape(true, new(44, 26), new(54, 26), new(46, 74), new(36, 78)), Canvas.Fill(Palette.Cream, 0.8f, 1));
        },
        ["moon"] = static canvas =>
        {
            Bordered(canvas, Canvas.Shape(true, new(84, 8), new(30, 10), new(8, 68), new(46, 124), new(112, 104), new(72, 94), new(46, 60)), Palette.Cream,
                Palette.Lantern);
            canvas.Draw.DrawLine(36, 72, 48, 76, Canvas.Line(edge, 5));
        },
        ["berry"] = static canvas =>
        {
            Bordered(canvas, Canvas.Shape(true, new(60, 40), new(70, 4), new(116, 4), new(104, 36)), Palette.Mint, Palette.Moss);
            // Unlike the wool, every berry is finished before the next begins. The rim of 29 - 23
            // = 6 therefore stays visible where berries overlap, and the last one, at the bottom,
            // lies in front.
            foreach (var (x, y) in new[] { (42f, 62f), (86f, 62f), (64f, 94f) })
            {
                canvas.Draw.DrawCircle(x, y, 29, Canvas.Fill(edge));
                canvas.Draw.DrawCircle(x, y, 23, Canvas.Fill(Palette.Rose.Darker(0.08f)));
                canvas.Draw.DrawCircle(x - 8, y - 8, 6, Canvas.Fill(Palette.Cream, 0.9f));
            }
        },
        ["scissors"] = static canvas =>
        {
            // The sign mirrors one half into the other. Blade and handle of one half lie on
            // opposite sides: for side 1 the tip is at x = 30 and the ring at x = 90, so the
            // blades cross near the middle.
            foreach (var side in (ReadOnlySpan<float>)[1, -1])
            {
                Bordered(canvas, Canvas.Shape(false, new(64 + side * 6, 78), new(64 - side * 6, 70), new(64 - side * 34, 4), new(64 - side * 16, 8)),
                    Color.White, Palette.Stone);
                canvas.Draw.DrawCircle(64 + side * 26, 100, 17, Canvas.Line(edge, 16));
                canvas.Draw.DrawCircle(64 + side * 26, 100, 17, Canvas.Line(Palette.Ember, 9));
            }
            // The pivot waits until both halves are drawn, or the second blade would cover it.
            canvas.Draw.DrawCircle(64, 74, 6, Canvas.Fill(edge));
        },
        ["feather"] = static canvas =>
        {
            Bordered(canvas, Canvas.Shape(true, new(104, 4), new(116, 44), new(84, 88), new(40, 108), new(34, 76), new(62, 28)), Color.White,
                Palette.Of("9CCFE0"));
            canvas.Draw.DrawLine(98, 18, 18, 122, Canvas.Line(edge, 5));
        },
        ["clock"] = static canvas =>
        {
            // The ring at the top comes before the case, which begins at 70 - 55 = 15 and covers
            // the ring's lower part. The discs of 55, 49 and 39 then leave a dark rim of 6 and a
            // honey band of 10.
            canvas.Draw.DrawCircle(64, 12, 9, Canvas.Line(edge, 7));
            canvas.Draw.DrawCircle(64, 70, 55, Canvas.Fill(edge));
            canvas.Draw.DrawCircle(64, 70, 49, Canvas.Fill(Palette.Honey));
            canvas.Draw.DrawCircle(64, 70, 39, Canvas.Fill(Palette.Cream));
            canvas.Draw.DrawLine(64, 70, 64, 42, Canvas.Line(edge, 8));
            canvas.Draw.DrawLine(64, 70, 84, 80, Canvas.Line(Palette.Wine, 7));
        },
        ["sunrise"] = static canvas =>
        {
            canvas.Add(Canvas.Star(64, 64, 12, 62, 42), Canvas.Fill(Palette.Honey, 0.95f));
            canvas.Draw.DrawCircle(64, 64, 38, Canvas.Fill(Palette.Ember));
            canvas.Draw.DrawCircle(64, 64, 32, Canvas.Fill(Palette.Lantern));
            canvas.Draw.DrawCircle(64, 64, 22, Canvas.Fill(Palette.Cream, 0.8f, 6));
        },
        ["paper_lantern"] = static canvas => Model(canvas, Goods.All["6001"](), 126, 20),
        ["brass_lantern"] = static canvas => Model(canvas, Goods.All["6002"](), 126, 20),
        ["biscuit"] = static canvas => Model(canvas, Goods.All["6003"](), 120, 10),
    };

    /// <summary>
    /// Draws a shape with a dark rim and a shading from top to bottom. The colours are fitted to
    /// the shape's own bounds, so the same pair works at any height on the canvas. Callers hand the
    /// path over and do not use it afterwards.
    /// </summary>
    private static void Bordered(Canvas canvas, SKPath shape, Color top, Color bottom)
    {
        // The stroke lies half inside and half outside the outline. The shape drawn over it hides
        // the inner half, which leaves a rim of 4; in the other order the rim would eat into the
        // colours.
        canvas.Draw.DrawPath(shape, Canvas.Line(edge, 8));
        canvas.Add(shape, Canvas.Shade(shape.Bounds.Top, shape.Bounds.Bottom, top, bottom));
    }

    /// <summary>
    /// Renders the model to a square picture of the given size and adds it in the middle. A size of
    /// 118 on a canvas of 128 leaves a margin of 5 on every side. The picture is disposed on
    /// return, so nothing may hold on to it.
    /// </summary>
    private static void Model(Canvas canvas, Model model, int size, float turn, float tilt = 12)
    {
        using var picture = Portrait.Draw(model, size, turn, null, tilt);
        canvas.Add(picture, (canvas.Width - size) / 2f, (canvas.Height - size) / 2f);
    }

    /// <summary>Something that winds up from the ground, with leaves or with thorns and a flower.</summary>
    private static void Vine(Canvas canvas, Color dark, Color light, Color leaf, bool isThorny)
    {
        using var stem = new SKPathBuilder();
        // The stem starts at 130, below the canvas edge at 128, so its cut end is not seen.
        stem.MoveTo(56, 130);
        stem.CubicTo(20, 96, 104, 84, 66, 56);
        // The pull of (38, 36) continues almost exactly the direction in which the first curve
        // arrives from (104, 84), so the joint at (66, 56) shows no kink.
        stem.CubicTo(38, 36, 64, 8, 92, 22);
        using var path = stem.Detach();
        (float X, float Y, float Way)[] spots = [(42, 104, -1), (86, 78, 1), (56, 42, -1)];
        if (isThorny)
        {
            // Thorns go beneath the stem, whose strokes then cover their bases. The way is -1 for
            // left and 1 for right: the spot (42, 104, -1) gives a thorn from (42, 95) and (42,
            // 113) to a tip at (16, 88).
            foreach (var (x, y, way) in spots)
                canvas.Add(Canvas.Shape(false, new(x, y - 9), new(x + way * 26, y - 16), new(x, y + 9)), Canvas.Fill(edge));
        }
        // Three strokes along one path, from wide to narrow, give rim, bark and highlight. The rim
        // is (23 - 15) / 2 = 4, as wide as the one Bordered leaves.
        foreach (var (width, color) in new[] { (23f, edge), (15f, dark), (5f, light) })
            canvas.Draw.DrawPath(path, Canvas.Line(color, width));
        // Flower or leaves come after the stem so that they lie on top of it. The flower is
        // centred at (94, 24) and hides the stem's end at (92, 22); it takes its colour from the
        // leaf parameter.
        if (isThorny)
            Bordered(canvas, Canvas.Star(94, 24, 5, 26, 15), leaf.Lighter(0.3f), leaf);
        else
        {
            foreach (var (x, y, way) in spots)
                Bordered(canvas, Canvas.Shape(true, new(x, y), new(x + way * 12, y - 22), new(x + way * 34, y - 20), new(x + way * 26, y)), leaf.Lighter(0.3f),
                    leaf);
        }
    }
}
