using SkiaSharp;

namespace Sample.Gallery;

/// <summary>Paints the gallery's small set of panels and icons, so that the scene needs no packages.</summary>
public static class GallerySkin
{
    // Painted twice as large as shown in the design size, so that large windows stay sharp.
    private const int Density = 2;
    private const int SheetSize = 1024;

    public static readonly Color Ink = Rgb(0x4A2F2B);
    public static readonly Color Cream = Rgb(0xFFF3DC);
    public static readonly Color Night = Rgb(0x2A1D3D);
    public static readonly Color Gold = Rgb(0xFFC857);
    public static readonly Color Coral = Rgb(0xF2784B);
    public static readonly Color Leaf = Rgb(0x5FAE6B);
    public static readonly Color Sky = Rgb(0x5B9BD5);

    private delegate void Brush(SKCanvas canvas, float width, float height);

    private readonly record struct Recipe(string Name, int Width, int Height, int Border, Brush Paint);

    private static readonly Recipe[] Recipes =
    [
        new("panel", 48, 48, 18, (c, w, h) => Plate(c, w, h, 14, 0xFFF8E8, 0xFBE6C2, 0xC98F56, 2)),
        new("window", 64, 64, 24, (c, w, h) => Plate(c, w, h, 20, 0x45305F, 0x2E2046, 0xE8B04B, 2.5f)),
        new("button", 48, 44, 18, (c, w, h) => Pill(c, w, h, 0xFFB35C, 0xF2784B, 0xB44A2C)),
        new("button_calm", 48, 44, 18, (c, w, h) => Pill(c, w, h, 0x8FC6EE, 0x5B9BD5, 0x356A9E)),
        new("button_leaf", 48, 44, 18, (c, w, h) => Pill(c, w, h, 0x93D18F, 0x5FAE6B, 0x377A48)),
        new("field", 40, 40, 14, (c, w, h) => Plate(c, w, h, 10, 0xF3DDBA, 0xFFF3DC, 0xB98A5E, 1.5f)),
        new("track", 24, 14, 6, (c, w, h) => Plate(c, w, h, 7, 0xB08A6A, 0xCDAA86, 0x8A6244, 1)),
        new("fill", 24, 14, 6, (c, w, h) => Plate(c, w, h, 7, 0xFFD77A, 0xF2A13B, 0xB9701F, 1)),
        new("thumb", 28, 28, 0, (c, w, h) => Ball(c, w, h, 0xFFFFFF, 0xFFC857, 0xB9701F)),
        new("box", 30, 30, 0, (c, w, h) => Plate(c, w, h, 8, 0xF3DDBA, 0xFFF3DC, 0xB98A5E, 2)),
        new("check", 30, 30, 0, (c, w, h) => Line(c, 0x5FAE6B, 5, "M7 15 L13 21 L23 9")),
        new("ring", 30, 30, 0, (c, w, h) => Ball(c, w, h, 0xF3DDBA, 0xFFF3DC, 0xB98A5E)),
        new("dot", 30, 30, 0, (c, w, h) => Ball(c, w, h, 0xFFD77A, 0xF2784B, 0xB44A2C, 8)),
        new("row", 24, 24, 8, (c, w, h) => Plate(c, w, h, 8, 0xFFE3AE, 0xFFD58A, 0xFFD58A, 0)),
        new("cell", 48, 48, 16, (c, w, h) => Plate(c, w, h, 12, 0xFFFDF6, 0xF9E3BE, 0xDDB27C, 1.5f)),
        new("flame", 40, 40, 0, (c, w, h) => Shape(c, 0xFFD25E, 0xEF5B3A, "M20 3 C24 12 33 15 33 25 A13 13 0 0 1 7 25 C7 18 12 16 13 10 C16 12 17 14 17 17 C20 13 21 8 20 3 Z")),
        new("drop", 40, 40, 0, (c, w, h) => Shape(c, 0x9BE0F5, 0x3C86CE, "M20 4 C26 13 33 19 33 26 A13 12 0 0 1 7 26 C7 19 14 13 20 4 Z")),
        new("leaf", 40, 40, 0, (c, w, h) => Shape(c, 0xB6E08C, 0x4B9C5A, "M6 34 C4 14 16 5 35 5 C36 24 27 36 10 31 L16 24 L9 29 Z")),
        new("star", 40, 40, 0, (c, w, h) => Shape(c, 0xFFE98F, 0xF3A63A, "M20 3 L25 14 L37 15.5 L28 23.5 L30.5 36 L20 29.5 L9.5 36 L12 23.5 L3 15.5 L15 14 Z")),
        new("moon", 40, 40, 0, (c, w, h) => Shape(c, 0xD9C8FF, 0x8A6FD0, "M26 4 A17 17 0 1 0 36 27 A14 14 0 0 1 26 4 Z")),
        new("arrow", 20, 20, 0, (c, w, h) => Line(c, 0x4A2F2B, 3, "M5 8 L10 13 L15 8")),
    ];

    public static SpriteAtlas CreateAtlas(SceneObject parent)
    {
        using var surface = SKSurface.Create(new SKImageInfo(SheetSize, SheetSize, SKColorType.Rgba8888, SKAlphaType.Premul));
        var canvas = surface.Canvas;
        canvas.Clear(SKColors.Transparent);
        var sprites = new List<AtlasSprite>();
        int x = 2, y = 2, row = 0;
        foreach (var recipe in Recipes)
        {
            var (width, height) = (recipe.Width * Density, recipe.Height * Density);
            if (x + width + 2 > SheetSize)
                (x, y, row) = (2, y + row + 4, 0);
            canvas.Save();
            canvas.Translate(x, y);
            canvas.Scale(Density);
            recipe.Paint(canvas, recipe.Width, recipe.Height);
            canvas.Restore();
            var border = recipe.Border * Density;
            sprites.Add(new AtlasSprite
            {
                Name = recipe.Name,
                X = x,
                Y = SheetSize - y - height,
                Width = width,
                Height = height,
                BorderLeft = border,
                BorderRight = border,
                BorderTop = border,
                BorderBottom = border,
            });
            x += width + 4;
            row = Math.Max(row, height);
        }
        using var image = surface.Snapshot();
        using var png = image.Encode(SKEncodedImageFormat.Png, 100);
        var atlas = new SceneObject("Skin", parent).AddComponent<SpriteAtlas>();
        atlas.Texture = Texture.Decode(png.AsSpan(), mipmaps: true)!;
        PictureEdges.Spread(atlas.Texture);
        atlas.PixelSize = 1f / Density;
        atlas.Sprites = [.. sprites];
        return atlas;
    }

    private static Color Rgb(uint value) => Color.FromBytes((byte)(value >> 16), (byte)(value >> 8), (byte)value);

    private static SKColor Ink24(uint value) => new(value | 0xFF000000);

    private static SKPaint Gradient(float height, uint top, uint bottom) => new()
    {
        IsAntialias = true,
        Shader = SKShader.CreateLinearGradient(new SKPoint(0, 0), new SKPoint(0, height), [Ink24(top), Ink24(bottom)], SKShaderTileMode.Clamp),
    };

    private static SKPaint Stroke(uint color, float width) => new()
    {
        IsAntialias = true,
        Color = Ink24(color),
        Style = SKPaintStyle.Stroke,
        StrokeWidth = width,
        StrokeCap = SKStrokeCap.Round,
        StrokeJoin = SKStrokeJoin.Round,
    };

    private static void Plate(SKCanvas canvas, float width, float height, float radius, uint top, uint bottom, uint edge, float line)
    {
        var rect = new SKRect(line / 2 + 0.5f, line / 2 + 0.5f, width - line / 2 - 0.5f, height - line / 2 - 0.5f);
        using var fill = Gradient(height, top, bottom);
        canvas.DrawRoundRect(rect, radius, radius, fill);
        if (line <= 0)
            return;
        using var stroke = Stroke(edge, line);
        canvas.DrawRoundRect(rect, radius, radius, stroke);
    }

    private static void Pill(SKCanvas canvas, float width, float height, uint top, uint bottom, uint edge)
    {
        using var foot = new SKPaint { IsAntialias = true, Color = Ink24(edge) };
        canvas.DrawRoundRect(new SKRect(0.5f, 2, width - 0.5f, height - 0.5f), 16, 16, foot);
        using var fill = Gradient(height, top, bottom);
        canvas.DrawRoundRect(new SKRect(1.5f, 1, width - 1.5f, height - 4.5f), 15, 15, fill);
        using var shine = new SKPaint { IsAntialias = true, Color = new SKColor(255, 255, 255, 70) };
        canvas.DrawRoundRect(new SKRect(6, 3.5f, width - 6, 12), 5, 5, shine);
    }

    private static void Ball(SKCanvas canvas, float width, float height, uint top, uint bottom, uint edge, float inset = 1)
    {
        using var fill = Gradient(height, top, bottom);
        canvas.DrawCircle(width / 2, height / 2, width / 2 - inset, fill);
        using var stroke = Stroke(edge, 1.5f);
        canvas.DrawCircle(width / 2, height / 2, width / 2 - inset - 0.5f, stroke);
    }

    private static void Line(SKCanvas canvas, uint color, float width, string path)
    {
        using var shape = SKPath.ParseSvgPathData(path);
        using var stroke = Stroke(color, width);
        canvas.DrawPath(shape, stroke);
    }

    private static void Shape(SKCanvas canvas, uint top, uint bottom, string path)
    {
        using var shape = SKPath.ParseSvgPathData(path);
        using var fill = Gradient(40, top, bottom);
        canvas.DrawPath(shape, fill);
        using var stroke = Stroke(0x4A2F2B, 1.6f);
        canvas.DrawPath(shape, stroke);
    }
}
