namespace Game;

/// <summary>
/// The one gate between the engine's pointer and keyboard and the client's own input handling. Locks are counted:
/// whoever locks must also unlock.
/// </summary>
public class HardWareManager : QVSingleton<HardWareManager>
{
    private const int Press = 0;
    private const int Release = 1;
    private const int ButtonOfInitialState = 1;

    private readonly SortedList<int, List<EventHandle?>>[] m_Events = [[], []];
    private int m_nLockMouse;
    private int m_nLockKeyBoard;

    public bool LockMouse
    {
        get => m_nLockMouse > 0;
        set => Count(ref m_nLockMouse, value);
    }

    public bool LockKeyBoard
    {
        get => m_nLockKeyBoard > 0;
        set => Count(ref m_nLockKeyBoard, value);
    }

    /// <summary>Locks or unlocks pointer and keyboard together.</summary>
    public bool Lock
    {
        set => LockMouse = LockKeyBoard = value;
    }

    // The camera takes pointer movement from the engine; who asks here is told that nothing moves.
    public float MouseMoveX => 0;

    public float MouseMoveY => 0;

    public float MouseScroll => 0;

    /// <summary>Polls the buttons that have handlers; called first in every frame.</summary>
    public bool Breathe()
    {
        if (LockMouse)
            return true;
        Poll(Press, Input.IsButtonPressed);
        Poll(Release, Input.IsButtonReleased);
        return true;
    }

    /// <summary>Registers for the press (0) or the release (1) of a button; the latest handler runs first.</summary>
    public void RegEvent(int evtType, int code, EventHandle handle)
    {
        if (!m_Events[evtType].TryGetValue(code, out var handlers))
            m_Events[evtType].Add(code, handlers = []);
        handlers.Add(handle);
    }

    public void UnRegEvent(int evtType, int code, EventHandle handle)
    {
        if (!m_Events[evtType].TryGetValue(code, out var handlers))
            return;
        handlers.Remove(handle);
        if (handlers.Count == 0)
            m_Events[evtType].Remove(code);
    }

    /// <summary>Tells the handlers that the button is up, as after a scene change.</summary>
    public void InitHardWareState()
    {
        if (m_Events[Release].TryGetValue(ButtonOfInitialState, out var handlers))
            fireEvent(handlers);
    }

    public bool GetKey(int code) => !LockKeyBoard && Input.IsKeyHeld((KeyCode)code);

    private static void Count(ref int locks, bool value)
    {
        if (value)
            locks++;
        else if (locks > 0)
            locks--;
    }

    private void Poll(int evtType, Func<int, bool> happened)
    {
        var events = m_Events[evtType];
        for (var i = 0; i < events.Count; i++)
        {
            var code = events.Keys[i];
            if (!happened(code))
                continue;
            fireEvent(events.Values[i]);
            // Its handlers may have added and removed buttons, and moved the next one.
            i = LastUpTo(events.Keys, code);
        }
    }

    private static int LastUpTo(IList<int> codes, int code) => codes.Count(other => other <= code) - 1;

    private static void fireEvent(List<EventHandle?> handlers)
    {
        for (var i = handlers.Count - 1; i >= 0; i--)
        {
            if (i >= handlers.Count)
                continue;
            if (handlers[i] is { Target: not IMortal { IsDestroyed: true } } handler)
            {
                handler();
                continue;
            }
            handlers.RemoveAt(i);
            Log.Write(LogLevel.WARN, "[WARN] HardWareGate, 注册的事件变空了", []);
        }
    }
}
