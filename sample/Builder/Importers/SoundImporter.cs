/*
 * Decodes a sound file, passing its extension along with the bytes, and records an error on the
 * result when decoding yields null.
 */
namespace Sample.Builder;

/// <summary>Recorded sounds and music.</summary>
public sealed class SoundImporter : IImporter
{
    public IReadOnlyList<string> Extensions { get; } = [".wav", ".ogg", ".mp3"];

    public void Import(SourceFile file, Import result)
    {
        if (AudioClip.Decode(file.Extension, file.ReadBytes()) is { } sound)
            result.Add(sound);
        else
            result.Fail("the sound can't be read");
    }
}
