/*
 * Holds one item with its index and place, and turns input into signals. A QVGrid copies the cell
 * from its template, subscribes to it and refills it on each use, with the data last, so that
 * listeners of DataChangeSignal read the new index. A click goes through OnClickHandler to the
 * grid, which may answer with SetSelected; SelectSignal then lets the grid record the index.
 */
namespace Game;

/// <summary>Base of the cells of a <see cref="QVGrid"/>: shows one item, and tells of clicks on it.</summary>
public class QVGridItemRender : MonoSignalSet
{
    // A flick names cells anew in each frame.
    private static readonly List<string> places = [];

    private object? mData;
    private QVListCellAttr? m_dataAttr;
    private int mIndex = -1;
    private int mPosIndex;
    private bool mSelectabled;
    private bool mSelected;

    public Signal<QVGridItemRender> onClickHandlerSignal => getSignal<QVGridItemRender>(nameof(onClickHandlerSignal));

    public Signal<QVGridItemRender, bool> onPressHandlerSignal => getSignal<QVGridItemRender, bool>(nameof(onPressHandlerSignal));

    public Signal<QVGridItemRender, bool> SelectSignal => getSignal<QVGridItemRender, bool>(nameof(SelectSignal));

    public Signal<object?> DataChangeSignal => getSignal<object?>(nameof(DataChangeSignal));

    public Signal InitSignal => getSignal(nameof(InitSignal));

    /// <summary>The selected state without its signal.</summary>
    public bool Selected
    {
        get => mSelected;
        // The grid restores a refilled cell through this; SetSelected would make it record the
        // index a second time.
        set => mSelected = value;
    }

    public virtual void Breath()
    {
    }

    public virtual void Init()
    {
        var listener = UIEventListener.Get(Owner);
        // Assigned, not added, so a second Init doubles no calls. An override that skips the base
        // hears no clicks.
        listener.onClick = OnClickHandler;
        listener.onPress = OnPressHandler;
    }

    public virtual void SetData(object? data)
    {
        // Compared by reference: an item altered in place sends no signal from here.
        if (ReferenceEquals(mData, data))
            return;
        mData = data;
        DataChangeSignal.Dispatch(data);
    }

    public virtual object? GetData() => mData;

    /// <summary>Which item of the list it shows.</summary>
    public virtual int GetIndex() => mIndex;

    public virtual void SetIndex(int index) => mIndex = index;

    /// <summary>Which cell of the layout it stands in; in an endless list that is not the item's index.</summary>
    public virtual int GetPosIndex() => mPosIndex;

    public virtual void SetPosIndex(int index)
    {
        mPosIndex = index;
        // An endless list also has places before 0, which can't index the name cache.
        Owner.Name = index < 0 ? index.ToString() : PlaceName(index);
    }

    public virtual bool GetSelectabled() => mSelectabled;

    public virtual void SetSelectabled(bool selectable) => mSelectabled = selectable;

    public virtual void SetSelected(bool selected)
    {
        // False until the grid sets it; it blocks deselecting as well as selecting.
        if (!mSelectabled)
            return;
        mSelected = selected;
        SelectSignal.Dispatch(this, selected);
    }

    public virtual bool GetSelected() => mSelected;

    public virtual void OnClickHandler(SceneObject clicked) => onClickHandlerSignal.Dispatch(this);

    public virtual void OnPressHandler(SceneObject target, bool pressed) => onPressHandlerSignal.Dispatch(this, pressed);

    public void SetDataAttr(QVListCellAttr attr) => m_dataAttr = attr;

    public QVListCellAttr GetDataAttr() => m_dataAttr ?? new QVListCellAttr();

    protected override void OnCreated() => Init();

    protected override void OnFrame() => Breath();

    private static string PlaceName(int index)
    {
        // Fills the cache up to the index: with 2 names held, asking for 4 adds "2", "3" and "4".
        while (places.Count <= index)
            places.Add(places.Count.ToString());
        return places[index];
    }
}
