namespace Engine;

/// <summary>Plays the timelines below it: calls their events in the order of time, also when a long frame jumps over several.</summary>
public class TimelineSequence : Component
{
    private static readonly List<TimelineSequence> Playing = [];
    private readonly List<TimelineEvent> events = [];

    /// <summary>Seconds; 0 means up to the end of the last event.</summary>
    [Stored] public float Duration;

    /// <summary>Starts by itself when its object first gets a frame.</summary>
    [Stored] public bool PlaysOnStart;

    private float time;
    private float? moment;
    private bool hasFinished;

    /// <summary>Runs once playback reaches the end; there is only one.</summary>
    public Action? Finished { get; set; }

    public bool IsPlaying { get; private set; }

    /// <summary>It has played to its end, also while its events are told of a later stop.</summary>
    public bool HasFinished => hasFinished;

    /// <summary>Held somewhere on its way.</summary>
    public bool IsPaused => !IsPlaying && time > 0 && !hasFinished;

    /// <summary>Set back, it undoes the events after the new time; they will fire again.</summary>
    public float RunningTime
    {
        get => time;
        set
        {
            (time, moment, hasFinished) = (value, null, false);
            for (var i = events.Count - 1; i >= 0; i--)
            {
                var item = events[i];
                if (item.State != TimelineEvent.Phase.Waiting && item.FireTime > value - (value <= 0 ? 1e-6f : 0))
                {
                    item.State = TimelineEvent.Phase.Waiting;
                    item.UndoEvent();
                }
                else if (item.State == TimelineEvent.Phase.Ended && item.FireTime + item.Duration > value)
                    item.State = TimelineEvent.Phase.Running;
            }
        }
    }

    /// <summary>Plays from the running time on, or from the beginning after the end.</summary>
    public void Play()
    {
        if (IsPlaying)
            return;
        var below = new List<TimelineEvent>();
        Owner.GetComponentsInChildren(below, false);
        events.Clear();
        // A sequence further below plays its own. Those of the same moment keep the order of the tree: a talk comes before the pause that waits for it.
        events.AddRange(below.Where(item => item.Sequence == this).OrderBy(static item => item.FireTime));
        if (hasFinished)
            RunningTime = 0;
        IsPlaying = true;
        if (!Playing.Contains(this))
            Playing.Add(this);
    }

    /// <summary>Holds the time. An event that pauses holds it at its own moment, however long the frame was.</summary>
    public void Pause()
    {
        IsPlaying = false;
        time = moment ?? time;
    }

    /// <summary>Ends playback and goes back to the beginning; the events that had fired are told.</summary>
    public void Stop()
    {
        if (!IsPlaying && time == 0)
            return;
        IsPlaying = false;
        (time, moment) = (0, null);
        foreach (var item in events.ToArray())
        {
            if (item.State == TimelineEvent.Phase.Waiting)
                continue;
            item.State = TimelineEvent.Phase.Waiting;
            item.StopEvent();
        }
        hasFinished = false;
    }

    protected internal override void OnStart()
    {
        if (PlaysOnStart)
            Play();
    }

    /// <summary>The running time at which it is over.</summary>
    public float End
    {
        get
        {
            var end = Duration;
            if (end <= 0)
                foreach (var item in events)
                    end = MathF.Max(end, item.FireTime + item.Duration);
            return end;
        }
    }

    internal static void StepAll()
    {
        for (var i = 0; i < Playing.Count; i++)
        {
            var sequence = Playing[i];
            if (sequence is { IsPlaying: true, IsDestroyed: false, Owner.ActiveInHierarchy: true })
                Guard.Run(static component => ((TimelineSequence)component).Step(Clock.Delta), sequence);
        }
        Playing.RemoveAll(static sequence => !sequence.IsPlaying || sequence.IsDestroyed);
    }

    private void Step(float delta)
    {
        time += delta;
        while (IsPlaying && !IsDestroyed && NextDue() is { } due)
        {
            moment = due.Moment;
            if (due.State == TimelineEvent.Phase.Waiting)
            {
                due.State = TimelineEvent.Phase.Running;
                due.FireEvent();
            }
            else
            {
                due.State = TimelineEvent.Phase.Ended;
                due.EndEvent();
            }
        }
        moment = null;
        for (var i = 0; i < events.Count && IsPlaying && !IsDestroyed; i++)
        {
            if (events[i] is { State: TimelineEvent.Phase.Running, IsDestroyed: false } item)
                item.ProcessEvent(time - item.FireTime);
        }
        if (!IsPlaying || IsDestroyed || time < End)
            return;
        (IsPlaying, hasFinished) = (false, true);
        Finished?.Invoke();
    }

    private TimelineEvent? NextDue()
    {
        TimelineEvent? next = null;
        var soonest = time;
        foreach (var item in events)
        {
            if (item.State == TimelineEvent.Phase.Ended || item.IsDestroyed)
                continue;
            var at = item.Moment;
            if (at < soonest || at == soonest && next == null)
                (next, soonest) = (item, at);
        }
        return next;
    }
}
