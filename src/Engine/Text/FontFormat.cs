namespace Engine;

/// <summary>A font file as it is. An empty one stands for the fonts of the player's machine.</summary>
internal sealed class FontFormat : AssetFormat<Font>
{
    public override string Code => "font";

    public override void Write(AssetWriter writer, Font asset) => writer.Write(asset.FileBytes);

    protected override Font ReadAsset(AssetReader reader) => Font.FromBytes(reader.Name, reader.Bytes.ToArray())
        ?? throw new InvalidDataException("the bytes are no font");
}
