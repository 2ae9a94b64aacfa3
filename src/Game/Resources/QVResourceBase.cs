namespace Game;

/// <summary>One loadable resource.</summary>
public class QVResourceBase
{
    /// <summary>A locked resource keeps its loaded assets when unloading is asked.</summary>
    public bool isLock { get; set; }

    public void UnloadSerialize()
    {
    }
}
