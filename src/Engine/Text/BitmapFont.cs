namespace Engine;

/// <summary>
/// A font whose characters are pictures of an atlas. One without pictures only stands for a dynamic font,
/// which can then be exchanged for all its labels at once.
/// </summary>
public class BitmapFont : Asset
{
    private readonly Dictionary<int, BitmapGlyph> glyphs = [];

    /// <summary>Draws what the pictures lack, or everything when there are none.</summary>
    public Font? DynamicFont { get; set; }

    public Texture? Texture { get; set; }

    /// <summary>The font size in pixels at which the pictures were made.</summary>
    public float Size { get; set; } = 32;

    public bool HasPictures => glyphs.Count > 0 && Texture.Alive() != null;

    public IReadOnlyDictionary<int, BitmapGlyph> Glyphs => glyphs;

    public void AddGlyph(int character, BitmapGlyph glyph) => glyphs[character] = glyph;
}
