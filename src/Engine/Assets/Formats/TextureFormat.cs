/*
 * Stores a picture as three single bytes, for mipmaps, filter and wrap, with a PNG after them that
 * runs to the end of the asset.
 */
namespace Engine;

/// <summary>Pictures, kept without loss.</summary>
internal sealed class TextureFormat : AssetFormat<Texture>
{
    public override string Code => "texture";

    public override void Write(AssetWriter writer, Texture asset)
    {
        writer.Write(asset.Mipmaps);
        writer.Write((byte)asset.Filter);
        writer.Write((byte)asset.Wrap);
        writer.Write(asset.EncodePng());
    }

    protected override Texture ReadAsset(AssetReader reader)
    {
        var mipmaps = reader.ReadBoolean();
        var (filter, wrap) = ((TextureFilter)reader.ReadByte(), (TextureWrap)reader.ReadByte());
        // Skips the three bytes read above; a further field before the picture would have to move
        // this start too.
        var texture = Texture.Decode(reader.Bytes.Span[3..], mipmaps) ?? throw new InvalidDataException("the picture is damaged");
        (texture.Filter, texture.Wrap) = (filter, wrap);
        return texture;
    }
}
