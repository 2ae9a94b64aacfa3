namespace Game;

/// <summary>A set of signals that carry an object array, for names known only at run time.</summary>
public class BaseSignalSet : SignalSet
{
    /// <summary>The untyped signal of that name, made on first request; none when the name belongs to a typed one.</summary>
    public BaseSignal? getBaseSignal(string name)
    {
        if (!m_signals.TryGetValue(name, out var signal))
            m_signals.Add(name, signal = new BaseSignal());
        return signal.GetType() == typeof(BaseSignal) ? signal : null;
    }
}
