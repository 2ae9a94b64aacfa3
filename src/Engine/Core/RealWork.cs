namespace Engine;

/// <summary>
/// Counts the files, workers and sockets that something is waiting for. While there are any, a virtual clock
/// runs no faster than the real one, so that limits counted in frames mean what they mean to a player.
/// </summary>
public static class RealWork
{
    private static readonly object gate = new();
    private static int waiting;

    public static int Count => Volatile.Read(ref waiting);

    /// <summary>Call before the work starts; dispose when its result is there.</summary>
    public static IDisposable Begin()
    {
        Interlocked.Increment(ref waiting);
        return new Span();
    }

    /// <summary>Returns after one frame's real time, or at once when a piece of work ends or none is left.</summary>
    internal static void Pace(TimeSpan frame)
    {
        if (Count == 0)
            return;
        lock (gate)
        {
            if (Count > 0)
                Monitor.Wait(gate, frame);
        }
    }

    private sealed class Span : IDisposable
    {
        private int ended;

        public void Dispose()
        {
            if (Interlocked.Exchange(ref ended, 1) != 0)
                return;
            Interlocked.Decrement(ref waiting);
            lock (gate)
                Monitor.PulseAll(gate);
        }
    }
}
