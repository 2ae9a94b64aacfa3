namespace Game;

/// <summary>
/// A list of rows of different heights that grows at its top, such as a conversation. Only rows near the view exist;
/// each frame makes or drops one at either end. A row's pivot lies at its upper edge.
/// </summary>
public class UILoopScrollView : Component
{
    private const int MostItems = 10000;
    private const int MostSpareRows = 5;
    private const int RowsToLookAt = 5;
    private const int RowsToKeep = 12;
    private const float SpringStrength = 8;

    [Stored] public UIScrollView m_scrollView = null!;

    /// <summary>The row to copy.</summary>
    [Stored] public SceneObject m_item = null!;

    private readonly List<object> m_datas = [];
    private readonly List<UILoopItemObject> m_itemsList = [];
    private readonly Queue<UILoopItemObject> m_itemsLoop = [];
    private Action<SceneObject, object>? m_onItemInit;
    private float m_initScrollPosY;
    private float m_endScrollPosY;
    private bool m_bAddNew;

    private UILoopItemObject? m_firstItem => m_itemsList.Count > 0 ? m_itemsList[0] : null;

    private UILoopItemObject? m_lastItem => m_itemsList.Count > 0 ? m_itemsList[^1] : null;

    private float ScrollY => m_scrollView.Owner.LocalPosition.y;

    /// <summary>Where the view stands when the first row is at its top.</summary>
    private float Top => m_initScrollPosY - m_firstItem!.Place.y;

    /// <summary>The function fills a row with an item and may change the row's height.</summary>
    public void SetCallBack(LuaFunction function) => m_onItemInit = (row, item) => LuaHook.Call(function, row, item);

    public void SetCallBack(Action<SceneObject, object> function) => m_onItemInit = function;

    /// <param name="start">The view's place with a first row at 0 at its top.</param>
    /// <param name="end">Spare room below the last row.</param>
    public void SetInitScrollPosY(float start, float end) => (m_initScrollPosY, m_endScrollPosY) = (start, end);

    /// <summary>Puts an item before all others; beyond the limit the oldest goes.</summary>
    public void AddNewDataToFront(object item)
    {
        m_bAddNew = true;
        m_datas.Insert(0, item);
        foreach (var row in m_itemsList)
            row.dataIndex++;
        if (m_datas.Count <= MostItems)
            return;
        m_datas.RemoveAt(MostItems);
        if (m_lastItem is { dataIndex: MostItems } last)
            Drop(last);
    }

    /// <summary>Has the rows made anew from the first item on.</summary>
    public void Init()
    {
        while (m_lastItem is { } row)
            Drop(row);
        m_bAddNew = true;
    }

    public void Clear()
    {
        // Rows without items would look for them later.
        Init();
        m_datas.Clear();
    }

    /// <summary>Springs back to the top or the end; false when the content lies well.</summary>
    public bool ResetPanel()
    {
        if (m_firstItem is null || m_scrollView.Alive() is null)
            return false;
        if (Top <= ScrollY)
            return m_scrollView.RestrictWithinBoundsByLoop(m_endScrollPosY);
        SpringMover.Begin(m_scrollView.Owner, m_scrollView.Owner.LocalPosition with { y = Top }, SpringStrength);
        return true;
    }

    /// <summary>Whether the list is scrolled down at least that far.</summary>
    public bool CanLock(float range) => m_firstItem != null && m_scrollView.Alive() != null && ScrollY >= Top + range;

    protected override void OnCreated()
    {
        if (m_item.Alive() is null || m_scrollView.Alive() is null)
        {
            Log.Write(LogLevel.ERROR, "compent is empty", []);
            return;
        }
        m_scrollView.loopScrollView = this;
        m_scrollView.ContentMeasure = Measure;
    }

    protected override void OnLateFrame() => Validate();

    private void Validate()
    {
        if (m_datas.Count == 0 || m_scrollView.Alive()?.loopScrollView != this)
            return;
        if (m_itemsList.Count == 0)
            m_itemsList.Add(Take(0));

        var first = m_itemsList[0];
        if (first.dataIndex >= 1 && IsAnyVisible(0, RowsToLookAt))
        {
            var row = Take(first.dataIndex - 1);
            row.Place = new Vector3(0, first.Place.y + row.widget.Height, 0);
            m_itemsList.Insert(0, row);
        }
        else if (m_itemsList.Count >= RowsToKeep && !IsAnyVisible(0, RowsToKeep))
            Drop(first);

        var last = m_itemsList[^1];
        if (last.dataIndex < m_datas.Count - 1 && IsAnyVisible(m_itemsList.Count - RowsToLookAt, RowsToLookAt))
        {
            var row = Take(last.dataIndex + 1);
            row.Place = new Vector3(0, last.Bottom, 0);
            m_itemsList.Add(row);
        }
        else if (m_itemsList.Count >= RowsToKeep && !IsAnyVisible(m_itemsList.Count - RowsToKeep, RowsToKeep))
            Drop(last);

        // Not under a finger: the content would jump away from it.
        if (!m_bAddNew || m_firstItem!.dataIndex > 1 || m_scrollView.IsHeld)
            return;
        m_bAddNew = false;
        m_scrollView.ResetPosition();
    }

    private bool IsAnyVisible(int from, int count)
    {
        for (var i = Math.Max(0, from); i < Math.Min(from + count, m_itemsList.Count); i++)
        {
            if (m_itemsList[i].widget.IsVisible)
                return true;
        }
        return false;
    }

    private UILoopItemObject Take(int index)
    {
        if (!m_itemsLoop.TryDequeue(out var row))
            row = Make();
        row.widget.Owner.SetActive(true);
        row.dataIndex = index;
        row.Place = Vector3.Zero;
        m_onItemInit?.Invoke(row.widget.Owner, m_datas[index]);
        return row;
    }

    private UILoopItemObject Make()
    {
        var copy = m_item.Clone(m_scrollView.Owner);
        (copy.LocalPosition, copy.LocalRotation, copy.LocalScale) = (Vector3.Zero, Quaternion.Identity, Vector3.One);
        copy.SetLayerDeep(m_scrollView.Owner.Layer);
        copy.SetActive(true);
        return new UILoopItemObject(copy.GetComponent<Widget>() ?? copy.AddComponent<Widget>());
    }

    private void Drop(UILoopItemObject row)
    {
        m_itemsList.Remove(row);
        if (m_itemsLoop.Count >= MostSpareRows)
        {
            row.widget.Owner.Destroy();
            return;
        }
        row.dataIndex = -1;
        row.widget.Owner.SetActive(false);
        m_itemsLoop.Enqueue(row);
    }

    /// <summary>The rows tell the ends, so that new ones count at once, also under a finger.</summary>
    private Bounds Measure()
    {
        if (m_firstItem is not { } first)
            return default;
        var (top, bottom) = (first.Place.y, m_lastItem!.Bottom);
        var width = first.widget.Width;
        return new Bounds(new Vector3(first.widget.LocalRect.Center.x, (top + bottom) / 2, 0), new Vector3(width, top - bottom, 0));
    }
}
