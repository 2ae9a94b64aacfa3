namespace Game;

public static partial class Util
{
    /// <summary>The folders that hold scripts, each ending in a slash; the first that has a file wins.</summary>
    [ClosedToScripts]
    public static readonly List<string> luaPaths = [InstalledScripts];

    private static string InstalledScripts => Folders.Persistent + "/Resource/Lua/";

    public static string SearchLuaPath(string relativeName)
    {
        foreach (var folder in luaPaths)
        {
            if (File.Exists(folder + relativeName))
                return folder + relativeName;
        }

        return "";
    }

    /// <summary>The file of a module: Logic.Bag stands in Logic/Bag.lua.</summary>
    public static string LuaPath(string moduleName)
    {
        if (moduleName.EndsWith(".lua", StringComparison.Ordinal))
            moduleName = moduleName[..moduleName.LastIndexOf('.')];
        return SearchLuaPath(moduleName.Replace('.', '/') + ".lua");
    }

    public static List<string> GetLuaPaths() => [.. luaPaths];

    /// <summary>Scripts may add folders too, so only the client's data folders are taken.</summary>
    public static void AddLuaPath(string folder)
    {
        if (luaPaths.Contains(folder))
            return;
        PathGuard.ForReading(folder);
        luaPaths.Add(folder.EndsWith('/') ? folder : folder + "/");
    }

    public static void RemoveLuaPath(string folder) => luaPaths.Remove(folder);

    internal static void ResetLuaPaths()
    {
        luaPaths.Clear();
        luaPaths.Add(InstalledScripts);
    }
}
