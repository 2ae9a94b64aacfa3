namespace Engine.Tests;

/// <summary>Sources of templates in a test: other templates as text, other assets by name and class.</summary>
sealed class TestSources : ITemplateSources
{
    public Dictionary<string, string> Templates { get; } = [];
    public Dictionary<string, Type> Assets { get; } = [];

    public TemplateObject? FindTemplate(string source) =>
        Templates.TryGetValue(source, out var text) ? TemplateParser.Parse(source, text).Single() : null;

    public string? FindAsset(string written, Type wanted) => AssetNames(wanted).Contains(written) ? written : null;

    public IEnumerable<string> AssetNames(Type wanted) =>
        wanted == typeof(SceneObject) ? Templates.Keys : Assets.Where(asset => asset.Value == wanted).Select(asset => asset.Key);

    /// <summary>Compiles a text and packs it with references as they would lie in one package.</summary>
    public PackageWriter Pack(string packageName, string asset, string text, Func<string, PackedReference>? locate = null, bool isScene = false)
    {
        var compiled = TemplateCompiler.Compile(asset, text, this, isScene);
        var package = new PackageWriter(packageName);
        package.Add(asset, isScene ? AssetKinds.Scene : AssetKinds.Template, compiled.ToArray(),
            [.. compiled.References.Select(source => locate?.Invoke(source) ?? new PackedReference("", source))]);
        return package;
    }
}
