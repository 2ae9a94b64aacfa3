namespace Sample.Builder;

/// <summary>Collects the assets made of one source. The one added without a part is what the source's name stands for.</summary>
/// <param name="name">The name by which templates and lists refer to the source.</param>
/// <param name="shown">How messages name it.</param>
public sealed class Import(string name, string shown)
{
    private readonly List<(string File, string Text)> texts = [];

    public string Name { get; } = name;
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
        Assets.Add(new(NameOf(part), Name, format.Code, format.AssetType, bytes.ToArray(), bytes.References));

    /// <summary>Adds a plain data object.</summary>
    public void AddData(object data) =>
        Assets.Add(new(Name, Name, AssetKinds.Data, typeof(object), StoredObjectFormat.Write(data), []));

    public void AddTemplate(TemplateObject root) => Templates.Add((Name, root));

    /// <summary>Adds a template written by code; it is compiled and checked like one in a file.</summary>
    /// <param name="file">How messages name the text.</param>
    public void AddTemplate(string file, string text)
    {
        AddTemplate(TemplateParser.Parse(file, text).Single());
        texts.Add((file, text));
    }

    /// <summary>Makes the source a scene. It is loaded by the last part of its name.</summary>
    public void SetScene(IReadOnlyList<TemplateObject> roots) => Scene = roots;

    public void Fail(string problem, int line = 0) => Errors.Add(line > 0 ? $"{shown}:{line}: {problem}" : $"{shown}: {problem}");

    /// <summary>Keeps what code has made; files are imported each time.</summary>
    internal void Write(BinaryWriter writer)
    {
        writer.Write(Name);
        writer.Write(shown);
        writer.Write(texts.Count);
        foreach (var (file, text) in texts)
        {
            writer.Write(file);
            writer.Write(text);
        }
        writer.Write(Assets.Count);
        foreach (var asset in Assets)
        {
            writer.Write(asset.Name);
            writer.Write(asset.Kind);
            writer.Write(asset.References.Count);
            foreach (var reference in asset.References)
                writer.Write(reference);
            writer.Write(asset.Bytes.Length);
            writer.Write(asset.Bytes);
        }
    }

    internal static Import Read(BinaryReader reader)
    {
        var import = new Import(reader.ReadString(), reader.ReadString());
        for (var left = reader.ReadInt32(); left > 0; left--)
            import.AddTemplate(reader.ReadString(), reader.ReadString());
        for (var left = reader.ReadInt32(); left > 0; left--)
        {
            var (name, kind) = (reader.ReadString(), reader.ReadString());
            var references = new string[reader.ReadInt32()];
            for (var i = 0; i < references.Length; i++)
                references[i] = reader.ReadString();
            var bytes = reader.ReadBytes(reader.ReadInt32());
            import.Assets.Add(new(name, import.Name, kind, AssetFormats.Find(kind)!.AssetType, bytes, references));
        }
        return import;
    }

    private string NameOf(string part) => part.Length == 0 ? Name : $"{Name}/{part}";
}
