namespace Game;

/// <summary>A table whose rows form groups under one key, each in the order of the table.</summary>
public abstract class CCfg1GroupMgrTemplate<TMgr, TKey, TRow> : IConfigManager
    where TMgr : new()
    where TKey : notnull
    where TRow : class, ITabItemWith1Key<TKey>, new()
{
    protected SortedList<TKey, List<TRow>> m_ItemTable = new(KeyOrder<TKey>.Comparer);

    public List<TRow> list = [];

    public virtual SortedList<TKey, List<TRow>> ItemTable => m_ItemTable;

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
            AddToGroup(row);
            list.Add(row);
        }
        return true;
    }

    public virtual bool Analyze()
    {
        foreach (var row in list)
            AddToGroup(row);
        return true;
    }

    public virtual void SetList(object? rows) => list = (rows as List<TRow>)!;

    public object? GetList() => list;

    public virtual List<TRow>? GetGroup(TKey key) => m_ItemTable.GetValueOrDefault(key);

    public virtual List<TRow>? this[TKey key] => GetGroup(key);

    private void AddToGroup(TRow row)
    {
        if (!m_ItemTable.TryGetValue(row.GetKey1(), out var group))
            m_ItemTable.Add(row.GetKey1(), group = []);
        group.Add(row);
    }
}
