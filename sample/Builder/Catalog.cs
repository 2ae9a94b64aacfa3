/*
 * Turns source files and the work of the makers into one table of assets. Import runs all
 * callbacks in parallel, then merges their results one by one with Take, and only then lets
 * Compile turn templates and scenes into bytes, since these look up names through FindTemplate,
 * FindAsset and AssetNames. Faults are gathered in Errors instead of stopping the import, so one
 * run reports as many as it can. PackWhole serves afterwards, when the references of the assets
 * are known.
 */
namespace Sample.Builder;

/// <summary>All assets of the sample by name: what templates and the resource list may refer to.</summary>
public sealed class Catalog : ITemplateSources
{
    private readonly Dictionary<string, ImportedAsset> assets = new(StringComparer.Ordinal);
    /// <summary>
    /// Parsed roots, each with the name of the work item it came from. They stay here after
    /// compiling, since other templates and SpritesOf still read them.
    /// </summary>
    private readonly Dictionary<string, (TemplateObject Root, string Unit)> templates = new(StringComparer.Ordinal);

    private readonly Dictionary<string, Import> made = new(StringComparer.Ordinal);

    private Catalog()
    {
    }

    public List<string> Errors { get; } = [];

    /// <summary>What code has made, by name.</summary>
    public IReadOnlyDictionary<string, Import> Made => made;

    public IReadOnlyDictionary<string, ImportedAsset> Assets => assets;

    /// <summary>
    /// Imports all files; templates and scenes come last, as they refer to everything else.
    /// What code has made before is taken as it is.
    /// </summary>
    public static Catalog Import(
        IReadOnlyList<SourceFile> files, IReadOnlyDictionary<string, Import>? madeBefore = null, IReadOnlyList<IAssetMaker>? makers = null)
    {
        var catalog = new Catalog();
        // ToDictionary throws when two importers claim the same extension, so each extension must
        // have one importer.
        var importers = Plugins.Find<IImporter>()
            .SelectMany(static importer => importer.Extensions.Select(extension => (extension, importer)))
            .ToDictionary(static pair => pair.extension, static pair => pair.importer);
        var work = new List<(string Name, string Shown, Action<Import> Make)>();
        foreach (var file in files)
        {
            if (importers.TryGetValue(file.Extension, out var importer))
                work.Add((file.Name, file.Shown, result => importer.Import(file, result)));
            else if (file.Extension is not (".md" or ".cs" or ".csproj"))
                catalog.Errors.Add($"{file.Shown}: no importer reads {file.Extension} files");
        }
        // Work below this index comes from files, the rest from makers; the merge uses it to tell
        // which results belong in Made.
        var fileCount = work.Count;
        foreach (var maker in makers ?? [.. Plugins.Find<IAssetMaker>()])
        {
            foreach (var (name, make) in maker.List())
                work.Add((name, $"{name} ({maker.GetType().Name})", make));
        }

        // Each callback writes only the slot of its own index, so the parallel loop needs no lock
        // and the results keep the order of the work list.
        var results = new Import[work.Count];
        Parallel.For(0, results.Length, i =>
        {
            var (name, shown, make) = work[i];
            // A result with errors is not reused, so whatever failed last time is made again.
            if (madeBefore?.GetValueOrDefault(name) is { Errors.Count: 0 } known)
            {
                results[i] = known;
                return;
            }
            var result = results[i] = new Import(name, shown);
            try
            {
                make(result);
            }
            catch (Exception fault) when (fault is not OutOfMemoryException)
            {
                // The fault becomes an error of this one asset, and the other callbacks still run.
                result.Fail(fault.Message);
            }
        });
        // Merged on one thread and in work order, because the dictionaries are not made for
        // parallel writing and the errors should come in the same order each time.
        for (var i = 0; i < results.Length; i++)
        {
            catalog.Take(work[i].Name, work[i].Shown, results[i]);
            if (i >= fileCount)
                catalog.made[work[i].Name] = results[i];
        }

        // Compiling waits until all results are taken, since a template may refer to one that
        // stands later in the list. Compile adds to assets and leaves templates alone, which this
        // loop relies on.
        foreach (var (name, (root, unit)) in catalog.templates)
            catalog.Compile(name, unit, AssetKinds.Template, root.Place.File, [root]);
        for (var i = 0; i < results.Length; i++)
        {
            if (results[i].Scene is { } roots)
                catalog.Compile(work[i].Name, work[i].Name, AssetKinds.Scene, work[i].Shown, roots);
        }
        return catalog;
    }

    /// <summary>Packs some assets with everything they refer to, so that the package needs no other.</summary>
    public PackageWriter PackWhole(string package, IEnumerable<string> wanted, Func<ImportedAsset, string> nameOf)
    {
        // Walks the references breadth first. A name enters seen before its references are queued,
        // so shared assets are packed once and circles come to an end. A wanted name that is
        // unknown is skipped silently, but a reference to an unknown asset throws at the lookup in
        // assets.
        var writer = new PackageWriter(package);
        var seen = new HashSet<string>();
        var open = new Queue<string>(wanted);
        while (open.TryDequeue(out var name))
        {
            if (!assets.TryGetValue(name, out var asset) || !seen.Add(name))
                continue;
            writer.Add(nameOf(asset), asset.Kind, asset.Bytes, [.. asset.References.Select(source => new PackedReference("", nameOf(assets[source])))]);
            foreach (var reference in asset.References)
                open.Enqueue(reference);
        }
        return writer;
    }

    /// <summary>
    /// For an unknown name the default pair has a null Root, so the result is null.
    /// </summary>
    public TemplateObject? FindTemplate(string source) => templates.GetValueOrDefault(source).Root;

    /// <summary>The names of the sprites of an atlas; none when the source is something else.</summary>
    public IEnumerable<string> SpritesOf(string source) =>
        from component in FindTemplate(source)?.Components ?? []
        where component.ClassName == nameof(SpriteAtlas)
        from field in component.Fields
        where field.Name == "sprites"
        from sprite in field.Value.Items
        select sprite.Fields.First(static part => part.Name == "name").Value.Text.Trim('"');

    public string? FindAsset(string written, Type wanted) =>
        AssetNames(wanted).Contains(written) ? written : null;

    /// <summary>
    /// Names of scene objects come from templates and not from assets, so a template can be
    /// referred to before it is compiled. Scenes are in neither answer, as they are assets of type
    /// SceneObject and not templates.
    /// </summary>
    public IEnumerable<string> AssetNames(Type wanted) => wanted == typeof(SceneObject)
        ? templates.Keys
        : assets.Values.Where(asset => wanted.IsAssignableFrom(asset.Type) && asset.Type != typeof(SceneObject)).Select(asset => asset.Name);

    private void Take(string unit, string shown, Import result)
    {
        Errors.AddRange(result.Errors);
        foreach (var asset in result.Assets)
        {
            if (!assets.TryAdd(asset.Name, asset))
                Errors.Add($"{shown}: another source already makes an asset '{asset.Name}'; rename one of them");
        }
        // A template is refused when an asset or another template already holds its name, because
        // compiling will put it into assets under that name.
        foreach (var (name, root) in result.Templates)
        {
            if (assets.ContainsKey(name) || !templates.TryAdd(name, (root, unit)))
                Errors.Add($"{shown}: another source already makes an asset '{name}'; rename one of them");
        }
    }

    /// <summary>
    /// When the compiler throws, its errors are kept and the asset is not added, while the caller
    /// goes on with the next one. Sprites are checked only after a successful compile, on the
    /// merged roots.
    /// </summary>
    private void Compile(string name, string unit, string kind, string file, IReadOnlyList<TemplateObject> roots)
    {
        try
        {
            var bytes = TemplateCompiler.Compile(file, roots, this, kind == AssetKinds.Scene);
            assets.Add(name, new(name, unit, kind, typeof(SceneObject), bytes.ToArray(), bytes.References));
            foreach (var root in TemplateCompiler.Merge(roots, this))
                CheckSprites(root);
        }
        catch (TemplateException fault)
        {
            Errors.AddRange(fault.Errors);
        }
    }

    /// <summary>A sprite that its atlas lacks would be an empty place in the window.</summary>
    private void CheckSprites(TemplateObject written)
    {
        foreach (var component in written.Components)
        {
            var atlas = component.Fields.Find(static field => field.Name.Equals(nameof(Sprite.Atlas), StringComparison.OrdinalIgnoreCase));
            var sprite = component.Fields.Find(static field => field.Name.Equals(nameof(Sprite.SpriteName), StringComparison.OrdinalIgnoreCase));
            // Nothing is checked when there is no atlas, when the atlas has no known sprites, or
            // when the sprite name is absent or empty. Past the condition below, atlas cannot be
            // null, as known would have been empty.
            var known = atlas == null ? [] : SpritesOf(atlas.Value.Text).ToList();
            if (sprite == null || known.Count == 0 || sprite.Value.Text.Trim('"') is not { Length: > 0 } name || known.Contains(name))
                continue;
            var fault = $"{sprite.Value.Place}: {atlas!.Value.Text} has no sprite '{name}'{(Spelling.Nearest(name, known) is { } nearest ? $"; did you mean '{nearest}'?" : "")}";
            // Whatever is made like this object would tell it again.
            if (!Errors.Contains(fault))
                Errors.Add(fault);
        }
        written.Children.ForEach(CheckSprites);
    }
}
