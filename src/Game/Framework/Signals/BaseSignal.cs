namespace Game;

/// <summary>
/// The untyped face of every signal: its listeners receive the signal and the dispatched values as an array.
/// Mapped commands and scripts listen here. Everything runs at once on the dispatching thread.
/// </summary>
public class BaseSignal
{
    private ListenerList<Action<BaseSignal, object?[]>> untyped;
    private ListenerList<Action<BaseSignal, object?[]>> untypedOnce;

    protected bool HasUntypedListeners => untyped.Current.Length + untypedOnce.Current.Length > 0;

    /// <summary>The types of the signal's parameters, in order.</summary>
    public virtual Type[] GetTypes() => [];

    public void AddListener(Action<BaseSignal, object?[]>? listener) => untyped.Add(listener);

    public void AddOnce(Action<BaseSignal, object?[]>? listener) => untypedOnce.Add(listener);

    /// <summary>Takes a regular listener off; a once-listener waits for the dispatch that runs it.</summary>
    public void RemoveListener(Action<BaseSignal, object?[]>? listener) => untyped.Remove(listener);

    /// <summary>Runs the untyped listeners only, then drops the once-listeners among them.</summary>
    public void Dispatch(object?[]? args)
    {
        args ??= [];
        foreach (var listener in untyped.Current)
            Guard.Run(listener, this, args);
        foreach (var listener in untypedOnce.Take())
            Guard.Run(listener, this, args);
    }
}
