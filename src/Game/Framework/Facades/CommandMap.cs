namespace Game;

/// <summary>The table from signals to commands kept by a facade; a signal has at most one command.</summary>
public sealed class CommandMap(QVFacade facade)
{
    private readonly QVFacade m_facade = facade;
    private readonly Dictionary<BaseSignal, Mapping> m_commands = [];

    private sealed record Mapping(Command Command, Action<BaseSignal, object?[]>? Listener);

    public QVFacade facade => m_facade;

    public int Count => m_commands.Count;

    /// <summary>Maps the signal to a new <typeparamref name="T"/> in place of whatever it was mapped to.</summary>
    public void Map<T>(BaseSignal signal, bool once = false) where T : Command, new()
    {
        var command = new T();
        Enter(signal, command, once, (_, args) => command.GetHandle(args));
        m_facade.inject.BindSingleton(typeof(T));
    }

    /// <summary>Maps every signal to one new <typeparamref name="T"/> that they share.</summary>
    public void Maps<T>(BaseSignal[] signals, bool once, int priority) where T : Command, new()
    {
        var command = new T();
        Action<BaseSignal, object?[]> shared = (_, args) => command.GetHandle(args);
        foreach (var signal in signals)
        {
            Enter(signal, command, once, shared);
            m_facade.inject.BindSingleton(command);
        }
    }

    public void Unmap(BaseSignal? signal)
    {
        if (signal is null || !m_commands.Remove(signal, out var mapping))
            return;
        signal.RemoveListener(mapping.Listener);
        // A command mapped to several signals needs its facade until the last of them is gone.
        if (m_commands.Values.Any(other => other.Command == mapping.Command))
            return;
        mapping.Command.SetFacade(null);
        mapping.Command.SetInject(null);
    }

    private void Enter(BaseSignal signal, Command command, bool once, Action<BaseSignal, object?[]> listener)
    {
        Unmap(signal);
        var mapping = new Mapping(command, once ? null : listener);
        m_commands.Add(signal, mapping);
        command.SetFacade(m_facade);
        command.SetInject(m_facade.inject);
        if (once)
            signal.AddOnce((_, args) => RunOnce(signal, mapping, args));
        else
            signal.AddListener(listener);
    }

    // A once-listener can't be taken off its signal: one whose mapping was replaced must stay silent.
    private void RunOnce(BaseSignal signal, Mapping mapping, object?[] args)
    {
        if (!IsCurrent(signal, mapping))
            return;
        mapping.Command.GetHandle(args);
        if (IsCurrent(signal, mapping))
            Unmap(signal);
    }

    private bool IsCurrent(BaseSignal signal, Mapping mapping) =>
        m_commands.TryGetValue(signal, out var current) && ReferenceEquals(current, mapping);
}
