namespace Game;

/// <summary>
/// A signal without parameters. A dispatch runs the typed listeners in the order added, the typed once-listeners,
/// then the untyped listeners and once-listeners. The shapes with one to four parameters follow the same order.
/// </summary>
public sealed class Signal : TypedSignal<Action>
{
    public void Dispatch()
    {
        Tell(static (listener, _) => listener(), 0);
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
        Tell(static (listener, value) => listener(value), value);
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
        Tell(static (listener, values) => listener(values.first, values.second), (first, second));
        if (HasUntypedListeners)
            Dispatch([first, second]);
    }
}

/// <summary>A signal of three parameters.</summary>
public sealed class Signal<T, U, V> : TypedSignal<Action<T, U, V>>
{
    public override Type[] GetTypes() => [typeof(T), typeof(U), typeof(V)];

    public void Dispatch(T first, U second, V third)
    {
        Tell(static (listener, values) => listener(values.first, values.second, values.third), (first, second, third));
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
        Tell(static (listener, values) => listener(values.first, values.second, values.third, values.fourth), (first, second, third, fourth));
        if (HasUntypedListeners)
            Dispatch([first, second, third, fourth]);
    }
}
