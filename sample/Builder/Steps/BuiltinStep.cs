namespace Sample.Builder;

/// <summary>Packs sample/Builtin, with all that it refers to, into the one file that is there before any package.</summary>
public sealed class BuiltinStep : IBuildStep
{
    private const string Folder = "Builtin/";

    public void Run(BuildContext build)
    {
        var wanted = build.Catalog.Assets.Keys.Where(static name => name.StartsWith(Folder, StringComparison.Ordinal)).Order(StringComparer.Ordinal);
        build.Output.Save(Engine.Builtin.FileName, build.Catalog.PackWhole("builtin", wanted, PackedName).ToArray());
    }

    /// <summary>Code asks for "ZLanguage/CN/UpdateContent" and loads scenes by their bare name.</summary>
    private static string PackedName(ImportedAsset asset) =>
        asset.Kind == AssetKinds.Scene ? asset.Name[(asset.Name.LastIndexOf('/') + 1)..]
        : asset.Name.StartsWith(Folder, StringComparison.Ordinal) ? asset.Name[Folder.Length..]
        : asset.Name;
}
