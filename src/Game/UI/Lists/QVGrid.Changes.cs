/*
 * Keeps the renders, their indexes and the selection in step with the bound list, through handlers
 * for its six signals. The handlers read the list as it stands after the change, so the former
 * length is worked out from the new count. Adding and removing lay the grid out again and then let
 * FollowRounds rebuild it if renders stand outside the first round; a move instead passes data and
 * selection between the cells.
 */
namespace Game;

/// <summary>Follows the changes of the bound list.</summary>
public partial class QVGrid
{
    /// <summary>
    /// Works on the list still held in mData, so it must run before another list is bound, or the
    /// old one keeps calling this grid.
    /// </summary>
    private void StopListening()
    {
        if (mData is not { } list)
            return;
        list.AddSignal.RemoveListener(OnAdd);
        list.RemoveSignal.RemoveListener(OnRemove);
        list.ClearSignal.RemoveListener(OnClear);
        list.DataChangeSignal.RemoveListener(OnDataChange);
        list.MoveSignal.RemoveListener(OnMove);
        list.UpdataSignal.RemoveListener(OnUpdata);
    }

    private void OnAdd(object item)
    {
        // A clipped grid finds new items by itself as they come into view.
        if (mGrid is not { bOptimize: true })
        {
            // The new item is taken to be the last one.
            var index = mData!.getCount() - 1;
            UpdateItem(index, index, IsWithinLimit(index));
            Layout();
        }
        FollowRounds(mData!.getCount() - 1);
        CheckFreshLimitCount();
    }

    private void OnRemove(int index)
    {
        if (GetItem(index) is { } removed)
            Release(removed);
        // Renders behind the gap move up by one: after removing 2, index 3 becomes 2.
        foreach (var render in mItemRenderHold)
        {
            if (render.GetIndex() <= index)
                continue;
            render.SetIndex(render.GetIndex() - 1);
            render.SetPosIndex(render.GetPosIndex() - 1);
        }
        // Must come before the shift below, or a selected 3 would first become 2 and then be
        // dropped as the removed item.
        SelectIndexList.Remove(index);
        for (var i = 0; i < SelectIndexList.Count; i++)
        {
            if (SelectIndexList[i] > index)
                SelectIndexList[i]--;
        }
        if (mSelectedIndex == index)
            mSelectedIndex = -1;
        else if (mSelectedIndex > index)
            mSelectedIndex--;
        Layout();
        FollowRounds(mData!.getCount() + 1);
        CheckFreshLimitCount();
    }

    /// <summary>Only in the first round of an endless list do the items keep their positions when its length changes.</summary>
    private void FollowRounds(int formerCount)
    {
        // A position that differs from its index marks a render outside the first round; with none
        // such, nothing needs rebuilding.
        if (mGrid is not { bCustomCellSize: false } layout || mItemRenderHold.TrueForAll(static render => render.GetPosIndex() == render.GetIndex()))
            return;
        layout.ToFirstRound(formerCount);
        // Loops over a copy, so Release may change the held list.
        foreach (var render in mItemRenderHold.ToArray())
            Release(render);
        Rebuild(mData!, layout);
    }

    private void OnClear()
    {
        foreach (var render in mItemRenderHold.ToArray())
            Release(render);
        Clear();
        CheckFreshLimitCount();
    }

    private void OnDataChange(object item)
    {
        // An item that isn't in the list is ignored; one without a render still leads to the limit
        // check.
        if (mData!.IndexOf(item) is not (>= 0 and var index))
            return;
        GetItem(index)?.SetData(item);
        CheckFreshLimitCount();
    }

    private void OnUpdata(int index)
    {
        if (GetItem(index) is not { } render)
            return;
        render.SetData(mData![index]);
        CheckFreshLimitCount();
    }

    /// <summary>The cells stay where they are and take over what their neighbours showed.</summary>
    private void OnMove(int from, int to, object item)
    {
        var isClipped = mGrid is { bOptimize: true };
        // Without clipping, renders are addressed by list index, so both ends need one.
        if (!isClipped && Math.Max(from, to) >= mItemRenderHold.Count)
            return;
        mSelectedIndex = Moved(mSelectedIndex, from, to);
        for (var i = 0; i < SelectIndexList.Count; i++)
            SelectIndexList[i] = Moved(SelectIndexList[i], from, to);
        if (isClipped)
        {
            foreach (var render in mItemRenderHold)
            {
                render.Selected = IsSelected(render.GetIndex());
                render.SetDataAttr(mData!.GetCellAttr(render.GetIndex()));
                render.SetData(mData[render.GetIndex()]);
            }
            Layout();
            return;
        }

        // Saved first, because the loop overwrites this cell. Moving 1 to 3, cell 1 takes the
        // flags of 2, cell 2 those of 3, and cell 3 these.
        var moved = (mItemRenderHold[from].GetSelectabled(), mItemRenderHold[from].Selected);
        var step = Math.Sign(to - from);
        for (var i = from; i != to; i += step)
        {
            var next = mItemRenderHold[i + step];
            Take(i, next.GetSelectabled(), next.Selected);
        }
        Take(to, moved.Item1, moved.Selected);
        CheckFreshLimitCount();

        void Take(int place, bool selectable, bool selected)
        {
            var render = mItemRenderHold[place];
            render.SetSelectabled(selectable);
            render.Selected = selected;
            // The list is already in its new order, so only the flags are handed over; the data is
            // read by place.
            render.SetData(mData![place]);
        }
    }

    /// <summary>
    /// Moving 1 to 3 turns 1 into 3, 2 into 1 and 3 into 2; indexes outside that range, and -1 for
    /// no selection, stay.
    /// </summary>
    private static int Moved(int index, int from, int to)
    {
        if (index == from)
            return to;
        if (index >= to && index < from)
            return index + 1;
        return index > from && index <= to ? index - 1 : index;
    }
}
