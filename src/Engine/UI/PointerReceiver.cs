namespace Engine;

/// <summary>
/// Hears what the pointer does to its object, which needs a collider on a layer that a flat camera shows.
/// Buttons, fields and listeners are made from it; <see cref="WidgetEvents"/> tells the circumstances.
/// </summary>
public abstract class PointerReceiver : Component
{
    /// <summary>Drags that start here are meant for this object and don't scroll the view around it.</summary>
    public virtual bool KeepsDrags => false;

    protected internal virtual void OnHover(bool over) { }
    protected internal virtual void OnPress(bool pressed) { }

    /// <summary>Pressed and released on the same object, without a scroll in between.</summary>
    protected internal virtual void OnClick() { }
    protected internal virtual void OnDoubleClick() { }

    /// <summary>The object took the keys, or lost them.</summary>
    protected internal virtual void OnSelect(bool selected) { }
    protected internal virtual void OnScroll(float steps) { }
    protected internal virtual void OnDragStart() { }

    /// <param name="delta">In pixels.</param>
    protected internal virtual void OnDrag(Vector2 delta) { }

    /// <summary>Another object is dragged over this one.</summary>
    protected internal virtual void OnDragOver(SceneObject dragged) { }
    protected internal virtual void OnDragOut(SceneObject dragged) { }
    protected internal virtual void OnDragEnd() { }

    /// <summary>Another object was let go over this one.</summary>
    protected internal virtual void OnDrop(SceneObject dragged) { }
    protected internal virtual void OnKey(KeyCode key) { }
    protected internal virtual void OnSubmit() { }
    protected internal virtual void OnTooltip(bool shown) { }
}
