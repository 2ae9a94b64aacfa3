namespace Game;

/// <summary>The queue through which asset packages load.</summary>
public static class DownloadManager
{
    /// <summary>The per-frame step. The queue takes no items yet.</summary>
    public static void Update()
    {
    }
}
