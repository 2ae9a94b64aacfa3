using System.Collections;
using System.Collections.Concurrent;
using System.Globalization;
using System.Text;

namespace Game;

/// <summary>
/// Fetches packages of higher levels that aren't installed: for whoever waits to have one read, and for the background
/// download. A package arrives in a temporary folder and is moved to the others only when it is whole.
/// </summary>
public static class VersionResourceDownLoad
{
    private const int m_maxTimes = 2;
    private const int RecordsAtOnce = 20;
    private const uint WeakLine = 465039;
    private const string m_resCdn = "android/Resource/";
    private const string Failed = "Downloadr ResName = {0} error!";

    // Workers look their packages up here.
    private static readonly ConcurrentDictionary<string, VersionResourceDownLoadInfo> m_loading = [];
    private static readonly StringBuilder m_statisticsDownOrderInfo = new();
    private static int m_statisticsDownOrderCount;

    /// <summary>Seconds of this run.</summary>
    public static float m_runTime { get; private set; }

    /// <summary>Where level packages lie; the first update answer that names an address decides.</summary>
    public static string m_LevelHttpAdr { get; private set; } = "";

    /// <summary>The last package that was given up found the disk full.</summary>
    internal static bool LacksRoom { get; private set; }

    /// <summary>Packages are on their way or wait for it.</summary>
    internal static bool IsBusy => !m_loading.IsEmpty;

    private static string m_VelmirHttpAdr => ConfigFile.instance.FenBaoTestUrl;

    private static string m_tempFile => Folders.Persistent + "/LevelTemp/Resource/";

    private static string m_saveFile => Folders.Persistent + "/Resource/";

    /// <summary>The per-frame step: counts the run time that finished downloads are stamped with.</summary>
    public static void Tick() => m_runTime += Clock.Delta;

    public static void SetLevelHttpPath(string adr)
    {
        if (m_LevelHttpAdr == "" && adr != "")
            m_LevelHttpAdr = adr + "fenbao/";
    }

    /// <summary>Empty while no server has named an address.</summary>
    public static string GetDownLoadPath()
    {
        var address = VersionResourceHelp.isTestMode ? m_VelmirHttpAdr : m_LevelHttpAdr;
        return address == "" ? "" : address + m_resCdn;
    }

    public static bool IsDownLoadAdrEnable() => GetDownLoadPath() != "";

    public static bool IsFileExit(string url) => File.Exists(PathOf(url));

    /// <summary>Removes what an interrupted download has left.</summary>
    public static IEnumerator CleanVersionResourceDownTempData()
    {
        foreach (var name in new[] { "/temp", "/LevelTemp" })
        {
            MemoryState.Instance.Recycle(Folders.Persistent + name);
            SafeFile.RemoveFolder(Folders.Persistent + name);
        }
        yield break;
    }

    /// <summary>Whether a package is installed; one that isn't gets downloaded.</summary>
    /// <param name="callLoad">Have it read as soon as it is there.</param>
    /// <param name="isPassivedowanload">The game needs it; otherwise it is fetched ahead.</param>
    /// <param name="assetID">For the statistics; 0 for none.</param>
    public static bool CompareVersionAndDownLoad(string url, bool callLoad, bool isPassivedowanload, uint assetID)
    {
        if (!ServiceInfo.LevelRunMode)
        {
            // A client without levels was installed whole.
            DownloadManager.DudgeVersionCallBack(url);
            return true;
        }
        // After a power cut a file may be empty or half.
        var isInstalled = IsFileExit(url) && Package.CanOpen(PathOf(url));
        if (assetID != 0 && isPassivedowanload)
            StatisticsDownOrder(isInstalled, url, assetID);
        if (isInstalled)
        {
            if (!isPassivedowanload)
                VersionResourceHelp.OnResDownLoadSuccess(url);
            if (callLoad)
                DownloadManager.DudgeVersionCallBack(url);
            return true;
        }
        if (!url.Contains('/') || !PathGuard.StaysInside(url))
        {
            EngineLog.Error(StringHelper.Format(Failed, [url]));
            if (callLoad)
                DownloadManager.ReportMissing(url, "no name of a package");
            return false;
        }
        if (IsResDownloadQueueExist(url, callLoad, isPassivedowanload))
            return false;
        var info = new VersionResourceDownLoadInfo(url, m_tempFile + url[..url.LastIndexOf('/')], callLoad, isPassivedowanload);
        m_loading[url] = info;
        DownLoad(info, isRepeated: false);
        return false;
    }

    /// <summary>Whether a package is in the queue; what it is asked for now is added to what it was asked for before.</summary>
    public static bool IsResDownloadQueueExist(string url, bool callLoad, bool isPassivedowanload)
    {
        if (!m_loading.TryGetValue(url, out var info))
            return false;
        info.IsPassiveDownload &= isPassivedowanload;
        info.m_callLoad |= callLoad;
        return true;
    }

    internal static void Reset()
    {
        DownLoadHelper.Dispose();
        VersionResourceHandler.Reset();
        VersionResourceHelp.Reset();
        MemoryState.SetPlatform(null);
        m_loading.Clear();
        m_statisticsDownOrderInfo.Clear();
        m_statisticsDownOrderCount = 0;
        (m_runTime, m_LevelHttpAdr, LacksRoom) = (0, "", false);
    }

    private static string PathOf(string url) => $"{m_saveFile}{url}.asset";

    private static void DownLoad(VersionResourceDownLoadInfo info, bool isRepeated) => DownLoadHelper.DownLoad(
        $"{GetDownLoadPath()}{info.m_url}.asset", 0, info.m_tempUrl, DownLoadResFromServerAction, isRepeated, DownLoadResFromServerActionThread, info.m_url);

    private static void DownLoadResFromServerActionThread(DownLoadHelper.DownLoadNode node)
    {
        if (!m_loading.ContainsKey(node.key))
            return;
        if (Package.FindDamage(node.filePath) is { } damage)
            throw new InvalidDataException("damaged: " + damage);
        // With its name it counts as whole, so its bytes must be on the disk first.
        using (var file = File.OpenHandle(node.filePath, access: FileAccess.ReadWrite))
            RandomAccess.FlushToDisk(file);
        FileHelper.MoveFile(node.filePath, PathOf(node.key));
    }

    private static void DownLoadResFromServerAction(DownLoadHelper.DownLoadNode node)
    {
        if (!m_loading.TryGetValue(node.key, out var info))
            return;
        switch (node.resultCode)
        {
            case DownLoadHelper.PROCESS when info.m_callLoad:
                DownloadManager.ReportFetched(info.m_url, node.process / 100f);
                if (node.StandsStill)
                    ExplainDelay(info, WeakLine);
                break;
            case DownLoadHelper.FAILE when ++info.m_times <= m_maxTimes:
                Log.Write(LogLevel.WARN, "{0} is fetched again: {1}", [info.m_url, node.message]);
                ExplainDelay(info, node.LacksRoom ? FullDisk.Text : WeakLine);
                DownLoad(info, isRepeated: true);
                break;
            case DownLoadHelper.FAILE:
                m_loading.TryRemove(node.key, out _);
                LacksRoom = node.LacksRoom;
                // The next series begins anew, and a part would only take the room that it needs.
                if (File.Exists(node.filePath))
                    File.Delete(node.filePath);
                GiveUp(info, node.message);
                break;
            case DownLoadHelper.SUCCESS:
                m_loading.TryRemove(node.key, out _);
                Finish(info, node);
                break;
        }
    }

    /// <summary>Whoever looks at the loading screen learns why it takes so long.</summary>
    private static void ExplainDelay(VersionResourceDownLoadInfo info, uint text)
    {
        if (info.m_callLoad && GameInstance.scene.IsLoading)
            GameInstance.scene.processText = text;
    }

    private static void Finish(VersionResourceDownLoadInfo info, DownLoadHelper.DownLoadNode node)
    {
        if (info.m_callLoad)
            DownloadManager.DudgeVersionCallBack(info.m_url);
        VersionResourceHandler.SetResDownloadStatus(info.m_url, true);
        if (info.IsPassiveDownload)
            return;
        VersionResourceHelp.OnResDownLoadSuccess(info.m_url);
        VersionResourceHelp.AddToStatistics(node.costTime / TimeSpan.TicksPerMillisecond, node.downLoadSize / 1024);
    }

    private static void GiveUp(VersionResourceDownLoadInfo info, string reason)
    {
        EngineLog.Error(StringHelper.Format(Failed, [info.m_url]) + " " + reason);
        VersionResourceHelp.ReportProcess(reason + info.m_tempUrl, 0, "2", VersionResourceHelp.mCurResLevel, ("subcontracting_time", 0));
        if (info.m_callLoad)
            DownloadManager.ReportMissing(info.m_url, reason);
    }

    /// <summary>Notes in which order the game needs packages. The notes are sent by the score, or when nothing is left to fetch.</summary>
    private static void StatisticsDownOrder(bool fileExit, string url, uint assetID)
    {
        var completed = !fileExit ? -1 : VersionResourceHandler.GetResDownloadStatus(url)?.m_saveTime ?? 0;
        m_statisticsDownOrderInfo.Append(m_statisticsDownOrderCount == 0 ? '[' : ',').Append(string.Format(
            CultureInfo.InvariantCulture,
            """{{"mac":"{0}","resourceid":"{1}", "use_time":"{2}","completed_time":"{3}","url":"{4}","status":"{5}","level":"{6}"}}""",
            PlatformHelp.Identifier, assetID, m_runTime, completed, url, fileExit ? 1 : -1, VersionResourceHelp.m_instanceID));
        if (++m_statisticsDownOrderCount < RecordsAtOnce && !VersionResourceHelp.Over)
            return;
        PlatformHelp.SdkManager.zjStatistics("FenbaoResource", m_statisticsDownOrderInfo.Append(']').ToString(), false);
        m_statisticsDownOrderInfo.Clear();
        m_statisticsDownOrderCount = 0;
    }
}
