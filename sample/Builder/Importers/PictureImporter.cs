/*
 * Decodes a picture file into one texture that goes by the source's own name, or records an error
 * when decoding yields null.
 */
namespace Sample.Builder;

/// <summary>Pictures for widgets and materials.</summary>
public sealed class PictureImporter : IImporter
{
    public IReadOnlyList<string> Extensions { get; } = [".png", ".jpg"];

    public void Import(SourceFile file, Import result)
    {
        if (Texture.Decode(file.ReadBytes()) is { } texture)
            result.Add(texture);
        else
            result.Fail("the picture can't be read");
    }
}
