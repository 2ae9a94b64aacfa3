using System.Collections;

namespace Engine;

/// <summary>
/// A running task: an iterator that is resumed frame by frame. It may be yielded by another task, which then goes on
/// in the same pass in which this one ends, however it ends.
/// </summary>
public sealed class Routine : IWaitable
{
    private readonly Stack<IEnumerator> steps = new();
    private readonly IEnumerator first;
    private List<Routine>? waiters;
    private object? waitingFor;
    private double resumeAt;
    private int resumeFrame;

    internal Routine(IEnumerator first, RoutineRunner owner)
    {
        this.first = first;
        Owner = owner;
        steps.Push(first);
    }

    /// <summary>Ended: run to its end, stopped, thrown or its owner destroyed.</summary>
    public bool Done { get; private set; }

    /// <summary>What the task has thrown, if that was its end. It stands in the log already.</summary>
    public Exception? Fault { get; private set; }

    internal RoutineRunner Owner { get; }

    internal bool WaitsForEndOfFrame => waitingFor == Wait.EndOfFrame;

    internal bool Runs(IEnumerator iterator) => first == iterator || steps.Contains(iterator);

    /// <summary>The compiler names an iterator's type after its method: &lt;Method&gt;d__7.</summary>
    internal bool RunsMethod(string name)
    {
        var typeName = first.GetType().Name;
        return typeName.StartsWith('<') && typeName.AsSpan(1).StartsWith(name) && typeName.AsSpan(1 + name.Length).StartsWith(">");
    }

    internal bool IsDue() => waitingFor switch
    {
        null => Clock.FrameCount >= resumeFrame,
        Wait.SecondsMark => Clock.FrameCount >= resumeFrame && Clock.ExactNow >= resumeAt,
        Routine => false, // the other one resumes this
        IWaitable waitable => waitable.Done,
        _ => false,
    };

    /// <summary>Runs the task up to its next wait or its end.</summary>
    internal void Step()
    {
        waitingFor = null;
        try
        {
            while (!Done)
            {
                var current = steps.Peek();
                if (!current.MoveNext())
                {
                    (current as IDisposable)?.Dispose();
                    if (Done)
                        return;
                    steps.Pop();
                    if (steps.Count == 0)
                        End();
                    continue;
                }
                if (!Done && WaitFor(current.Current))
                    return;
            }
        }
        catch (Exception fault)
        {
            EngineLog.Exception(fault);
            Fault = fault;
            End();
        }
    }

    internal void End()
    {
        if (Done)
            return;
        Done = true;
        Owner.Forget(this);
        if (waiters == null)
            return;
        foreach (var waiter in waiters)
            RoutineSchedule.Resume(waiter);
        waiters = null;
    }

    /// <summary>Runs the finally blocks of a task that was stopped between two steps.</summary>
    internal void Abandon()
    {
        while (steps.TryPop(out var step))
        {
            if (step is IDisposable disposable)
                Guard.Run(static item => item.Dispose(), disposable);
        }
    }

    /// <summary>False when there is nothing to wait for and the task goes on at once.</summary>
    private bool WaitFor(object? wish)
    {
        switch (wish)
        {
            case IEnumerator nested:
                steps.Push(nested);
                return false;
            case IWaitable { Done: true }:
                return false;
            case Routine other:
                (other.waiters ??= []).Add(this);
                waitingFor = other;
                return true;
            case Wait.SecondsMark { Seconds: > 0 } seconds:
                waitingFor = seconds;
                resumeAt = Clock.ExactNow + seconds.Seconds;
                resumeFrame = Clock.FrameCount + 1;
                return true;
            case IWaitable:
                waitingFor = wish;
                return true;
            default:
                waitingFor = wish == Wait.EndOfFrame ? wish : null;
                resumeFrame = Clock.FrameCount + 1;
                return true;
        }
    }
}
