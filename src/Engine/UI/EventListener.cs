/*
 * Turns the pointer and key events that arrive as overridden PointerReceiver methods into
 * delegates, so that other code can react to an object without a receiver class of its own. A
 * caller takes the object's listener from Get and sets the callbacks it needs. Each override then
 * passes its argument on, with Owner put in front, so one handler can serve several objects.
 * Nothing is stored besides the callbacks, and they run synchronously inside the event.
 */
namespace Engine;

/// <summary>
/// Hands what the pointer does to an object to callbacks; each gets the object. Assigning one replaces the earlier, += adds.
/// </summary>
public class EventListener : PointerReceiver
{
    public Action<SceneObject>? Clicked { get; set; }
    public Action<SceneObject>? DoubleClicked { get; set; }
    public Action<SceneObject>? Submitted { get; set; }
    public Action<SceneObject, bool>? Pressed { get; set; }
    public Action<SceneObject, bool>? Hovered { get; set; }
    public Action<SceneObject, bool>? Selected { get; set; }
    public Action<SceneObject, bool>? TooltipShown { get; set; }
    public Action<SceneObject, float>? Scrolled { get; set; }
    public Action<SceneObject, Vector2>? Dragged { get; set; }
    public Action<SceneObject>? DragStarted { get; set; }
    public Action<SceneObject>? DragEnded { get; set; }
    /// <summary>
    /// The listener's own object comes first and the one handed in by the event second: when A is
    /// dragged over B, B's listener calls back with (B, A).
    /// </summary>
    public Action<SceneObject, SceneObject>? DraggedOver { get; set; }
    public Action<SceneObject, SceneObject>? DraggedOut { get; set; }
    public Action<SceneObject, SceneObject>? Dropped { get; set; }
    public Action<SceneObject, KeyCode>? KeyStruck { get; set; }

    /// <summary>The object's listener, made when it has none.</summary>
    public static EventListener Get(SceneObject owner) => owner.GetOrAddComponent<EventListener>();

    /// <summary>
    /// Without a callback the event ends here, since ?. skips the call. Several added with += run
    /// in the order they were added, and an exception in one keeps the later ones from running.
    /// </summary>
    protected internal override void OnClick() => Clicked?.Invoke(Owner);
    protected internal override void OnDoubleClick() => DoubleClicked?.Invoke(Owner);
    protected internal override void OnSubmit() => Submitted?.Invoke(Owner);
    protected internal override void OnPress(bool pressed) => Pressed?.Invoke(Owner, pressed);
    protected internal override void OnHover(bool over) => Hovered?.Invoke(Owner, over);
    protected internal override void OnSelect(bool selected) => Selected?.Invoke(Owner, selected);
    protected internal override void OnTooltip(bool shown) => TooltipShown?.Invoke(Owner, shown);
    protected internal override void OnScroll(float steps) => Scrolled?.Invoke(Owner, steps);
    protected internal override void OnDrag(Vector2 delta) => Dragged?.Invoke(Owner, delta);
    protected internal override void OnDragStart() => DragStarted?.Invoke(Owner);
    protected internal override void OnDragEnd() => DragEnded?.Invoke(Owner);
    protected internal override void OnDragOver(SceneObject dragged) => DraggedOver?.Invoke(Owner, dragged);
    protected internal override void OnDragOut(SceneObject dragged) => DraggedOut?.Invoke(Owner, dragged);
    protected internal override void OnDrop(SceneObject dragged) => Dropped?.Invoke(Owner, dragged);
    protected internal override void OnKey(KeyCode key) => KeyStruck?.Invoke(Owner, key);
}
