/*
 * Stores a bitmap font as an unlabelled sequence: size, two asset names, a count, then eight
 * numbers per character. Write and ReadAsset must therefore keep the same order and types.
 */
namespace Engine;

/// <summary>A bitmap font: size, picture, the font that helps out, and its characters. Both assets are known by their names.</summary>
internal sealed class BitmapFontFormat : AssetFormat<BitmapFont>
{
    /// <summary>
    /// One character takes an int and seven floats, 8 * 4 bytes; it must follow any change to the
    /// glyph's fields.
    /// </summary>
    private const int BytesEach = 32;

    public override string Code => "letters";

    public override void Write(AssetWriter writer, BitmapFont asset)
    {
        writer.Write(asset.Size);
        writer.WriteAsset(asset.Texture?.Name);
        writer.WriteAsset(asset.DynamicFont?.Name);
        writer.WriteCount(asset.Glyphs.Count);
        // Sorting makes the output independent of the order in which glyphs were added.
        foreach (var (character, glyph) in asset.Glyphs.OrderBy(pair => pair.Key))
        {
            writer.Write(character);
            foreach (var number in (ReadOnlySpan<float>)[glyph.Part.x, glyph.Part.y, glyph.Part.width, glyph.Part.height, glyph.Offset.x, glyph.Offset.y,
                glyph.Advance])
                writer.Write(number);
        }
    }

    protected override BitmapFont ReadAsset(AssetReader reader)
    {
        // Initializers and arguments run from left to right, so their order here is the order of
        // reading.
        var font = new BitmapFont { Size = reader.ReadSingle(), Texture = reader.ReadAsset<Texture>(), DynamicFont = reader.ReadAsset<Font>() };
        for (var left = reader.ReadCount(BytesEach); left > 0; left--)
            font.AddGlyph(reader.ReadInt32(), new BitmapGlyph(
                new Rect(reader.ReadSingle(), reader.ReadSingle(), reader.ReadSingle(), reader.ReadSingle()),
                new Vector2(reader.ReadSingle(), reader.ReadSingle()), reader.ReadSingle()));
        return font;
    }
}
