/*
 * Carries typed events from client code to script functions known by name. Each form subscribes
 * its own OnDispatch to its mSignal in the constructor, so Dispatch goes out through mSignal and
 * comes back to CallListed, which calls the listed functions in turn. The base's AddOnce stores a
 * name and then calls AttachOnce, which hooks OnDispatchOnce to the same signal. The forms differ
 * in how many values they pack, in order, into the argument array.
 */
namespace Game;

/// <summary>A signal to which scripts listen by the names of their functions. The forms below carry one to four values.</summary>
public sealed class LuaSignal : LuaSignalBase
{
    /// <summary>
    /// The initializer of mSignal runs before this body, so the signal exists when it is subscribed
    /// to.
    /// </summary>
    public LuaSignal() => mSignal.AddListener(OnDispatch);

    public Signal mSignal { get; } = new();

    public void Dispatch() => mSignal.Dispatch();

    /// <summary>
    /// The base has stored the name by now, but CallOnce reads it when the signal fires, so a later
    /// AddOnce replaces it.
    /// </summary>
    private protected override void AttachOnce() => mSignal.AddListener(OnDispatchOnce);

    private void OnDispatch() => CallListed();

    private void OnDispatchOnce() => CallOnce();
}

/// <summary>A script signal of one value.</summary>
public sealed class LuaSignal<T> : LuaSignalBase
{
    public LuaSignal() => mSignal.AddListener(OnDispatch);

    public Signal<T> mSignal { get; } = new();

    public void Dispatch(T first) => mSignal.Dispatch(first);

    private protected override void AttachOnce() => mSignal.AddListener(OnDispatchOnce);

    /// <summary>
    /// Dispatch(5) on a LuaSignal&lt;int&gt; ends here as a one-element array holding the boxed 5.
    /// </summary>
    private void OnDispatch(T first) => CallListed([first]);

    private void OnDispatchOnce(T first) => CallOnce([first]);
}

/// <summary>A script signal of two values.</summary>
public sealed class LuaSignal<T, U> : LuaSignalBase
{
    public LuaSignal() => mSignal.AddListener(OnDispatch);

    public Signal<T, U> mSignal { get; } = new();

    public void Dispatch(T first, U second) => mSignal.Dispatch(first, second);

    private protected override void AttachOnce() => mSignal.AddListener(OnDispatchOnce);

    private void OnDispatch(T first, U second) => CallListed([first, second]);

    private void OnDispatchOnce(T first, U second) => CallOnce([first, second]);
}

/// <summary>A script signal of three values.</summary>
public sealed class LuaSignal<T, U, V> : LuaSignalBase
{
    public LuaSignal() => mSignal.AddListener(OnDispatch);

    public Signal<T, U, V> mSignal { get; } = new();

    public void Dispatch(T first, U second, V third) => mSignal.Dispatch(first, second, third);

    private protected override void AttachOnce() => mSignal.AddListener(OnDispatchOnce);

    /// <summary>
    /// One array serves the whole dispatch: CallListed passes the same one for each listed name.
    /// </summary>
    private void OnDispatch(T first, U second, V third) => CallListed([first, second, third]);

    private void OnDispatchOnce(T first, U second, V third) => CallOnce([first, second, third]);
}

/// <summary>A script signal of four values.</summary>
public sealed class LuaSignal<T, U, V, W> : LuaSignalBase
{
    public LuaSignal() => mSignal.AddListener(OnDispatch);

    public Signal<T, U, V, W> mSignal { get; } = new();

    public void Dispatch(T first, U second, V third, W fourth) => mSignal.Dispatch(first, second, third, fourth);

    private protected override void AttachOnce() => mSignal.AddListener(OnDispatchOnce);

    private void OnDispatch(T first, U second, V third, W fourth) => CallListed([first, second, third, fourth]);

    private void OnDispatchOnce(T first, U second, V third, W fourth) => CallOnce([first, second, third, fourth]);
}
