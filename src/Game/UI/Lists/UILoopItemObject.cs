namespace Game;

/// <summary>One row of a <see cref="UILoopScrollView"/>.</summary>
public class UILoopItemObject(Widget widget)
{
    /// <summary>Its object is the row.</summary>
    public Widget widget { get; } = widget;

    /// <summary>Which item it shows; -1 for none.</summary>
    public int dataIndex { get; set; } = -1;

    internal Vector3 Place
    {
        get => widget.Owner.LocalPosition;
        set => widget.Owner.LocalPosition = value;
    }

    internal float Bottom => Place.y - widget.Height;
}
