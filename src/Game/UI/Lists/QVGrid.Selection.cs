namespace Game;

/// <summary>Which items of the list are selected.</summary>
public partial class QVGrid
{
    public enum SelectMode
    {
        Single = 0,
        Multi = 1,

        /// <summary>The cell in the middle of the view.</summary>
        AutoCenter = 2,
    }

    /// <summary>What a click does when as many items are selected as may be.</summary>
    public enum SelectOutMode
    {
        None = 0,

        /// <summary>The one selected first makes room.</summary>
        FIFO = 1,
    }

    [Stored] public SelectMode SelectRadio;

    /// <summary>Most items that may be selected in <see cref="SelectMode.Multi"/>; 0 is no limit.</summary>
    [Stored] public int SelectNum;

    [Stored] public SelectOutMode SelectOut;

    private bool mSelectable = true;
    private int mSelectedIndex = -1;

    public Signal<QVGridItemRender, bool> SelectSignal => getSignal<QVGridItemRender, bool>(nameof(SelectSignal));

    /// <summary>A click met the limit.</summary>
    public Signal<QVGridItemRender> SelectMutiOutSignal => getSignal<QVGridItemRender>(nameof(SelectMutiOutSignal));

    /// <summary>The selected items, oldest first.</summary>
    public List<int> SelectIndexList { get; } = [];

    public int SelectedIndex
    {
        get => mSelectedIndex;
        set => mSelectedIndex = value >= 0 && value < mData?.getCount() ? value : -1;
    }

    public int LastSelectedIndex => SelectIndexList.Count > 0 ? SelectIndexList[^1] : -1;

    public int FrontSelectedIndex => SelectIndexList.Count > 0 ? SelectIndexList[0] : -1;

    /// <summary>For cells made from now on.</summary>
    public void SetSelectable(bool selectable) => mSelectable = selectable;

    public bool GetSelectable() => mSelectable;

    /// <summary>Forgets the selection; the cells go on looking as they do.</summary>
    public void Clear()
    {
        mSelectedIndex = -1;
        SelectIndexList.Clear();
    }

    public void SetSelectedItem(int index, bool selected) => GetItem(index)?.SetSelected(selected);

    public bool IsSelected(int index) => SelectIndexList.Contains(index);

    public QVGridItemRender? GetSelectedItem() => GetItem(mSelectedIndex);

    public object? GetSelectedItemData() => GetSelectedItem()?.GetData();

    public void ForEachNoSelected(Action<QVGridItemRender> action)
    {
        for (var i = 0; i < mItemRenderHold.Count; i++)
        {
            if (!IsSelected(i))
                action(mItemRenderHold[i]);
        }
    }

    private void OnSelect(QVGridItemRender render, bool selected)
    {
        if (selected)
        {
            SelectedIndex = render.GetIndex();
            SelectIndexList.Add(render.GetIndex());
        }
        else
            SelectIndexList.Remove(render.GetIndex());
        SelectSignal.Dispatch(render, selected);
    }

    private void OnClick(QVGridItemRender render)
    {
        if (SelectRadio == SelectMode.Multi)
        {
            Toggle(render);
            return;
        }
        if (render.GetIndex() == LastSelectedIndex)
            return;
        Deselect(LastSelectedIndex);
        render.SetSelected(true);
    }

    private void Deselect(int index)
    {
        if (GetItem(index) is { } cell)
            cell.SetSelected(false);
        else
            SelectIndexList.Remove(index); // it has scrolled out of sight
    }

    private void Toggle(QVGridItemRender render)
    {
        if (IsSelected(render.GetIndex()))
        {
            render.SetSelected(false);
            return;
        }
        if (SelectNum <= 0 || SelectIndexList.Count < SelectNum)
        {
            render.SetSelected(true);
            return;
        }
        if (SelectOut == SelectOutMode.FIFO)
        {
            Deselect(FrontSelectedIndex);
            render.SetSelected(true);
        }
        SelectMutiOutSignal.Dispatch(render);
    }
}
