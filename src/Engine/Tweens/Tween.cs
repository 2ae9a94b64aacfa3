namespace Engine;

/// <summary>
/// Something that changes over time and then ends. It starts by itself, runs on scaled time unless told otherwise,
/// and dies silently with its target. Tasks can wait for it.
/// </summary>
public abstract class Tween : IWaitable
{
    // Frames rarely add up to a duration exactly.
    private const float Tolerance = 1e-5f;

    private float elapsed;
    private int finishedRuns;
    private bool started;
    private bool killed;

    private protected Tween(float duration) => Duration = MathF.Max(0, duration);

    /// <summary>Seconds of one run.</summary>
    public float Duration { get; private protected set; }

    public int Loops { get; private set; } = 1;
    public LoopKind LoopKind { get; private set; }
    public Ease Ease { get; private set; }
    public float Overshoot { get; private set; } = Easing.DefaultOvershoot;
    public bool IgnoresTimeScale { get; private set; }

    /// <summary>What the tween moves; <see cref="Tweens.Kill(object, bool)"/> finds it by this.</summary>
    public object? Target { get; private set; }

    public bool IsPlaying { get; private set; } = true;

    /// <summary>Ended or killed.</summary>
    public bool Done { get; private set; }

    /// <summary>Part of a sequence, which then drives it.</summary>
    internal bool IsDriven { get; set; }

    internal float WholeDuration => Loops < 0 ? float.MaxValue : Duration * Loops;

    public event Action? Started;
    public event Action? Updated;
    public event Action? Completed;

    /// <summary>A negative count loops without end.</summary>
    public Tween SetLoops(int count, LoopKind kind = LoopKind.Restart)
    {
        (Loops, LoopKind) = (count == 0 ? 1 : count, kind);
        return this;
    }

    public Tween SetEase(Ease ease, float overshoot = Easing.DefaultOvershoot)
    {
        (Ease, Overshoot) = (ease, overshoot);
        return this;
    }

    public Tween SetTarget(object? target)
    {
        Target = target;
        return this;
    }

    public Tween SetIgnoreTimeScale(bool ignore = true)
    {
        IgnoresTimeScale = ignore;
        return this;
    }

    public Tween OnStart(Action action)
    {
        Started += action;
        return this;
    }

    public Tween OnUpdate(Action action)
    {
        Updated += action;
        return this;
    }

    public Tween OnComplete(Action action)
    {
        Completed += action;
        return this;
    }

    public Tween Play()
    {
        IsPlaying = true;
        return this;
    }

    public Tween Pause()
    {
        IsPlaying = false;
        return this;
    }

    /// <summary>Plays again from the beginning, also after the end.</summary>
    public void Restart()
    {
        (elapsed, finishedRuns, killed) = (0, 0, false);
        IsPlaying = true;
        if (Done)
        {
            Done = false;
            Tweens.Add(this);
        }
        if (started)
            Apply(0, 0);
    }

    /// <summary>Ends the tween where it is, or at its end value with its completion callbacks.</summary>
    public void Kill(bool complete = false)
    {
        if (Done)
            return;
        if (complete && Loops > 0)
            Seek(WholeDuration);
        Done = killed = true;
    }

    /// <summary>Kills whatever in here moves the target.</summary>
    internal virtual int KillTarget(object target, bool complete)
    {
        if (Done || !ReferenceEquals(Target, target))
            return 0;
        Kill(complete);
        return 1;
    }

    /// <summary>Lets a driven tween report its end again in the next round.</summary>
    internal void Rearm() => finishedRuns = 0;

    internal void Step(float delta)
    {
        if (Target is IMortal { IsDestroyed: true })
            Done = true;
        else if (IsPlaying)
            Seek(elapsed + delta);
    }

    internal void Seek(float time)
    {
        elapsed = time;
        if (killed)
            return;
        if (!started)
        {
            started = true;
            Begin();
            Started?.Invoke();
        }
        var runs = Duration > 0 ? (time + Tolerance) / Duration : Loops < 0 ? 1 : Loops;
        var over = Loops > 0 && runs >= Loops;
        var run = over ? Loops - 1 : (int)runs;
        var part = over ? 1 : Math.Clamp(time / Duration - run, 0, 1);
        Apply(LoopKind == LoopKind.Yoyo && run % 2 == 1 ? 1 - part : part, LoopKind == LoopKind.Incremental ? run : 0);
        Updated?.Invoke();
        if (!over || finishedRuns == Loops)
            return;
        finishedRuns = Loops;
        Done = true;
        Completed?.Invoke();
    }

    /// <summary>Reads the start values; runs once.</summary>
    private protected abstract void Begin();

    /// <summary>Shows the state at a part of one run; <paramref name="run"/> counts the runs that add up.</summary>
    private protected abstract void Apply(float part, int run);
}
