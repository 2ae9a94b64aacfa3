namespace Engine;

/// <summary>Gives widgets their hit areas: box colliders on the widgets' layer.</summary>
public static class WidgetCollider
{
    /// <summary>Gives the object a box collider around all widgets here and below.</summary>
    public static BoxCollider Add(SceneObject owner)
    {
        var bounds = Widget.BoundsBelow(owner, owner, true);
        var collider = owner.GetOrAddComponent<BoxCollider>();
        collider.Center = new Vector3(bounds.center.x, bounds.center.y, 0);
        collider.Size = new Vector3(bounds.Size.x, bounds.Size.y, 0);
        return collider;
    }

    /// <summary>Brings an existing collider to the widget's rectangle.</summary>
    public static void Fit(Widget widget)
    {
        if (widget.Owner.GetComponent<BoxCollider>() is not { } collider)
            return;
        var rect = widget.LocalRect;
        collider.Center = new Vector3(rect.Center.x, rect.Center.y, 0);
        collider.Size = new Vector3(rect.width, rect.height, 0);
    }
}
