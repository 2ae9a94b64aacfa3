namespace Sample.Builder;

/// <summary>Packs sample/Builtin, with all that it refers to, into the one file that is there before any package.</summary>
public sealed class BuiltinStep : IBuildStep
{
    private const string Folder = "Builtin/";

    public void Run(BuildContext build)
    {
        var assets = build.Catalog.Assets;
        var needed = new Dictionary<string, ImportedAsset>();
        var open = new Queue<string>(assets.Keys.Where(static name => name.StartsWith(Folder, StringComparison.Ordinal)).Order(StringComparer.Ordinal));
        while (open.TryDequeue(out var name))
        {
            if (!assets.TryGetValue(name, out var asset) || !needed.TryAdd(name, asset))
                continue;
            foreach (var reference in asset.References)
                open.Enqueue(reference);
        }
        var package = new PackageWriter("builtin");
        foreach (var asset in needed.Values)
            package.Add(PackedName(asset), asset.Kind, asset.Bytes, [.. asset.References.Select(source => new PackedReference("", PackedName(assets[source])))]);
        build.Output.Save(Engine.Builtin.FileName, package.ToArray());
    }

    /// <summary>Code asks for "ZLanguage/CN/UpdateContent" and loads scenes by their bare name.</summary>
    private static string PackedName(ImportedAsset asset) =>
        asset.Kind == AssetKinds.Scene ? asset.Name[(asset.Name.LastIndexOf('/') + 1)..]
        : asset.Name.StartsWith(Folder, StringComparison.Ordinal) ? asset.Name[Folder.Length..]
        : asset.Name;
}
