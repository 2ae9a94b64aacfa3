/*
 * Turns presses, drags and arrow keys into writes to the inherited Value, which clamps them,
 * updates the picture and raises Changed when the value differs.
 */
namespace Engine;

/// <summary>A progress bar that the user sets by touching or dragging along it, or with the arrow keys.</summary>
public class Slider : ProgressBar
{
    public event Action? DragFinished;

    public override bool KeepsDrags => true;

    protected internal override void OnPress(bool pressed)
    {
        // A release raises DragFinished even when the pointer never moved.
        if (pressed)
            Follow();
        else
            DragFinished?.Invoke();
    }

    protected internal override void OnDrag(Vector2 delta) => Follow();

    protected internal override void OnKey(KeyCode key)
    {
        // With 5 steps a key moves the value by 1/4, exactly one position; without steps, by a
        // twentieth.
        var step = Steps > 1 ? 1f / (Steps - 1) : 0.05f;
        if (key is KeyCode.LeftArrow or KeyCode.DownArrow)
            Value -= step;
        else if (key is KeyCode.RightArrow or KeyCode.UpArrow)
            Value += step;
    }

    protected virtual void Follow()
    {
        if (WidgetEvents.CurrentCamera.Alive() is { } camera)
            Value = ValueAt(camera.ScreenToWorld(new Vector3(Input.PointerPosition.x, Input.PointerPosition.y, 0)));
    }
}
