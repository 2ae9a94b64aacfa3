namespace Game;

/// <summary>Which functions of the game are open, and which of them still wait for their display.</summary>
public class UnLockModel : QVActor
{
    private readonly List<uint> mUnLockIds = [];
    private readonly List<uint> mAddUnLockIds = [];

    public void AddUnLock(uint id) => throw new NotSupportedException("Displaying a newly opened function is not built yet");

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

    public void Clear()
    {
        mUnLockIds.Clear();
        mAddUnLockIds.Clear();
    }
}
