/*
 * Paints the large pictures in code and hands each out as a texture. The scenes are reached by
 * name through a table of functions, while speakers, trainers and goods have methods of their own
 * that lay a single Portrait on a square canvas. A scene works from back to front on one canvas,
 * so the order of its calls decides what hides what. Scattered details come from index arithmetic
 * or from a random source with a fixed seed, which keeps a scene the same whenever it is painted.
 */
using SkiaSharp;

namespace Sample.Art;

/// <summary>The large pictures: what players see before the world is there, and while it changes.</summary>
public static class Paintings
{
    private const int Width = 1707, Height = 960;

    /// <summary>
    /// The values are functions, so nothing is painted when the table is built. Every call of an
    /// entry paints the whole picture again.
    /// </summary>
    public static IReadOnlyDictionary<string, Func<Texture>> All { get; } = new Dictionary<string, Func<Texture>>
    {
        ["night_ferry"] = NightFerry,
        ["harbour"] = static () => Harbour(hasFerry: true),
        ["quay"] = static () => Harbour(hasFerry: false),
        ["meadow"] = Meadow,
        ["title"] = Title,
    };

    /// <summary>A speaker's portrait for the side of a dialog.</summary>
    public static Texture Speaker(Look look)
    {
        const int Size = 704;
        using var canvas = new Canvas(Size, Size);
        // The lowest third stands behind the words. Above it one sees who speaks, from the chest up and over the name,
        // and past him what he speaks of.
        const float Chest = 0.85f, Reach = 1.39f, Side = 0.19f;
        // The frame reaches from its middle minus Reach to its middle plus Reach. With the middle
        // Reach / 3 above the chest, two thirds of Reach lie below the chest, which is one third
        // of the full height. In numbers: the middle is 1.31, the lower edge -0.08 and the upper
        // edge 2.70.
        using var picture = Portrait.Draw(Person.Make(look).Body, Size, 14, (new Vector3(0, Chest + Reach / 3, 0), Reach), 4);
        // Moves the figure about 134 pixels to the left, which leaves room on the right for what
        // he speaks of.
        canvas.Add(picture, -Side * Size, 0);
        return canvas.ToTexture();
    }

    /// <summary>Who steps up to the ring, from the waist up.</summary>
    public static Texture Trainer(Look look)
    {
        const int Size = 720;
        using var canvas = new Canvas(Size, Size);
        // The frame shows heights from 0.56 to 1.92. The turn is the opposite of the speaker's, so
        // the two face different ways.
        using var picture = Portrait.Draw(Person.Make(look).Body, Size, -14, (new Vector3(0, 1.24f, 0), 0.68f), 4);
        canvas.Add(picture, 0, 0);
        return canvas.ToTexture();
    }

    /// <summary>Goods by the number of their icon.</summary>
    public static IEnumerable<string> Things => Goods.All.Keys;

    /// <summary>A large picture of goods, for dialogs that speak of them.</summary>
    public static Texture Thing(string name)
    {
        using var canvas = new Canvas(256, 256);
        // Without a frame the whole model is fitted, whatever its size. At 240 pixels on a canvas
        // of 256 it keeps a margin of 8 on each side. One item is tipped much further than the
        // others.
        using var picture = Portrait.Draw(Goods.All[name](), 240, 24, tilt: name == "6010" ? 55 : 12);
        canvas.Add(picture, 8, 8);
        return canvas.ToTexture();
    }

    /// <summary>The ferry on its way: the first thing that anyone sees.</summary>
    private static Texture NightFerry()
    {
        using var canvas = new Canvas(Width, Height);
        var dark = new Color(0.6f, 0.58f, 0.92f);
        canvas.Sky(Palette.Of("17153F"), Palette.Of("2F2C6B"), Palette.Of("6A5597"), Palette.Of("C98AA4")).Stars(4, 420, 560);
        canvas.Glow(1270, 210, 420, Palette.Of("9FA7F0"), 0.35f);
        canvas.Glow(1270, 210, 130, Palette.Cream, 0.8f);
        canvas.Draw.DrawCircle(1270, 210, 62, Canvas.Fill(Palette.Of("FFF4D6")));
        // Darker spots on the disc just drawn; all three lie within its radius of 62.
        foreach (var (x, y, size) in new[] { (1252f, 196f, 13f), (1290f, 226f, 17f), (1276f, 182f, 7f) })
            canvas.Draw.DrawCircle(x, y, size, Canvas.Fill(Palette.Of("EBDDBB"), 0.7f, 2));
        canvas.Cloud(1, 420, 330, 620, Palette.Of("8C7CC0"), Palette.Of("5A4F95"), 0.55f)
            .Cloud(2, 1420, 390, 560, Palette.Of("A98BBE"), Palette.Of("6A5597"), 0.6f)
            .Cloud(3, 900, 455, 480, Palette.Of("C79BB4"), Palette.Of("8C6FA8"), 0.5f);
        canvas.Hills(3, 590, 130, Palette.Of("6C5B9C"), Palette.Of("8E739F")).Hills(8, 606, 95, Palette.Of("453E7C"), Palette.Of("5D5290"), 22);
        canvas.Water(5, 596, Palette.Of("8A6F9F"), Palette.Of("1B1A48"), 1270, Palette.Of("FFF0CC"));
        canvas.Stand(Landmarks.Lighthouse(), 250, 606, 235, 0, dark);
        canvas.Glow(250, 416, 110, Palette.Lantern, 0.9f);
        // The beam starts at the lamp, near the middle of the glow, and widens to the right. It
        // comes after the tower and so lies over it.
        canvas.Add(Canvas.Shape(false, new(254, 412), new(900, 330), new(900, 452)), Canvas.Fill(Palette.Lantern, 0.13f, 12));
        // Lanterns, streaks and reeds all draw from this one source in turn. One more or one less
        // call of NextSingle changes everything painted after it.
        var chance = new Random(6);
        for (var i = 0; i < 22; i++)
        {
            // Used for both height and size: 0 gives a lantern at 90 with size 15, and 1 gives one
            // at 490 with size close to 4. The higher ones therefore look nearer.
            var far = chance.NextSingle();
            // The test for 4 comes first, so the lantern with i = 12 is rose although 12 also
            // divides by 3.
            canvas.Lantern(330 + chance.NextSingle() * 1340, 90 + far * 400, 4 + (1 - far) * 11,
                i % 4 == 0 ? Palette.Rose : i % 3 == 0 ? Palette.Ember.Lighter(0.2f) : null);
        }
        canvas.Glow(900, 752, 330, Palette.Honey, 0.36f);
        // The boat's side is painted last and hides the passengers' feet.
        canvas.Stand(Person.Make(Person.Looks[2]).Body, 806, 762, 160, -20, new Color(0.95f, 0.84f, 0.9f))
            .Stand(Lanternfox.Make().Body, 944, 752, 112, 40, new Color(1, 0.88f, 0.88f));
        canvas.Float(Landmarks.Ferry(), 880, 772, 390, 62, new Color(0.86f, 0.76f, 0.95f));
        canvas.Lantern(1062, 650, 19);
        // Streaks on the water below the boat. They go down from 806 to 941 while their greatest
        // reach on each side shrinks from 190 to 90. Each end is drawn by chance, so the edges are
        // ragged around 910.
        for (var i = 0; i < 26; i++)
        {
            var (y, reach) = (806 + i * 5.4f, 190 - i * 4f);
            canvas.Draw.DrawLine(910 - reach * chance.NextSingle(), y, 910 + reach * chance.NextSingle(), y,
                Canvas.Line(i % 3 == 0 ? Palette.Lantern : Palette.Of("5A4F95"), 3, 0.4f));
        }
        // Reeds in front keep the eye in the picture.
        for (var i = 0; i < 90; i++)
        {
            // The first 45 reeds go inward from the left edge and the others from the right edge,
            // 8 pixels apart. Each half ends 352 pixels in, which leaves the middle free.
            var x = i < 45 ? i * 8f : Width - (i - 45) * 8f;
            // Reeds shrink with their distance from the nearer edge: the base is 170 at the edge
            // and 170 - 352 * 0.42 = 22 for the innermost. It would fall below zero past 404
            // pixels, so more reeds or wider gaps need a smaller factor. Chance then multiplies it
            // by 0.5 to 1.2.
            var height = (170 - MathF.Min(x, Width - x) * 0.42f) * (0.5f + chance.NextSingle() * 0.7f);
            // The foot lies 20 pixels below the picture, so its end never shows.
            canvas.Add(Canvas.Shape(true, new(x - 5, Height + 20), new(x + chance.NextSingle() * 36 - 18, Height - height), new(x + 5, Height + 20)),
                Canvas.Fill(Palette.Of("14123A")));
        }
        return canvas.ToTexture();
    }

    /// <summary>Lanternwick from the sea, on the evening of the lamps.</summary>
    /// <param name="hasFerry">Without it the water is left to texts and bars.</param>
    private static Texture Harbour(bool hasFerry)
    {
        using var canvas = new Canvas(Width, Height);
        var dusk = new Color(1, 0.84f, 0.82f);
        canvas.Sky(Palette.Of("5C67B4"), Palette.Of("B58BC0"), Palette.Of("F7A98E"), Palette.Of("FFD796")).Rays(1180, 520, Palette.Cream, 0.09f);
        canvas.Glow(1180, 502, 430, Palette.Lantern, 0.75f);
        canvas.Draw.DrawCircle(1180, 502, 58, Canvas.Fill(Palette.Of("FFF3CC")));
        canvas.Cloud(4, 380, 240, 760, Palette.Of("FFD2B8"), Palette.Of("C98AB4"), 0.8f)
            .Cloud(5, 1350, 300, 620, Palette.Of("FFE0B8"), Palette.Of("E09AA4"), 0.8f)
            .Cloud(6, 860, 140, 420, Palette.Of("F4C1C4"), Palette.Of("A88AC4"), 0.6f);
        canvas.Hills(2, 640, 210, Palette.Of("C98FA8"), Palette.Of("F0B49A")).Hills(5, 655, 170, Palette.Of("9A6F9C"), Palette.Of("C98A94"), 26)
            .Hills(11, 668, 95, Palette.Of("6E5A86"), Palette.Of("8C6A84"), 38);
        Color[] roofs = [Palette.Ember, Palette.Wine, Palette.Lagoon, Palette.Honey];
        // Remainders of i make the row look uneven without chance. The same i % 3 lowers a house
        // and enlarges it, so the lower ones seem nearer. House 5, for example, stands at 250 +
        // 520 + 14 = 784 with its foot at 690, size 182 and turn 85 % 40 - 20 = -15.
        for (var i = 0; i < 9; i++)
            canvas.Stand(Props.House(i, roofs[i % 4], 3.6f + i % 3 * 0.5f), 250 + i * 104 + i % 2 * 14, 672 + i % 3 * 9, 138 + i % 3 * 22, i * 17 % 40 - 20,
                dusk, 8);
        canvas.Stand(Landmarks.LanternTree(), 700, 690, 300, 0, dusk).Stand(Landmarks.Lighthouse(), 1330, 690, 330, 0, dusk);
        // Painted after everything on the shore, whose feet reach down to 690 at most, and before
        // the ferry, which has to lie on top of it.
        canvas.Water(9, 690, Palette.Of("E9A594"), Palette.Of("4A4A8C"), 1180, Palette.Of("FFF0C4"));
        if (hasFerry)
            canvas.Float(Landmarks.Ferry(), 362, 828, 300, -58, dusk);
        // The products wrap around, which scatters the lanterns: heights stay within 120 to 409
        // and sizes within 5 to 13. With i = 5 the lantern hangs at 679, 185 with size 13.
        for (var i = 0; i < 16; i++)
            canvas.Lantern(120 + i * 103 + i % 3 * 22, 120 + i * 71 % 290, 5 + i * 7 % 9);
        return canvas.ToTexture();
    }

    /// <summary>Thistledown in the first light, with strays that think nobody looks.</summary>
    private static Texture Meadow()
    {
        using var canvas = new Canvas(Width, Height);
        canvas.Sky(Palette.Of("7FBDE6"), Palette.Of("BFE0E8"), Palette.Of("FFE9C4"), Palette.Of("FFDBA8")).Rays(420, 330, Palette.Cream, 0.13f);
        canvas.Glow(420, 330, 380, Palette.Cream, 0.9f);
        canvas.Cloud(7, 1200, 210, 720, Color.White, Palette.Of("D4C4E4"), 0.95f).Cloud(8, 640, 120, 420, Color.White, Palette.Of("C4D4EC"), 0.8f)
            .Cloud(9, 120, 250, 420, Color.White, Palette.Of("F4D0C0"), 0.8f);
        canvas.Hills(4, 590, 200, Palette.Of("A9CBD0"), Palette.Of("D8E4C4")).Hills(6, 640, 170, Palette.Of("8FC09A"), Palette.Of("C4D890"), 26)
            .Hills(9, 730, 150, Palette.Of("79B068"), Palette.Of("A4C868"), 46).Hills(12, 860, 130, Palette.Of("8FBF58"), Palette.Of("5F9A50"));
        var morning = new Color(1, 0.97f, 0.92f);
        canvas.Stand(Plants.Oak(1, Palette.Leaf), 1530, 800, 420, 0, morning).Stand(Plants.Oak(5, Palette.Rose.Lighter(0.15f)), 190, 770, 330, 20, morning);
        canvas.Stand(Fernback.Make().Body, 1190, 664, 300, 50, morning).Stand(Puddlet.Make().Body, 700, 672, 178, -20, morning)
            .Stand(Mosskin.Make().Body, 930, 680, 150, 24, morning).Stand(Hoarhare.Make().Body, 430, 664, 200, -46, morning)
            .Stand(Fizzwing.Make().Body, 830, 450, 210, 18, morning).Stand(Gustling.Make().Body, 1400, 370, 170, -30, morning)
            .Stand(Cindle.Make().Body, 565, 682, 140, -14, morning);
        // The seed fixes the meadow, and the calls below must keep their order for it to stay as
        // it is.
        var chance = new Random(8);
        for (var i = 0; i < 260; i++)
        {
            var (x, part) = (chance.NextSingle() * Width, chance.NextSingle());
            // Feet lie between 912 and 972, so some blades grow from below the lower edge of 960.
            // Heights run from 26 to 96. As the grass comes last, it stands in front of the strays
            // and the hills.
            var (foot, height) = (Height + 12 - part * 60, 26 + chance.NextSingle() * 70);
            canvas.Draw.DrawLine(x, foot, x + chance.NextSingle() * 20 - 10, foot - height,
                Canvas.Line(i % 2 == 0 ? Palette.Of("4F8A4C") : Palette.Of("6FA552"), 4));
            // Every fifth blade carries a flower at the height of its tip. The blade leans by up
            // to 10 pixels, but the flower stays straight above the foot.
            if (i % 5 == 0)
                canvas.Add(Canvas.Star(x, foot - height, 9, 13, 6, i), Canvas.Fill(i % 2 == 0 ? Palette.Of("B48AE0") : Palette.Rose));
        }
        return canvas.ToTexture();
    }

    /// <summary>The name of the game, in light.</summary>
    private static Texture Title()
    {
        using var canvas = new Canvas(1280, 560);
        canvas.Glow(640, 270, 600, Palette.Honey, 0.28f);
        using var large = Lettering.Write("Strays", 630, 48, 2.5f, 9, 6);
        using var small = Lettering.Write("of Saltmere", 600, 366, 1.22f, 5, 13);
        // Each writing is stroked five times along the same path, and each stroke is thinner than
        // the last, so the earlier ones remain as rims. For the large one the widths are about 90,
        // 81, 56, 44 and 7, which leaves a dark rim of 12.5 and an ember rim of 6 around the gold.
        foreach (var (writing, brush) in new[] { (large, 44f), (small, 22f) })
        {
            // Saving and restoring keeps the shift to the shadow alone; the strokes after it must
            // lie on the unmoved path.
            canvas.Draw.Save();
            canvas.Draw.Translate(0, brush * 0.22f);
            canvas.Draw.DrawPath(writing, Canvas.Line(Palette.Night, brush * 2.05f, 0.5f, 6));
            canvas.Draw.Restore();
            canvas.Draw.DrawPath(writing, Canvas.Line(Palette.Of("4A2C5E"), brush * 1.85f));
            canvas.Draw.DrawPath(writing, Canvas.Line(Palette.Of("B4512C"), brush * 1.28f));
            using var gold = Canvas.Line(Color.White, brush);
            // The gradient spans the path itself and not the thickness of the brush. Half a brush
            // reaches past it above and below, and Clamp fills that with the end colours.
            gold.Shader = SKShader.CreateLinearGradient(new(0, writing.Bounds.Top), new(0, writing.Bounds.Bottom),
                [Canvas.Ink(Palette.Of("FFF8DC")), Canvas.Ink(Palette.Of("FFD873")), Canvas.Ink(Palette.Of("F79A4A"))], SKShaderTileMode.Clamp);
            canvas.Draw.DrawPath(writing, gold);
            canvas.Draw.Save();
            // The thin highlight moves up and to the left, as if light fell from there.
            canvas.Draw.Translate(-brush * 0.1f, -brush * 0.2f);
            canvas.Draw.DrawPath(writing, Canvas.Line(Color.White, brush * 0.16f, 0.75f, 0.8f));
            canvas.Draw.Restore();
        }
        canvas.Stand(Cindle.Make().Body, 1150, 342, 190, -24, Color.White);
        canvas.Lantern(112, 196, 40);
        // The cord runs from the upper edge to just above the lantern.
        canvas.Draw.DrawLine(112, 0, 112, 148, Canvas.Line(Palette.Of("4A2C5E"), 5));
        foreach (var (x, y, size) in new[] { (236f, 60f, 24f), (1060f, 70f, 18f), (200f, 420f, 16f), (1092f, 430f, 24f), (640f, 30f, 14f) })
            canvas.Add(Canvas.Star(x, y, 4, size, size * 0.2f), Canvas.Fill(Palette.Cream, 0.95f, 0.8f));
        return canvas.ToTexture();
    }
}
