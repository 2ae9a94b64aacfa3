namespace Game;

/// <summary>One loadable resource.</summary>
public class QVResourceBase
{
    /// <summary>A locked resource keeps its loaded assets when unloading is asked.</summary>
    public bool isLock { get; set; }

    public void UnloadSerialize()
    {
    }

    /// <summary>Drops the loaded assets. Nothing loads yet, so there are none.</summary>
    public void UnloadAssets()
    {
    }
}
