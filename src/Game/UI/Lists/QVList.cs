/*
 * Keeps items in order, and their cell sizes in a dictionary beside them. A method that changes
 * the list raises Version, alters the data and dispatches its own signal last, so listeners find
 * the new state. A bound QVGrid listens to the add, remove, clear, move, update and data change
 * signals; insert, remove-at, set, replace, swap, sort and set-list reach only other listeners.
 * Most methods ignore a bad index or a null item, but the indexer and Insert let a bad index
 * throw.
 */
namespace Game;

/// <summary>
/// The observable list behind a grid on screen. Every change has its signal; a bound <see cref="QVGrid"/> follows some of
/// them and shows the others when it is bound again.
/// </summary>
public class QVList(string keyName) : SignalSet
{
    /// <summary>
    /// Keyed by item, not by index, so a size follows its item through Move, Swap and Sort. Equal
    /// items share one entry.
    /// </summary>
    private readonly Dictionary<object, QVListCellAttr> m_cellAttrDic = [];
    private List<object> mListDatas = [];

    public string mKeyName { get; } = keyName;

    /// <summary>Grows with each change, for those who keep what they have worked out from the items.</summary>
    internal int Version { get; private set; }

    public Signal<object> AddSignal => getSignal<object>(nameof(AddSignal));

    public Signal<int> RemoveSignal => getSignal<int>(nameof(RemoveSignal));

    public Signal<int, object> RemoveAtSignal => getSignal<int, object>(nameof(RemoveAtSignal));

    public Signal<int, object> InsertSignal => getSignal<int, object>(nameof(InsertSignal));

    public Signal ClearSignal => getSignal(nameof(ClearSignal));

    public Signal<int, int, object> MoveSignal => getSignal<int, int, object>(nameof(MoveSignal));

    public Signal<int> UpdataSignal => getSignal<int>(nameof(UpdataSignal));

    /// <summary>For those who change an item's contents to dispatch.</summary>
    public Signal<object> DataChangeSignal => getSignal<object>(nameof(DataChangeSignal));

    public Signal<int, object> SetIndexValueSignal => getSignal<int, object>(nameof(SetIndexValueSignal));

    public Signal SetListSignal => getSignal(nameof(SetListSignal));

    public Signal SortSignal => getSignal(nameof(SortSignal));

    public Signal<int, object, object> ReplaceSignal => getSignal<int, object, object>(nameof(ReplaceSignal));

    public Signal<int, object, int, object> SwapSignal => getSignal<int, object, int, object>(nameof(SwapSignal));

    public object this[int index]
    {
        get => mListDatas[index];
        set
        {
            Version++;
            mListDatas[index] = value;
            SetIndexValueSignal.Dispatch(index, value);
        }
    }

    public int getCount() => mListDatas.Count;

    public bool Contains(object item) => mListDatas.Contains(item);

    public int IndexOf(object item) => mListDatas.IndexOf(item);

    public object? Find(Predicate<object>? match) => match is null ? null : mListDatas.Find(match);

    /// <summary>
    /// A null match gives null, but a match that fits nothing gives an empty list.
    /// </summary>
    public List<object>? FindAll(Predicate<object>? match) => match is null ? null : mListDatas.FindAll(match);

    public bool Exists(Predicate<object>? match) => match != null && mListDatas.Exists(match);

    public void ForEach(Action<object>? action)
    {
        // The action must not add or remove items: List.ForEach throws when the list changes under
        // it.
        if (action != null)
            mListDatas.ForEach(action);
    }

    /// <summary>The cell size of the item there; without one a new (0, 0).</summary>
    public QVListCellAttr GetCellAttr(int index) =>
        IsInside(index) && m_cellAttrDic.TryGetValue(mListDatas[index], out var size) ? size : new QVListCellAttr();

    public void Add(object? item) => Add(item, null);

    /// <summary>Appends an item. One that is there already keeps its first cell size.</summary>
    public void Add(object? item, QVListCellAttr? cellAttr)
    {
        if (item is null)
            return;
        Version++;
        mListDatas.Add(item);
        // Stored even when no size is given, so that a size set later on the object from
        // GetCellAttr lasts. It must be in place before the signal, as listeners may ask for it.
        m_cellAttrDic.TryAdd(item, cellAttr ?? new QVListCellAttr());
        AddSignal.Dispatch(item);
    }

    public void Insert(int index, object? item)
    {
        if (item is null)
            return;
        Version++;
        // An index equal to the count appends; beyond that it throws. No size is recorded here, so
        // a new item reads as (0, 0).
        mListDatas.Insert(index, item);
        InsertSignal.Dispatch(index, item);
    }

    public void Remove(object? item)
    {
        // The pattern tests and names the index in one go: -1 for an unknown item returns, 2 goes
        // on with index = 2. Of several equal items the first one goes.
        if (item is null || mListDatas.IndexOf(item) is not (>= 0 and var index))
            return;
        Version++;
        mListDatas.RemoveAt(index);
        m_cellAttrDic.Remove(item);
        RemoveSignal.Dispatch(index);
    }

    public void RemoveAt(int index)
    {
        if (!IsInside(index))
            return;
        // Read before the removal, since both the size entry and the signal need the item.
        var item = mListDatas[index];
        m_cellAttrDic.Remove(item);
        Version++;
        mListDatas.RemoveAt(index);
        RemoveAtSignal.Dispatch(index, item);
    }

    public void Clear()
    {
        Version++;
        mListDatas.Clear();
        m_cellAttrDic.Clear();
        ClearSignal.Dispatch();
    }

    /// <summary>Takes the caller's list over, without a copy.</summary>
    public void SetList(List<object> list)
    {
        Version++;
        // From here on the list is shared: what the caller changes in it raises neither Version
        // nor a signal, and Clear empties the caller's list too. Sizes already recorded stay and
        // apply to equal items.
        mListDatas = list;
        SetListSignal.Dispatch();
    }

    public void Sort(Comparison<object>? comparison)
    {
        if (comparison is null)
            return;
        Version++;
        // List.Sort is not stable, so items that compare as equal may change their order.
        mListDatas.Sort(comparison);
        SortSignal.Dispatch();
    }

    public void Move(int index, int toIndex)
    {
        if (!IsInside(index) || !IsInside(toIndex) || index == toIndex)
            return;
        var item = mListDatas[index];
        mListDatas.RemoveAt(index);
        Version++;
        // The target counts in the finished list: Move(0, 2) on A, B, C, D leaves B, C, D after
        // the removal and ends as B, C, A, D.
        mListDatas.Insert(toIndex, item);
        MoveSignal.Dispatch(index, toIndex, item);
    }

    public void Front(int index) => Move(index, 0);

    /// <summary>
    /// An unknown or null item gives place -1, which Move turns away.
    /// </summary>
    public void Front(object? item) => Front(PlaceOf(item));

    /// <summary>
    /// On an empty list the target is -1, so nothing happens.
    /// </summary>
    public void Back(int index) => Move(index, mListDatas.Count - 1);

    public void Back(object? item) => Back(PlaceOf(item));

    public void Replace(int index, object? item)
    {
        if (item is null || !IsInside(index))
            return;
        Version++;
        mListDatas[index] = item;
        ReplaceSignal.Dispatch(index, item, item);
    }

    public void Replace(object? oldItem, object? newItem) => Replace(PlaceOf(oldItem), newItem);

    public void Swap(int index1, int index2)
    {
        if (!IsInside(index1) || !IsInside(index2) || index1 == index2)
            return;
        // Ordered so that the signal names the lower index first. Swap(3, 1) on A, B, C, D
        // dispatches 1, D, 3, B: each index with the item that stands there now.
        var (low, high) = (Math.Min(index1, index2), Math.Max(index1, index2));
        Version++;
        (mListDatas[low], mListDatas[high]) = (mListDatas[high], mListDatas[low]);
        SwapSignal.Dispatch(low, mListDatas[low], high, mListDatas[high]);
    }

    public void Swap(object? item1, object? item2) => Swap(PlaceOf(item1), PlaceOf(item2));

    /// <summary>Has the item there shown again.</summary>
    public void Updata(int index)
    {
        // Version stays as it is, because the list itself has not changed.
        if (IsInside(index))
            UpdataSignal.Dispatch(index);
    }

    private bool IsInside(int index) => index >= 0 && index < mListDatas.Count;

    /// <summary>
    /// The -1 for null or unknown items relies on the callers' IsInside checks to become a no-op.
    /// </summary>
    private int PlaceOf(object? item) => item is null ? -1 : mListDatas.IndexOf(item);
}
