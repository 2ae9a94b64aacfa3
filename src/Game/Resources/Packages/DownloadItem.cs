using System.Security.Cryptography;
using System.Text;

namespace Game;

/// <summary>One asset package, whoever asks for it: waiting, being read, loaded or failed.</summary>
public sealed class DownloadItem
{
    public delegate void LoadCompletedDelegate(DownloadItem item);

    private const string Suffix = ".asset";
    private const float LongestStall = 10;
    private const float SecondsBetweenFetches = 10;

    // Patched packages lie in the first folder, delivered ones in the second; both also as addresses.
    public static string mPersistentDataPathNoHead = "";
    public static string mPersistentDataPath = "";
    public static string mStreamingAssetsPath = "";
    public static string mStreamingAssetsPathNoHead = "";

    private readonly List<QVResourceBase> mByCiteds = [];
    private readonly int allRetries;
    private PackageFile lastFile;
    private float _time_start;
    private int steps;
    private float fetchAgainAt = float.PositiveInfinity;
    private PackageLoad? www;
    private Package? mSourceAB;

    internal DownloadItem(string url, uint version, int size, int priority, int tryTimes, string encyptedKey, int level)
    {
        (this.url, this.version, this.size, this.priority, this.encyptedKey, this.level) = (url, version, size, priority, encyptedKey, level);
        retryTimes = allRetries = tryTimes;
    }

    ~DownloadItem()
    {
        if ((mSourceAB ?? www?.Package) is { } package)
            AssetBundleDestroyer.Add(package, disposing: false);
    }

    /// <summary>Runs once when the package is loaded or has failed, then forgets its listeners.</summary>
    public event LoadCompletedDelegate? LoadCompletedEvent;

    public Package? sourceAB => mSourceAB.Alive();

    /// <summary>The file that was last read.</summary>
    public string act_url { get; private set; } = "";

    public string error { get; private set; } = "";

    public bool hasError { get; private set; }

    /// <summary>Lower ones are read first.</summary>
    public int priority { get; }

    public int retryTimes { get; private set; }

    /// <summary>Undoes the disguise of a delivered package; empty for plain ones.</summary>
    public string encyptedKey { get; }

    /// <summary>Bytes, as the list gives them.</summary>
    public int size { get; }

    /// <summary>Below the package folders. The suffix joins it when the package is first read.</summary>
    public string url { get; private set; }

    /// <summary>Every new attempt raises it, so that no cache answers with what failed.</summary>
    public uint version { get; private set; }

    public int level { get; }

    /// <summary>Served by the developer loader; no package is read.</summary>
    public bool mIsDebug { get; internal set; }

    /// <summary>A locked package stays loaded once it is.</summary>
    public bool isLock { get; set; }

    public EAssetDownloadType loadType { get; set; } = EAssetDownloadType.ELoadFile;

    /// <summary>Loaded or failed, and announced.</summary>
    public bool IsDone { get; internal set; }

    /// <summary>It was damaged, no delivered one takes its place, and only the next start brings it back.</summary>
    internal bool IsLost { get; private set; }

    internal uint mLoadingTime { get; private set; }

    /// <summary>How much of a package that isn't installed has come over the line, from 0 to 1.</summary>
    internal float Fetched { get; set; }

    public static string GetMD5(string text) => Convert.ToHexStringLower(MD5.HashData(Encoding.UTF8.GetBytes(text)));

    public static bool IsAllDone(IReadOnlyCollection<DownloadItem> items) => items.All(static item => item.IsDone);

    public static float GetLoadingProgress(IReadOnlyCollection<DownloadItem> items)
    {
        GetLoadingProgress(items, out _, out _, out var progress);
        return progress;
    }

    /// <summary>Progress by bytes; packages of unknown size count only when all are done.</summary>
    public static void GetLoadingProgress(IReadOnlyCollection<DownloadItem> items, out long bytesLoaded, out long bytesTotal, out float progress)
    {
        bytesLoaded = bytesTotal = 0;
        foreach (var item in items)
        {
            bytesTotal += item.size;
            bytesLoaded += item.www is { Done: true } ? item.size : (long)(item.size * item.Fetched);
        }
        progress = IsAllDone(items) ? 1 : bytesTotal == 0 ? 0 : (float)bytesLoaded / bytesTotal;
    }

    /// <summary>The main asset, or nothing while the package isn't there.</summary>
    public object? ToAssets()
    {
        if (!IsDone || hasError)
            return null;
        if (mIsDebug)
            return DownloadManager.loadMainAssetAtPath?.Invoke(url);
        if (sourceAB is not { } package)
            return null;
        var main = package.Main;
        if (main is null)
            Log.Write(LogLevel.WARN, "资源查找不到:{0}", [act_url]);
        return main;
    }

    public void AddByCited(QVResourceBase entry)
    {
        if (!isLock && !mByCiteds.Contains(entry))
            mByCiteds.Add(entry);
    }

    public int GetByCityedCount() => mByCiteds.Count;

    public bool isExist() => Exists(url);

    /// <summary>Closes the package once no resource cites it as a dependency. What was taken out of it stays usable.</summary>
    public void UnloadSerialize(QVResourceBase? entry)
    {
        if (isLock)
            return;
        if (entry != null)
            mByCiteds.Remove(entry);
        if (mByCiteds.Count == 0)
            Unload(disposing: false);
    }

    /// <summary>Closes the package and destroys everything that was taken out of it.</summary>
    public void DisposeAndUnload() => Unload(disposing: true);

    internal static bool Exists(string url)
    {
        var file = FileOf(url);
        return File.Exists(mPersistentDataPathNoHead + file) || File.Exists(mStreamingAssetsPathNoHead + file);
    }

    /// <summary>Another resource that is loaded or loading needs the package as a dependency.</summary>
    internal bool IsNeededBesides(QVResourceBase entry) =>
        mByCiteds.Exists(other => other != entry && (other.IsLoading || other.IsToAssets));

    /// <summary>Gives the queue a new read to do; a package that failed gets all its attempts again.</summary>
    internal void Renew()
    {
        (IsDone, hasError, error, retryTimes, Fetched) = (false, false, "", allRetries, 0);
        www = null;
        fetchAgainAt = float.PositiveInfinity;
    }

    /// <summary>The file that the last read found, for <see cref="MayBeWhole"/>.</summary>
    internal PackageFile LastFile => lastFile;

    /// <summary>
    /// Whether a package that failed is worth another try: its file has appeared or changed since that read, or it could
    /// not be fetched and some time has passed.
    /// </summary>
    internal bool MayBeWhole(PackageFile read) => Clock.UnscaledNow >= fetchAgainAt || PackageFile.At(FindFile(out _)) != read;

    /// <summary>The package isn't installed and could not be fetched.</summary>
    internal void Miss(string reason)
    {
        Fail(reason);
        lastFile = PackageFile.At(FindFile(out _));
        fetchAgainAt = Clock.UnscaledNow + SecondsBetweenFetches;
    }

    /// <summary>Closes the package whoever needs it; what was taken out of it stays usable.</summary>
    internal void Release() => Unload(disposing: false);

    internal void Start()
    {
        mLoadingTime = TimeUtils.GetTimeMs();
        if (mIsDebug)
            return;
        if (www != null)
            throw new InvalidOperationException($"{url} is already being read");
        act_url = FindFile(out var isPatched);
        lastFile = PackageFile.At(act_url);
        if (!PathGuard.StaysInside(url))
        {
            Fail($"'{url}' leads out of the package folders");
            return;
        }
        url = FileOf(url);
        Log.Write(LogLevel.INFO, DownloadManager.LogSystem, "--------------------------加载路径：{0} 类型{1}", [act_url, loadType]);

        // Patches bring plain packages; only delivered ones are disguised.
        if (encyptedKey.Length > 0 && !isPatched)
            www = Package.OpenAsync(act_url, RemoveKey);
        else if (loadType is EAssetDownloadType.ELoadFile or EAssetDownloadType.ELoadCryptionFile)
            OpenNow();
        else
            www = Package.OpenAsync(act_url, mustBeWhole: isPatched);
        _time_start = Clock.Now;
        Log.Write(LogLevel.INFO, DownloadManager.LogSystem, "--------------------------开始加载{0}", [act_url]);
    }

    /// <summary>Asked once a frame while the package is being read; true when it is loaded or has failed for good.</summary>
    internal bool CheckIsDone()
    {
        if (hasError || sourceAB != null || www == null)
            return true;
        if (!www.Done)
        {
            // A slow disk is no reason to begin anew.
            if (www.Steps != steps)
                (steps, _time_start) = (www.Steps, Clock.Now);
            var passed = Clock.Now - _time_start;
            if (passed <= LongestStall || Retry())
                return false;
            Fail($"Timeout, start:{_time_start}, now:{Clock.Now}, pass:{passed}");
            return true;
        }
        mSourceAB = www.Package;
        if (mSourceAB == null)
        {
            var problem = www.Error!;
            if (DropDamaged())
                retryTimes++;
            if (Retry())
                return false;
            Fail(problem);
        }
        return true;
    }

    internal void FireCompleted()
    {
        var listeners = LoadCompletedEvent;
        LoadCompletedEvent = null;
        listeners?.Invoke(this);
        Log.Write(LogLevel.INFO, DownloadManager.LogSystem, "--------------------------加载完成{0}({1})", [url, TimeUtils.GetTimeMs() - mLoadingTime]);
    }

    /// <summary>Gives up a running read; the package counts as failed.</summary>
    internal void Cancel()
    {
        if (www is not { Done: false })
            return;
        retryTimes = 0;
        www.Cancel();
    }

    /// <summary>The file of a delivered package, which a key disguises.</summary>
    internal static string DeliveredName(string file, string key)
    {
        if (key.Length == 0)
            return file;
        var name = file.LastIndexOf('/') + 1;
        return file[..name] + GetMD5(file[name..] + key);
    }

    private static string FileOf(string url) => url.Contains('.') ? url : url + Suffix;

    private string FindFile(out bool isPatched)
    {
        var file = FileOf(url);
        var patched = mPersistentDataPathNoHead + file;
        isPatched = File.Exists(patched);
        return isPatched ? patched : mStreamingAssetsPathNoHead + DeliveredName(file, encyptedKey);
    }

    private byte[] RemoveKey(byte[] bytes)
    {
        for (var i = 0; i < bytes.Length; i++)
            bytes[i] ^= (byte)encyptedKey[i % encyptedKey.Length];
        return bytes;
    }

    private void OpenNow()
    {
        try
        {
            mSourceAB = Package.Open(act_url);
        }
        catch (InvalidDataException fault)
        {
            if (DropDamaged())
                Start();
            else
                Fail(fault.Message);
        }
    }

    /// <summary>
    /// After a power cut a patched package may be empty, half or full of zeros. It goes, so that the delivered one is read in its place,
    /// and the next start brings it back.
    /// </summary>
    private bool DropDamaged()
    {
        if (act_url != mPersistentDataPathNoHead + url)
            return false;
        try
        {
            // One that nobody can open now may be whole: too many files may be open.
            File.OpenHandle(act_url).Dispose();
            if (Package.IsWhole(act_url))
                return false;
            ConfigFile.instance.InstallAnew();
            File.Delete(act_url);
            // A small client has fetched by itself, or with its page, what was not delivered.
            if (!File.Exists(FindFile(out _)))
            {
                IsLost = level <= 1;
                if (IsLost)
                    Preferences.SetInt(HttpDownLoadManager.LevelPage, 0);
                else
                    fetchAgainAt = Clock.UnscaledNow;
            }
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            return false;
        }
        EngineLog.Warning($"{url} was damaged and is installed anew at the next start");
        return true;
    }

    private bool Retry()
    {
        www?.Cancel();
        if (retryTimes <= 0)
            return false;
        www = null;
        retryTimes--;
        version++;
        Start();
        return true;
    }

    private void Fail(string text) => (hasError, error) = (true, text);

    private void Unload(bool disposing)
    {
        // One that is still being read has nothing to give back, and others may be waiting for it.
        if (!IsDone)
            return;
        if (sourceAB is { } package)
            AssetBundleDestroyer.Add(package, disposing);
        mSourceAB = null;
        www = null;
        IsDone = false;
    }
}
