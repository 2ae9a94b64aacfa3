namespace Game;

/// <summary>Which functions of the game are open, and which of them still wait for their display.</summary>
public class UnLockModel : QVActor
{
    private const uint PlacesInPart = 1000;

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

    public void AddUnLock(uint[] ids) => Array.ForEach(ids, AddUnLock);

    /// <summary>Opens a function without display.</summary>
    public void AddUnLockWithData(uint id)
    {
        if (!mUnLockIds.Contains(id))
            mUnLockIds.Add(id);
    }

    public void AddUnLockWithData(uint[] ids) => Array.ForEach(ids, AddUnLockWithData);

    public void RemoveUnLock(uint[] ids) => Array.ForEach(ids, RemoveUnLock);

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

    /// <summary>All functions of a kind, open or not, by their ids.</summary>
    public List<uint> GetUnLocksByType(uint type) =>
        [.. GameInstance.confgis.cfgUnLockMgr.ItemTable.Values.Where(row => row.type == type).Select(static row => row.id)];

    /// <summary>The open functions that have their entry in this part of the screen in this mode, in the order of their places.</summary>
    public List<uint> GetPosType(uint postype, uint mode) =>
        [.. mUnLockIds.Select(GetUnLockConfig).OfType<CfgUnLock>()
            .Where(row => (row.showMode & mode) != 0 && row.pos / PlacesInPart == postype)
            .OrderBy(static row => row.pos).Select(static row => row.id)];

    /// <summary>The part of the screen where a function has its entry; -1 for an unknown one.</summary>
    public int GetUnLockPos(uint id) => GetUnLockConfig(id) is { } row ? (int)(row.pos / PlacesInPart) : -1;

    public void Clear()
    {
        mUnLockIds.Clear();
        mAddUnLockIds.Clear();
    }
}
