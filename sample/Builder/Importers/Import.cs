namespace Sample.Builder;

/// <summary>Collects what an importer makes of one file. The first asset added is what the file's name stands for.</summary>
public sealed class Import(SourceFile file)
{
    public List<ImportedAsset> Assets { get; } = [];
    public List<(string Name, TemplateObject Root)> Templates { get; } = [];
    public List<string> Errors { get; } = [];

    /// <summary>Adds an asset that the engine can write; a part is reached as "file/part".</summary>
    public void Add<T>(T asset, string part = "") where T : class
    {
        var format = AssetFormats.Of<T>() ?? throw new ArgumentException($"packages can't hold a {typeof(T).Name}");
        var writer = new AssetWriter();
        format.Write(writer, asset);
        Add(format, writer, part);
    }

    /// <summary>Adds an asset by its bytes, for instance a picture file as it is.</summary>
    public void Add(AssetFormat format, AssetWriter bytes, string part = "") =>
        Assets.Add(new(NameOf(part), file.Name, format.Code, format.AssetType, bytes.ToArray(), bytes.References));

    /// <summary>Adds a template made in code; it is compiled and checked like a written one.</summary>
    public void AddTemplate(TemplateObject root, string part = "") => Templates.Add((NameOf(part), root));

    public void Fail(string problem, int line = 0) => Errors.Add(line > 0 ? $"{file.Shown}:{line}: {problem}" : $"{file.Shown}: {problem}");

    private string NameOf(string part) => part.Length == 0 ? file.Name : $"{file.Name}/{part}";
}
