namespace Game;

/// <summary>What is known of the level packages: which are missing, how large they are, which came in this run.</summary>
public static class VersionResourceHandler
{
    private static readonly Dictionary<string, VersionResourceStateInfo> mDicResDownStatus = [];

    public static VersionResourceStateInfo? GetResDownloadStatus(string url) => mDicResDownStatus.GetValueOrDefault(url);

    public static void SetResDownloadStatus(string url, bool isStatus)
    {
        if (!mDicResDownStatus.TryGetValue(url, out var info))
            mDicResDownStatus.Add(url, info = new VersionResourceStateInfo());
        info.m_state = isStatus;
        if (isStatus)
            info.m_saveTime = VersionResourceDownLoad.m_runTime;
    }

    /// <summary>The packages of a level that are still missing. A level without any is noted as complete, and later starts don't look for its files.</summary>
    public static List<string>? GetAlllLevResList(int resLevel)
    {
        if (ResourceManager.m_resLevList.TryGetValue(resLevel, out var missing))
            return missing;
        // Until the lists are made no level has one.
        if (VersionResourceHelp.isInit)
            Preferences.SetInt(ResourceManager.CompletionKey(resLevel), 1);
        return null;
    }

    /// <summary>KB that a level still lacks.</summary>
    public static int GetLevelSumSize(int level) => ResourceManager.m_resLevSizeList.GetValueOrDefault(level);

    internal static void Reset() => mDicResDownStatus.Clear();
}
