using System.Collections.Concurrent;

namespace Sample.Builder;

/// <summary>All assets of the sample by name: what templates and the resource list may refer to.</summary>
public sealed class Catalog : ITemplateSources
{
    private const string SceneExtension = ".scene";

    private readonly Dictionary<string, ImportedAsset> assets = new(StringComparer.Ordinal);
    private readonly Dictionary<string, (TemplateObject Root, string Unit)> templates = new(StringComparer.Ordinal);

    private Catalog()
    {
    }

    public List<string> Errors { get; } = [];

    public IReadOnlyDictionary<string, ImportedAsset> Assets => assets;

    /// <summary>Imports all files; templates and scenes come last, as they refer to everything else.</summary>
    public static Catalog Import(IReadOnlyList<SourceFile> files)
    {
        var catalog = new Catalog();
        var importers = typeof(Catalog).Assembly.GetTypes()
            .Where(static type => type is { IsClass: true, IsAbstract: false } && type.IsAssignableTo(typeof(IImporter)))
            .Select(static type => (IImporter)Activator.CreateInstance(type)!)
            .SelectMany(static importer => importer.Extensions.Select(extension => (extension, importer)))
            .ToDictionary(static pair => pair.extension, static pair => pair.importer);

        var results = new ConcurrentDictionary<SourceFile, Import>();
        Parallel.ForEach(files.Where(file => importers.ContainsKey(file.Extension)), file =>
        {
            var result = results[file] = new Import(file);
            try
            {
                importers[file.Extension].Import(file, result);
            }
            catch (Exception fault) when (fault is not OutOfMemoryException)
            {
                result.Fail(fault.Message);
            }
        });
        foreach (var file in files)
        {
            if (results.TryGetValue(file, out var result))
                catalog.Take(file, result);
            else if (file.Extension is not (SceneExtension or ".md" or ".license"))
                catalog.Errors.Add($"{file.Shown}: no importer reads {file.Extension} files");
        }

        foreach (var (name, (root, unit)) in catalog.templates)
            catalog.Compile(name, unit, AssetKinds.Template, root.Place.File, [root]);
        foreach (var file in files.Where(static file => file.Extension == SceneExtension))
            catalog.CompileScene(file);
        return catalog;
    }

    public TemplateObject? FindTemplate(string source) => templates.GetValueOrDefault(source).Root;

    public string? FindAsset(string written, Type wanted) =>
        AssetNames(wanted).Contains(written) ? written : null;

    public IEnumerable<string> AssetNames(Type wanted) => wanted == typeof(SceneObject)
        ? templates.Keys
        : assets.Values.Where(asset => wanted.IsAssignableFrom(asset.Type) && asset.Type != typeof(SceneObject)).Select(asset => asset.Name);

    private void Take(SourceFile file, Import result)
    {
        Errors.AddRange(result.Errors);
        foreach (var asset in result.Assets)
        {
            if (!assets.TryAdd(asset.Name, asset))
                Errors.Add($"{file.Shown}: another file already makes an asset '{asset.Name}'; rename one of them");
        }
        foreach (var (name, root) in result.Templates)
        {
            if (assets.ContainsKey(name) || !templates.TryAdd(name, (root, file.Name)))
                Errors.Add($"{file.Shown}: another file already makes an asset '{name}'; rename one of them");
        }
    }

    private void CompileScene(SourceFile file)
    {
        try
        {
            var roots = TemplateParser.Parse(file.Shown, file.ReadText());
            Compile(file.Name, file.Name, AssetKinds.Scene, file.Shown, roots);
        }
        catch (TemplateException fault)
        {
            Errors.AddRange(fault.Errors);
        }
    }

    private void Compile(string name, string unit, string kind, string file, IReadOnlyList<TemplateObject> roots)
    {
        try
        {
            var bytes = TemplateCompiler.Compile(file, roots, this, kind == AssetKinds.Scene);
            assets.Add(name, new(name, unit, kind, typeof(SceneObject), bytes.ToArray(), bytes.References));
        }
        catch (TemplateException fault)
        {
            Errors.AddRange(fault.Errors);
        }
    }
}
