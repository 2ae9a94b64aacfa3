namespace Game;

/// <summary>Which functions of the game are open, and which of them still wait for their display.</summary>
public class UnLockModel : QVActor
{
    private readonly List<uint> mUnLockIds = [];
    private readonly List<uint> mAddUnLockIds = [];

    /// <summary>
    /// Opens a function; one that is displayed first waits its turn. The newest comes first, but what belongs to a
    /// guide keeps its order at the end.
    /// </summary>
    public void AddUnLock(uint id)
    {
        if (GetUnLockConfig(id) is not { } row)
            return;
        var signals = GameInstance.signals.unLock;
        if (row.is_show != 1)
        {
            AddUnLockWithData(id);
            signals.AddUnLockNoShow.Dispatch(id);
            return;
        }
        if (mAddUnLockIds.Contains(id))
            return;
        mAddUnLockIds.Insert(row.guide_id != 0 ? mAddUnLockIds.Count : 0, id);
        signals.AddUnLockShow.Dispatch(id);
    }

    /// <summary>Opens a function without display.</summary>
    public void AddUnLockWithData(uint id)
    {
        if (!mUnLockIds.Contains(id))
            mUnLockIds.Add(id);
    }

    public void RemoveUnLock(uint id)
    {
        if (mUnLockIds.Remove(id))
            GameInstance.signals.unLock.RemoveUnLockShow.Dispatch(id);
    }

    public void CompleteUnLockEffect(uint id)
    {
        mAddUnLockIds.Remove(id);
        AddUnLockWithData(id);
    }

    public bool IsUnLock(uint id) => mUnLockIds.Contains(id);

    /// <summary>Open, or about to be displayed as open.</summary>
    public bool IsUnLockWithData(uint id) => IsUnLock(id) || mAddUnLockIds.Contains(id);

    /// <summary>The next function to display, 0 when none waits.</summary>
    public uint GetFirstUnLockShowID() => mAddUnLockIds.FirstOrDefault();

    public CfgUnLock? GetUnLockConfig(uint id) => GameInstance.confgis.cfgUnLockMgr.GetConfig(id);

    public void Clear()
    {
        mUnLockIds.Clear();
        mAddUnLockIds.Clear();
    }
}
