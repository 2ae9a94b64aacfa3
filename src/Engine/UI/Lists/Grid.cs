namespace Engine;

/// <summary>
/// Lays its children out in cells of one size. It works when it is enabled and then switches itself off;
/// enabling it again has it lay out once more.
/// </summary>
public class Grid : Component
{
    private static readonly List<SceneObject> Cells = [];

    [Stored] public GridArrangement Arrangement { get; set; }

    /// <summary>Cells before the next line begins; 0 or less is one endless line.</summary>
    [Stored] public int MaxPerLine { get; set; }
    [Stored] public float CellWidth { get; set; } = 200;
    [Stored] public float CellHeight { get; set; } = 200;
    [Stored] public ChildSorting Sorting { get; set; }

    /// <summary>The point of the whole block that stands at the grid's place.</summary>
    [Stored] public Pivot Pivot { get; set; }

    /// <summary>Inactive children take no cell.</summary>
    [Stored] public bool HideInactive { get; set; } = true;

    /// <summary>Children glide to new cells.</summary>
    [Stored] public bool IsAnimated { get; set; }

    /// <summary>Has the grid lay out before the next picture.</summary>
    public void RepositionLater() => Enabled = true;

    public void AddChild(SceneObject child)
    {
        child.SetParent(Owner, false);
        RepositionLater();
    }

    /// <summary>The children that take cells, in order.</summary>
    public List<SceneObject> GetChildList()
    {
        var list = new List<SceneObject>();
        Collect(list);
        return list;
    }

    protected internal override void OnStart()
    {
        Reposition();
        Enabled = false;
    }

    // Late, when all children of this frame are there: none is drawn where it doesn't belong.
    protected internal override void OnLateFrame()
    {
        Reposition();
        Enabled = false;
    }

    /// <summary>Lays out now.</summary>
    public virtual void Reposition()
    {
        Cells.Clear();
        Collect(Cells);
        var perLine = MaxPerLine > 0 ? MaxPerLine : Math.Max(1, Cells.Count);
        var lines = (Cells.Count + perLine - 1) / perLine;
        var across = Math.Min(perLine, Cells.Count);
        var (columns, rows) = Arrangement == GridArrangement.Horizontal ? (across, lines) : (lines, across);
        var pivot = Pivot.Offset();
        var shift = new Vector2(-pivot.x * Math.Max(0, columns - 1) * CellWidth, (1 - pivot.y) * Math.Max(0, rows - 1) * CellHeight);
        for (var i = 0; i < Cells.Count; i++)
        {
            var (column, row) = Arrangement == GridArrangement.Horizontal ? (i % perLine, i / perLine) : (i / perLine, i % perLine);
            var place = new Vector3(column * CellWidth + shift.x, -row * CellHeight + shift.y, Cells[i].LocalPosition.z);
            if (IsAnimated && Clock.FrameCount > 1)
                SpringMover.Begin(Cells[i], place, 15);
            else
                Cells[i].LocalPosition = place;
        }
        Cells.Clear();
        Owner.GetComponentInParent<ScrollView>()?.InvalidateBounds();
    }

    private void Collect(List<SceneObject> cells)
    {
        for (var i = 0; i < Owner.ChildCount; i++)
        {
            if (Owner.GetChild(i) is var child && (!HideInactive || child.ActiveSelf))
                cells.Add(child);
        }
        if (Sorting == ChildSorting.Alphabetic)
            cells.Sort(static (a, b) => string.CompareOrdinal(a.Name, b.Name));
    }
}
