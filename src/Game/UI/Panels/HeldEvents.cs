namespace Game;

/// <summary>
/// Handlers of the event bus that need something which may not exist yet. What happens before it does is kept and told
/// later, in order.
/// </summary>
internal sealed class HeldEvents(Func<bool> isReady)
{
    private readonly SortedDictionary<EEvent, List<EventManager.GlobalEventHandler>> handlers = [];
    private readonly List<(EEvent Event, object?[]? Arguments)> held = [];

    public void Add(EEvent evt, EventManager.GlobalEventHandler handler, EventManager.GlobalEventHandler listener)
    {
        if (!handlers.TryGetValue(evt, out var known))
        {
            handlers.Add(evt, known = []);
            EventManager.instance.AddHandler(listener, evt);
        }
        known.Add(handler);
    }

    public void Happened(EEvent evt, object?[]? arguments)
    {
        if (!handlers.TryGetValue(evt, out var known))
            return;
        if (!isReady())
        {
            held.Add((evt, arguments));
            return;
        }
        foreach (var handler in known.ToArray())
            handler(evt, arguments);
    }

    public void TellHeld(Action<EEvent, object?[]?> tell)
    {
        var waiting = held.ToArray();
        held.Clear();
        foreach (var (evt, arguments) in waiting)
            tell(evt, arguments);
    }
}
