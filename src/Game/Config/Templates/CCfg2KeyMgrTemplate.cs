/*
 * Keeps rows in a sorted table of sorted tables, the outer by the first key and the inner by the
 * second. The base's Init and Analyze fill it through AddToTable. Lookups go through GetGroup, so
 * an unknown first key gives null instead of an exception.
 */
namespace Game;

/// <summary>A table whose rows are found by two keys. The first row with a pair of keys stays.</summary>
public abstract class CCfg2KeyMgrTemplate<TMgr, TKey1, TKey2, TRow> : TableManager<TRow>
    where TMgr : new()
    where TKey1 : notnull
    where TKey2 : notnull
    where TRow : class, ITabItemWith2Key<TKey1, TKey2>, new()
{
    protected SortedList<TKey1, SortedList<TKey2, TRow>> m_ItemTable = new(KeyOrder<TKey1>.Comparer);

    public virtual SortedList<TKey1, SortedList<TKey2, TRow>> ItemTable => m_ItemTable;

    private protected override bool IsFilled => m_ItemTable.Count > 0;

    private protected override bool StopsAtBadRow => true;

    public virtual TRow? GetConfig(TKey1 key1, TKey2 key2) => GetGroup(key1)?.GetValueOrDefault(key2);

    public virtual SortedList<TKey2, TRow>? GetGroup(TKey1 key1) => m_ItemTable.GetValueOrDefault(key1);

    public virtual bool Has(TKey1 key1, TKey2 key2) => GetConfig(key1, key2) is not null;

    public virtual SortedList<TKey2, TRow>? this[TKey1 key1] => GetGroup(key1);

    public virtual TRow? this[TKey1 key1, TKey2 key2] => GetConfig(key1, key2);

    private protected override bool AddToTable(TRow row, object line)
    {
        if (!m_ItemTable.TryGetValue(row.GetKey1(), out var rows))
            m_ItemTable.Add(row.GetKey1(), rows = new(KeyOrder<TKey2>.Comparer));
        // A repeated pair such as 3,1 returns false, which ends Init because of StopsAtBadRow,
        // while Analyze ignores the result and goes on.
        return rows.TryAdd(row.GetKey2(), row) || Fail($", multi key:{row.GetKey1()},{row.GetKey2()}, line:{line}");
    }
}
