namespace Engine;

/// <summary>
/// Counts the files, workers and sockets that something is waiting for. While there are any, a virtual clock
/// runs no faster than the real one, so that limits counted in frames mean what they mean to a player.
/// </summary>
public static class RealWork
{
    private static readonly object gate = new();
    private static int waiting;
    private static int world;

    public static int Count => Volatile.Read(ref waiting);

    /// <summary>Call before the work starts; dispose when its result is there.</summary>
    public static IDisposable Begin()
    {
        lock (gate)
        {
            waiting++;
            return new Span(world);
        }
    }

    /// <summary>Forgets work that an earlier world left behind.</summary>
    internal static void Reset()
    {
        lock (gate)
        {
            world++;
            waiting = 0;
        }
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

    private sealed class Span(int beganIn) : IDisposable
    {
        private int ended;

        public void Dispose()
        {
            if (Interlocked.Exchange(ref ended, 1) != 0)
                return;
            lock (gate)
            {
                if (beganIn == world)
                    waiting--;
                Monitor.PulseAll(gate);
            }
        }
    }
}
