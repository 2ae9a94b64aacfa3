/*
 * Keeps one row per key in a sorted table, which the base's Init or Analyze fills through
 * AddToTable. Lookups give null for an unknown key.
 */
namespace Game;

/// <summary>A table whose rows are found by one key. The first row with a key stays.</summary>
public abstract class CCfg1KeyMgrTemplate<TMgr, TKey, TRow> : TableManager<TRow>
    where TMgr : new()
    where TKey : notnull
    where TRow : class, ITabItemWith1Key<TKey>, new()
{
    protected SortedList<TKey, TRow> m_ItemTable = new(KeyOrder<TKey>.Comparer);

    public virtual SortedList<TKey, TRow> ItemTable => m_ItemTable;

    private protected override bool IsFilled => m_ItemTable.Count > 0;

    public virtual TRow? GetConfig(TKey key) => m_ItemTable.GetValueOrDefault(key);

    public virtual bool Has(TKey key) => m_ItemTable.ContainsKey(key);

    public virtual TRow? this[TKey key] => GetConfig(key);

    /// <summary>
    /// Init adds to list, so rows left from before would mix with those of the text.
    /// </summary>
    private protected override void PrepareList() => list.Clear();

    /// <summary>
    /// With keys 5, 7, 5 the third row is logged and refused, and Init leaves it out of list and
    /// reads on.
    /// </summary>
    private protected override bool AddToTable(TRow row, object line) =>
        row.GetKey1() is not { } key ? Fail($", read line error, line:{line}")
        : m_ItemTable.TryAdd(key, row) || Fail($", multi key:{key}, line:{line}");

    private protected override bool FailToRead(int line) => Fail($" , read line error, line:{line} ");
}
