namespace Engine;

/// <summary>Stacks children of different sizes in rows and columns. Enabling it has it lay out once, as a <see cref="Grid"/> does.</summary>
public class Table : Component
{
    /// <summary>Children in a row; 0 puts all in one row.</summary>
    [Stored] public int Columns { get; set; } = 1;

    [Stored] public ChildSorting Sorting { get; set; }
    [Stored] public bool HideInactive { get; set; } = true;

    /// <summary>Free room on each side of a child.</summary>
    [Stored] public Vector2 Padding { get; set; }

    /// <summary>Stacks upwards.</summary>
    [Stored] public bool GrowsUp { get; set; }

    /// <summary>Set, has the table lay out in its next frame.</summary>
    public bool RepositionNow
    {
        get => Enabled;
        set => Enabled |= value;
    }

    protected internal override void OnStart()
    {
        Reposition();
        Enabled = false;
    }

    protected internal override void OnFrame()
    {
        Reposition();
        Enabled = false;
    }

    public virtual void Reposition()
    {
        var cells = new List<(SceneObject Child, Bounds Bounds)>();
        foreach (var child in Owner.Children)
        {
            if (!HideInactive || child.ActiveSelf)
                cells.Add((child, Widget.BoundsBelow(child, Owner, !HideInactive)));
        }
        if (Sorting == ChildSorting.Alphabetic)
            cells.Sort(static (a, b) => string.CompareOrdinal(a.Child.Name, b.Child.Name));
        var columns = Columns > 0 ? Columns : Math.Max(1, cells.Count);
        var widths = new float[columns];
        for (var i = 0; i < cells.Count; i++)
            widths[i % columns] = Math.Max(widths[i % columns], cells[i].Bounds.Size.x + Padding.x * 2);
        float y = 0;
        for (var row = 0; row < cells.Count; row += columns)
        {
            var end = Math.Min(row + columns, cells.Count);
            float height = 0;
            for (var i = row; i < end; i++)
                height = Math.Max(height, cells[i].Bounds.Size.y + Padding.y * 2);
            if (GrowsUp)
                y += height;
            float x = 0;
            for (var i = row; i < end; i++)
            {
                var (child, bounds) = cells[i];
                var corner = new Vector3(x + Padding.x - bounds.Min.x, y - Padding.y - bounds.Max.y, 0);
                child.LocalPosition += corner;
                x += widths[i - row];
            }
            if (!GrowsUp)
                y -= height;
        }
        // A table inside another one has changed the room it takes there.
        if (Owner.Parent?.GetComponentInParent<Table>() is { } outer)
            outer.RepositionNow = true;
        Owner.GetComponentInParent<ScrollView>()?.InvalidateBounds();
    }
}
