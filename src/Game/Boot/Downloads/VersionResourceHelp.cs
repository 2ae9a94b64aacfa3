using System.Collections;
using System.Globalization;

namespace Game;

/// <summary>
/// Fetches the missing packages of whole levels in the background while the player plays, one after the other. Scripts ask
/// for levels, pause the download and hear of its progress.
/// </summary>
public static class VersionResourceHelp
{
    private const string DOWNLOAD_OTHER_RES_SIGNAL = "DownloadOtherResSignal";
    private const int FilesBetweenSignals = 10;
    private const int MostRequestsInFrame = 100;
    private const int FilesOfTest = 10;

    private static Routine? mDownloadIE;
    private static int mNoticeUpNum;

    /// <summary>A level is being fetched.</summary>
    public static bool DownInBack { get; set; }

    /// <summary>No level is left to fetch.</summary>
    public static bool Over { get; set; }

    /// <summary>Scripts pause the download with it.</summary>
    public static bool Wait { get; set; }

    /// <summary>True from the first level of a series to the end of the last.</summary>
    public static bool mIsDownload { get; set; }

    /// <summary>Fetch from the address for tests.</summary>
    public static bool isTestMode { get; set; }

    public static bool isInit { get; set; }

    /// <summary>Files of the level that are done.</summary>
    public static int m_curCount { get; set; }

    public static int mCurResLevel { get; set; }

    /// <summary>What the level lacks; nothing while none is fetched.</summary>
    public static List<string>? m_resList { get; set; }

    /// <summary>Levels that were asked for meanwhile.</summary>
    public static List<int> m_levelList { get; set; } = [];

    /// <summary>The network as last seen: 0 none, 1 mobile data, 2 local.</summary>
    public static int mCurNetworkStatus { get; set; }

    /// <summary>KB of the level counted as done.</summary>
    public static int mCurDownloaded { get; set; }

    /// <summary>KB that the level lacked.</summary>
    public static int mCurLevelSumSize { get; set; }

    /// <summary>Packages of all higher levels together.</summary>
    public static int m_DownloadAllCount { get; set; }

    /// <summary>Those of them that are installed.</summary>
    public static int m_DownloadCurCount { get; set; }

    // The record of a level for the statistics.
    public static int m_perLevelFileCount { get; set; }

    public static long m_perLevelFileTimes { get; set; }

    public static long m_perLevelFileSize { get; set; }

    public static int m_lastResLevel { get; set; }

    /// <summary>Scripts set it; it goes with the notes on the order of packages.</summary>
    public static int m_instanceID { get; set; }

    public static int CurNetworkStatus => (int)Device.Reachability;

    /// <summary>Called once it is known which packages are missing.</summary>
    public static void Init()
    {
        mCurNetworkStatus = CurNetworkStatus;
        CalculateDownloadCount();
        isInit = true;
        Send("IsInit");
        if (m_levelList.Count > 0)
            GoOn();
    }

    /// <summary>Counts anew: what the game needed at once has been fetched without a series.</summary>
    public static void CalculateDownloadCount()
    {
        if (!DownInBack)
        {
            foreach (var missing in ResourceManager.m_resLevList.Values)
                missing.RemoveAll(VersionResourceDownLoad.IsFileExit);
        }
        m_DownloadAllCount = ResourceManager.LevelItemCount;
        m_DownloadCurCount = Math.Max(0, m_DownloadAllCount - ResourceManager.m_resLevList.Values.Sum(static missing => missing.Count));
    }

    /// <summary>Fetches a level, or notes it for later when another is being fetched or it isn't known yet what is missing.</summary>
    public static void LoadVersionResource(int resLevel)
    {
        if (!ServiceInfo.LevelRunMode)
        {
            // A client without levels was installed whole.
            GoOn();
            return;
        }
        if (!VersionResourceDownLoad.IsDownLoadAdrEnable())
            return;
        if (DownInBack || !isInit)
        {
            if (!m_levelList.Contains(resLevel))
                m_levelList.Add(resLevel);
            return;
        }
        m_resList = GetVersionResourceList(resLevel);
        if (m_resList is not { Count: > 0 })
        {
            GoOn();
            return;
        }
        DownInBack = true;
        Over = false;
        (m_curCount, mCurResLevel, mCurDownloaded) = (0, resLevel, 0);
        mCurLevelSumSize = VersionResourceHandler.GetLevelSumSize(resLevel);
        SetDownload(true);
        CoroutineManager.StopCoroutine(mDownloadIE);
        mDownloadIE = CoroutineManager.StartCoroutine(DownLoadVersionResources(m_resList));
    }

    public static List<string>? GetVersionResourceList(int resLevel) => VersionResourceHandler.GetAlllLevResList(resLevel);

    /// <summary>Packages are on their way, for whomever.</summary>
    public static bool InDown() => VersionResourceDownLoad.IsBusy;

    /// <summary>Whether there is no network at all. A change is told to scripts.</summary>
    public static bool IsNotReachable()
    {
        var status = CurNetworkStatus;
        if (status != mCurNetworkStatus)
        {
            mCurNetworkStatus = status;
            Send("NoticeNetworkStatusChange");
        }
        return status == (int)Reachability.None;
    }

    /// <summary>A file of the level is there.</summary>
    public static void OnResDownLoadSuccess(string url)
    {
        if (m_resList is not { Count: > 0 } files)
            return;
        m_curCount++;
        m_DownloadCurCount++;
        mCurDownloaded += Math.Min(mCurLevelSumSize, mCurLevelSumSize / files.Count);
        if (!mIsDownload)
            return;
        if (m_curCount == 1 || m_curCount == files.Count || mNoticeUpNum >= FilesBetweenSignals || mCurDownloaded >= mCurLevelSumSize)
        {
            mNoticeUpNum = 0;
            Send("DownloadResProgress", m_curCount, files.Count, mCurResLevel, m_DownloadCurCount, m_DownloadAllCount);
        }
        mNoticeUpNum++;
    }

    public static void DoSuccessStatistics() => ReportProcess(
        "", m_perLevelFileSize * 1000 / Math.Max(m_perLevelFileTimes, 1), "1", m_lastResLevel,
        ("file_num", m_perLevelFileCount), ("size", m_perLevelFileSize), ("subcontracting_time", m_perLevelFileTimes));

    public static void ResetStatisticsRecord() => (m_perLevelFileCount, m_perLevelFileTimes, m_perLevelFileSize) = (0, 0, 0);

    /// <summary>Lets scripts try their progress display without fetching anything.</summary>
    public static void ResTestListener()
    {
        EngineLog.Error("测试函数调用");
        mCurNetworkStatus = CurNetworkStatus;
        SignalOf("TestDowanload").AddListener(OnTestDownload);
    }

    public static void OnTestDownload(BaseSignal signal, object?[] arguments) => CoroutineManager.StartCoroutine(TestDownload(
        0, arguments is [{ } count, ..] ? Convert.ToInt32(count, CultureInfo.InvariantCulture) : FilesOfTest));

    public static IEnumerator TestDownload(int curCount, int sumCount)
    {
        while (curCount < sumCount)
        {
            Send("NoticeNetworkStatusChange");
            while (Wait || mCurNetworkStatus == (int)Reachability.None)
                yield return null;
            yield return Engine.Wait.Seconds(0.1f);
            Send("DownloadResProgress", ++curCount, sumCount, 1);
        }
    }

    internal static void AddToStatistics(long milliseconds, long kilobytes)
    {
        if (m_perLevelFileCount > 0 && (!mIsDownload || m_lastResLevel != mCurResLevel))
        {
            DoSuccessStatistics();
            ResetStatisticsRecord();
        }
        m_perLevelFileCount++;
        m_perLevelFileTimes += milliseconds;
        m_perLevelFileSize += kilobytes;
        m_lastResLevel = mCurResLevel;
    }

    /// <summary>Tells the statistics how the download of level packages goes. Without a role its numbers are 0.</summary>
    internal static void ReportProcess(string reason, long speed, string status, int level, params (string Key, long Value)[] more)
    {
        var (platform, hero) = (PlatformHelp.SdkManager, GameInstance.hero);
        var members = new Dictionary<string, string>
        {
            ["accountid"] = Number(hero.AccountID),
            ["userid"] = Number(hero.ID),
            ["channel"] = platform.GetChannelID(),
            ["serverid"] = Number(hero.ServerID),
            ["reason"] = reason,
            ["speed"] = Number(speed),
            ["marksign"] = PlatformHelp.StartProcessTimeStr,
            ["status"] = status,
            ["type"] = Number(level),
            ["client_time"] = TimeHelper.GetTimestamp(),
        };
        foreach (var (key, value) in more)
            members[key] = Number(value);
        platform.zjStatistics("FenbaoProcess", members, false);

        static string Number(long value) => value.ToString(CultureInfo.InvariantCulture);
    }

    internal static void Reset()
    {
        (DownInBack, Over, Wait, mIsDownload, isTestMode, isInit) = (false, false, false, false, false, false);
        (m_curCount, mCurResLevel, mCurDownloaded, mCurLevelSumSize, mNoticeUpNum) = (0, 0, 0, 0, 0);
        (m_DownloadAllCount, m_DownloadCurCount, mCurNetworkStatus, m_lastResLevel, m_instanceID) = (0, 0, 0, 0, 0);
        (m_resList, mDownloadIE) = (null, null);
        m_levelList.Clear();
        ResetStatisticsRecord();
    }

    private static IEnumerator DownLoadVersionResources(List<string> files)
    {
        var requests = 0;
        foreach (var url in files)
        {
            // Also what the game needs at once goes first.
            while (Wait || IsNotReachable() || DownLoadHelper.GetCurDownLoadCount() > 0)
            {
                requests = 0;
                yield return null;
            }
            VersionResourceDownLoad.CompareVersionAndDownLoad(url, false, false, 0);
            if (++requests <= MostRequestsInFrame)
                continue;
            requests = 0;
            yield return null;
        }
        // The last one is still on its way and counts for this level.
        while (DownLoadHelper.GetCurDownLoadCount() > 0)
            yield return null;
        // What could not be fetched stays listed for the next time.
        files.RemoveAll(VersionResourceDownLoad.IsFileExit);
        m_resList = null;
        DownInBack = false;
        GoOn();
    }

    /// <summary>Takes the next level, or ends the series.</summary>
    private static void GoOn()
    {
        if (m_levelList.Count == 0)
        {
            Over = true;
            SetDownload(false);
            return;
        }
        var next = m_levelList[0];
        m_levelList.RemoveAt(0);
        LoadVersionResource(next);
    }

    private static void SetDownload(bool isDownload)
    {
        if (mIsDownload == isDownload)
            return;
        mIsDownload = isDownload;
        Send("IsDownload", isDownload);
    }

    private static BaseSignal SignalOf(string name) => GameInstance.signals.GetSignal(DOWNLOAD_OTHER_RES_SIGNAL, name);

    private static void Send(string name, params object?[] arguments) => SignalOf(name).Dispatch(arguments);
}
