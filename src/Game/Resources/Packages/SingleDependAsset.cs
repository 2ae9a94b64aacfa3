namespace Game;

/// <summary>A package that a resource needs beside its own. Several resources may name the same one.</summary>
public class SingleDependAsset(string name, uint version, uint size)
{
    public delegate void SDALoadCompletedDelegate(DownloadItem item);

    private DownloadItem? m_downLoad;
    private EAssetDownloadType mLoadType = EAssetDownloadType.ELoadFromCacheOrDownload;
    private bool mIsLock;

    public string ResName { get; } = name;

    public uint Version { get; } = version;

    /// <summary>Bytes.</summary>
    public uint Size { get; } = size;

    /// <summary>The package's folder; empty for the one that all resources share.</summary>
    public string AssetType { get; set; } = "";

    /// <summary>1 comes with the client; higher ones are fetched when they are needed.</summary>
    public int Level { get; set; } = 1;

    public SDALoadCompletedDelegate? LoadCompletedEvent { get; set; }

    public bool isLock
    {
        get => mIsLock;
        set
        {
            mIsLock = value;
            if (m_downLoad != null)
                m_downLoad.isLock = value;
        }
    }

    public EAssetDownloadType LoadType
    {
        get => mLoadType;
        set
        {
            mLoadType = value;
            if (m_downLoad != null)
                m_downLoad.loadType = value;
        }
    }

    /// <summary>The queue's item; nothing until the package was first asked for.</summary>
    public DownloadItem? loadItem => m_downLoad;

    public object? mainAsset => m_downLoad?.sourceAB?.Main;

    private string Url => (AssetType.Length > 0 ? AssetType : "shared") + "/" + ResName;

    public bool IsLoadDone() => m_downLoad is { IsDone: true };

    public virtual void Load(QVResourceBase? owner)
    {
        // Locked packages wait until all others are read.
        Take(DownloadManager.GetDownload(Url, Version, (int)Size, isLock ? 1 : 0, false, Math.Max(Level, 1), Level > 1), owner);
    }

    public bool isExist() => DownloadItem.Exists(Url);

    public object[]? LoadAllAssets() => m_downLoad?.sourceAB?.GetAll().ToArray();

    public AssetsLoad? LoadAllAssetsAsync() => m_downLoad?.sourceAB?.GetAllAsync();

    public void DisposeAndUnload()
    {
        if (m_downLoad is { isLock: false })
            m_downLoad.DisposeAndUnload();
    }

    public void UnloadSerialize(QVResourceBase? owner) => m_downLoad?.UnloadSerialize(owner);

    protected void Take(DownloadItem item, QVResourceBase? owner)
    {
        m_downLoad = item;
        item.isLock = isLock;
        item.loadType = LoadType;
        if (owner != null)
            item.AddByCited(owner);
        if (item.IsDone)
            LoadCompleted(item);
        else
            Await();
    }

    /// <summary>Reports the end of a package that is being read, also when another resource has it read again.</summary>
    internal void Await()
    {
        if (m_downLoad is not { IsDone: false } item)
            return;
        item.LoadCompletedEvent -= LoadCompleted;
        item.LoadCompletedEvent += LoadCompleted;
    }

    protected void LoadCompleted(DownloadItem item) => LoadCompletedEvent?.Invoke(item);
}
