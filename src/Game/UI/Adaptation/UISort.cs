namespace Game;

/// <summary>Keeps a row or a column centred whose number of children changes.</summary>
public class UISort : Component
{
    public enum UISorting
    {
        Horizontal = 0,
        Vertical = 1,
    }

    /// <summary>From one child to the next.</summary>
    [Stored] public float cell;

    [Stored] public UISorting sorting;

    /// <summary>Children that count at most; 0 is no limit.</summary>
    [Stored] public int columnLimit;

    [Stored] public bool hideInactive = true;

    private Vector3 m_InitPos;

    public void Sort() => Sort(cell, sorting, columnLimit, hideInactive);

    public void Sort(float cell, UISorting sorting, int columnLimit, bool hideInactive)
    {
        var count = Owner.Children.Count(child => !hideInactive || child.ActiveInHierarchy);
        if (columnLimit > 0)
            count = Math.Min(count, columnLimit);
        var shift = (float)(cell * Math.Max(0, count - 1) * 0.5);
        Owner.LocalPosition = sorting == UISorting.Horizontal
            ? m_InitPos - new Vector3(shift, 0, 0)
            : m_InitPos + new Vector3(0, shift, 0);
    }

    protected override void OnCreated() => m_InitPos = Owner.LocalPosition;
}
