namespace Game;

/// <summary>A table whose rows are found by two keys. The first row with a pair of keys stays.</summary>
public abstract class CCfg2KeyMgrTemplate<TMgr, TKey1, TKey2, TRow> : IConfigManager
    where TMgr : new()
    where TKey1 : notnull
    where TKey2 : notnull
    where TRow : class, ITabItemWith2Key<TKey1, TKey2>, new()
{
    protected SortedList<TKey1, SortedList<TKey2, TRow>> m_ItemTable = new(KeyOrder<TKey1>.Comparer);

    public List<TRow> list = [];

    public virtual SortedList<TKey1, SortedList<TKey2, TRow>> ItemTable => m_ItemTable;

    public virtual bool Init(TextAsset? asset)
    {
        if (asset is not null)
            return Init(asset.Name, asset.Text);
        ConfigManagerLog.TextIsNull(GetType());
        return false;
    }

    public virtual bool Init(string? name, string? text)
    {
        if (string.IsNullOrEmpty(name) || string.IsNullOrEmpty(text))
        {
            ConfigManagerLog.TextIsNull(GetType());
            return false;
        }
        if (m_ItemTable.Count > 0)
        {
            ConfigManagerLog.AlreadyInited(GetType());
            return false;
        }

        var file = new TabFile(name, text);
        while (file.Next())
        {
            var row = new TRow();
            if (!row.ReadItem(file))
            {
                ConfigManagerLog.ReadLineError(GetType(), file.CurrentLine);
                return false;
            }
            if (!TryAdd(row))
            {
                ConfigManagerLog.MultiKey(GetType(), row.GetKey1(), row.GetKey2(), file.CurrentLine);
                return false;
            }
            list.Add(row);
        }
        return true;
    }

    public virtual bool Analyze()
    {
        foreach (var row in list)
        {
            if (!TryAdd(row))
                ConfigManagerLog.MultiKey(GetType(), row.GetKey1(), row.GetKey2(), ConfigManagerLog.NoLine);
        }
        return true;
    }

    public virtual void SetList(object? rows) => list = (rows as List<TRow>)!;

    public object? GetList() => list;

    public virtual TRow? GetConfig(TKey1 key1, TKey2 key2) => GetGroup(key1)?.GetValueOrDefault(key2);

    public virtual SortedList<TKey2, TRow>? GetGroup(TKey1 key1) => m_ItemTable.GetValueOrDefault(key1);

    public virtual bool Has(TKey1 key1, TKey2 key2) => GetConfig(key1, key2) is not null;

    public virtual SortedList<TKey2, TRow>? this[TKey1 key1] => GetGroup(key1);

    public virtual TRow? this[TKey1 key1, TKey2 key2] => GetConfig(key1, key2);

    private bool TryAdd(TRow row)
    {
        if (!m_ItemTable.TryGetValue(row.GetKey1(), out var rows))
            m_ItemTable.Add(row.GetKey1(), rows = new(KeyOrder<TKey2>.Comparer));
        return rows.TryAdd(row.GetKey2(), row);
    }
}
