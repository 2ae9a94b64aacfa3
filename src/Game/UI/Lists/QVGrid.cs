namespace Game;

/// <summary>
/// Shows a <see cref="QVList"/> as cells copied from one template. The layout grid on the same object says where they
/// stand; under a clipping scroll view only cells near the visible part exist, and those that leave it are used again.
/// </summary>
public partial class QVGrid : MonoSignalSet
{
    /// <summary>Follow the show limit after each change of the list.</summary>
    [Stored] public bool isFreshLimitCount;

    /// <summary>The cell to copy.</summary>
    [Stored] public SceneObject itemRenderObj = null!;

    /// <summary>The show limit; unlike <see cref="LimitCount"/>, setting it hides nothing at once.</summary>
    [Stored] public uint mLimitCount;

    private readonly List<QVGridItemRender> mItemRenderBuff = [];
    private readonly List<QVGridItemRender> mItemRenderHold = [];
    private QVList? mData;
    private QVUIGrid? mGrid;

    /// <summary>Cells from this number on are hidden; 0 shows all.</summary>
    public uint LimitCount
    {
        get => mLimitCount;
        set
        {
            mLimitCount = value;
            ApplyLimit();
        }
    }

    public void CheckFreshLimitCount()
    {
        if (isFreshLimitCount)
            ApplyLimit();
    }

    public QVList? GetDataProvider() => mData;

    public void SetDataProvider(QVList list)
    {
        if (mGrid is null)
            FindLayout();
        if (mData == list)
            return;
        StopListening();
        mData = list;
        mGrid?.SetData(list);
        InitItems();
        Layout();
        list.AddSignal.AddListener(OnAdd);
        list.RemoveSignal.AddListener(OnRemove);
        list.ClearSignal.AddListener(OnClear);
        list.DataChangeSignal.AddListener(OnDataChange);
        list.MoveSignal.AddListener(OnMove);
        list.UpdataSignal.AddListener(OnUpdata);
    }

    /// <summary>Clears the bound list and lets go of it.</summary>
    public void ClearList()
    {
        mData?.Clear();
        StopListening();
        mData = null;
    }

    /// <summary>Makes the cells anew, from the first position on.</summary>
    public void InitItems()
    {
        if (mData is null)
            return;
        var count = mGrid?.RenderCount() ?? -1;
        if (count == -1 || count > mData.getCount())
            count = mData.getCount();
        foreach (var render in mItemRenderHold.ToArray())
            Release(render);
        for (var position = 0; position < count; position++)
            UpdateItem(position, position, IsWithinLimit(position));
    }

    public QVGridItemRender? GetItem(int index) => Showing(mItemRenderHold, index);

    public object? GetItemData(int index) => GetItem(index)?.GetData();

    public QVGridItemRender? Find(Predicate<QVGridItemRender>? match) => match is null ? null : mItemRenderHold.Find(match);

    public void ForEach(Action<QVGridItemRender>? action)
    {
        if (action != null)
            mItemRenderHold.ForEach(action);
    }

    /// <summary>The same for cells that are held in these places, both included.</summary>
    public void ForEach(Action<QVGridItemRender>? action, int first, int last)
    {
        if (action is null || first < 0 || last < first || last >= mItemRenderHold.Count)
            return;
        for (var i = first; i <= last; i++)
            action(mItemRenderHold[i]);
    }

    public void Front(int index) => mData?.Front(index);

    public void Move(int index, int toIndex) => mData?.Move(index, toIndex);

    public void removeItem(object item) => mData?.Remove(item);

    public void removeItemAt(int index) => mData?.RemoveAt(index);

    /// <summary>Lets go of cells that can't be seen.</summary>
    public void GC()
    {
        for (var i = mItemRenderHold.Count - 1; i >= 0; i--)
        {
            if (mGrid is { } layout && !layout.CheckInClipBounds(mItemRenderHold[i].GetPosIndex()))
                Release(mItemRenderHold[i]);
        }
    }

    public void ToIndex(int index)
    {
        if (mData != null)
            mGrid?.ToIndex(Clamp(index));
    }

    /// <summary>As if the item's cell were clicked.</summary>
    public void ToClick(int index)
    {
        if (mData != null && mGrid != null && GetItem(Clamp(index)) is { } render)
            render.onClickHandlerSignal.Dispatch(render);
    }

    // The grid does all of this by itself; scripts may ask for it.
    public void draw()
    {
    }

    public void invalidate()
    {
    }

    public void UpdataIndex()
    {
    }

    public void DragEndEvent()
    {
    }

    protected override void OnCreated() => FindLayout();

    /// <summary>The list may outlive the panel that showed it.</summary>
    protected override void OnDestroyed() => StopListening();

    // Late, as windows are filled by tasks: what they show is complete in its first picture.
    protected override void OnLateFrame()
    {
        if (mData is null || mGrid is not { bOptimize: true } layout || !Owner.ActiveInHierarchy)
            return;
        GC();
        if (mItemRenderHold.Count > 0)
        {
            var (first, last) = (int.MaxValue, int.MinValue);
            foreach (var render in mItemRenderHold)
                (first, last) = (Math.Min(first, render.GetPosIndex()), Math.Max(last, render.GetPosIndex()));
            Extend(first, -1, mData, layout);
            Extend(last, 1, mData, layout);
        }
        else if (mData.getCount() > 0)
            Rebuild(mData, layout);
        if (layout.Enabled)
            layout.QVReposition();

        var count = mData.getCount();
        layout.CheckTouch();
        layout.ShouldMoveToStart(count);
        layout.ShouldMoveToEnd(count);
        layout.ShouldCutPage(count);
        if (SelectRadio == SelectMode.AutoCenter)
            SelectMiddle(layout);
    }

    internal static int Wrap(int position, int count) => (position % count + count) % count;

    /// <summary>Adds cells beyond the outermost one as far as they can be seen. No item is shown twice.</summary>
    private void Extend(int from, int step, QVList list, QVUIGrid layout)
    {
        var count = list.getCount();
        var isEndless = layout.RunsInCircles(count);
        for (var position = from + step; mItemRenderHold.Count < count; position += step)
        {
            if (!isEndless && (position < 0 || position >= count) || !layout.CheckInClipBounds(position))
                return;
            UpdateItem(position, Wrap(position, count), true);
            Layout();
        }
    }

    private void SelectMiddle(QVUIGrid layout)
    {
        QVGridItemRender? middle = null;
        var least = float.MaxValue;
        foreach (var render in mItemRenderHold)
        {
            var offset = MathF.Abs(layout.GetCenterOffSet(render.GetPosIndex()));
            if (offset >= least)
                continue;
            (middle, least) = (render, offset);
        }
        if (middle != null && middle.GetIndex() != mSelectedIndex)
            OnClick(middle);
    }

    /// <summary>Makes the cells where the view stands now, or at the start when it stands beside the content.</summary>
    private void Rebuild(QVList list, QVUIGrid layout)
    {
        if (layout.RunsInCircles(list.getCount()))
        {
            // One is enough: its neighbours follow.
            var position = layout.PositionInMiddle();
            UpdateItem(position, Wrap(position, list.getCount()), true);
        }
        else if (!ShowVisible(list, layout))
        {
            layout.ToStart();
            ShowVisible(list, layout);
        }
        if (mItemRenderHold.Count > 0)
            Layout();
        else
            Log.Write(LogLevel.WARN, "QVGrid, mData less than the panel can show!", []);
    }

    private bool ShowVisible(QVList list, QVUIGrid layout)
    {
        for (var i = 0; i < list.getCount(); i++)
        {
            if (layout.CheckInClipBounds(i))
                UpdateItem(i, i, true);
        }
        return mItemRenderHold.Count > 0;
    }

    private void FindLayout()
    {
        mGrid = GetComponent<QVUIGrid>();
        mGrid?.SetRenderResource(mItemRenderHold);
    }

    private void UpdateItem(int position, int index, bool visible)
    {
        var render = Showing(mItemRenderBuff, index) ?? (mItemRenderBuff.Count > 0 ? mItemRenderBuff[0] : Make());
        if (render is null)
            return;
        mItemRenderBuff.Remove(render);
        mItemRenderHold.Add(render);
        render.Selected = IsSelected(index);
        render.Owner.SetActive(visible);
        render.SetIndex(index);
        render.SetPosIndex(position);
        render.SetDataAttr(mData!.GetCellAttr(index));
        render.SetData(mData[index]);
    }

    private static QVGridItemRender? Showing(List<QVGridItemRender> renders, int index)
    {
        foreach (var render in renders)
        {
            if (render.GetIndex() == index)
                return render;
        }
        return null;
    }

    private QVGridItemRender? Make()
    {
        if (XUtil.Instantiate(itemRenderObj, Owner) is not { } copy)
            return null;
        copy.LocalScale = itemRenderObj.LocalScale;
        copy.SetActive(true);
        if (copy.GetComponent<QVGridItemRender>() is not { } render)
            return null;
        render.onClickHandlerSignal.AddListener(OnClick);
        render.SelectSignal.AddListener(OnSelect);
        render.SetSelectabled(mSelectable);
        return render;
    }

    private void Release(QVGridItemRender render)
    {
        mItemRenderHold.Remove(render);
        if (!mItemRenderBuff.Contains(render))
            mItemRenderBuff.Add(render);
        render.Owner.SetActive(false);
    }

    private bool IsWithinLimit(int place) => mLimitCount == 0 || place < mLimitCount;

    private void ApplyLimit()
    {
        for (var i = 0; i < mItemRenderHold.Count; i++)
            mItemRenderHold[i].Owner.SetActive(IsWithinLimit(i));
        Layout();
    }

    private void Layout()
    {
        if (mGrid != null)
            mGrid.Enabled = true;
    }

    private int Clamp(int index) => Math.Max(0, Math.Min(index, mData!.getCount() - 1));
}
