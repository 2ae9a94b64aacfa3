using System.Collections;
using System.Xml.Linq;

namespace Game;

/// <summary>Reads the lists that say which resources there are, where their packages lie and what each needs.</summary>
public static partial class ResourceManager
{
    private const string Shared = "shared";
    private const int LevelItemsInFrame = 20;

    private static readonly List<ResourceLevelInfo> m_resLevInfoList = [];
    private static readonly HashSet<(string Folder, string Package)> listedLevels = [];

    /// <summary>For each level the packages that are still to be fetched.</summary>
    public static readonly Dictionary<int, List<string>> m_resLevList = [];

    /// <summary>For each level the KB that are still to be fetched.</summary>
    public static readonly Dictionary<int, int> m_resLevSizeList = [];

    /// <summary>How many packages aren't delivered with the client.</summary>
    internal static int LevelItemCount => m_resLevInfoList.Count;

    /// <summary>The version that the resource list gives itself.</summary>
    public static uint svnVersion { get; private set; }

    public static void InitEncryptedKey(TextAsset? asset)
    {
        if (asset != null)
            InitEncryptedKey(asset.Text);
    }

    /// <summary>Reads the keys of disguised packages.</summary>
    public static void InitEncryptedKey(string text)
    {
        if (ListElement.ReadRoot(text, "Encrypted") is not { } root)
            return;
        var keys = new SortedDictionary<string, string>(StringComparer.Ordinal);
        foreach (var package in root.Elements())
            keys[package.Name.LocalName] = package.Attribute("Key")?.Value ?? "";
        DownloadManager.SetEncyptedKeys(keys);
    }

    public static void InitWWWResourceConfig(TextAsset asset) => InitWWWResourceConfig(asset.Text);

    /// <summary>Reads the resource list. A wrong element is logged and left out.</summary>
    public static void InitWWWResourceConfig(string text)
    {
        if (ListElement.ReadRoot(text, "AssetList") is not { } root)
            return;
        if (uint.TryParse(root.Attribute("SvnVersion")?.Value, out var version))
            svnVersion = version;
        foreach (var typeName in mResourceList.Keys)
        {
            foreach (var asset in root.Element(typeName)?.Elements("Asset") ?? [])
                AddListed(typeName, new ListElement(asset));
        }
        GameInstance.signals.packet.ResourceFileReady.Dispatch();
    }

    /// <summary>Finds out which packages of the higher levels are still to be fetched, a few each frame, then has them fetched.</summary>
    public static IEnumerator LoadResourceLevelList()
    {
        var count = 0;
        foreach (var info in m_resLevInfoList)
        {
            InitLevelList(info.level, info.name, info.size, info.typeName, info.main, ref count);
            if (count < LevelItemsInFrame)
                continue;
            count = 0;
            yield return null;
        }
        VersionResourceHelp.Init();
    }

    /// <summary>The preference that says of a level that all its packages are installed.</summary>
    internal static string CompletionKey(int level) => $"{level}LevelResDownOver{ConfigFile.instance.StreamVersion}";

    /// <summary>Reads the level packages from the list file of a developer's machine.</summary>
    public static void TestInitLevelDownloadWWW()
    {
        var file = Path.Combine(Folders.Packaged, "wwwResource.xml");
        if (!File.Exists(file) || ListElement.ReadRoot(File.ReadAllText(file), "AssetList") is not { } root)
            return;
        foreach (var asset in root.Elements().Elements())
        {
            AddListedLevel(new ListElement(asset), asset.Attribute("AssetType")?.Value ?? "", true);
            foreach (var depend in asset.Elements())
                AddListedLevel(new ListElement(depend), Shared, false);
        }
    }

    /// <summary>Reads a table of resources that a developer loader serves by path. The text's name is that of the kind.</summary>
    public static void InitSingleResourceConfig(TextAsset? asset)
    {
        if (asset is null)
            return;
        var typeName = asset.Name.Replace(ReviewMark, "");
        if (!mResourceList.TryGetValue(typeName, out var table))
        {
            Log.Write(LogLevel.ERROR, "cant find res Type {0}", [typeName]);
            return;
        }
        var names = mResourceNameList[typeName];
        var file = new TabFile(asset.Name, asset.Text);
        while (file.Next())
        {
            var id = file.Get<uint>("id");
            var path = file.Get<string>("FilePath") ?? "";
            if (names.TryGetValue(path, out var known))
            {
                table.TryAdd(id, known);
                continue;
            }
            if (table.ContainsKey(id))
            {
                Log.Write(LogLevel.WARN, "the same key in name:{0} id:{1}", [asset.Name, id]);
                continue;
            }
            var resource = Make(typeName);
            resource.Type = mName2TypeList[typeName];
            resource.SetMainAsset(id, 0, path, asset.Name, 0, 0, true, CurrentLoadType, file.HasKey<int>("Level") ? file.Get<int>("Level") : 1);
            table.Add(id, resource);
            names.Add(path, resource);
        }
    }

    private static void AddListed(string typeName, ListElement asset)
    {
        var (table, names) = (mResourceList[typeName], mResourceNameList[typeName]);
        var (id, version, level) = (asset.Number("Id"), asset.Number("Version"), (int)asset.Number("Level"));
        var (total, size) = (asset.Bytes("TotalSize"), asset.Bytes("Size"));
        var name = asset.PackageName("Name");
        if (!asset.IsSound())
            return;
        if (table.ContainsKey(id))
        {
            Log.Write(LogLevel.WARN, "{0} {1} is listed twice; {2} is left out", [typeName, id, name]);
            return;
        }
        if (names.TryGetValue(name, out var known))
        {
            table.Add(id, known);
            return;
        }

        var resource = Make(typeName);
        resource.Type = table;
        resource.SetMainAsset(id, version, name, typeName, total, size, false, CurrentLoadType, level);
        var folder = asset.Element.Attribute("Type") is null ? "" : asset.PackageName("Type");
        var dependencies = asset.Element.Elements("Depend").Select(static element => new ListElement(element)).ToList();
        foreach (var depend in dependencies)
        {
            resource.AddDependAsset(folder, depend.Number("Name").ToString(), depend.Number("Version"), depend.Bytes("Size"),
                depend.Number("Islock") == 1, CurrentLoadType, (int)depend.Number("Level"));
        }
        if (!asset.IsSound() || !dependencies.TrueForAll(static depend => depend.IsSound()))
            return;
        AddResLevInfo(level, name, (int)asset.Kilobytes("Size"), typeName, true);
        foreach (var depend in dependencies)
            AddResLevInfo((int)depend.Number("Level"), depend.Number("Name").ToString(), (int)depend.Kilobytes("Size"), Shared, false);
        table.Add(id, resource);
        names.Add(name, resource);
    }

    private static void AddListedLevel(ListElement element, string typeName, bool main)
    {
        var (level, name, size) = ((int)element.Number("Level"), element.PackageName("Name"), (int)element.Kilobytes("Size"));
        if (element.IsSound())
            AddResLevInfo(level, name, size, typeName, main);
    }

    /// <summary>Packages of the first level come with the client; the others are noted once.</summary>
    private static void AddResLevInfo(int level, string name, int size, string typeName, bool main)
    {
        if (level < 2 || !listedLevels.Add((typeName, name)))
            return;
        var info = new ResourceLevelInfo();
        info.SetInfo(level, name, size, typeName, main);
        m_resLevInfoList.Add(info);
    }

    private static void InitLevelList(int level, string name, int size, string typeName, bool main, ref int count)
    {
        if (level < 2)
            return;
        if (!m_resLevList.TryGetValue(level, out var urls))
            m_resLevList.Add(level, urls = []);
        // The whole level has been fetched before.
        if (Preferences.Has(CompletionKey(level)))
            return;
        var url = $"{(main ? typeName : Shared)}/{name}";
        if (urls.Contains(url))
            return;
        count++;
        if (File.Exists($"{Folders.Persistent}/Resource/{url}.asset"))
            return;
        urls.Add(url);
        m_resLevSizeList[level] = m_resLevSizeList.GetValueOrDefault(level) + size;
    }
}
