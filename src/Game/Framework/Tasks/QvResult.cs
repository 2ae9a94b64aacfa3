using System.Runtime.ExceptionServices;

namespace Game;

/// <summary>What a worker brings back. A task yields it until it is there and then takes it.</summary>
public sealed class QvResult<T> : IWaitable
{
    private T value = default!;
    private ExceptionDispatchInfo? fault;
    private volatile bool done;

    internal QvResult()
    {
    }

    public bool Done => done;

    /// <summary>Returns what the worker has made, or rethrows what has stopped it.</summary>
    public T Take()
    {
        if (!done)
            throw new InvalidOperationException("The worker is still at it");
        fault?.Throw();
        return value;
    }

    internal void Fill(Func<T> work)
    {
        try
        {
            value = work();
        }
        catch (Exception thrown)
        {
            fault = ExceptionDispatchInfo.Capture(thrown);
        }
        done = true;
    }
}
