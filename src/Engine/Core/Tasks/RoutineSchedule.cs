namespace Engine;

/// <summary>Steps every running task once a frame, in the order in which they were started.</summary>
internal static class RoutineSchedule
{
    private static readonly List<Routine?> running = [];
    private static readonly Queue<Routine> released = new();
    private static int ended;

    public static int Count => running.Count - ended;

    public static void Start(Routine routine)
    {
        running.Add(routine);
        routine.Step();
    }

    /// <summary>What the task waited for has ended: it goes on in this pass, or in the next one if none runs.</summary>
    public static void Resume(Routine waiter) => released.Enqueue(waiter);

    public static void Run() => Pass(false);

    public static void RunEndOfFrame() => Pass(true);

    public static void Reset()
    {
        running.Clear();
        released.Clear();
        ended = 0;
    }

    private static void Pass(bool endOfFrame)
    {
        StepReleased();
        var count = running.Count;
        for (var i = 0; i < count; i++)
        {
            if (running[i] is not { } routine)
                continue;
            if (routine.Done)
            {
                running[i] = null;
                ended++;
                continue;
            }
            if (endOfFrame ? routine.WaitsForEndOfFrame : routine.IsDue())
            {
                routine.Step();
                StepReleased();
            }
        }
        if (ended > 32 && ended > running.Count / 4)
        {
            running.RemoveAll(static routine => routine == null);
            ended = 0;
        }
    }

    private static void StepReleased()
    {
        while (released.TryDequeue(out var waiter))
        {
            if (!waiter.Done)
                waiter.Step();
        }
    }
}
