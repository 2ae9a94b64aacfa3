/*
 * Turns the glyphs of a finished layout into textured quads on a widget's geometry. The
 * constructor settles one scale and the label's place in pixels, and Fill uses both to round each
 * letter to the pixel grid and bring it back into label units. FillPictures serves bitmap fonts
 * without that state and without rounding. Both take a negative visible count as the whole text,
 * and otherwise skip glyphs whose character index has reached it.
 */
namespace Engine;

/// <summary>Turns arranged text into corners, each letter on whole pixels of the screen.</summary>
internal readonly ref struct LetterPainter
{
    private const float LeastLight = 0.55f;

    private readonly WidgetGeometry geometry;
    private readonly TextLayout layout;
    private readonly Vector2 origin;
    private readonly float scale;
    /// <summary>
    /// The label's origin in pixels, measured with the capped scale.
    /// </summary>
    private readonly Vector2 start;
    private readonly int visible;
    private readonly bool isOnDark;

    /// <param name="scale">Pixels of one unit of the label.</param>
    /// <param name="toPanel">Where the label stands on its panel, whose own origin falls on a whole pixel.</param>
    public LetterPainter(WidgetGeometry geometry, TextLayout layout, Vector2 origin, float scale, in Matrix toPanel, int visible, bool isOnDark)
    {
        // Caps the letter image at the largest size the sheet takes. Fill divides by this same
        // scale, so a capped letter keeps its size on the label and is only drawn from a coarser
        // image.
        scale = Math.Min(scale, GlyphSheet.LargestLetter / layout.Size);
        (this.geometry, this.layout, this.origin, this.scale, this.visible, this.isOnDark) = (geometry, layout, origin, scale, visible, isOnDark);
        var place = toPanel.Value;
        var size = new Vector2(place.M21, place.M22).Magnitude;
        // Dividing by the matrix's own scale turns panel units into pixels: with scale 2, size 0.5
        // and M41 = 10, start.x is 40. A label scaled to nothing would divide by zero, so it
        // starts at zero.
        start = size > 0 ? new Vector2(place.M41, place.M42) * (scale / size) : Vector2.Zero;
    }

    /// <param name="only">Every letter takes this colour, whatever its tags say.</param>
    /// <param name="stroke">Width of the line around each letter, in units.</param>
    public void Fill(Color color, bool only, float stroke, Vector2 shift)
    {
        var sheet = GlyphSheet.Shared;
        var size = layout.Size * scale;
        foreach (var glyph in layout.Glyphs)
        {
            if (visible >= 0 && glyph.Character >= visible)
                continue;
            var (pixelX, step) = GlyphSheet.Snap((origin.x + shift.x + glyph.X) * scale + start.x, size);
            // Floor of the value plus a half rounds halves upwards throughout, 2.5 to 3 and 3.5 to
            // 4, where MathF.Round would go to the even neighbour and make line gaps uneven.
            var pixelY = (int)MathF.Floor((origin.y + shift.y + glyph.Y) * scale + start.y + 0.5f);
            var image = sheet.Find(glyph.Face, glyph.Glyph, size, stroke * scale, step, glyph.Embolden, glyph.Italic);
            if (image.Width == 0)
                continue;
            float side = sheet.Texture.Width;
            // Undoes the step into pixels, so that the label's transform lands on whole pixels
            // again: pixel 13, Left 1, start 3 and scale 2 give 5.5, and 5.5 * 2 + 3 is 14.
            var place = new Rect((pixelX + image.Left - start.x) / scale, (pixelY + image.Bottom - start.y) / scale, image.Width / scale, image.Height / scale);
            // Letters stand on their heads in the sheet.
            var part = new Rect(image.X / side, (image.Y + image.Height) / side, image.Width / side, -image.Height / side);
            geometry.AddQuad(place, part, only ? color : Readable(glyph.Color, color));
        }
        foreach (var line in layout.Strokes)
        {
            // Lines have no character index to compare, so they wait until the text is shown
            // without a limit.
            if (visible < 0)
                geometry.AddQuad(
                    new Rect(origin.x + shift.x + line.X - stroke, origin.y + shift.y + line.Y - stroke, line.Width + stroke * 2, line.Thickness + stroke * 2),
                    sheet.Solid, only ? color : Readable(line.Color, color));
        }
    }

    public static void FillPictures(WidgetGeometry geometry, TextLayout layout, Vector2 origin, BitmapFont font, Color color, int visible)
    {
        var texture = font.Texture!;
        var scale = layout.Size / font.Size;
        foreach (var glyph in layout.Glyphs)
        {
            // The index into Shown finds the character, and one without a picture in the font is
            // skipped.
            if (visible >= 0 && glyph.Character >= visible || !font.Glyphs.TryGetValue(layout.Shown[glyph.Character], out var picture))
                continue;
            var place = new Rect(origin.x + glyph.X + picture.Offset.x * scale, origin.y + glyph.Y + picture.Offset.y * scale,
                picture.Part.width * scale, picture.Part.height * scale);
            var part = new Rect(picture.Part.x / texture.Width, picture.Part.y / texture.Height,
                picture.Part.width / texture.Width, picture.Part.height / texture.Height);
            geometry.AddQuad(place, part, Tint(glyph.Color, color));
        }
    }

    /// <summary>
    /// Lifts a tag's dark colour on a dark ground just as far as LeastLight. Pure blue has light
    /// 0.11, so the share of white is 0.44 / 0.89, about 0.49, and the result has light 0.55. The
    /// label's own colour passes unchanged, and alpha is kept because the white carries it too.
    /// </summary>
    private Color Readable(uint? tag, Color color)
    {
        var tint = Tint(tag, color);
        var light = 0.3f * tint.r + 0.59f * tint.g + 0.11f * tint.b;
        return isOnDark && tag != null && light < LeastLight
            ? Color.Lerp(tint, Color.White.WithAlpha(tint.a), (LeastLight - light) / (1 - light))
            : tint;
    }

    // A tag's colour replaces the label's, but fades with it.
    private static Color Tint(uint? tag, Color color) => tag is { } bits
        ? Color.FromBytes((byte)bits, (byte)(bits >> 8), (byte)(bits >> 16), (byte)(bits >> 24)) * new Color(1, 1, 1, color.a)
        : color;
}
