using System.Collections;

namespace Engine;

/// <summary>
/// Owns tasks, and undos of what was changed for a while: when it ends, all of it ends together, and whoever waits on
/// its tasks goes on. It can be used again afterwards.
/// </summary>
public sealed class Lifetime
{
    private readonly List<Routine> routines = [];
    private readonly List<Action> undos = [];
    private readonly List<Lifetime> inner = [];
    private readonly Lifetime? outer;

    internal Lifetime(string name, Lifetime? outer = null)
    {
        Name = name;
        this.outer = outer;
    }

    public string Name { get; }

    /// <summary>What it still owns, inner ones included, by the methods' names.</summary>
    public IEnumerable<string> Alive =>
    [
        .. routines.Select(static routine => routine.MethodName),
        .. undos.Select(static undo => $"undo of {undo.Method.Name}"),
        .. inner.SelectMany(static lifetime => lifetime.Alive.Select(alive => $"{lifetime.Name}: {alive}")),
    ];

    private bool IsEmpty => routines.Count + undos.Count + inner.Count == 0;

    /// <summary>One within this that may end earlier, and ends with this at the latest.</summary>
    public Lifetime Open(string name) => new(name, this);

    /// <summary>Starts a task; its first step runs before this returns.</summary>
    public Routine Start(IEnumerator steps)
    {
        var routine = new Routine(steps, this);
        routines.Add(routine);
        Hold();
        RoutineSchedule.Start(routine);
        return routine;
    }

    /// <summary>Restores something when this ends; the newest change is undone first.</summary>
    public void AtEnd(Action undo)
    {
        undos.Add(undo);
        Hold();
    }

    /// <summary>
    /// Ends inner lifetimes, then the tasks with their finally blocks, then calls the undos. Only a task that calls this
    /// itself goes on to its next wait.
    /// </summary>
    public void End()
    {
        // What an ending task or an undo begins here ends, too.
        while (!IsEmpty)
        {
            if (inner.Count > 0)
            {
                inner[^1].End();
            }
            else if (routines.Count > 0)
            {
                routines[^1].Stop();
            }
            else
            {
                var undo = undos[^1];
                undos.RemoveAt(undos.Count - 1);
                Guard.Run(undo);
            }
        }
        Release();
    }

    public void Stop(Routine? routine)
    {
        if (routine?.Owner == this)
            routine.Stop();
    }

    public void Stop(IEnumerator steps) => Stop(routines.Find(routine => routine.Runs(steps)));

    /// <summary>Stops every task made by the method of that name.</summary>
    public void Stop(string methodName)
    {
        foreach (var routine in routines.FindAll(routine => routine.MethodName == methodName))
            routine.Stop();
    }

    internal void Forget(Routine routine)
    {
        routines.Remove(routine);
        Release();
    }

    /// <summary>The outer one knows only those that own something, so that a short one leaves nothing behind.</summary>
    private void Hold()
    {
        if (outer == null || outer.inner.Contains(this))
            return;
        outer.inner.Add(this);
        outer.Hold();
    }

    private void Release()
    {
        if (outer == null || !IsEmpty || !outer.inner.Remove(this))
            return;
        outer.Release();
    }
}
