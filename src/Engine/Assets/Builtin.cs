namespace Engine;

/// <summary>Resources by path that are there before any package is loaded: the first screens, their texts and fonts.</summary>
public static class Builtin
{
    public const string FileName = "builtin.asset";

    private static Package? package;
    private static string? openedFrom;

    /// <summary>A resource by its path without suffix, in exact case; null when there is none.</summary>
    public static T? Get<T>(string path) where T : class => Find()?.Get<T>(path);

    public static string? Text(string path) => Get<TextAsset>(path)?.Text;

    /// <summary>Makes the scenes among them known, so that they can be loaded by name.</summary>
    public static void RegisterScenes() => Find()?.RegisterScenes();

    private static Package? Find()
    {
        var file = Path.Combine(Folders.Packaged, FileName);
        if (openedFrom == file)
            return package.Alive();
        package?.Unload(destroyObjects: false);
        package = null;
        openedFrom = file;
        try
        {
            package = Package.Open(file);
        }
        catch (InvalidDataException fault)
        {
            EngineLog.Error(fault.Message);
        }
        return package;
    }
}
