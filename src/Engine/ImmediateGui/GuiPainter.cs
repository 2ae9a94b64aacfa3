/*
 * Turns fills, pictures and text into quads in one corner array, cut into pieces that share
 * texture, clip region and depth. Each drawing method calls Begin to choose the piece and then
 * AddQuad to extend it, so that order matters. Show passes the pieces to the overlay through Draw
 * and empties the lists, while the text layouts, regions and array are kept for later frames.
 */
namespace Engine;

/// <summary>Gathers the pieces of a frame's controls and hands them to the overlay.</summary>
internal sealed class GuiPainter
{
    private const int MostTexts = 512;

    private readonly record struct Piece(int Depth, Texture Texture, ClipRegion? Clip, int First, int Count);

    private readonly Dictionary<(string, int, int, TextAlignment), TextLayout> texts = [];
    /// <summary>
    /// A pool that only grows; regionCount tells how many are taken in this frame, and the next
    /// frame overwrites them from the start.
    /// </summary>
    private readonly List<ClipRegion> regions = [];
    private readonly List<Piece> pieces = [];
    private readonly Material material = new("Sprite") { Name = "Gui" };
    private readonly Action<DrawList> draw;
    private DrawVertex[] corners = new DrawVertex[1024];
    private Rect regionRect;
    private int regionCount;
    private int cornerCount;

    public GuiPainter() => draw = Draw;

    public int Depth { get; set; }

    public void Fill(Rect rect, Color color, Rect clip)
    {
        // Plain fills use a solid spot of the glyph sheet, so a button's face and its text can
        // share one piece.
        Begin(GlyphSheet.Shared.Texture, clip);
        AddQuad(rect, GlyphSheet.Shared.Solid, color);
    }

    public void Picture(Rect rect, Texture texture, Color color, Rect clip)
    {
        Begin(texture, clip);
        // The negative height turns the picture over: its top edge reads texture height 1 and its
        // bottom edge 0.
        AddQuad(rect, new Rect(0, 1, 1, -1), color);
    }

    public void Text(Rect rect, string text, int size, Color color, TextAlignment alignment, Rect clip)
    {
        // The width is cut to whole pixels, so rectangles that differ by a fraction share a cached
        // layout.
        var layout = Arrange(text, size, (int)rect.width, alignment);
        var sheet = GlyphSheet.Shared;
        Begin(sheet.Texture, clip);
        // Centres the text vertically, but text taller than the rectangle starts at its top edge.
        var top = MathF.Round(rect.y + Math.Max(0, (rect.height - layout.Height) / 2));
        foreach (var glyph in layout.Glyphs)
        {
            var (x, step) = GlyphSheet.Snap(rect.x + glyph.X, size);
            var image = sheet.Find(glyph.Face, glyph.Glyph, size, 0, step, glyph.Embolden, glyph.Italic);
            if (image.Width == 0)
                continue;
            float side = sheet.Texture.Width;
            // Glyph heights count upwards and the screen downwards: top 100, Y -12 and Bottom -3
            // put the image's lower edge at 115.
            var lower = MathF.Round(top - glyph.Y) - image.Bottom;
            AddQuad(new Rect(x + image.Left, lower - image.Height, image.Width, image.Height),
                new Rect(image.X / side, image.Y / side, image.Width / side, image.Height / side), glyph.Color is { } tag ? Unpack(tag) * color : color);
        }
    }

    public Vector2 Measure(string text, int size)
    {
        var layout = Arrange(text, size, 0, TextAlignment.Left);
        return new Vector2(layout.Width, layout.Height);
    }

    public void Show()
    {
        if (pieces.Count > 0)
            Graphics.DrawOverlay(draw);
        // Draw reads these pieces, so it has to have run by the time DrawOverlay returns.
        pieces.Clear();
        (cornerCount, regionCount) = (0, 0);
    }

    private void Draw(DrawList list)
    {
        // Negated because a smaller depth covers a larger one: depth 5 is passed as -5.
        foreach (var piece in pieces)
            list.AddQuads(Math.Clamp(-piece.Depth, -30000, 30000), material, piece.Texture, piece.Clip, corners.AsSpan(piece.First, piece.Count));
    }

    private TextLayout Arrange(string text, int size, int width, TextAlignment alignment)
    {
        if (texts.TryGetValue((text, size, width, alignment), out var layout))
            return layout;
        // Drops the whole cache at once; layouts still in use are simply built again when next
        // asked for.
        if (texts.Count > MostTexts)
            texts.Clear();
        layout = new TextLayout();
        layout.Shape(text, Font.Default, FontStyle.Normal, true);
        layout.Arrange(size, new TextFrame(width, 0, width > 0, 0, alignment));
        return texts[(text, size, width, alignment)] = layout;
    }

    private void Begin(Texture texture, Rect clip)
    {
        // A clip this wide is the unbounded one used outside groups, which needs no region.
        var region = clip.width > 1e5f ? null : Region(clip);
        // Only the latest piece may be extended, since joining an earlier one would change what
        // covers what.
        if (pieces.Count == 0 || pieces[^1] is var last && (last.Texture != texture || last.Clip != region || last.Depth != Depth))
            pieces.Add(new Piece(Depth, texture, region, cornerCount, 0));
    }

    private ClipRegion Region(Rect clip)
    {
        // Compares with the latest region only, so clips A, B, A take three. A region already
        // taken is not changed, as earlier pieces refer to it.
        if (regionCount > 0 && regionRect.x == clip.x && regionRect.y == clip.y && regionRect.width == clip.width && regionRect.height == clip.height)
            return regions[regionCount - 1];
        if (regionCount == regions.Count)
            regions.Add(new ClipRegion());
        regionRect = clip;
        regions[regionCount].Set(Matrix.Identity, clip);
        return regions[regionCount++];
    }

    private void AddQuad(Rect rect, Rect part, Color color)
    {
        if (cornerCount + 4 > corners.Length)
            Array.Resize(ref corners, corners.Length * 2);
        var packed = color.Packed;
        // Corners run lower left, upper left, upper right, lower right, with the texture part's
        // corners in step.
        corners[cornerCount++] = new DrawVertex(new Vector3(rect.x, rect.YMax, 0), new Vector2(part.x, part.YMax), packed);
        corners[cornerCount++] = new DrawVertex(new Vector3(rect.x, rect.y, 0), new Vector2(part.x, part.y), packed);
        corners[cornerCount++] = new DrawVertex(new Vector3(rect.XMax, rect.y, 0), new Vector2(part.XMax, part.y), packed);
        corners[cornerCount++] = new DrawVertex(new Vector3(rect.XMax, rect.YMax, 0), new Vector2(part.XMax, part.YMax), packed);
        pieces[^1] = pieces[^1] with { Count = pieces[^1].Count + 4 };
    }

    private static Color Unpack(uint bits) => Color.FromBytes((byte)bits, (byte)(bits >> 8), (byte)(bits >> 16), (byte)(bits >> 24));
}
