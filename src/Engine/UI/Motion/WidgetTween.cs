namespace Engine;

/// <summary>
/// A movement that a template carries, between two states, or that code starts on a widget. Runs in real time unless told
/// otherwise. Disabled it holds still; enabling or playing it goes on.
/// </summary>
public abstract class WidgetTween : Component
{
    private float part;
    private float waited;
    private int direction = 1;
    private bool begun;

    [Stored] public Ease Ease { get; set; } = Ease.Linear;
    [Stored] public TweenStyle Style { get; set; }
    [Stored] public float Duration { get; set; } = 1;
    [Stored] public float Delay { get; set; }
    [Stored] public bool IgnoresTimeScale { get; set; } = true;

    /// <summary>Runs each time the tween reaches an end.</summary>
    public Action? Finished { get; set; }

    /// <summary>How far it is on the way, from 0 to 1.</summary>
    public float Part
    {
        get => part;
        set
        {
            part = Math.Clamp(value, 0, 1);
            Apply(Easing.At(Ease, part));
        }
    }

    public void PlayForward() => Play(1);

    /// <summary>Turns round, or starts from whichever end it rests at.</summary>
    public void Toggle() => Play(part > 0 && part < 1 ? -direction : part >= 1 ? -1 : 1);

    public void Play(int towards)
    {
        direction = towards;
        Enabled = true;
    }

    /// <summary>Back to the state it starts from, with the delay ahead again.</summary>
    public void ResetToBeginning()
    {
        (waited, begun) = (0, false);
        Part = direction > 0 ? 0 : 1;
    }

    /// <summary>Finds or adds the tween on an object and has it start from the present state.</summary>
    protected static T Begin<T>(SceneObject target, float duration) where T : WidgetTween, new()
    {
        var tween = target.GetOrAddComponent<T>();
        (tween.Duration, tween.Delay, tween.Style, tween.Finished) = (duration, 0, TweenStyle.Once, null);
        (tween.part, tween.waited, tween.direction, tween.begun) = (0, 0, 1, false);
        tween.IgnoresTimeScale = true;
        return tween;
    }

    /// <summary>Starts what <see cref="Begin{T}"/> prepared; without a duration it is at its end at once.</summary>
    protected void Go()
    {
        Enabled = true;
        if (Duration > 0)
            return;
        Part = 1;
        Enabled = false;
    }

    /// <summary>Shows the state at a part of the way; it may lie outside 0 to 1.</summary>
    protected abstract void Apply(float part);

    protected internal override void OnFrame()
    {
        var delta = IgnoresTimeScale ? Clock.UnscaledDelta : Clock.Delta;
        if (!begun && waited < Delay)
        {
            waited += delta;
            return;
        }
        begun = true;
        part += direction * (Duration > 0 ? delta / Duration : 1);
        if (Style == TweenStyle.Loop && part is > 1 or < 0)
            part -= MathF.Floor(part);
        else if (Style == TweenStyle.PingPong && part is > 1 or < 0)
        {
            part = Math.Clamp(part > 1 ? 2 - part : -part, 0, 1);
            direction = -direction;
        }
        var over = Style == TweenStyle.Once && part is >= 1 or <= 0 && (part >= 1) == (direction > 0);
        Part = part;
        if (!over)
            return;
        Enabled = false;
        Finished?.Invoke();
    }
}
