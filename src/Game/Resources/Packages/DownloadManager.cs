using System.Text.RegularExpressions;

namespace Game;

/// <summary>
/// The queue through which every asset package is read: one at a time, lower priorities first and among equals the
/// latest request first, so that the dependencies of a resource come before its own package.
/// </summary>
public static partial class DownloadManager
{
    /// <summary>Brings a package that isn't installed yet and then calls <see cref="DudgeVersionCallBack"/>.</summary>
    public delegate bool CompareCallBackAction(string url, bool callLoad, bool isPassiveDownload);

    internal const string LogSystem = "download";

    // Weak: a package that nobody holds any more may go.
    private static readonly Dictionary<string, WeakReference<DownloadItem>> cache = [];
    private static readonly List<DownloadItem> loading = [];
    private static readonly List<DownloadItem> waiting = [];
    private static readonly List<DownloadItem> tmpList = [];
    private static SortedDictionary<string, string>? mEncyptedKeys;
    private static CompareCallBackAction? mCompareAction;
    private static bool needSort;

    /// <summary>Makes the assets of developer items from their path. Without it they complete without an asset.</summary>
    public static Func<string, object?>? loadMainAssetAtPath { get; private set; }

    public static int maxLoading { get; set; } = 1;

    /// <summary>New attempts that a package gets after its first.</summary>
    public static int tryTimes { get; set; } = 2;

    public static bool hasError { get; private set; }

    /// <summary>A package finished in the last update.</summary>
    public static bool hasItemDone { get; private set; }

    public static string? LastErrorMsg { get; private set; }

    public static string? LastErrorUrl { get; private set; }

    public static long sizeLoaded { get; private set; }

    public static int totalLoaded { get; private set; }

    public static void Init(
        string persistentDataPathNoHead, string persistentDataPath, string streamingAssetsPath, string streamingAssetsPathNoHead,
        bool bAutoUpdate, Func<string, object?>? loadMainAssetAtPath, CompareCallBackAction? compareAction)
    {
        DownloadItem.mPersistentDataPathNoHead = persistentDataPathNoHead;
        DownloadItem.mPersistentDataPath = persistentDataPath;
        DownloadItem.mStreamingAssetsPath = streamingAssetsPath;
        DownloadItem.mStreamingAssetsPathNoHead = streamingAssetsPathNoHead;
        DownloadManager.loadMainAssetAtPath = loadMainAssetAtPath;
        mCompareAction = compareAction;
    }

    public static void SetEncyptedKeys(SortedDictionary<string, string> keys) => mEncyptedKeys = keys;

    /// <summary>Deletes the patched packages that a newer client was delivered with. What it has fetched besides stays.</summary>
    internal static void DropReplaced(string patched, string delivered)
    {
        if (!Directory.Exists(patched))
            return;
        foreach (var path in Directory.GetFiles(patched, "*", SearchOption.AllDirectories))
        {
            var file = Path.GetRelativePath(patched, path).Replace('\\', '/');
            var key = mEncyptedKeys?.GetValueOrDefault(KeyOf(Path.ChangeExtension(file, null))) ?? "";
            if (File.Exists(delivered + DownloadItem.DeliveredName(file, key)))
                File.Delete(path);
        }
    }

    /// <summary>A developer item, which reads no package.</summary>
    public static DownloadItem GetDownload(string url) => GetDownload(url, 0, 0, 0, true, 1, false);

    /// <summary>The one item of the package, queued unless it is done or on its way. One that failed is done until it may be whole.</summary>
    /// <param name="isLevelDownload">The package may not be installed yet; whoever brings it has it queued.</param>
    public static DownloadItem GetDownload(string url, uint version, int size, int priority, bool isResDebug, int level, bool isLevelDownload)
    {
        var key = KeyOf(url);
        if (!cache.TryGetValue(key, out var reference) || !reference.TryGetTarget(out var item))
        {
            item = new DownloadItem(url, version, size, priority, tryTimes, mEncyptedKeys?.GetValueOrDefault(key) ?? "", level) { mIsDebug = isResDebug };
            cache[key] = new WeakReference<DownloadItem>(item);
            if (level > 1)
                mCompareAction?.Invoke(url, true, true);
            else
                Enqueue(item, 0);
        }
        else if (item.IsDone ? item.hasError && item.MayBeWhole(item.LastFile) : !loading.Contains(item) && !waiting.Contains(item))
        {
            item.IsDone = false;
            if (isLevelDownload)
                mCompareAction?.Invoke(url, true, true);
            else
                Enqueue(item, waiting.Count);
        }
        return item;
    }

    /// <summary>The package of a level above the first is installed now.</summary>
    public static void DudgeVersionCallBack(string url) => GetDownload(url, 0, 0, 0, false, 1, false);

    /// <summary>A package that isn't installed is on its way: whoever shows a progress shows it moving.</summary>
    internal static void ReportFetched(string url, float share)
    {
        if (cache.TryGetValue(KeyOf(url), out var reference) && reference.TryGetTarget(out var item))
            item.Fetched = share;
    }

    /// <summary>A package that isn't installed can't be had now: those who wait for it go on without it.</summary>
    internal static void ReportMissing(string url, string reason)
    {
        if (!cache.TryGetValue(KeyOf(url), out var reference) || !reference.TryGetTarget(out var item)
            || item.IsDone || loading.Contains(item) || waiting.Contains(item))
            return;
        item.Miss(reason);
        Finish(item);
    }

    /// <summary>The per-frame step: closes packages, finishes what has been read, starts what waits.</summary>
    public static void Update()
    {
        AssetBundleDestroyer.DoDestroy();

        foreach (var item in loading)
        {
            if (item.CheckIsDone())
                tmpList.Add(item);
        }
        hasItemDone = tmpList.Count > 0;
        foreach (var item in tmpList)
            Finish(item);
        tmpList.Clear();

        while (loading.Count < maxLoading && waiting.Count > 0)
        {
            if (needSort)
                SortUtils.InsertionSort(waiting, static (one, other) => one.priority.CompareTo(other.priority));
            needSort = false;
            var next = waiting[0];
            waiting.RemoveAt(0);
            loading.Add(next);
            next.Start();
        }
    }

    public static void Cancel(DownloadItem item) => waiting.Remove(item);

    /// <summary>Forgets what waits; what is being read fails.</summary>
    public static void CancelAll()
    {
        waiting.Clear();
        foreach (var item in loading)
            item.Cancel();
    }

    public static List<DownloadItem> DebugGetAllDownloads() =>
        [.. cache.Values.Select(static reference => reference.TryGetTarget(out var item) ? item : null).OfType<DownloadItem>()];

    public static void DebugGetDownloadInfo(out int numItems, out int numLoading, out int numWaiting) =>
        (numItems, numLoading, numWaiting) = (DebugGetAllDownloads().Count, loading.Count, waiting.Count);

    /// <summary>The host of an address, or nothing.</summary>
    public static string? GetDomainFromUrl(string url) => Domain().Match(url) is { Success: true } match ? match.Value : null;

    /// <summary>Forgets every package, so that a test starts from nothing.</summary>
    internal static void Reset()
    {
        foreach (var package in DebugGetAllDownloads().Select(static item => item.sourceAB).OfType<Package>())
            package.Unload(destroyObjects: true);
        AssetBundleDestroyer.DoDestroy();
        cache.Clear();
        loading.Clear();
        waiting.Clear();
        mEncyptedKeys = null;
        hasError = false;
    }

    private static string KeyOf(string url) => "K" + url.Replace('/', '_');

    private static void Enqueue(DownloadItem item, int place)
    {
        item.Renew();
        waiting.Insert(place, item);
        needSort = true;
    }

    private static void Finish(DownloadItem item)
    {
        loading.Remove(item);
        item.IsDone = true;
        totalLoaded++;
        if (item.hasError)
        {
            (hasError, LastErrorUrl, LastErrorMsg) = (true, item.url, item.error);
            EngineLog.Warning($"Load Error: {item.error}, url: {item.url}, version: {item.version}, ips:{item.url}");
        }
        else if (!item.mIsDebug)
        {
            sizeLoaded += item.size;
        }
        item.FireCompleted();
    }

    [GeneratedRegex(@"(?<=://)[a-zA-Z\.0-9]+(?=\/)")]
    private static partial Regex Domain();
}
