namespace Game;

/// <summary>
/// A volume of a level that notices who enters, stays and leaves. Derived classes say what follows. The hooks for flat
/// volumes are there to be overridden and called: the engine has none that would call them.
/// </summary>
public class QVTrigger : Component
{
    /// <summary>The number by which the level's data names this volume.</summary>
    [Stored] public uint ID;

    public virtual void _OnTriggerEnter(Component other)
    {
    }

    public virtual void _OnTriggerEnter2D(Component other)
    {
    }

    public virtual void _OnTriggerExit(Component other)
    {
    }

    public virtual void _OnTriggerExit2D(Component other)
    {
    }

    public virtual void _OnTriggerStay(Component other)
    {
    }

    public virtual void _OnTriggerStay2D(Component other)
    {
    }

    protected override void OnTriggerEnter(Component other) => _OnTriggerEnter(other);

    protected override void OnTriggerExit(Component other) => _OnTriggerExit(other);

    protected override void OnTriggerStay(Component other) => _OnTriggerStay(other);
}
