/*
 * Holds the caret and selection rectangles that Place receives and calls Changed only when one
 * differs; OnFill then turns them into quads cut from the glyph sheet's solid spot.
 */
namespace Engine;

/// <summary>Draws the caret and the selected stretch of an input field, under its text.</summary>
internal sealed class CaretWidget : Widget
{
    private static readonly Color Marker = new(1, 0.75f, 0.35f, 0.5f);

    public Rect Caret { get; private set; }
    public Rect Selection { get; private set; }
    public override Texture? Texture => GlyphSheet.Shared.Texture;

    public void Place(Rect caret, Rect selection)
    {
        // The input field calls this each frame while it is selected, so most calls bring equal
        // rectangles and end here.
        if (Same(caret, Caret) && Same(selection, Selection))
            return;
        (Caret, Selection) = (caret, selection);
        Changed();
    }

    protected override void OnFill(WidgetGeometry geometry)
    {
        // A default rectangle has width 0 and adds no quad, which is how the caret blinks off.
        if (Selection.width > 0)
            geometry.AddQuad(Selection, GlyphSheet.Shared.Solid, Marker);
        if (Caret.width > 0)
            geometry.AddQuad(Caret, GlyphSheet.Shared.Solid, Color);
    }

    private static bool Same(Rect a, Rect b) => a.x == b.x && a.y == b.y && a.width == b.width && a.height == b.height;
}
