using System.Collections.Concurrent;

namespace Engine;

/// <summary>The queue by which workers hand finished results to the main thread; emptied once a frame.</summary>
public static class MainThread
{
    private static readonly ConcurrentQueue<Action> queue = new();
    private static int threadId;

    public static bool IsCurrent => Environment.CurrentManagedThreadId == threadId;

    public static void Post(Action action) => queue.Enqueue(action);

    internal static void Claim() => threadId = Environment.CurrentManagedThreadId;

    internal static void Drain()
    {
        // Only what was there at the start: work that posts itself again must not hold the frame.
        for (var left = queue.Count; left > 0 && queue.TryDequeue(out var action); left--)
            Guard.Run(action);
    }

    internal static void Reset() => queue.Clear();
}
