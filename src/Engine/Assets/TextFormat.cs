/*
 * Stores a text asset as bare UTF-8 bytes and reads all bytes of the reader back as one string.
 */
using System.Text;

namespace Engine;

internal sealed class TextFormat : AssetFormat<TextAsset>
{
    public override string Code => "text";

    public override void Write(AssetWriter writer, TextAsset asset) => writer.Write(Encoding.UTF8.GetBytes(asset.Text));

    protected override TextAsset ReadAsset(AssetReader reader)
    {
        var bytes = reader.Bytes.Span;
        // GetString would keep a byte order mark as an invisible first character of the text.
        if (bytes.StartsWith(Encoding.UTF8.Preamble))
            bytes = bytes[Encoding.UTF8.Preamble.Length..];
        return new TextAsset(Encoding.UTF8.GetString(bytes));
    }
}
