namespace Engine;

/// <summary>Lets the user move an object by dragging this one, inside the panel's region if wished.</summary>
public class DragObject : PointerReceiver
{
    /// <summary>What is moved; the object itself when empty.</summary>
    [Stored] public SceneObject? Target { get; set; }

    /// <summary>How much of each way the target follows; 0 holds it on that axis.</summary>
    [Stored] public Vector2 Follow { get; set; } = Vector2.One;

    /// <summary>Springs back inside the screen or the panel's clip region after the drag.</summary>
    [Stored] public bool StaysWithin { get; set; }

    public override bool KeepsDrags => true;

    protected internal override void OnDrag(Vector2 delta)
    {
        var moved = Target.Alive() ?? Owner;
        var scale = PixelGrid.PixelsPerUnit(Camera.ForLayer(Owner.Layer));
        if (scale > 0)
            moved.Position += new Vector3(delta.x * Follow.x / scale, delta.y * Follow.y / scale, 0);
    }

    protected internal override void OnDragEnd()
    {
        var moved = Target.Alive() ?? Owner;
        if (!StaysWithin || moved.Parent?.GetComponentInParent<DrawPanel>() is not { } panel)
            return;
        var bounds = Widget.BoundsBelow(moved, panel.Owner);
        var way = panel.ConstrainOffset(bounds.Min, bounds.Max);
        if (way.SquaredMagnitude > 0)
            SpringMover.Begin(moved, moved.LocalPosition + way, 13);
    }
}
