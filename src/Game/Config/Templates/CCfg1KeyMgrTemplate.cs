namespace Game;

/// <summary>A table whose rows are found by one key. The first row with a key stays.</summary>
public abstract class CCfg1KeyMgrTemplate<TMgr, TKey, TRow> : IConfigManager
    where TMgr : new()
    where TKey : notnull
    where TRow : class, ITabItemWith1Key<TKey>, new()
{
    protected SortedList<TKey, TRow> m_ItemTable = new(KeyOrder<TKey>.Comparer);

    public List<TRow> list = [];

    public virtual SortedList<TKey, TRow> ItemTable => m_ItemTable;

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
        list.Clear();

        var file = new TabFile(name, text);
        while (file.Next())
        {
            var row = new TRow();
            if (!row.ReadItem(file))
                Log.Write(LogLevel.ERROR, "[ERROR] Failed to init TabManager:{0} , read line error, line:{1} ", [GetType().Name, file.CurrentLine]);
            else if (row.GetKey1() is not { } key)
                ConfigManagerLog.ReadLineError(GetType(), file.CurrentLine);
            else if (m_ItemTable.TryAdd(key, row))
                list.Add(row);
            else
                ConfigManagerLog.MultiKey(GetType(), key, file.CurrentLine);
        }
        return true;
    }

    public virtual bool Analyze()
    {
        foreach (var row in list)
        {
            if (!m_ItemTable.TryAdd(row.GetKey1(), row))
                ConfigManagerLog.MultiKey(GetType(), row.GetKey1(), ConfigManagerLog.NoLine);
        }
        return true;
    }

    public virtual void SetList(object? rows) => list = (rows as List<TRow>)!;

    public object? GetList() => list;

    public virtual TRow? GetConfig(TKey key) => m_ItemTable.GetValueOrDefault(key);

    public virtual bool Has(TKey key) => m_ItemTable.ContainsKey(key);

    public virtual TRow? this[TKey key] => GetConfig(key);
}
