/*
 * Spreads each event of one object through Raise, which tells the registered listeners before the
 * script function. MouseBindCommand finds this component by a ray from the pointer and calls the
 * WeOn methods and OnCancelSelect. Listeners add up, whereas a script function replaces the one
 * stored before it for the same event.
 */
namespace Game;

/// <summary>
/// Makes a collider's object answer to the pointer: each event goes to the listeners, then to the one script function
/// that may be stored for it.
/// </summary>
public class QVBehaviour : Component
{
    /// <summary>
    /// A set, so a listener added twice hears an event once; the order of calls is not promised.
    /// </summary>
    private readonly HashSet<IBehaviourListener> m_ListenerTable = [];
    private LuaFunction? luafuncOnControllerColliderHit;
    private LuaFunction? luafuncWeOnMouseDown;
    private LuaFunction? luafuncWeOnMouseUp;
    private LuaFunction? luafuncWeOnMouseUpAsButton;
    private LuaFunction? luafuncWeOnMouseEnter;
    private LuaFunction? luafuncWeOnMouseExit;
    private LuaFunction? luafuncOnCancelSelect;

    /// <summary>
    /// MouseBindCommand prefers the lower value and looks at distance only among equals, so the
    /// default, 9, wins only over 10.
    /// </summary>
    [Stored] public EBehaviourType BehaType { get; set; } = EBehaviourType.e_BehaviourType_Other;

    public void AddListener(IBehaviourListener? listener)
    {
        if (listener != null)
            m_ListenerTable.Add(listener);
    }

    public void RemoveListener(IBehaviourListener? listener)
    {
        if (listener != null)
            m_ListenerTable.Remove(listener);
    }

    /// <summary>
    /// Despite the name these setters add nothing up; null takes the function away.
    /// </summary>
    public void AddListenerOnControllerColliderHit(LuaFunction? luafunc) => luafuncOnControllerColliderHit = luafunc;
    public void AddListenerWeOnMouseDown(LuaFunction? luafunc) => luafuncWeOnMouseDown = luafunc;
    public void AddListenerWeOnMouseUp(LuaFunction? luafunc) => luafuncWeOnMouseUp = luafunc;
    public void AddListenerWeOnMouseUpAsButton(LuaFunction? luafunc) => luafuncWeOnMouseUpAsButton = luafunc;
    public void AddListenerWeOnMouseEnter(LuaFunction? luafunc) => luafuncWeOnMouseEnter = luafunc;
    public void AddListenerWeOnMouseExit(LuaFunction? luafunc) => luafuncWeOnMouseExit = luafunc;
    public void AddListenerOnCancelSelect(LuaFunction? luafunc) => luafuncOnCancelSelect = luafunc;

    public void WeOnMouseDown(int mouseCode, Vector3 clickPoint) =>
        Raise(listener => listener.QVOnMouseDown(mouseCode, clickPoint), luafuncWeOnMouseDown, mouseCode, clickPoint);

    /// <summary>
    /// Goes to whatever lies under the pointer at release, even if the press began elsewhere;
    /// WeOnMouseUpAsButton follows only if it is the same object.
    /// </summary>
    public void WeOnMouseUp(int mouseCode) =>
        Raise(listener => listener.QVOnMouseUp(mouseCode), luafuncWeOnMouseUp, mouseCode);

    public void WeOnMouseUpAsButton(int mouseCode) =>
        Raise(listener => listener.QVOnMouseUpAsButton(mouseCode), luafuncWeOnMouseUpAsButton, mouseCode);

    public void WeOnMouseEnter() => Raise(static listener => listener.QVOnMouseEnter(), luafuncWeOnMouseEnter);

    public void WeOnMouseExit() => Raise(static listener => listener.QVOnMouseExit(), luafuncWeOnMouseExit);

    public void OnControllerColliderHit(object? hit) =>
        Raise(listener => listener.QVOnControllerColliderHit(hit), luafuncOnControllerColliderHit, hit);

    /// <summary>
    /// Comes to the object last pressed with the left button just before the next press is told,
    /// even when both are the same.
    /// </summary>
    public void OnCancelSelect() => Raise(static listener => listener.QVOnCancelSelect(), luafuncOnCancelSelect);

    /// <summary>Walks a copy, since listeners come and go while they are called.</summary>
    private void Raise(Action<IBehaviourListener> tell, LuaFunction? script, params object?[] arguments)
    {
        // A listener removed during the walk still hears this event, and one added waits for the
        // next.
        foreach (var listener in m_ListenerTable.ToArray())
            tell(listener);
        // The caller read this function before the walk, so a listener that replaces it changes
        // only later events.
        if (script != null)
            LuaHook.Call(script, arguments);
    }
}
