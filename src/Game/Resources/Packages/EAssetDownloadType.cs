namespace Game;

/// <summary>How a package is read. Types that name a file path read the file where it lies; the others read its address.</summary>
public enum EAssetDownloadType
{
    ENone = 0,
    ELoadFromCacheOrDownload = 1,
    EWWW = 2,

    /// <summary>At once, within the frame that starts it.</summary>
    ELoadFile = 3,

    /// <summary>At once, as <see cref="ELoadFile"/>.</summary>
    ELoadCryptionFile = 4,
    EFile = 5,
}
