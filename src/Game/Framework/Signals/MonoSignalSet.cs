/*
 * Gives a component named signals, made on first request and kept in one dictionary that the
 * getSignal overloads share through SignalTable.
 */
namespace Game;

/// <summary>A <see cref="SignalSet"/> in the form of a component.</summary>
public class MonoSignalSet : Component
{
    protected readonly Dictionary<string, BaseSignal> m_signals = [];

    /// <summary>Always 0: scripts read it, nobody counts.</summary>
    public int numListeners => 0;

    public Signal getSignal(string name) => SignalTable.Find<Signal>(m_signals, name);

    /// <summary>
    /// Once getSignal("x") has made a plain Signal, getSignal&lt;int&gt;("x") returns null, because
    /// both look up the same key.
    /// </summary>
    public Signal<T> getSignal<T>(string name) => SignalTable.Find<Signal<T>>(m_signals, name);

    public Signal<T, U> getSignal<T, U>(string name) => SignalTable.Find<Signal<T, U>>(m_signals, name);

    public Signal<T, U, V> getSignal<T, U, V>(string name) => SignalTable.Find<Signal<T, U, V>>(m_signals, name);

    public Signal<T, U, V, W> getSignal<T, U, V, W>(string name) =>
        SignalTable.Find<Signal<T, U, V, W>>(m_signals, name);
}
