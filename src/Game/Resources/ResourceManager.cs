using System.Collections;

namespace Game;

/// <summary>
/// All resources by kind and id. Loads are asked for here: the callback gets the resource once it is loaded, at once when
/// it already is, and also when it failed. Clients in store review get the review variant of a resource where there is one.
/// </summary>
public static partial class ResourceManager
{
    public const string ResourceModel_ResTypeName = ResourceModel.ResTypeName;
    public const string ResourceAnimation_ResTypeName = ResourceAnimation.ResTypeName;
    public const string ResourceEffect_ResTypeName = ResourceEffect.ResTypeName;
    public const string ResourcePanel_ResTypeName = ResourcePanel.ResTypeName;
    public const string ResourceSequencer_ResTypeName = ResourceSequencer.ResTypeName;
    public const string ResourceAudio_ResTypeName = ResourceAudio.ResTypeName;
    public const string ResourceTextures_ResTypeName = ResourceTexture.ResTypeName;

    /// <summary>What names of review variants carry.</summary>
    internal const string ReviewMark = "ShenHe";

    private static readonly SortedDictionary<string, SortedDictionary<uint, QVResourceBase>> mResourceList = new(StringComparer.Ordinal);
    private static readonly SortedDictionary<string, SortedDictionary<string, QVResourceBase>> mResourceNameList = new(StringComparer.Ordinal);
    private static readonly SortedDictionary<string, Type> mName2TypeList = new(StringComparer.Ordinal);
    private static readonly Dictionary<object, QVResourceBase> mCitedObjs = [];

    /// <summary>How far behind a resource its review variant is numbered.</summary>
    private static readonly Dictionary<string, uint> ResType2CheckModeAddId = new()
    {
        [ResourceTexture.ResTypeName] = 1_000_000_000,
        [ResourceAtlas.ResTypeName] = 1_000_000,
        [ResourceModel.ResTypeName] = 100_000_000,
        [ResourcePanel.ResTypeName] = 100_000,
        [ResourceEffect.ResTypeName] = 1_000_000_000,
        [ResourceScene.ResTypeName] = 1_000_000_000,
        [ResourceAudio.ResTypeName] = 1_000_000_000,
    };

    /// <summary>How the packages of the list are read.</summary>
    public static EAssetDownloadType CurrentLoadType { get; set; } = EAssetDownloadType.ELoadFromCacheOrDownload;

    public static void Init()
    {
        ResourcePanel.RegisterRes();
        ResourceEffect.RegisterRes();
        ResourceTextAsset.RegisterRes();
        ResourceModel.RegisterRes();
        ResourceScene.RegisterRes();
        ResourceAtlas.RegisterRes();
        ResourceMaterial.RegisterRes();
        ResourceAnimation.RegisterRes();
        ResourceAudio.RegisterRes();
        ResourceSequencer.RegisterRes();
        ResourceTexture.RegisterRes();
        ResourceSerializeFile.RegisterRes();
        ResourceCursor.Register();
    }

    public static void AddResourceType(string typeName, Type kindClass)
    {
        if (!mName2TypeList.TryAdd(typeName, kindClass))
        {
            Log.Write(LogLevel.ERROR, "add TypeName {0} failed", [typeName]);
            return;
        }
        mResourceList.Add(typeName, []);
        mResourceNameList.Add(typeName, new SortedDictionary<string, QVResourceBase>(StringComparer.Ordinal));
    }

    public static SortedDictionary<string, Type> GetName2TypeList() => mName2TypeList;

    /// <summary>The id of the review variant, when the client is in review and there is one; else the id itself.</summary>
    public static uint GetResourceID(string typeName, uint id)
    {
        if (!ResType2CheckModeAddId.TryGetValue(typeName, out var offset) || !mResourceList.TryGetValue(typeName, out var table))
            return id;
        var variant = unchecked(id + offset);
        return table.ContainsKey(variant) && GameInstance.model.login.IsCheckModeStatus() ? variant : id;
    }

    /// <summary>Never loads.</summary>
    public static QVResourceBase? GetResource(string typeName, uint id) =>
        mResourceList.GetValueOrDefault(typeName)?.GetValueOrDefault(GetResourceID(typeName, id));

    public static QVResourceBase StartLoadResource(QVResourceBase resource)
    {
        if (!resource.IsLoading)
        {
            resource.Load();
            resource.IsLoading = true;
        }
        return resource;
    }

    public static QVResourceBase? StartLoadResource(string typeName, uint id) =>
        GetResource(typeName, id) is { } resource ? StartLoadResource(resource) : null;

    public static QVResourceBase LoadResourceByRes(QVResourceBase resource, Action<QVResourceBase>? loadComplete)
    {
        if (resource.IsSettled())
        {
            loadComplete?.Invoke(resource);
            return resource;
        }
        StartLoadResource(resource);
        resource.LoadedSingal.AddOnce(loadComplete);
        return resource;
    }

    public static QVResourceBase? LoadResource(string typeName, uint id, Action<QVResourceBase>? loadComplete)
    {
        if (GetResource(typeName, id) is { } resource)
            return LoadResourceByRes(resource, loadComplete);
        Log.Write(LogLevel.ERROR, "There is no QVResourceBase typeName{0},resourceID{1}", [typeName, id]);
        return null;
    }

    /// <summary>Unknown ones count as loaded: there is nothing to wait for.</summary>
    public static bool ResourceIsLoaded(string typeName, uint id) => GetResource(typeName, id)?.IsLoadDone() ?? true;

    /// <summary>Unknown ones count as loaded: there is nothing to wait for.</summary>
    public static bool ResourceIsLoadedToAsset(string typeName, uint id) => GetResource(typeName, id)?.IsLoadAndAssetDone() ?? true;

    /// <summary>Waits for a load that someone else has started.</summary>
    public static IEnumerator WaitResourceLoaded(string typeName, uint id)
    {
        var resource = GetResource(typeName, id);
        while (resource is { IsToAssets: false })
            yield return null;
    }

    public static IEnumerator WaitLoadAndDone(string typeName, uint id)
    {
        if (GetResource(typeName, id) is { } resource)
            yield return CoroutineManager.StartCoroutine(resource.WaitLoadAndDone());
    }

    public static IEnumerator LoadResources(List<QVResourceBase> resources)
    {
        foreach (var resource in resources)
            LoadResourceByRes(resource, null);
        foreach (var resource in resources)
        {
            while (!resource.IsToAssets)
                yield return null;
        }
    }

    public static bool IsAllDone(List<QVResourceBase> resources) => resources.TrueForAll(static resource => resource.IsToAssets);

    public static SortedDictionary<uint, QVResourceBase>? GetAllResourceByType(string typeName) => mResourceList.GetValueOrDefault(typeName);

    /// <summary>Appends a resource to the list, which is made when absent; id 0, unknown ones and repeated ones are left out.</summary>
    public static List<QVResourceBase> AddResToList(string typeName, uint id, List<QVResourceBase>? list)
    {
        list ??= [];
        if (id != 0 && GetResource(typeName, id) is { } resource && !list.Contains(resource))
            list.Add(resource);
        return list;
    }

    /// <summary>The same with a group.</summary>
    public static ResourceGroup AddResToGroup(string typeName, uint id, ResourceGroup? group)
    {
        group ??= new ResourceGroup();
        if (id != 0 && GetResource(typeName, id) is { } resource && !group.Contains(resource))
            group.Add(resource);
        return group;
    }

    /// <summary>Closes the packages of a resource and destroys what came from them, unless it is locked.</summary>
    public static void DisposeAndUnload(string typeName, uint id)
    {
        if (GetResource(typeName, id) is { isLock: false } resource)
            resource.DisposeAndUnload();
    }

    /// <summary>The same for a list, locked or not.</summary>
    public static void DesposeAndUnloads(List<QVResourceBase> resources)
    {
        foreach (var resource in resources)
            resource.DisposeAndUnload();
    }

    public static void UnloadAssets(string typeName, uint id) => GetResource(typeName, id)?.UnloadAssets();

    public static void UnloadSerialize(string typeName, uint id) => GetResource(typeName, id)?.UnloadSerialize();

    public static void Clear(string typeName, uint id)
    {
    }

    /// <summary>Remembers which resource an object was made from.</summary>
    public static void AddCitedCount(QVResourceBase resource, object? made)
    {
        if (made != null && mCitedObjs.TryAdd(made, resource))
            resource.AddCitedCount();
    }

    public static void ReduceCitedCount(object? made)
    {
        if (made != null && mCitedObjs.Remove(made, out var resource))
            resource.ReduceCitedCount();
    }

    /// <summary>Forgets all kinds and resources, so that a test starts from nothing.</summary>
    internal static void Reset()
    {
        mResourceList.Clear();
        mResourceNameList.Clear();
        mName2TypeList.Clear();
        mCitedObjs.Clear();
        m_resLevInfoList.Clear();
        listedLevels.Clear();
        m_resLevList.Clear();
        m_resLevSizeList.Clear();
    }

    private static QVResourceBase Make(string typeName) => (QVResourceBase)Activator.CreateInstance(mName2TypeList[typeName])!;
}
