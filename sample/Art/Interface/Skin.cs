/*
 * Paints a table of small pictures side by side onto one sheet and tells where each one lies.
 * Paint takes the Recipes, adds a brighter twin made by Lit for those named in Clickable, sorts
 * them by height and sets them in rows. Each recipe's Brush draws in design units on a canvas that
 * Paint has moved, scaled and clipped for it, mostly through the methods of Brushes. The sheet
 * then becomes a Texture, returned together with one AtlasSprite per picture, whose place and
 * borders are in pixels.
 */
using SkiaSharp;

namespace Sample.Art;

/// <summary>Paints the pictures of all windows and buttons onto one sheet.</summary>
public static class Skin
{
    // Painted twice as large as shown in the design size, so that large windows stay sharp.
    private const int Density = 2;
    /// <summary>
    /// In painted pixels, not design units: at Density 2 a row has room for 512 units at most, less
    /// the margins.
    /// </summary>
    private const int SheetWidth = 1024, SheetHeight = 2048;

    /// <summary>
    /// Has the same shape as several methods of Brushes, so that Band, Pad or Lantern can stand in
    /// a recipe without a lambda. The picture's upper left corner is 0, 0, and width and height are
    /// the recipe's own, before Density.
    /// </summary>
    private delegate void Brush(SKCanvas canvas, float width, float height);

    /// <param name="Border">The width of the sides that don't stretch; 0 for pictures shown as they are.</param>
    private readonly record struct Recipe(string Name, int Width, int Height, int Border, Brush Paint);

    // Pictures of things to click, which get a bright twin for the pointer.
    private static readonly string[] Clickable =
        ["button", "button_calm", "button_leaf", "close", "row", "cell", "sheet", "sheet_night"];

    /// <summary>
    /// Border has to hold the whole corner, or stretching would bend it: the panel's corner ends at
    /// 1.5 + 14 = 15.5, within its 18. Twice the Border must also stay below the Width, so that a
    /// middle remains to stretch. The order matters only among pictures of equal height, which are
    /// packed as listed. A new picture for something to click also needs its exact name in
    /// Clickable, as no "_lit" twin is made otherwise.
    /// </summary>
    private static readonly Recipe[] Recipes =
    [
        new("panel", 48, 48, 18, static (c, w, h) => Brushes.Plate(c, w, h, 14, 0xFFF8E8, 0xFBE6C2, 0xC98F56, 2)),
        new("window", 64, 64, 24, static (c, w, h) => Brushes.Plate(c, w, h, 20, 0x45305F, 0x2E2046, 0xE8B04B, 2.5f)),
        new("button", 48, 44, 18, static (c, w, h) => Brushes.Pill(c, w, h, 0xFFB35C, 0xF2784B, 0xB44A2C)),
        new("button_calm", 48, 44, 18, static (c, w, h) => Brushes.Pill(c, w, h, 0x8FC6EE, 0x5B9BD5, 0x356A9E)),
        new("button_leaf", 48, 44, 18, static (c, w, h) => Brushes.Pill(c, w, h, 0x93D18F, 0x5FAE6B, 0x377A48)),
        new("button_off", 48, 44, 18, static (c, w, h) => Brushes.Plate(c, w, h, 15, 0xC0A283, 0xC9AD8C, 0xAE8D6A, 1)),
        new("field", 40, 40, 14, static (c, w, h) => Brushes.Plate(c, w, h, 10, 0xF3DDBA, 0xFFF3DC, 0xB98A5E, 1.5f)),
        new("field_lit", 40, 40, 14, static (c, w, h) => Brushes.Plate(c, w, h, 10, 0xFFF3DC, 0xFFFDF6, 0xF2784B, 3)),
        new("track", 24, 14, 6, static (c, w, h) => Brushes.Plate(c, w, h, 7, 0xB08A6A, 0xCDAA86, 0x8A6244, 1)),
        new("fill", 24, 14, 6, static (c, w, h) => Brushes.Plate(c, w, h, 7, 0xFFD77A, 0xF2A13B, 0xB9701F, 1)),
        new("thumb", 28, 28, 0, static (c, w, h) => Brushes.Ball(c, w, h, 0xFFFFFF, 0xFFC857, 0xB9701F)),
        new("box", 30, 30, 0, static (c, w, h) => Brushes.Plate(c, w, h, 8, 0xF3DDBA, 0xFFF3DC, 0xB98A5E, 2)),
        new("check", 30, 30, 0, static (c, w, h) => Brushes.Line(c, 0x5FAE6B, 5, "M7 15 L13 21 L23 9")),
        new("ring", 30, 30, 0, static (c, w, h) => Brushes.Ball(c, w, h, 0xF3DDBA, 0xFFF3DC, 0xB98A5E)),
        new("dot", 30, 30, 0, static (c, w, h) => Brushes.Ball(c, w, h, 0xFFD77A, 0xF2784B, 0xB44A2C, 8)),
        new("row", 24, 24, 8, static (c, w, h) => Brushes.Plate(c, w, h, 8, 0xFFE3AE, 0xFFD58A, 0xFFD58A, 0)),
        new("cell", 48, 48, 16, static (c, w, h) => Brushes.Plate(c, w, h, 12, 0xFFFDF6, 0xF9E3BE, 0xDDB27C, 1.5f)),
        new("flame", 40, 40, 0,
            static (c, w, h) => Brushes.Shape(c, 0xFFD25E, 0xEF5B3A,
                "M20 3 C24 12 33 15 33 25 A13 13 0 0 1 7 25 C7 18 12 16 13 10 C16 12 17 14 17 17 C20 13 21 8 20 3 Z")),
        new("drop", 40, 40, 0, static (c, w, h) => Brushes.Shape(c, 0x9BE0F5, 0x3C86CE, "M20 4 C26 13 33 19 33 26 A13 12 0 0 1 7 26 C7 19 14 13 20 4 Z")),
        new("leaf", 40, 40, 0, static (c, w, h) => Brushes.Shape(c, 0xB6E08C, 0x4B9C5A, "M6 34 C4 14 16 5 35 5 C36 24 27 36 10 31 L16 24 L9 29 Z")),
        new("closed", 40, 40, 0, static (c, w, h) =>
        {
            // The bow is drawn twice, 6 wide and then 3 wide, which leaves a dark rim of 1.5 on
            // both sides. Its ends reach down to 20, and the body drawn after it starts at 18 and
            // hides them.
            Brushes.Line(c, 0x4A2F2B, 6, "M12 20 V14 A8 8 0 0 1 28 14 V20");
            Brushes.Line(c, 0xCDB6DD, 3, "M12 20 V14 A8 8 0 0 1 28 14 V20");
            Brushes.Shape(c, 0xB9A5D6, 0x7A639F, "M9 18 H31 A3 3 0 0 1 34 21 V33 A3 3 0 0 1 31 36 H9 A3 3 0 0 1 6 33 V21 A3 3 0 0 1 9 18 Z");
            Brushes.Line(c, 0x4A2F2B, 3.5f, "M20 25 V30");
        }),
        new("star", 40, 40, 0,
            static (c, w, h) => Brushes.Shape(c, 0xFFE98F, 0xF3A63A, "M20 3 L25 14 L37 15.5 L28 23.5 L30.5 36 L20 29.5 L9.5 36 L12 23.5 L3 15.5 L15 14 Z")),
        new("moon", 40, 40, 0, static (c, w, h) => Brushes.Shape(c, 0xD9C8FF, 0x8A6FD0, "M26 4 A17 17 0 1 0 36 27 A14 14 0 0 1 26 4 Z")),
        new("arrow", 20, 20, 0, static (c, w, h) => Brushes.Line(c, 0x4A2F2B, 3, "M5 8 L10 13 L15 8")),
        new("go_on", 28, 28, 0, static (c, w, h) => Brushes.Line(c, 0xFFFFFF, 5, "M6 10 L14 18 L22 10")),
        // A sprite that its atlas lacks shows the one named "0".
        new("0", 4, 4, 0, static (_, _, _) => { }),
        // White or black in use, and soft in both.
        new("shade", 32, 32, 12, static (c, w, h) => Veil(c, w, h, 0xFFFFFF, 0xFFFFFF, 150)),
        // The same on a sheet: not seen until it turns black.
        new("shade_sheet", 32, 32, 12, static (c, w, h) => Veil(c, w, h, 0xFFFBEF, 0xFBE8C6, 90)),
        new("white", 8, 8, 2, static (c, _, _) => c.Clear(SKColors.White)),
        new("sheet", 96, 96, 40, static (c, w, h) => Brushes.Sheet(c, w, h, 22, 0xFFFBEF, 0xFBE8C6, 0xB9793F, 0xEBCB96)),
        new("sheet_night", 96, 96, 40, static (c, w, h) => Brushes.Sheet(c, w, h, 22, 0x4A3566, 0x2B2047, 0xE8B04B, 0x6D5590)),
        new("ribbon", 120, 46, 34, static (c, w, h) => Brushes.Ribbon(c, w, h, 0xF58A55, 0xDB5C3B, 0x8E2F2A)),
        new("band", 160, 24, 0, Brushes.Band),
        // The stick: its pad and its thumb.
        new("pad", 144, 144, 0, Brushes.Pad),
        new("stick", 60, 60, 0, static (c, w, h) => Brushes.Ball(c, w, h, 0xFFF8E8, 0xFFC857, 0xB9701F, 2)),
        new("foot", 8, 160, 0, Brushes.Foot),
        new("glow", 96, 96, 0, Brushes.Glow),
        new("lantern", 64, 92, 0, Brushes.Lantern),
        // An empty pocket, the ring around a chosen thing, the plate under a count, and a bubble for what somebody says.
        new("pocket", 72, 72, 20, static (c, w, h) => Brushes.Plate(c, w, h, 14, 0xE5C798, 0xF0D8B0, 0xD3AE7C, 1.5f)),
        new("chosen", 84, 84, 26, Brushes.Chosen),
        new("count", 28, 20, 9, static (c, w, h) => Brushes.Plate(c, w, h, 9, 0x4A3566, 0x34244E, 0xFFE9BE, 1)),
        new("bubble", 72, 64, 22, Brushes.Bubble),
        new("close", 40, 40, 0, static (c, w, h) =>
        {
            Brushes.Ball(c, w, h, 0xFF9B77, 0xE0543A, 0x8E2F2A);
            Brushes.Line(c, 0xFFF8E8, 4, "M14 14 L26 26 M26 14 L14 26");
        }),
        // The battle's screen: what takes a colour, the bar behind health, no effect, more to see, a covered stray, a fallen one,
        // the other team and waiting.
        new("tint", 40, 40, 14, static (c, w, h) => Brushes.Plate(c, w, h, 11, 0xFFFFFF, 0xE2E2E2, 0xFFFFFF, 1)),
        new("track_night", 24, 20, 8, static (c, w, h) => Brushes.Plate(c, w, h, 9, 0x1D1330, 0x34244E, 0x6D5590, 1)),
        new("no_effect", 40, 40, 0, static (c, w, h) =>
        {
            // An inset of 2 leaves a little more room around the disc than Ball's usual 1.
            Brushes.Ball(c, w, h, 0xE9DDF2, 0xB9A5D6, 0x4A3566, 2);
            Brushes.Line(c, 0x4A3566, 5, "M13 13 L27 27 M27 13 L13 27");
        }),
        new("more", 24, 24, 0, static (c, w, h) =>
        {
            Brushes.Ball(c, w, h, 0xFFF8E8, 0xFFC857, 0xB9701F);
            Brushes.Line(c, 0x4A2F2B, 3, "M7 10 L12 15 L17 10");
        }),
        new("covered", 40, 40, 0, static (c, w, h) =>
        {
            Brushes.Ball(c, w, h, 0x6D5590, 0x34244E, 0xE8B04B);
            // The last stroke is only 0.2 long; the round caps make it the dot of the question
            // mark.
            Brushes.Line(c, 0xFFE9BE, 4, "M14 15 A6 6 0 1 1 20 21 L20 24 M20 30 L20 30.2");
        }),
        new("fallen", 40, 40, 0, static (c, w, h) =>
        {
            // Keeps its own alpha of 0xB0, so that the picture beneath shows through; Ink24 would
            // make it opaque.
            using var shade = new SKPaint { Color = new SKColor(0xB02B2047), IsAntialias = true };
            c.DrawCircle(w / 2, h / 2, w / 2 - 1, shade);
            Brushes.Line(c, 0xFF9B77, 5, "M13 13 L27 27 M27 13 L13 27");
        }),
        new("paw", 40, 40, 0, static (c, w, h) =>
        {
            Brushes.Ball(c, w, h, 0xFFF8E8, 0xF2D3A2, 0xB9793F);
            using var pad = new SKPaint { Color = Brushes.Ink24(0xB4512C), IsAntialias = true };
            c.DrawOval(20, 25, 8, 6.5f, pad);
            foreach (var (x, y) in ((float, float)[])[(11, 18), (17, 12.5f), (23.5f, 12.5f), (29, 18)])
                c.DrawOval(x, y, 2.8f, 3.6f, pad);
        }),
        new("waiting", 40, 40, 0, static (c, w, h) =>
        {
            for (var i = 0; i < 8; i++)
            {
                // The dots grow in strength and size around the ring: alpha goes from 60 to 60 + 7
                // * 27 = 249, which still fits a byte, and the radius from 2 to 3.96. More dots
                // need a smaller step, as the cast would wrap around above 255.
                using var dot = new SKPaint { Color = Brushes.Ink24(0xFFE9A0).WithAlpha((byte)(60 + i * 27)), IsAntialias = true };
                // With sine for x and minus cosine for y the first dot stands at the top and the
                // others follow clockwise, 45 degrees apart.
                var (sin, cos) = MathF.SinCos(i * MathF.PI / 4);
                c.DrawCircle(w / 2 + sin * 14, h / 2 - cos * 14, 2 + i * 0.28f, dot);
            }
        }),
        // The client chooses these by number: frame and ground of goods,
        new("140119", 72, 72, 0, static (c, w, h) => Brushes.Frame(c, w, h, 14, 0xE8B04B, 3)),
        new("140169", 72, 72, 0, static (c, w, h) => Brushes.Plate(c, w, h, 14, 0xFFFDF6, 0xF2D3A2, 0xDDB27C, 1.5f)),
        // the same for items by quality, from common to wondrous,
        new("140201", 72, 72, 0, static (c, w, h) => Brushes.Frame(c, w, h, 14, 0xB9946A, 2.5f)),
        new("140202", 72, 72, 0, static (c, w, h) => Brushes.Frame(c, w, h, 14, 0x5FAE6B, 3)),
        new("140203", 72, 72, 0, static (c, w, h) => Brushes.Frame(c, w, h, 14, 0x4F94D4, 3)),
        new("140204", 72, 72, 0, static (c, w, h) => Brushes.Frame(c, w, h, 14, 0x9A78D6, 3)),
        new("140205", 72, 72, 0, static (c, w, h) => Brushes.Frame(c, w, h, 14, 0xF0A030, 3)),
        new("140211", 72, 72, 0, static (c, w, h) => Brushes.Plate(c, w, h, 14, 0xFFFAEC, 0xEAD3AC, 0xB9946A, 1)),
        new("140212", 72, 72, 0, static (c, w, h) => Brushes.Plate(c, w, h, 14, 0xF3FBE0, 0xAEDBA0, 0x5FAE6B, 1)),
        new("140213", 72, 72, 0, static (c, w, h) => Brushes.Plate(c, w, h, 14, 0xEFFAFF, 0x9CCBEE, 0x4F94D4, 1)),
        new("140214", 72, 72, 0, static (c, w, h) => Brushes.Plate(c, w, h, 14, 0xFAF2FF, 0xC8ADEC, 0x9A78D6, 1)),
        new("140215", 72, 72, 0, static (c, w, h) => Brushes.Plate(c, w, h, 14, 0xFFFBDD, 0xFFC96B, 0xF0A030, 1)),
        // health in plenty, below half and nearly gone,
        new("150025", 24, 14, 6, static (c, w, h) => Brushes.Plate(c, w, h, 7, 0xC4EB9E, 0x5FAE6B, 0x377A48, 1)),
        new("150061", 24, 14, 6, static (c, w, h) => Brushes.Plate(c, w, h, 7, 0xFFE08A, 0xF2A13B, 0xB9701F, 1)),
        new("150059", 24, 14, 6, static (c, w, h) => Brushes.Plate(c, w, h, 7, 0xFF9B8A, 0xD9483F, 0x8E2F2A, 1)),
        // how well a skill suits its target: well, badly, very well, hardly at all,
        new("150047", 40, 40, 0, static (c, w, h) => Hint(c, w, h, true, "M11 24 L20 15 L29 24")),
        new("150048", 40, 40, 0, static (c, w, h) => Hint(c, w, h, false, "M11 16 L20 25 L29 16")),
        new("150167", 40, 40, 0, static (c, w, h) => Hint(c, w, h, true, "M12 19 L20 11 L28 19 M12 28 L20 20 L28 28")),
        new("150166", 40, 40, 0, static (c, w, h) => Hint(c, w, h, false, "M12 12 L20 20 L28 12 M12 21 L20 29 L28 21")),
        // the inner lamp, lit and unlit,
        new("150169", 64, 92, 0, Brushes.Lantern),
        new("150170", 64, 92, 0, static (c, w, h) =>
        {
            // Multiplies each channel by that of the colour, so white turns into 7F74A8 and darker
            // tones sink in proportion; the full alpha leaves the outline as it was. The filter
            // sits on a layer because Lantern makes its own paints, and it takes effect when
            // Restore lays that layer down.
            using var dim = new SKPaint { ColorFilter = SKColorFilter.CreateBlendMode(new SKColor(0xFF7F74A8), SKBlendMode.Modulate) };
            c.SaveLayer(dim);
            Brushes.Lantern(c, w, h);
            c.Restore();
        }),
        // and for the lanterns with things and with strays: ribbon and emblem of each.
        new("1400129", 120, 46, 34, static (c, w, h) => Brushes.Ribbon(c, w, h, 0x7DB8E8, 0x4C86C0, 0x2A4F80)),
        new("1400130", 60, 60, 0, static (c, w, h) => Emblem(c, w, h, 0x8FC6EE, 0x356A9E, "M20 3 L25 14 L37 15.5 L28 23.5 L30.5 36 L20 29.5 L9.5 36 L12 23.5 L3 15.5 L15 14 Z")),
        new("1400141", 120, 46, 34, static (c, w, h) => Brushes.Ribbon(c, w, h, 0xF58A55, 0xDB5C3B, 0x8E2F2A)),
        new("1400139", 60, 60, 0, static (c, w, h) => Emblem(c, w, h, 0xFFB35C, 0xB44A2C,
            "M20 18 C27 18 32 26 31 31 C30 36 24 34 20 34 C16 34 10 36 9 31 C8 26 13 18 20 18 Z M9 12 A4 5 0 1 1 8.9 12 Z M16 7 A4 5 0 1 1 15.9 7 Z M24 7 A4 5 0 1 1 23.9 7 Z M31 12 A4 5 0 1 1 30.9 12 Z")),
    ];

    /// <summary>Design units of a painted pixel.</summary>
    public static float PixelSize => 1f / Density;

    /// <summary>
    /// Paints everything anew at each call. The sprites come in the order of packing, tallest
    /// first, not in that of Recipes, so they are to be found by name.
    /// </summary>
    public static (Texture Sheet, AtlasSprite[] Sprites) Paint()
    {
        using var surface = SKSurface.Create(new SKImageInfo(SheetWidth, SheetHeight, SKColorType.Rgba8888, SKAlphaType.Premul));
        var canvas = surface.Canvas;
        canvas.Clear(SKColors.Transparent);
        var sprites = new List<AtlasSprite>();
        // The place of the next picture, in pixels from the upper left, and the height of the
        // tallest one in the current row so far.
        int x = 2, y = 2, row = 0;
        // Rows of pictures that are equally high waste no room.
        var recipes = Recipes.Concat(Recipes.Where(static recipe => Clickable.Contains(recipe.Name)).Select(Lit));
        // The sort is stable, and the twins were appended at the end, so among equal heights they
        // follow all the plain pictures.
        foreach (var recipe in recipes.OrderByDescending(static recipe => recipe.Height))
        {
            var (width, height) = (recipe.Width * Density, recipe.Height * Density);
            // Starts a new row when the picture and a margin of 2 no longer fit. The foot, the
            // pad, both sheets and the glow bring x to 902; the lit sheet would need 902 + 192 + 2
            // = 1096, so it goes to x = 2, y = 2 + 320 + 4 = 326.
            if (x + width + 2 > SheetWidth)
                (x, y, row) = (2, y + row + 4, 0);
            if (y + height > SheetHeight)
                throw new InvalidOperationException($"The sheet has no room for '{recipe.Name}'");
            canvas.Save();
            // The shift comes before the scale, because x and y are already pixels.
            canvas.Translate(x, y);
            canvas.Scale(Density);
            // Keeps each brush within its own place. The recipe "white" depends on it: Clear fills
            // the whole clip, which without this line would be the entire sheet and wipe out what
            // was painted before.
            canvas.ClipRect(new SKRect(0, 0, recipe.Width, recipe.Height));
            recipe.Paint(canvas, recipe.Width, recipe.Height);
            // Also takes back whatever a brush has done to the position and scale, as Emblem does.
            canvas.Restore();
            // A ribbon is as high as it is painted; its ends alone keep their shape.
            var (border, above) = (recipe.Border * Density, recipe.Border * 2 < recipe.Height ? recipe.Border * Density : 0);
            // Y is counted from the sheet's lower edge, while Skia counts from the top: the foot,
            // painted at y = 2 and 320 high, gets 2048 - 2 - 320 = 1726. A button's 18 twice is
            // 36, less than its height of 44, so it has borders of 36 pixels all round; the
            // ribbon's 68 exceeds 46, so it has none above and below.
            sprites.Add(new AtlasSprite
            {
                Name = recipe.Name,
                X = x,
                Y = SheetHeight - y - height,
                Width = width,
                Height = height,
                BorderLeft = border,
                BorderRight = border,
                BorderTop = above,
                BorderBottom = above,
            });
            // Leaves 4 empty pixels between neighbours, which keeps filtering from mixing them at
            // once.
            x += width + 4;
            row = Math.Max(row, height);
        }
        using var image = surface.Snapshot();
        // The surface holds colours multiplied by their alpha, while PNG stores them plain, so the
        // way through PNG converts them as well.
        using var png = image.Encode(SKEncodedImageFormat.Png, 100);
        var sheet = Texture.Decode(png.AsSpan(), mipmaps: true)!;
        PictureEdges.Spread(sheet);
        return (sheet, [.. sprites]);
    }

    /// <summary>A white sign on a coloured ball.</summary>
    private static void Emblem(SKCanvas canvas, float width, float height, uint top, uint bottom, string sign)
    {
        // This disc fills the picture but for the inset of 2, and the sign is laid over it.
        Brushes.Ball(canvas, width, height, top, bottom, 0xFFE9BE, 2);
        // Signs are drawn on a grid of 40, which the scale of 0.8 makes 32 wide, hence half of
        // that, 16, to centre them: in a picture of 60 the sign covers 14 to 46. There is no Save
        // here, so this must stay the last step of a recipe, after which Paint restores the
        // canvas.
        canvas.Translate(width * 0.5f - 16, height * 0.5f - 16);
        canvas.Scale(0.8f);
        Brushes.Shape(canvas, 0xFFFFFF, 0xFFF0CF, sign);
    }

    // How a skill suits its target: one tells the two apart at a glance, also without reading the arrows.
    private static void Hint(SKCanvas canvas, float width, float height, bool isGood, string arrows)
    {
        if (isGood)
            Brushes.Ball(canvas, width, height, 0x8FDC7C, 0x3F9A52, 0xFFF8E8, 2);
        else
            Brushes.Ball(canvas, width, height, 0xE88A6A, 0xB03A3A, 0xFFF8E8, 2);
        Brushes.Line(canvas, 0xFFFFFF, 5, arrows);
    }

    /// <summary>
    /// Draws an opaque plate into a layer and lays that down as a whole with the given strength,
    /// from 0 to 255. The edge colour has no effect, because the line of 0 makes Plate stop after
    /// the fill.
    /// </summary>
    private static void Veil(SKCanvas canvas, float width, float height, uint top, uint bottom, byte strength)
    {
        // Only the alpha of this paint counts for a layer; the white does not tint the plate.
        using var thin = new SKPaint { Color = SKColors.White.WithAlpha(strength) };
        canvas.SaveLayer(thin);
        Brushes.Plate(canvas, width, height, 12, top, bottom, top, 0);
        canvas.Restore();
    }

    /// <summary>
    /// Copies the size and the Border, so the twin can take the place of the plain picture without
    /// shifting anything. The new brush calls the old one inside a layer and thus works for any
    /// recipe, whatever paints that uses.
    /// </summary>
    private static Recipe Lit(Recipe recipe) => recipe with
    {
        Name = recipe.Name + "_lit",
        Paint = (canvas, width, height) =>
        {
            // Multiplies by white, which changes nothing, then adds 2A261C, and each channel stops
            // at FF: the button's upper colour FFB35C becomes FFD978. Alpha stays as it is, so the
            // outline does not grow.
            using var light = new SKPaint { ColorFilter = SKColorFilter.CreateLighting(new SKColor(0xFFFFFFFF), new SKColor(0xFF2A261C)) };
            canvas.SaveLayer(light);
            recipe.Paint(canvas, width, height);
            canvas.Restore();
        },
    };
}
