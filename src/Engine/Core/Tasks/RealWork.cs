namespace Engine;

/// <summary>
/// Counts the files, workers and sockets that something is waiting for. While there are any, a virtual clock
/// runs no faster than the real one, so that limits counted in frames mean what they mean to a player.
/// </summary>
public static class RealWork
{
    private const double SecondsForBriefWork = 1;

    private static readonly object gate = new();
    private static int waiting;
    private static int brief;
    private static double briefUntil;
    private static int world;

    public static int Count => Volatile.Read(ref waiting);

    /// <summary>Call before the work starts; dispose when its result is there.</summary>
    public static IDisposable Begin()
    {
        lock (gate)
        {
            waiting++;
            return new Span(world, isBrief: false);
        }
    }

    /// <summary>
    /// The same for work that needs no frame to get on. A virtual clock stands still for it, a second at most, so that it takes
    /// as many frames on a busy machine as on a quiet one.
    /// </summary>
    internal static IDisposable BeginBrief()
    {
        lock (gate)
        {
            waiting++;
            brief++;
            briefUntil = Clock.RealSeconds + SecondsForBriefWork;
            return new Span(world, isBrief: true);
        }
    }

    /// <summary>Forgets work that an earlier world left behind.</summary>
    internal static void Reset()
    {
        lock (gate)
        {
            world++;
            waiting = brief = 0;
        }
    }

    /// <summary>Returns after one frame's real time, or at once when a piece of work ends or none is left. Brief work is awaited first.</summary>
    internal static void Pace(TimeSpan frame)
    {
        if (Count == 0)
            return;
        lock (gate)
        {
            while (brief > 0 && briefUntil - Clock.RealSeconds is > 0 and var left)
                Monitor.Wait(gate, TimeSpan.FromSeconds(left));
            if (Count > 0)
                Monitor.Wait(gate, frame);
        }
    }

    private sealed class Span(int beganIn, bool isBrief) : IDisposable
    {
        private int ended;

        public void Dispose()
        {
            if (Interlocked.Exchange(ref ended, 1) != 0)
                return;
            lock (gate)
            {
                if (beganIn == world)
                {
                    waiting--;
                    if (isBrief)
                        brief--;
                }
                Monitor.PulseAll(gate);
            }
        }
    }
}
