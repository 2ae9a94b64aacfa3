/*
 * Ties a view's stage signals to two overridable hooks: SetViewComponet subscribes to addToStage
 * and removeToStage, whose dispatch ends in OnRegister and OnRemove. MediatorMap sets the facade
 * before the view, so commandMap is already usable when a hook runs. The AddSignal overloads wrap
 * listeners of zero to four arguments in the signal's own delegate type and pass them to one
 * shared Add.
 */
namespace Game;

/// <summary>Base of panel mediators: links a facade with the view it serves.</summary>
public class Mediator
{
    protected QVFacade? m_facade;
    protected InjectionBinder? m_inject;
    protected DisplayObject? m_ViewComponet;

    public InjectionBinder? inject => m_inject;

    public DisplayObject? viewComponet => m_ViewComponet;

    /// <summary>The facade's mediator map, despite the name.</summary>
    public MediatorMap? commandMap => m_facade?.mediatorMap;

    public virtual void OnRegister()
    {
    }

    public virtual void OnRemove()
    {
    }

    public void SetFacade(QVFacade? facade) => m_facade = facade;

    public void SetInject(InjectionBinder? binder) => m_inject = binder;

    public void SetViewComponet(DisplayObject view)
    {
        // The previous view is left before the new one is stored, because the field is the only
        // way to reach it; otherwise its stage signals would go on calling the hooks of a mediator
        // that now serves another view.
        m_ViewComponet?.signals.addToStage.RemoveListener(onPreRegister);
        m_ViewComponet?.signals.removeToStage.RemoveListener(onPreRemove);
        m_ViewComponet = view;
        view.signals.addToStage.AddListener(onPreRegister);
        view.signals.removeToStage.AddListener(onPreRemove);
    }

    /// <summary>
    /// Accepts any BaseSignal but casts it, so a signal that carries arguments throws
    /// InvalidCastException here.
    /// </summary>
    public void AddSignal(BaseSignal signal, Action listener, bool once) =>
        Add((Signal)signal, () => listener(), once);

    public void AddSignal<T>(Signal<T> signal, Action<T> listener, bool once) =>
        Add(signal, value => listener(value), once);

    public void AddSignal<T, U>(Signal<T, U> signal, Action<T, U> listener, bool once) =>
        Add(signal, (first, second) => listener(first, second), once);

    public void AddSignal<T, U, V>(Signal<T, U, V> signal, Action<T, U, V> listener, bool once) =>
        Add(signal, (first, second, third) => listener(first, second, third), once);

    public void AddSignal<T, U, V, W>(Signal<T, U, V, W> signal, Action<T, U, V, W> listener, bool once) =>
        Add(signal, (first, second, third, fourth) => listener(first, second, third, fourth), once);

    // The listener goes in wrapped, so the same one may be added again: each call adds a listener of its own.
    private static void Add<TListener>(TypedSignal<TListener> signal, TListener forwarder, bool once)
        where TListener : Delegate
    {
        if (once)
            signal.AddOnce(forwarder);
        else
            signal.AddListener(forwarder);
    }

    private void onPreRegister() => OnRegister();

    private void onPreRemove() => OnRemove();
}
