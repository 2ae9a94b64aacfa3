namespace Game;

/// <summary>A table without a key: its rows in their order. Only text fills the item table; a stored list stays in list.</summary>
public abstract class CCfgListMgrTemplate<TMgr, TRow> : IConfigManager
    where TMgr : new()
    where TRow : class, ITabItem, new()
{
    protected List<TRow> m_ItemTable = [];

    public List<TRow> list = [];

    public virtual List<TRow> ItemTable => m_ItemTable;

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
        list = m_ItemTable;

        var file = new TabFile(name, text);
        while (file.Next())
        {
            var row = new TRow();
            if (row.ReadItem(file))
                list.Add(row);
            else
                ConfigManagerLog.ReadLineError(GetType(), file.CurrentLine);
        }
        return true;
    }

    public virtual bool Init(TextAsset? asset)
    {
        if (asset is not null)
            return Init(asset.Name, asset.Text);
        ConfigManagerLog.TextIsNull(GetType());
        return false;
    }

    public virtual bool Analyze() => true;

    public virtual void SetList(object? rows) => list = (rows as List<TRow>)!;

    public object? GetList() => list;
}
