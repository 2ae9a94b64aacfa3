namespace Game;

/// <summary>A table without a key: its rows in their order. Only text fills the item table; a stored list stays in list.</summary>
public abstract class CCfgListMgrTemplate<TMgr, TRow> : TableManager<TRow>
    where TMgr : new()
    where TRow : class, ITabItem, new()
{
    protected List<TRow> m_ItemTable = [];

    public virtual List<TRow> ItemTable => m_ItemTable;

    private protected override bool IsFilled => m_ItemTable.Count > 0;

    private protected override void PrepareList() => list = m_ItemTable;

    private protected override bool AddToTable(TRow row, object line) => true;
}
