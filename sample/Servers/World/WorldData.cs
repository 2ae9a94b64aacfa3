using System.Globalization;
using System.Xml.Linq;

namespace Sample.Servers;

/// <summary>What the packaged world says: its design tables and the walk grid of each scene. Client and servers read the same files.</summary>
public sealed record WorldData(DBConfigManager Tables, IReadOnlyDictionary<uint, QVMapData> Grids)
{
    /// <summary>Null when no world is packaged in that folder: then the servers only sign players in.</summary>
    public static WorldData? Load(string packaged)
    {
        var folder = Path.Combine(packaged, "Resource");
        var (list, design) = (Path.Combine(folder, "wwwResource.ab"), Path.Combine(folder, "TextAsset", "db.asset"));
        if (!File.Exists(list) || !File.Exists(design))
            return null;
        var grids = new Dictionary<uint, QVMapData>();
        foreach (var asset in XDocument.Parse(Read<TextAsset>(list).Text).Root!.Elements("SerializeFile").Elements("Asset"))
        {
            var id = uint.Parse(asset.Attribute("Id")!.Value, CultureInfo.InvariantCulture);
            grids[id] = Read<QVMapData>(Path.Combine(folder, "SerializeFile", asset.Attribute("Name")!.Value + ".asset"));
        }
        var tables = Read<DBConfigManager>(design);
        tables.Init();
        tables.Analyze(null);
        return new WorldData(tables, grids);
    }

    private static T Read<T>(string path) where T : class
    {
        var package = Package.Open(path);
        try
        {
            return package.Main as T ?? throw new InvalidDataException($"{path} holds no {typeof(T).Name}");
        }
        finally
        {
            package.Unload(false);
        }
    }
}
