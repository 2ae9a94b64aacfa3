using System.Collections;

namespace Engine;

/// <summary>
/// Behaviour of a scene object. Hooks come in the order created, enabled, start, frame, late, GUI; then disabled, destroyed.
/// Only hooks that a class overrides cost anything.
/// </summary>
public abstract class Component : IMortal
{
    internal readonly int[] HookSlots = [-1, -1, -1, -1];
    private Lifetime? routines;
    private bool enabled = true;
    private bool created;
    private bool started;

    /// <summary>The object this component belongs to.</summary>
    public SceneObject Owner { get; internal set; } = null!;

    public bool IsDestroyed { get; internal set; }

    /// <summary>Enabled, on an active object: the component gets its frames.</summary>
    public bool IsRunning { get; private set; }

    public bool Enabled
    {
        get => enabled;
        set
        {
            if (enabled == value)
                return;
            enabled = value;
            Refresh();
        }
    }

    /// <summary>The component's own tasks: they go on while it is disabled and end when it is destroyed.</summary>
    public Lifetime Routines => routines ??= new Lifetime(GetType().Name);

    public Routine StartRoutine(IEnumerator steps) => Routines.Start(steps);

    public void StopRoutine(Routine? routine) => routines?.Stop(routine);

    public void StopRoutine(IEnumerator steps) => routines?.Stop(steps);

    public void StopRoutine(string methodName) => routines?.Stop(methodName);

    /// <summary>Calls the method of that name after some game time, also while the object is inactive.</summary>
    public void Invoke(string method, float seconds) => DelayedCalls.Add(this, method, seconds, -1);

    public void InvokeRepeating(string method, float firstAfter, float every) => DelayedCalls.Add(this, method, firstAfter, every);

    public T AddComponent<T>() where T : Component, new() => Owner.AddComponent<T>();

    public T? GetComponent<T>() where T : class => Owner.GetComponent<T>();

    /// <summary>Takes the component off its object at the end of the frame; from now on it reads as missing.</summary>
    public void Destroy()
    {
        if (IsDestroyed)
            return;
        IsDestroyed = true;
        World.AtEndOfFrame(this);
    }

    public void DestroyNow()
    {
        IsDestroyed = true;
        Release();
    }

    protected internal virtual void OnCreated() { }
    protected internal virtual void OnEnabled() { }
    protected internal virtual void OnStart() { }
    protected internal virtual void OnFrame() { }
    protected internal virtual void OnLateFrame() { }
    protected internal virtual void OnFixedStep() { }
    protected internal virtual void OnGui() { }
    protected internal virtual void OnDisabled() { }
    protected internal virtual void OnDestroyed() { }
    protected internal virtual void OnLevelLoaded() { }
    protected internal virtual void OnPause(bool paused) { }
    protected internal virtual void OnFocus(bool focused) { }
    protected internal virtual void OnQuit() { }
    protected internal virtual void OnTriggerEnter(Component other) { }
    protected internal virtual void OnTriggerStay(Component other) { }
    protected internal virtual void OnTriggerExit(Component other) { }

    /// <summary>Brings hooks in line with the object's state. Called after every change; a hook may change the state again.</summary>
    internal void Refresh()
    {
        if (Owner is not { IsAwake: true })
            return;
        var active = Owner.ActiveInHierarchy && !IsDestroyed;
        if (active && !created)
        {
            created = true;
            Guard.Run(static component => component.OnCreated(), this);
            active = Owner.ActiveInHierarchy && !IsDestroyed;
        }
        var runs = active && enabled;
        if (runs == IsRunning)
            return;
        IsRunning = runs;
        if (runs)
        {
            World.Join(this);
            Guard.Run(static component => component.OnEnabled(), this);
        }
        else
        {
            World.Leave(this);
            Guard.Run(static component => component.OnDisabled(), this);
        }
    }

    internal void EnsureStarted()
    {
        if (started)
            return;
        started = true;
        OnStart();
    }

    /// <summary>The end: last hooks, tasks stopped, taken off the object.</summary>
    internal void Release()
    {
        if (Owner is null || !Owner.Drop(this))
            return;
        IsDestroyed = true;
        if (IsRunning)
        {
            IsRunning = false;
            World.Leave(this);
            Guard.Run(static component => component.OnDisabled(), this);
        }
        if (created)
            Guard.Run(static component => component.OnDestroyed(), this);
        routines?.End();
        DelayedCalls.Cancel(this);
    }
}
