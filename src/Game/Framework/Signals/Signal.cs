namespace Game;

/// <summary>
/// A signal without parameters. A dispatch runs the typed listeners in the order added, the typed once-listeners,
/// then the untyped listeners and once-listeners. The shapes with one to four parameters follow the same order.
/// </summary>
public sealed class Signal : TypedSignal<Action>
{
    public void Dispatch()
    {
        foreach (var listener in Listeners)
            listener();
        foreach (var listener in TakeOnceListeners())
            listener();
        if (HasUntypedListeners)
            Dispatch([]);
    }

    /// <summary>Drops the once-listeners; the regular ones stay.</summary>
    public void Clear() => TakeOnceListeners();
}

/// <summary>A signal of one parameter.</summary>
public sealed class Signal<T> : TypedSignal<Action<T>>
{
    public override Type[] GetTypes() => [typeof(T)];

    public void Dispatch(T value)
    {
        foreach (var listener in Listeners)
            listener(value);
        foreach (var listener in TakeOnceListeners())
            listener(value);
        if (HasUntypedListeners)
            base.Dispatch([value]);
    }
}

/// <summary>A signal of two parameters.</summary>
public sealed class Signal<T, U> : TypedSignal<Action<T, U>>
{
    public override Type[] GetTypes() => [typeof(T), typeof(U)];

    public void Dispatch(T first, U second)
    {
        foreach (var listener in Listeners)
            listener(first, second);
        foreach (var listener in TakeOnceListeners())
            listener(first, second);
        if (HasUntypedListeners)
            Dispatch([first, second]);
    }

    /// <summary>For news that others wait for: a listener that throws is logged, and the typed ones behind it still hear.</summary>
    internal void DispatchGuarded(T first, U second)
    {
        foreach (var listener in Listeners)
            Guard.Run(() => listener(first, second));
        foreach (var listener in TakeOnceListeners())
            Guard.Run(() => listener(first, second));
        if (HasUntypedListeners)
            Guard.Run(() => Dispatch([first, second]));
    }
}

/// <summary>A signal of three parameters.</summary>
public sealed class Signal<T, U, V> : TypedSignal<Action<T, U, V>>
{
    public override Type[] GetTypes() => [typeof(T), typeof(U), typeof(V)];

    public void Dispatch(T first, U second, V third)
    {
        foreach (var listener in Listeners)
            listener(first, second, third);
        foreach (var listener in TakeOnceListeners())
            listener(first, second, third);
        if (HasUntypedListeners)
            Dispatch([first, second, third]);
    }

    /// <summary>Drops the once-listeners; the regular ones stay.</summary>
    public void Clear() => TakeOnceListeners();
}

/// <summary>A signal of four parameters.</summary>
public sealed class Signal<T, U, V, W> : TypedSignal<Action<T, U, V, W>>
{
    public override Type[] GetTypes() => [typeof(T), typeof(U), typeof(V), typeof(W)];

    public void Dispatch(T first, U second, V third, W fourth)
    {
        foreach (var listener in Listeners)
            listener(first, second, third, fourth);
        foreach (var listener in TakeOnceListeners())
            listener(first, second, third, fourth);
        if (HasUntypedListeners)
            Dispatch([first, second, third, fourth]);
    }
}
