namespace Engine;

/// <summary>
/// Shows an endless or very long list with few children: whichever leaves the view of the scroll view above
/// comes in again at the other end, and <see cref="ItemShown"/> has it filled anew.
/// </summary>
public class WrapList : Component
{
    private ScrollView? view;

    /// <summary>Distance from one child to the next.</summary>
    [Stored] public int ItemSize { get; set; } = 100;

    /// <summary>The first and last row of the list; equal ones mean that it has no end.</summary>
    [Stored] public int FirstIndex { get; set; }
    [Stored] public int LastIndex { get; set; }

    /// <summary>Runs with a child, its place among the children, and the row it shows now; rows count downwards, or to the right.</summary>
    public Action<SceneObject, int, int>? ItemShown { get; set; }

    private bool IsHorizontal => view?.Movement == ScrollMovement.Horizontal;

    protected internal override void OnStart()
    {
        view = Owner.GetComponentInParent<ScrollView>();
        Restart();
    }

    /// <summary>Lines the children up from the first row.</summary>
    public void Restart()
    {
        for (var i = 0; i < Owner.ChildCount; i++)
        {
            Place(Owner.GetChild(i), i + (FirstIndex == LastIndex ? 0 : FirstIndex));
            Show(i);
        }
    }

    protected internal override void OnLateFrame()
    {
        if (view.Alive() is not { } scroll || Owner.ChildCount == 0)
            return;
        var clip = scroll.Panel.FinalClipRegion;
        var middle = Owner.InverseTransformPoint(scroll.Owner.TransformPoint(new Vector3(clip.x, clip.y, 0)));
        var whole = ItemSize * Owner.ChildCount;
        var moved = false;
        for (var i = 0; i < Owner.ChildCount; i++)
        {
            var child = Owner.GetChild(i);
            var distance = IsHorizontal ? child.LocalPosition.x - middle.x : middle.y - child.LocalPosition.y;
            var rounds = (int)MathF.Round(distance / whole);
            if (rounds == 0)
                continue;
            var row = RowOf(child) - rounds * Owner.ChildCount;
            if (FirstIndex != LastIndex && (row < FirstIndex || row > LastIndex))
                continue;
            Place(child, row);
            Show(i);
            moved = true;
        }
        if (moved)
            scroll.InvalidateBounds();
    }

    private int RowOf(SceneObject child) =>
        (int)MathF.Round((IsHorizontal ? child.LocalPosition.x : -child.LocalPosition.y) / ItemSize);

    private void Place(SceneObject child, int row) =>
        child.LocalPosition = IsHorizontal ? new Vector3(row * ItemSize, 0, 0) : new Vector3(0, -row * ItemSize, 0);

    private void Show(int index) => ItemShown?.Invoke(Owner.GetChild(index), index, RowOf(Owner.GetChild(index)));
}
