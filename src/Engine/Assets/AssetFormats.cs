namespace Engine;

/// <summary>Every kind of asset that packages can hold. A new kind is one format class and one line here.</summary>
public static class AssetFormats
{
    public static IReadOnlyList<AssetFormat> All { get; } =
    [
        new TextFormat(),
        new TemplateFormat(),
        new StoredObjectFormat(),
        new TextureFormat(),
        new MaterialFormat(),
        new MeshFormat(),
        new AnimationFormat(),
        new AudioFormat(),
        new FontFormat(),
        new BitmapFontFormat(),
    ];

    private static readonly Dictionary<string, AssetFormat> byCode = All.ToDictionary(format => format.Code);

    public static AssetFormat? Find(string code) => byCode.GetValueOrDefault(code);

    /// <summary>The format that holds assets of a class; null when packages can't hold them.</summary>
    public static AssetFormat<T>? Of<T>() where T : class => All.OfType<AssetFormat<T>>().FirstOrDefault();
}
