namespace Game;

/// <summary>One loadable resource.</summary>
public class QVResourceBase
{
    /// <summary>A locked resource keeps its loaded assets when unloading is asked.</summary>
    public bool isLock { get; set; }

    public bool IsLoading { get; set; }

    public virtual void Load() => throw new NotSupportedException("Resources do not load from packages yet");

    public void UnloadSerialize()
    {
    }

    /// <summary>Drops the loaded assets. Nothing loads yet, so there are none.</summary>
    public void UnloadAssets()
    {
    }
}
