namespace Game;

/// <summary>A level package in the queue.</summary>
public sealed class VersionResourceDownLoadInfo(string url, string tempUrl, bool callLoad, bool isPassive)
{
    /// <summary>Kind and name, as the resource list gives them.</summary>
    public string m_url { get; } = url;

    /// <summary>The folder where it arrives.</summary>
    public string m_tempUrl { get; } = tempUrl;

    /// <summary>Failures so far.</summary>
    public int m_times { get; set; }

    /// <summary>Somebody waits to have it read.</summary>
    public bool m_callLoad { get; set; } = callLoad;

    /// <summary>The game needed it; otherwise it is fetched ahead.</summary>
    public bool IsPassiveDownload { get; set; } = isPassive;
}
