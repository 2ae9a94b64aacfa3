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
    private bool stepping;

    internal Routine(IEnumerator first, Lifetime owner)
    {
        this.first = first;
        Owner = owner;
        steps.Push(first);
    }

    /// <summary>Ended: run to its end, stopped, thrown or its owner destroyed.</summary>
    public bool Done { get; private set; }

    /// <summary>What the task has thrown, if that was its end. It stands in the log already.</summary>
    public Exception? Fault { get; private set; }

    internal Lifetime Owner { get; }

    internal bool WaitsForEndOfFrame => waitingFor == Wait.EndOfFrame;

    internal bool Runs(IEnumerator iterator) => first == iterator || steps.Contains(iterator);

    /// <summary>The compiler names an iterator's type after its method: &lt;Method&gt;d__7, or &lt;&lt;Outer&gt;g__Method|3_0&gt;d for a local one.</summary>
    internal string MethodName
    {
        get
        {
            var name = first.GetType().Name;
            var local = name.IndexOf("g__", StringComparison.Ordinal);
            var start = local < 0 ? name.IndexOf('<') + 1 : local + 3;
            var end = name.IndexOfAny(['>', '|'], start);
            return end < 0 ? name : name[start..end];
        }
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
        stepping = true;
        try
        {
            while (!Done)
            {
                var current = steps.Peek();
                if (current.MoveNext())
                {
                    if (!Done && WaitFor(current.Current))
                        break;
                    continue;
                }
                steps.Pop();
                (current as IDisposable)?.Dispose();
                if (steps.Count == 0)
                    End();
            }
        }
        catch (Exception fault)
        {
            EngineLog.Exception(fault);
            Fault = fault;
            End();
        }
        stepping = false;
        if (Done)
            Abandon();
    }

    /// <summary>Ends the task with its finally blocks. One that stops itself first goes on to its next wait.</summary>
    internal void Stop()
    {
        End();
        if (!stepping)
            Abandon();
    }

    private void End()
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

    /// <summary>Runs the finally blocks that the task didn't reach, inner ones first.</summary>
    private void Abandon()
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
