using System.Collections;

namespace Engine;

/// <summary>Owns tasks: when the owner goes, its tasks end, and whoever waits on them goes on.</summary>
public sealed class RoutineRunner(string name)
{
    private readonly List<Routine> routines = [];

    public string Name { get; } = name;

    public int Count => routines.Count;

    /// <summary>Starts a task; its first step runs before this returns.</summary>
    public Routine Start(IEnumerator steps)
    {
        var routine = new Routine(steps, this);
        routines.Add(routine);
        RoutineSchedule.Start(routine);
        return routine;
    }

    public void Stop(Routine? routine)
    {
        if (routine is not { Done: false } || routine.Owner != this)
            return;
        routine.End();
        // A task that stops itself is still inside its iterator, which must not be disposed there.
        MainThread.Post(routine.Abandon);
    }

    public void Stop(IEnumerator steps) => Stop(routines.Find(routine => routine.Runs(steps)));

    /// <summary>Stops every task made by the method of that name.</summary>
    public void Stop(string methodName)
    {
        foreach (var routine in routines.FindAll(routine => routine.RunsMethod(methodName)))
            Stop(routine);
    }

    public void StopAll()
    {
        foreach (var routine in routines.ToArray())
            Stop(routine);
    }

    internal void Forget(Routine routine) => routines.Remove(routine);
}
