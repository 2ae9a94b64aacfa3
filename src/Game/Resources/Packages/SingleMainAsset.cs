namespace Game;

/// <summary>The package that holds a resource itself.</summary>
public class SingleMainAsset(uint version, string name, uint totalSize, uint size, bool isResDebug)
    : SingleDependAsset(name, version, size)
{
    /// <summary>Bytes of this package and all that the resource needs.</summary>
    public uint TotalSize { get; } = totalSize;

    /// <summary>Served by the developer loader.</summary>
    public bool mIsResDebug { get; } = isResDebug;

    public override void Load(QVResourceBase? owner)
    {
        if (mIsResDebug)
            Take(DownloadManager.GetDownload(ResName, Version, (int)Size, 0, true, Math.Max(Level, 1), Level > 1), null);
        else
            base.Load(null);
    }
}
