namespace Game;

/// <summary>For scripts: the application's folders, its network, its end, and the downloads that they start and stop.</summary>
public static class PathHelper
{
    private static readonly TimeSpan SizeAnswerTime = TimeSpan.FromSeconds(3);

    public static string dataPath => Folders.Packaged;

    public static string GetPersistentDataPath() => Folders.Persistent;

    public static void QuitGame() => Host.Quit();

    /// <summary>Fetches the level page in the background, unless this run has begun to already.</summary>
    public static void DudgeDownLoadLvlPage(string url, string key)
    {
        if (!HttpDownLoadManager.instance.m_downLoadLvlPageBegin)
            CoroutineManager.StartCoroutine(HttpDownLoadManager.instance.DownLoadLvlPage(url, key));
    }

    /// <summary>Asks the server for the bytes of the level page. The game stands still until it answers, three seconds at most.</summary>
    public static long GetDownLoadLvlPageSize(string url)
    {
        using var answer = HttpFactory.Get(url, SizeAnswerTime);
        return answer.Content.Headers.ContentLength ?? 0;
    }

    public static void DoDownLoadLvlPageDirect(string key, Label des, Label error, ProgressBar progress, SceneObject box) =>
        CoroutineManager.StartCoroutine(HttpDownLoadManager.instance.DownLoadLvlPageDirect(key, des, error, progress, box));

    public static void CancelDownLoadLvlPageDirect() => HttpDownLoadManager.instance.m_lvlPageDirect = false;

    public static void CancelDownLoadLvlPageAllSpd() => HttpDownLoadManager.instance.m_allSpeed = false;

    public static bool DudgeInWifi() => Device.Reachability == Reachability.Local;

    public static void DownLoadPreDownLoad() => PreDownLoadManager.instance.DownWWWUpdateResource();
}
