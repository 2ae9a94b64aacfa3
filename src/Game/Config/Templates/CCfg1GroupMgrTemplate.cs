/*
 * Gathers rows into lists by key: the base reads each row and hands it to AddToTable, which finds
 * or makes the group. Rows of one key need not be adjacent, and GetGroup gives null for an unknown
 * key.
 */
namespace Game;

/// <summary>A table whose rows form groups under one key, each in the order of the table.</summary>
public abstract class CCfg1GroupMgrTemplate<TMgr, TKey, TRow> : TableManager<TRow>
    where TMgr : new()
    where TKey : notnull
    where TRow : class, ITabItemWith1Key<TKey>, new()
{
    protected SortedList<TKey, List<TRow>> m_ItemTable = new(KeyOrder<TKey>.Comparer);

    public virtual SortedList<TKey, List<TRow>> ItemTable => m_ItemTable;

    private protected override bool IsFilled => m_ItemTable.Count > 0;

    /// <summary>
    /// An unreadable row ends Init with false, and the rows before it stay in the table.
    /// </summary>
    private protected override bool StopsAtBadRow => true;

    public virtual List<TRow>? GetGroup(TKey key) => m_ItemTable.GetValueOrDefault(key);

    public virtual List<TRow>? this[TKey key] => GetGroup(key);

    private protected override bool AddToTable(TRow row, object line)
    {
        if (!m_ItemTable.TryGetValue(row.GetKey1(), out var group))
            m_ItemTable.Add(row.GetKey1(), group = []);
        group.Add(row);
        return true;
    }
}
