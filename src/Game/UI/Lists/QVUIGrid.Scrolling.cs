namespace Game;

/// <summary>Leads the scroll view above the grid: back from beyond the ends, from page to page, to a cell.</summary>
public partial class QVUIGrid
{
    public enum SmoothType
    {
        /// <summary>The content rests with its first or last cell at the edge.</summary>
        boundary = 0,

        none = 1,

        /// <summary>The content rests with its first or last cell in the middle.</summary>
        center = 2,
    }

    public static float SmoothStrength { get; set; } = 10;

    public static float SmoothOnceStrength { get; set; } = 100;

    [Stored] public bool pageEnable;
    [Stored] public int pageCellCount;
    [Stored] public float pageInterval;

    /// <summary>How far a drag must go to turn the page.</summary>
    [Stored] public float cutSensitivity = 50;

    [Stored] public SmoothType mSmoothType;

    private int m_pageIndex;
    private Vector3 m_scrollLastPos;
    private Vector3 m_scrollCurPos;
    private bool m_bCutPrepared = true;
    private bool m_bDragDownDone = true;
    private bool m_bSmoothToEndOnce;

    public event Action<int>? onPageChange;

    /// <summary>The content was pulled past its end, once a touch.</summary>
    public event Action? onDragDown;

    /// <summary>For scripts to set; nothing raises it.</summary>
    public event Action? onEventIfFits;

    public bool bDraging { get; private set; }

    private Vector3 ScrollPlace => m_scroll!.Owner.LocalPosition;

    public void AddPageChangeEvent(Action<int>? handler) => onPageChange = handler ?? onPageChange;

    public void AddDragDownEvent(Action? handler) => onDragDown = handler ?? onDragDown;

    public void AddFitsEvent(Action? handler) => onEventIfFits = handler ?? onEventIfFits;

    public void CheckTouch()
    {
        if (!bOptimize || !Owner.ActiveInHierarchy)
            return;
        if (Input.IsButtonPressed(0))
        {
            m_scrollLastPos = ScrollPlace;
            m_bCutPrepared = m_bDragDownDone = false;
            bDraging = true;
        }
        // The finger may have let go while the list was put away.
        if (Input.IsButtonReleased(0) || bDraging && !Input.IsButtonHeld(0))
        {
            m_scrollCurPos = ScrollPlace;
            m_bCutPrepared = true;
            bDraging = false;
        }
    }

    public void ShouldMoveToStart(int count)
    {
        if (m_panel is null || m_scroll is null || bDraging || pageEnable || mSmoothType == SmoothType.none || RunsInCircles(count))
            return;
        var (place, target) = (ScrollPlace, m_baseScrollPos);
        if (mSmoothType == SmoothType.boundary)
        {
            if (place.x > target.x && m_scroll.MovesHorizontally || place.y < target.y && m_scroll.MovesVertically)
                SpringTo(target);
            return;
        }
        var clip = Clip;
        if (place.x > clip.x && m_scroll.MovesHorizontally)
            SpringTo(target with { x = clip.x });
        else if (place.y < clip.y && m_scroll.MovesVertically)
            SpringTo(target with { y = clip.y });
    }

    public void ShouldMoveToEnd(int count)
    {
        if (count <= 0 || m_panel is null || m_scroll is null || !bOptimize || bDraging || pageEnable || RunsInCircles(count))
            return;
        var last = GetRenderItemPos(count - 1, true);
        var vertical = m_scroll.Movement == ScrollMovement.Vertical;
        if (!vertical && m_scroll.Movement != ScrollMovement.Horizontal)
            return;
        if (mSmoothType == SmoothType.boundary)
            KeepEndAtEdge(last, vertical);
        else if (mSmoothType == SmoothType.center)
            KeepEndInMiddle(last, vertical);
    }

    public void ShouldCutPage(int count)
    {
        if (m_panel is null || m_scroll is null || !bOptimize || !pageEnable || !m_bCutPrepared)
            return;
        var page = m_pageIndex;
        var way = m_scrollCurPos - m_scrollLastPos;
        if (way.x < -cutSensitivity || way.y > cutSensitivity)
            page++;
        else if (way.x > cutSensitivity || way.y < -cutSensitivity)
            page--;
        m_scrollLastPos = m_scrollCurPos;

        var lastPage = GetPage(count - 1);
        page = Math.Clamp(page, 0, lastPage);
        if (page != m_pageIndex)
        {
            m_pageIndex = page;
            onPageChange?.Invoke(page);
            Log.Write(LogLevel.INFO, "m_pageIndex {0}", [page]);
            Log.Write(LogLevel.INFO, "maxPageIndex {0}", [lastPage]);
        }
        SmoothToPage(m_pageIndex, false);
    }

    /// <summary>Turns to a page.</summary>
    public void CutPage(int page)
    {
        m_pageIndex = page;
        SmoothToPage(page, false);
    }

    /// <summary>Stands at a page at once.</summary>
    public void SetPage(int page)
    {
        m_pageIndex = page;
        SmoothToPage(page, true);
    }

    /// <summary>The page that holds a cell.</summary>
    public int GetPage(int index)
    {
        if (m_panel is null || m_scroll is null)
            return 0;
        var (region, clip) = (m_panel.BaseClipRegion, Clip);
        var beyond = m_scroll.Movement switch
        {
            ScrollMovement.Horizontal => (GetRenderItemPos(index, true).x - (region.x + region.z / 2)) / clip.z,
            ScrollMovement.Vertical => (region.y - region.w / 2 - GetRenderItemPos(index, false).y) / clip.w,
            _ => 0,
        };
        return Math.Max(0, (int)MathF.Floor(beyond) + 1);
    }

    public int GetPageIndex() => m_pageIndex;

    /// <summary>Always 0: nobody counts. The page of the last cell tells.</summary>
    public int GetPageCount() => 0;

    public void ToStart() => StandAt(m_baseScrollPos);

    public void SmoothToStart()
    {
        if (m_scroll != null && m_panel != null)
            SpringMover.Begin(m_panel.Owner, m_baseScrollPos, SmoothOnceStrength);
    }

    /// <summary>Brings a cell to where the first one stood at the start.</summary>
    public void ToIndex(int index)
    {
        if (m_scroll is not { } view)
            return;
        var way = mSmoothType == SmoothType.none ? Vector3.Zero : GetRenderItemPos(index, false);
        StandAt(m_baseScrollPos - new Vector3(view.MovesHorizontally ? way.x : 0, view.MovesVertically ? way.y : 0, 0));
    }

    /// <summary>Has the content go to its end, however it grows on the way. A finger lets go first.</summary>
    public void SmoothToEndOnce() => m_bSmoothToEndOnce = true;

    /// <summary>The box that all cells would fill, the missing ones too; its ends rest at those of the view.</summary>
    private Bounds MeasureContent()
    {
        const float endless = 1e6f;
        var (clip, region, soft, count) = (Clip, m_panel!.BaseClipRegion, m_panel.ClipSoftness, m_data?.getCount() ?? 0);
        var (width, height) = (clip.z - 2 * soft.x, clip.w - 2 * soft.y);
        var middle = new Vector3(clip.x, clip.y, 0);
        if (count == 0)
            return new Bounds(middle, new Vector3(width, height, 0));
        if (pageEnable || mSmoothType == SmoothType.none || RunsInCircles(count))
            return new Bounds(middle, new Vector3(endless, endless, 0));

        // Either the first and last cell rest at the edges of the view, or both in its middle.
        var rests = mSmoothType == SmoothType.center;
        var last = GetRenderItemPos(count - 1, true);
        if (m_scroll!.Movement == ScrollMovement.Vertical)
        {
            var start = region.y + m_basePanelOffset.y;
            var top = (rests ? (start + m_baseScrollPos.y) / 2 : start) + height / 2;
            var bottom = soft.y + (rests ? last.y - clip.w / 2 : last.y - SizeOfLast(true));
            return Bounds.FromMinMax(new Vector3(clip.x - width / 2, Math.Min(bottom, top - height), 0), new Vector3(clip.x + width / 2, top, 0));
        }
        var begin = region.x + m_basePanelOffset.x;
        var left = (rests ? (begin + m_baseScrollPos.x) / 2 : begin) - width / 2;
        var right = (rests ? last.x + clip.z / 2 : last.x + SizeOfLast(false)) - soft.x;
        return Bounds.FromMinMax(new Vector3(left, clip.y - height / 2, 0), new Vector3(Math.Max(right, left + width), clip.y + height / 2, 0));
    }

    /// <summary>How far the last cell reaches beyond its place. Cells of one size stand with their middles on their places.</summary>
    private float SizeOfLast(bool vertical)
    {
        var last = m_data!.getCount() - 1;
        return (vertical ? GetCellHeight(last) : GetCellWidth(last)) / (bCustomCellSize ? 1 : 2);
    }

    /// <summary>The list is endless: it is longer than what can be seen.</summary>
    internal bool RunsInCircles(int count) => scrollLoop && GetMaxRenderCount() < count;

    /// <summary>A position whose cell lies next to the middle of the view, however far an endless list has run.</summary>
    internal int PositionInMiddle()
    {
        var way = (Vector2)Owner.LocalPosition - new Vector2(Clip.x, Clip.y);
        var (column, row) = ((int)MathF.Round(-way.x / CellWidth), (int)MathF.Round(way.y / CellHeight));
        var (inLine, line) = Arrangement == GridArrangement.Vertical ? (row, column) : (column, row);
        return MaxPerLine > 0 ? line * MaxPerLine : inLine;
    }

    /// <summary>Takes the view of an endless list to the same items in its first round; a drag or a flick goes on there.</summary>
    internal void ToFirstRound(int count)
    {
        var position = PositionInMiddle();
        var way = PlaceInLines(position) - PlaceInLines(QVGrid.Wrap(position, count));
        m_scroll!.MoveRelative(new Vector3(m_scroll.MovesHorizontally ? way.x : 0, m_scroll.MovesVertically ? way.y : 0, 0));
    }

    private void SpringTo(Vector3 target) => SpringMover.Begin(m_panel!.Owner, target, SmoothStrength);

    private void StandAt(Vector3 target)
    {
        if (m_panel is null)
            return;
        m_scroll?.DisableSpring();
        m_panel.Owner.LocalPosition = target;
        m_panel.ClipOffset = m_basePanelOffset - (Vector2)(target - m_baseScrollPos);
    }

    private void KeepEndAtEdge(Vector3 last, bool vertical)
    {
        var (place, start, clip) = (ScrollPlace, m_baseScrollPos, Clip);
        // Along the way of the content, so that both directions read alike: how far it has gone, how much lies ahead.
        var gone = vertical ? place.y - start.y : start.x - place.x;
        var size = SizeOfLast(vertical);
        var ahead = vertical ? clip.y - clip.w / 2 - (last.y - size) : last.x + size - (clip.x + clip.z / 2);

        if (gone < 0)
            SpringTo(start);
        else if (-ahead > gone)
        {
            // All of it can be seen.
            m_bSmoothToEndOnce = false;
            SpringTo(start);
            TellDragDown();
        }
        else
        {
            var end = vertical ? start with { y = place.y + ahead } : start with { x = place.x - ahead };
            if (m_bSmoothToEndOnce)
            {
                m_bSmoothToEndOnce = MathF.Abs(ahead) > 0.01f;
                SpringTo(end);
            }
            else if (ahead < 0)
            {
                SpringTo(end);
                TellDragDown();
            }
        }
    }

    private void KeepEndInMiddle(Vector3 last, bool vertical)
    {
        var clip = Clip;
        if (vertical && last.y > clip.y)
            SpringTo(m_baseScrollPos with { y = ScrollPlace.y + clip.y - last.y });
        else if (!vertical && last.x < clip.x)
            SpringTo(m_baseScrollPos with { x = ScrollPlace.x + clip.x - last.x });
    }

    private void TellDragDown()
    {
        if (m_bDragDownDone || onDragDown is null)
            return;
        m_bDragDownDone = true;
        onDragDown();
    }

    private void SmoothToPage(int page, bool instant)
    {
        if (m_panel is null || m_scroll is null)
            return;
        var (target, place) = (m_baseScrollPos, m_panel.Owner.LocalPosition);
        var isThere = false;
        if (m_scroll.Movement == ScrollMovement.Horizontal)
        {
            target.x -= page * Clip.z;
            isThere = target.x == place.x;
        }
        else if (m_scroll.Movement == ScrollMovement.Vertical)
        {
            target.y += page * Clip.w;
            isThere = target.y == place.y;
        }
        if (isThere)
        {
            m_scroll.DisableSpring();
            return;
        }
        if (!instant)
        {
            SpringTo(target);
            return;
        }
        StandAt(target);
        m_scrollLastPos = m_scrollCurPos = target;
        onPageChange?.Invoke(m_pageIndex);
    }
}
