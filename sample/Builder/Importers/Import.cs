namespace Sample.Builder;

/// <summary>Collects the assets made of one source. The one added without a part is what the source's name stands for.</summary>
/// <param name="name">The name by which templates and lists refer to the source.</param>
/// <param name="shown">How messages name it.</param>
public sealed class Import(string name, string shown)
{
    public List<ImportedAsset> Assets { get; } = [];
    public List<(string Name, TemplateObject Root)> Templates { get; } = [];

    /// <summary>The objects at the top of a scene; null for all other sources.</summary>
    public IReadOnlyList<TemplateObject>? Scene { get; private set; }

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
        Assets.Add(new(NameOf(part), name, format.Code, format.AssetType, bytes.ToArray(), bytes.References));

    /// <summary>Adds a template made in code; it is compiled and checked like a written one.</summary>
    public void AddTemplate(TemplateObject root, string part = "") => Templates.Add((NameOf(part), root));

    /// <summary>Makes the source a scene. It is loaded by the last part of its name.</summary>
    public void SetScene(IReadOnlyList<TemplateObject> roots) => Scene = roots;

    public void Fail(string problem, int line = 0) => Errors.Add(line > 0 ? $"{shown}:{line}: {problem}" : $"{shown}: {problem}");

    private string NameOf(string part) => part.Length == 0 ? name : $"{name}/{part}";
}
