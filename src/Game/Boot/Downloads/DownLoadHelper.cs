using System.Collections;

namespace Game;

/// <summary>
/// A queue of file downloads, two at a time, each on a worker of its own. Who asks hears of his download on the main thread,
/// once a frame while it runs and once at its end. One to which nothing comes for too long is given up.
/// </summary>
public static partial class DownLoadHelper
{
    public const byte SUCCESS = 0;
    public const byte FAILE = 1;
    public const byte PROCESS = 2;
    public const byte NOTMEMORY = 3;

    private const int MostRunning = 2;
    private const int MostIdleFrames = 900;
    private const float SecondsWithoutNetwork = 5;

    private static readonly OrderedDictionary<string, DownLoadNode> m_waitDownLoadNodes = [];
    private static readonly OrderedDictionary<string, DownLoadNode> m_downloadDic = [];
    private static readonly List<string> m_priorityList = [];
    private static readonly List<DownLoadNode> polled = [];
    private static Routine? scheduler;

    /// <summary>Queues a download, unless it is waiting already.</summary>
    /// <param name="nCrc">0 takes any file of the right length.</param>
    /// <param name="force">Also when it is running: it is repeated once that has ended, after a pause.</param>
    /// <param name="threadResultAction">Runs on the worker with the checked file, before the download counts as done; if it throws, the download has failed.</param>
    public static void DownLoad(
        string url, uint nCrc, string toDir, Action<DownLoadNode> resultAction, bool force, Action<DownLoadNode>? threadResultAction, string key)
    {
        var isRunning = m_downloadDic.ContainsKey(url);
        if (m_waitDownLoadNodes.ContainsKey(url) || isRunning && !force)
            return;
        m_waitDownLoadNodes.Add(url, new DownLoadNode(url, nCrc, toDir, key, resultAction, threadResultAction)
        {
            StartsAt = isRunning ? Clock.UnscaledNow + HttpFactory.AttemptPause.TotalSeconds : 0,
        });
        if (scheduler is not { Done: false })
            scheduler = CoroutineManager.StartCoroutine(CheckCallAction());
    }

    /// <summary>Has a waiting download start before all others.</summary>
    public static void IncreasePriority(string url)
    {
        if (m_waitDownLoadNodes.ContainsKey(url) && !m_downloadDic.ContainsKey(url))
            m_priorityList.Add(url);
    }

    /// <summary>Waiting and running ones.</summary>
    public static int GetCurDownLoadCount() => m_waitDownLoadNodes.Count + m_downloadDic.Count;

    /// <summary>Ends all downloads without a word to those who asked.</summary>
    public static void Dispose()
    {
        foreach (var node in m_downloadDic.Values)
            node.Abort();
        m_downloadDic.Clear();
        m_waitDownLoadNodes.Clear();
        m_priorityList.Clear();
        CoroutineManager.StopCoroutine(scheduler);
        scheduler = null;
    }

    /// <summary>Compares a finished file with what was announced. One that differs is deleted.</summary>
    public static bool CheckCrc(string filePath, uint nCrc, long currentSize, long totalSize)
    {
        if (FindDifference(filePath, nCrc, currentSize, totalSize) is not { } problem)
            return true;
        EngineLog.Error(problem);
        File.Delete(filePath);
        return false;
    }

    private static string? FindDifference(string filePath, uint nCrc, long currentSize, long totalSize)
    {
        if (!File.Exists(filePath))
            return "无文件引起的Crc错误";
        if (nCrc == 0)
            return currentSize == totalSize ? null : "文件字节流长度不同引起的Crc错误";
        var sum = QVCRC.OfFile(filePath);
        return sum == nCrc ? null : $"文件Crc不同引起的Crc错误当前Crc为：{sum} 服务器文件Crc {nCrc}";
    }

    private static IEnumerator CheckCallAction()
    {
        while (GetCurDownLoadCount() > 0)
        {
            if (Device.Reachability == Reachability.None)
            {
                yield return Wait.Seconds(SecondsWithoutNetwork);
                continue;
            }
            if (m_downloadDic.Count < MostRunning && FindNext() is { } next)
            {
                m_waitDownLoadNodes.Remove(next.url);
                m_priorityList.Remove(next.url);
                m_downloadDic.Add(next.url, next);
                next.Start();
            }
            Poll();
            yield return null;
        }
    }

    private static DownLoadNode? FindNext()
    {
        foreach (var url in m_priorityList)
        {
            if (m_waitDownLoadNodes.TryGetValue(url, out var node) && MayStart(node))
                return node;
        }
        foreach (var (_, node) in m_waitDownLoadNodes)
        {
            if (MayStart(node))
                return node;
        }
        return null;

        static bool MayStart(DownLoadNode node) => node.StartsAt <= Clock.UnscaledNow && !m_downloadDic.ContainsKey(node.url);
    }

    /// <summary>Tells all who wait how their downloads are, and lets go of those that have ended.</summary>
    private static void Poll()
    {
        // A copy: whoever hears of an end may ask for the next download, or end them all.
        polled.Clear();
        polled.AddRange(m_downloadDic.Values);
        foreach (var node in polled)
        {
            node.Watch();
            Guard.Run(node.downloadAction, node);
            if (node.resultCode < PROCESS && m_downloadDic.GetValueOrDefault(node.url) == node)
                m_downloadDic.Remove(node.url);
        }
    }
}
