namespace Game;

/// <summary>The global event bus: handlers by event number, and beside them a script-side signal for each.</summary>
public class EventManager : QVSingleton<EventManager>
{
    public delegate void GlobalEventHandler(EEvent evt, object?[]? args);

    private readonly HashSet<GlobalEventHandler>[] m_AllGlobalHandler = new HashSet<GlobalEventHandler>[(int)EEvent.End];
    private readonly BaseSignalSet sigalset = new();

    public EventManager()
    {
        for (var i = 0; i < m_AllGlobalHandler.Length; i++)
            m_AllGlobalHandler[i] = [];
    }

    public void Init()
    {
    }

    public void AddHandler(GlobalEventHandler handler, params EEvent[] events)
    {
        foreach (var evt in events)
            m_AllGlobalHandler[(int)evt].Add(handler);
    }

    public void DelHandler(EEvent e, GlobalEventHandler handler) => m_AllGlobalHandler[(int)e].Remove(handler);

    public void ClearHandler(EEvent e) => m_AllGlobalHandler[(int)e].Clear();

    public void ClearAllHandler()
    {
        foreach (var handlers in m_AllGlobalHandler)
            handlers.Clear();
    }

    public void SendEvent(EEvent e, params object?[]? args)
    {
        // A handler may add others.
        foreach (var handler in m_AllGlobalHandler[(int)e].ToArray())
            handler(e, args);
        GetSignal(((int)e).ToString())?.Dispatch(args);
    }

    /// <summary>The script-side signal of that name; scripts find an event's under its number.</summary>
    public BaseSignal? GetSignal(string signalName) => sigalset.getBaseSignal(signalName);
}
