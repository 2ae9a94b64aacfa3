namespace Engine;

/// <summary>Reports once that its object is gone, whatever ended it.</summary>
public sealed class DestroyNotice : Component
{
    public Action? Destroyed { get; set; }

    protected internal override void OnDestroyed()
    {
        var report = Destroyed;
        Destroyed = null;
        report?.Invoke();
    }
}
