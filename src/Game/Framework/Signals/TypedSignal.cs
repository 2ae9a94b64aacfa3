namespace Game;

/// <summary>What signals of every parameter shape share: the lists of their typed listeners.</summary>
public abstract class TypedSignal<TListener> : BaseSignal where TListener : Delegate
{
    private ListenerList<TListener> regular;
    private ListenerList<TListener> once;

    public void AddListener(TListener? listener) => regular.Add(listener);

    /// <summary>Listens until the lifetime ends.</summary>
    public void ListenDuring(Lifetime lifetime, TListener listener)
    {
        AddListener(listener);
        lifetime.AtEnd(() => RemoveListener(listener));
    }

    public void AddOnce(TListener? listener) => once.Add(listener);

    /// <summary>Takes a regular listener off; a once-listener waits for the dispatch that runs it.</summary>
    public void RemoveListener(TListener? listener) => regular.Remove(listener);

    protected TListener[] TakeOnceListeners() => once.Take();

    /// <summary>Runs the regular listeners, then the once-listeners. One that throws is logged, and those behind it still hear.</summary>
    protected void Tell<TValues>(Action<TListener, TValues> call, TValues values)
    {
        foreach (var listener in regular.Current)
            Guard.Run(call, listener, values);
        foreach (var listener in TakeOnceListeners())
            Guard.Run(call, listener, values);
    }
}
