namespace Game;

/// <summary>
/// The work done when a mapped signal is dispatched. One instance serves its mapping as long as that lasts,
/// so its fields live from one dispatch to the next.
/// </summary>
public class Command
{
    private QVFacade? m_facade;
    private InjectionBinder? m_inject;

    public InjectionBinder? inject => m_inject;

    /// <summary>The command map of the command's facade, for commands that map further signals.</summary>
    public CommandMap commandMap =>
        (m_facade ?? throw new InvalidOperationException($"{GetType().Name} is not mapped")).commandMap;

    public void SetFacade(QVFacade? facade) => m_facade = facade;

    public void SetInject(InjectionBinder? binder) => m_inject = binder;

    /// <summary>Does the work; <paramref name="args"/> holds the dispatched values in the order of the signal's parameters.</summary>
    public virtual void GetHandle(object?[] args)
    {
    }
}
