using System.Collections;

namespace Game;

/// <summary>
/// One loadable resource: its own package and those it depends on. A load reads all of them, takes the assets out,
/// lets the kind of the resource work on the main one and announces the end, whether it went well or not.
/// </summary>
public class QVResourceBase
{
    private readonly List<DownloadItem> mDownItems = [];
    private readonly List<(DownloadItem Item, PackageFile File)> failed = [];
    private Routine? completing;
    private bool isToAssets;
    private uint mLoadingTime;

    /// <summary>Dispatched at the end of each load. A failed one leaves <see cref="res"/> empty.</summary>
    public readonly Signal<QVResourceBase> LoadedSingal = new();

    public SingleMainAsset? MainAsset { get; private set; }

    public List<SingleDependAsset> mDependList { get; } = [];

    /// <summary>Scripts that hold the assets count themselves here; then they aren't dropped.</summary>
    public ushort mCitedNum { get; set; }

    /// <summary>Seconds of game time between the loading and its announcement.</summary>
    public float mWaitTime { get; set; }

    public string Suffix { get; set; } = ".asset";

    public bool IsLoading { get; set; }

    /// <summary>A package of the last load failed.</summary>
    public bool hasError => failed.Count > 0;

    /// <summary>Loaded, worked on and announced.</summary>
    public bool IsToAssets
    {
        get => isToAssets;
        set
        {
            if (isToAssets && !value)
                res = null;
            isToAssets = value;
        }
    }

    /// <summary>Workers make the assets, over several frames.</summary>
    public bool IsSysToAssets { get; set; }

    /// <summary>Served by the developer loader, without packages.</summary>
    public bool mIsResDebug { get; private set; } = true;

    /// <summary>A locked resource keeps its loaded assets when unloading is asked.</summary>
    public bool isLock { get; set; }

    /// <summary>The packages only have to be open: nothing is taken out.</summary>
    public bool isSkipAsset { get; set; }

    /// <summary>The main asset.</summary>
    public object? res { get; private set; }

    /// <summary>What the resource is registered with: the table of its kind, or its class.</summary>
    public object? Type { get; set; }

    /// <summary>For scripts to keep, as the two below; the client itself reads none of them.</summary>
    public string? error { get; set; }

    public bool mIsDebug { get; set; }

    public bool AutoToAsset { get; set; }

    private bool IsModel => MainAsset?.AssetType == ResourceModel.ResTypeName;

    public void SetMainAsset(
        ulong id, uint version, string name, string assetType, uint totalSize, uint size, bool isResDebug, EAssetDownloadType loadType, int level)
    {
        mIsResDebug = isResDebug;
        MainAsset = new SingleMainAsset(version, name, totalSize, size, isResDebug) { AssetType = assetType, Level = level, LoadType = loadType };
    }

    public void AddDependAsset(string assetType, string name, uint version, uint size, bool isLock, EAssetDownloadType loadType, int level) =>
        mDependList.Add(new SingleDependAsset(name, version, size) { AssetType = assetType, Level = level, LoadType = loadType, isLock = isLock });

    /// <summary>All packages have been read, or have failed.</summary>
    public virtual bool IsLoadDone() => MainAsset is { } main && main.IsLoadDone() && mDependList.TrueForAll(static depend => depend.IsLoadDone());

    public virtual bool IsLoadAndAssetDone() => IsToAssets;

    public virtual void Load()
    {
        if (MainAsset is not { } main)
            return;
        ForgetMendedFailure();
        if (IsLoadDone())
        {
            oneLoadCompleted(main.loadItem!);
            return;
        }
        if (IsLoading)
            return;
        mLoadingTime = TimeUtils.GetTimeMs();
        if (IsModel)
            Log.Write(LogLevel.INFO, DownloadManager.LogSystem, "==========QVResourceBase 开始加载资源{0}_{1}", [main.AssetType, main.ResName]);
        main.Load(null);
        main.LoadCompletedEvent ??= oneLoadCompleted;
        foreach (var depend in mDependList)
        {
            depend.Load(this);
            depend.LoadCompletedEvent ??= oneLoadCompleted;
        }
        // Packages that others had loaded before have no end to report any more.
        if (IsLoadDone())
            oneLoadCompleted(main.loadItem!);
    }

    /// <summary>What a new request asks first: loaded, or failed with nothing changed since.</summary>
    public bool IsSettled()
    {
        ForgetMendedFailure();
        return IsToAssets;
    }

    public IEnumerator WaitLoadAndDone()
    {
        while (!IsToAssets)
            yield return null;
    }

    /// <summary>The packages once they were asked for, the main one first.</summary>
    public List<DownloadItem> GatherDownloadItem()
    {
        if (mDownItems.Count == 0 && MainAsset?.loadItem is { } main)
            mDownItems.AddRange([main, .. mDependList.Select(static depend => depend.loadItem).OfType<DownloadItem>()]);
        return mDownItems;
    }

    public List<SingleDependAsset> GetDependList() => mDependList;

    /// <summary>From 0 to 1, by bytes.</summary>
    public float GetLoadProgress()
    {
        if (IsToAssets)
            return 1;
        var items = GatherDownloadItem();
        return items.Count == 0 ? 0 : DownloadItem.GetLoadingProgress(items);
    }

    /// <summary>
    /// Closes the packages and destroys what came from them; shared ones stay while another loaded resource needs them.
    /// A load that is under way still reaches those who wait for it.
    /// </summary>
    public void DisposeAndUnload()
    {
        foreach (var depend in mDependList)
        {
            if (depend.loadItem is { } item && !item.IsNeededBesides(this))
                depend.DisposeAndUnload();
        }
        MainAsset?.DisposeAndUnload();
        var isWaitedFor = IsLoading;
        CoroutineManager.StopCoroutine(completing);
        res = null;
        Forget("DisposeAndUnload");
        if (isWaitedFor)
            ResourceManager.StartLoadResource(this);
    }

    /// <summary>Drops the assets and keeps the packages, so that the next load is quick.</summary>
    public void UnloadAssets()
    {
        if (mCitedNum == 0 && !isLock)
            Forget("UnloadAssets");
    }

    /// <summary>Does nothing: kinds whose package can go release it as soon as they are loaded.</summary>
    public void UnloadSerialize()
    {
    }

    public void AddCitedCount()
    {
    }

    public void ReduceCitedCount()
    {
    }

    /// <summary>The main package is installed.</summary>
    public bool isExist() => MainAsset is { } main
        && (mIsResDebug ? File.Exists($"{Folders.Packaged}/[Resources]/{main.ResName}") : main.isExist());

    /// <summary>The kind's own work on the loaded main asset.</summary>
    protected virtual void loadCompleted()
    {
    }

    private void oneLoadCompleted(DownloadItem item)
    {
        if (!IsLoadDone())
        {
            MainAsset?.Await();
            mDependList.ForEach(static depend => depend.Await());
            return;
        }
        if (completing is { Done: false })
            return;
        failed.Clear();
        foreach (var package in mDependList.Prepend(MainAsset!).Select(static asset => asset.loadItem!).Where(static package => package.hasError))
            failed.Add((package, package.LastFile));
        completing = CoroutineManager.StartCoroutine(mIsResDebug ? oneLoadCompleted_Debug() : oneLoadCompleted_ab(item));
    }

    private IEnumerator oneLoadCompleted_ab(DownloadItem item)
    {
        yield return null;
        if (!isSkipAsset)
        {
            foreach (var depend in mDependList)
            {
                if (IsSysToAssets)
                {
                    yield return depend.LoadAllAssetsAsync();
                    yield return null;
                }
                else
                {
                    depend.LoadAllAssets();
                }
            }
            if (IsSysToAssets)
                yield return MainAsset!.LoadAllAssetsAsync();
            else
                MainAsset!.LoadAllAssets();
            SaveAsset();
            yield return null;
        }
        if (mWaitTime != 0)
            yield return Wait.Seconds(mWaitTime);
        if (IsModel)
            Log.Write(LogLevel.INFO, DownloadManager.LogSystem, "==========QVResourceBase 加载完成:{0} {1}", [item.act_url, TimeUtils.GetTimeMs() - mLoadingTime]);
        loadCompleted();
        Announce();
    }

    private IEnumerator oneLoadCompleted_Debug()
    {
        yield return null;
        if (mWaitTime != 0)
            yield return Wait.Seconds(mWaitTime);
        SaveAsset();
        Announce();
        loadCompleted();
    }

    private void Announce()
    {
        // Until here a second request only adds its listener. From here a listener may unload the resource and load it again.
        completing = null;
        IsLoading = false;
        IsToAssets = true;
        LoadedSingal.Dispatch(this);
    }

    private void SaveAsset()
    {
        if (!isSkipAsset && res is null or IMortal { IsDestroyed: true } && MainAsset!.loadItem is { hasError: false } item)
            res = item.ToAssets();
    }

    /// <summary>
    /// Once a failed package may be whole, the resource has to be read again.
    /// What was made from it so far stays.
    /// </summary>
    private void ForgetMendedFailure()
    {
        if (IsLoading || !failed.Exists(static package => package.Item.MayBeWhole(package.File)))
            return;
        MainAsset?.loadItem?.Release();
        res = null;
        Forget("ForgetMendedFailure");
    }

    private void Forget(string why)
    {
        IsToAssets = false;
        IsLoading = false;
        if (IsModel)
            Log.Write(LogLevel.INFO, DownloadManager.LogSystem, "==========QVResourceBase {0}:{1}", [why, MainAsset!.ResName]);
    }
}
