namespace Engine;

/// <summary>Something a task can wait for by yielding it: a request, a load, a tween.</summary>
public interface IWaitable
{
    bool Done { get; }
}
