namespace Game;

/// <summary>The resources that exist once for each language, by id alone.</summary>
public static class LanResourceManager
{
    private const uint checkModeAddId = 1_000_000_000;

    private static readonly SortedDictionary<uint, QVResourceBase> mResourceList = [];

    public static string mLanguage = "zh_cn";

    /// <summary>A developer's own list of texts.</summary>
    public static readonly Dictionary<uint, string> mLanguageListByInspector = [];

    public static bool mInitLanguageByInspector { get; private set; }

    public static EAssetDownloadType CurrentLoadType { get; set; } = EAssetDownloadType.ELoadFromCacheOrDownload;

    public static void Init() => ResourceLanguage.RegisterRes();

    /// <summary>The id of the review variant, when the client is in review and there is one. The other operations take ids as they are.</summary>
    public static uint GetResourceID(uint id)
    {
        var variant = unchecked(id + checkModeAddId);
        return mResourceList.ContainsKey(variant) && GameInstance.model.login.IsCheckModeStatus() ? variant : id;
    }

    public static QVResourceBase? GetResource(uint id) => mResourceList.GetValueOrDefault(id);

    public static QVResourceBase? StartLoadResource(uint id) => GetResource(id) is { } resource ? StartLoadResource(resource) : null;

    public static QVResourceBase StartLoadResource(QVResourceBase resource) => ResourceManager.StartLoadResource(resource);

    public static QVResourceBase? LoadResource(uint id, Action<QVResourceBase>? loadComplete)
    {
        if (GetResource(id) is { } resource)
            return LoadResourceByRes(resource, loadComplete);
        Log.Write(LogLevel.ERROR, "There is no QVLanResourceBase resourceID = {0}", [id]);
        return null;
    }

    public static QVResourceBase LoadResourceByRes(QVResourceBase resource, Action<QVResourceBase>? loadComplete) =>
        ResourceManager.LoadResourceByRes(resource, loadComplete);

    public static void InitWWWResourceConfig(TextAsset asset) => InitWWWResourceConfig(asset.Text);

    /// <summary>Reads the list of the current language. A wrong element is logged and left out.</summary>
    public static void InitWWWResourceConfig(string text)
    {
        foreach (var asset in ListElement.ReadRoot(text, "AssetList")?.Element("Lan")?.Elements("Asset") ?? [])
        {
            var element = new ListElement(asset);
            var (id, version, name) = (element.Number("Id"), element.Number("Version"), element.PackageName("Name"));
            var (total, size) = (element.Bytes("TotalSize"), element.Bytes("Size"));
            if (!element.IsSound())
                continue;
            Add(id, "list", name, $"zlanguage/{ServiceInfo.Language}/lan", version, total, size, isDeveloper: false);
        }
    }

    /// <summary>Reads a table of resources that a developer loader serves by path.</summary>
    public static void InitSingleResourceConfig(TextAsset? asset)
    {
        if (asset is null)
            return;
        var file = new TabFile(asset.Name, asset.Text);
        while (file.Next())
            Add(file.Get<uint>("id"), asset.Name, $"ZLanguage/{ServiceInfo.Language}/{file.Get<string>("FilePath")}", asset.Name, 0, 0, 0, isDeveloper: true);
    }

    public static void InitLanguageByInspector()
    {
        if (mInitLanguageByInspector)
            return;
        mInitLanguageByInspector = true;
        mLanguageListByInspector.Clear();
    }

    /// <summary>Forgets all resources, so that a test starts from nothing.</summary>
    internal static void Reset() => mResourceList.Clear();

    private static void Add(uint id, string list, string name, string folder, uint version, uint total, uint size, bool isDeveloper)
    {
        if (mResourceList.ContainsKey(id))
        {
            Log.Write(LogLevel.WARN, "the same key in name:{0} id:{1}", [list, id]);
            return;
        }
        var resource = new ResourceLanguage();
        resource.SetMainAsset(id, version, name, folder, total, size, isDeveloper, CurrentLoadType, 1);
        mResourceList.Add(id, resource);
    }
}
