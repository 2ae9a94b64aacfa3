using System.Collections;

namespace Game;

/// <summary>
/// The layout half of a <see cref="QVGrid"/>: knows where the cell of every position lies and which can be seen. Under a
/// scroll view that clips softly it places the cells that exist and leads the scrolling; elsewhere it is a plain grid.
/// </summary>
public partial class QVUIGrid : Grid
{
    /// <summary>A place that no clip region reaches.</summary>
    private static readonly Vector3 FarAway = new(float.MaxValue, float.MaxValue, float.MaxValue);

    /// <summary>Each item has a cell size of its own, kept by the list.</summary>
    [Stored] public bool bCustomCellSize;

    /// <summary>Behind the last item the first one follows.</summary>
    [Stored] public bool scrollLoop;

    private DrawPanel? m_panel;
    private ScrollView? m_scroll;
    private List<QVGridItemRender>? m_renders;
    private QVList? m_data;
    private readonly List<float> wayBefore = [];
    private (QVList?, int, int, int) wayKnownFor;
    private Vector2 m_basePanelOffset;
    private Vector3 m_baseScrollPos;

    /// <summary>Only cells near the visible part exist.</summary>
    public bool bOptimize { get; private set; }

    private Vector4 Clip => m_panel!.FinalClipRegion;

    public void SetData(QVList list)
    {
        m_data = list;
        // A grid on a page that was never open yet must not make a cell for each item.
        if (m_scroll is null)
            ReAwake();
    }

    public void SetRenderResource(List<QVGridItemRender> renders) => m_renders = renders;

    public float GetCellWidth(int index) => bCustomCellSize && m_data is { } list ? list.GetCellAttr(index).cellWidth : CellWidth;

    public float GetCellHeight(int index) => bCustomCellSize && m_data is { } list ? list.GetCellAttr(index).cellHeight : CellHeight;

    /// <summary>The cell's place in the grid, or on the scrolled panel.</summary>
    public Vector3 GetRenderItemPos(int index, bool bToScrollPos)
    {
        var place = bCustomCellSize ? PlaceAfterOthers(index) : PlaceInLines(index);
        return bToScrollPos && place != FarAway ? CellToScrollPanelPos(place) : place;
    }

    public Vector3 CellToScrollPanelPos(Vector3 position) => Owner.LocalPosition + position;

    /// <summary>Whether bounds on the panel lie in the visible part or one cell beside it.</summary>
    public bool CheckInClipBounds(Bounds bounds)
    {
        if (!bOptimize)
            return true;
        var clip = Clip;
        return new Bounds(new Vector3(clip.x, clip.y, 0), new Vector3(clip.z + 2 * CellWidth, clip.w + 2 * CellHeight, 1)).Intersects(bounds);
    }

    public bool CheckInClipBounds(int index) => !bOptimize
        || CheckInClipBounds(new Bounds(MiddleOf(index), new Vector3(GetCellWidth(index), GetCellHeight(index), 1)));

    public bool CheckInClipBounds(QVGridItemRender? render) => !bOptimize
        || render.Alive() is { } cell && CheckInClipBounds(Widget.BoundsBelow(cell.Owner, cell.Owner));

    /// <summary>How many cells fit along the direction of the lines.</summary>
    public int GetMaxRenderCount() => Arrangement switch
    {
        GridArrangement.Vertical => (int)MathF.Ceiling(Clip.w / CellHeight),
        GridArrangement.Horizontal => (int)MathF.Ceiling(Clip.z / CellWidth),
        _ => NoSorting(),
    };

    /// <summary>How many cells the grid needs at first; -1 for one per item.</summary>
    public int RenderCount()
    {
        if (!bOptimize)
            return -1;
        var (along, across) = ((int)MathF.Ceiling(Clip.w / CellHeight), (int)MathF.Ceiling(Clip.z / CellWidth));
        if (Arrangement == GridArrangement.Horizontal)
            (along, across) = (across, along);
        else if (Arrangement != GridArrangement.Vertical)
            return NoSorting();
        return MaxPerLine <= 0 ? along + 2 : across + MaxPerLine;
    }

    /// <summary>How far above the middle of the visible part the cell lies; in a view that moves sideways, how far to the right of it.</summary>
    public float GetCenterOffSet(int index) => m_scroll is { MovesVertically: false }
        ? GetRenderItemPos(index, true).x - Clip.x
        : GetRenderItemPos(index, true).y - Clip.y;

    /// <summary>Places the existing cells, once.</summary>
    public void QVReposition()
    {
        if (m_renders is null || !bOptimize)
            return;
        foreach (var render in m_renders)
            render.Owner.LocalPosition = GetRenderItemPos(render.GetPosIndex(), false);
        Enabled = false;
    }

    public void QVReposition(int delay) => CoroutineManager.StartCoroutine(RepositionAfter(delay));

    /// <summary>Looks anew for the scroll view and takes the present place as the start.</summary>
    public void ReAwake()
    {
        m_scroll = Owner.GetComponentInParent<ScrollView>();
        m_panel = m_scroll?.Panel;
        if (m_scroll != null)
        {
            m_baseScrollPos = m_scroll.Owner.LocalPosition;
            m_scroll.DragStarted = null;
            m_scroll.DragFinished = null;
        }
        bOptimize = m_panel is { Clipping: Clipping.Soft };
        if (!bOptimize)
            return;
        m_basePanelOffset = m_panel!.ClipOffset;
        m_scroll!.ContentMeasure = MeasureContent;
    }

    protected override void OnCreated() => ReAwake();

    protected override void OnDestroyed()
    {
        if (m_scroll.Alive() is { } view && view.ContentMeasure == MeasureContent)
            view.ContentMeasure = null;
    }

    /// <summary>Cells come in the order of their items, whichever was made first.</summary>
    public override void Reposition()
    {
        for (var i = 0; i < m_renders?.Count; i++)
            m_renders[i].Owner.SiblingIndex = i;
        base.Reposition();
    }

    protected override void OnStart()
    {
        if (bOptimize)
            QVReposition();
        else
            base.OnStart();
    }

    protected override void OnLateFrame()
    {
        if (bOptimize)
            QVReposition();
        else
            base.OnLateFrame();
    }

    private IEnumerator RepositionAfter(int seconds)
    {
        yield return Wait.Seconds(seconds);
        QVReposition();
    }

    /// <summary>Cells with a size of their own begin at their place, all others lie around it.</summary>
    private Vector3 MiddleOf(int index)
    {
        var place = GetRenderItemPos(index, true);
        if (!bCustomCellSize || place == FarAway)
            return place;
        return place + (Arrangement == GridArrangement.Vertical ? new Vector3(0, -GetCellHeight(index) / 2, 0) : new Vector3(GetCellWidth(index) / 2, 0, 0));
    }

    private Vector3 PlaceAfterOthers(int index)
    {
        if (m_data is null || index >= m_data.getCount() || index == -int.MaxValue)
            return FarAway;
        var way = index > 0 ? WayBefore(m_data, index) : 0;
        return Arrangement == GridArrangement.Vertical ? new Vector3(0, -way, 0) : new Vector3(way, 0, 0);
    }

    /// <summary>The sizes of all items before one, added up once for each change of the list.</summary>
    private float WayBefore(QVList list, int index)
    {
        var known = (list, list.Version, QVListCellAttr.Changes, list.getCount());
        if (wayKnownFor != known)
        {
            wayKnownFor = known;
            wayBefore.Clear();
            var way = 0f;
            IsArranged();
            for (var i = 0; i < list.getCount(); i++)
            {
                wayBefore.Add(way);
                way += Arrangement == GridArrangement.Vertical ? GetCellHeight(i) : GetCellWidth(i);
            }
        }
        return wayBefore[index];
    }

    private Vector3 PlaceInLines(int index)
    {
        if (!IsArranged())
            return Vector3.Zero;
        var (inLine, line) = MaxPerLine > 0 ? (index % MaxPerLine, index / MaxPerLine) : (index, 0);
        return Arrangement == GridArrangement.Horizontal
            ? new Vector3(inLine * CellWidth, -line * CellHeight, 0)
            : new Vector3(line * CellWidth, -inLine * CellHeight, 0);
    }

    private bool IsArranged()
    {
        if (Arrangement is GridArrangement.Horizontal or GridArrangement.Vertical)
            return true;
        Log.Write(LogLevel.ERROR, "QVUIGrid, didn't configure Arrangement:{0}", [Arrangement]);
        return false;
    }

    private static int NoSorting()
    {
        Log.Write(LogLevel.ERROR, "QVUIGrid, didn't config Sorting type", []);
        return -1;
    }
}
