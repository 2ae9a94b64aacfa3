namespace Sample.Builder;

/// <summary>Texts and lists, taken as they are.</summary>
public sealed class TextImporter : IImporter
{
    public IReadOnlyList<string> Extensions { get; } = [".txt", ".xml", ".json"];

    public void Import(SourceFile file, Import result) => result.Add(new TextAsset(file.ReadText()));
}
