/*
 * Lays tweens out along one timeline and moves them from the sequence's own progress. Insert marks
 * a tween as driven, so Tweens.Step passes over it and Apply seeks it instead, to the sequence's
 * time less its start. Apply compares with lastTime to learn which way time ran since its last
 * call.
 */
namespace Engine;

/// <summary>Tweens one after another or together, played as one.</summary>
public sealed class TweenSequence : Tween
{
    private readonly List<(float Start, Tween Tween)> parts = [];
    private float lastStart;
    private float lastTime;

    internal TweenSequence() : base(0) => SetEase(Ease.Linear);

    /// <summary>Plays the tween after everything added so far.</summary>
    public TweenSequence Append(Tween tween) => Insert(Duration, tween);

    /// <summary>Plays the tween together with the one added last.</summary>
    public TweenSequence Join(Tween tween) => Insert(lastStart, tween);

    public TweenSequence Insert(float at, Tween tween)
    {
        tween.IsDriven = true;
        parts.Add((at, tween));
        lastStart = at;
        Duration = MathF.Max(Duration, at + tween.WholeDuration);
        return this;
    }

    internal override int KillTarget(object target, bool complete)
    {
        var killed = base.KillTarget(target, complete);
        if (killed > 0 || Done)
            return killed;
        var left = 0;
        foreach (var (_, tween) in parts)
        {
            killed += tween.KillTarget(target, complete);
            left += tween.Done ? 0 : 1;
        }
        // Parts that ended earlier count as done too, so the sequence goes once none is left to
        // play.
        if (killed > 0 && left == 0)
            Kill();
        return killed;
    }

    private protected override void Begin()
    {
    }

    private protected override void Apply(float part, int run)
    {
        var time = Easing.At(Ease, part, Overshoot) * Duration;
        // Played backwards, the later tweens have to give way first.
        var backwards = time < lastTime;
        for (var i = 0; i < parts.Count; i++)
        {
            var (start, tween) = parts[backwards ? parts.Count - 1 - i : i];
            if (backwards && time <= start)
                tween.Rearm();
            // Going back across a start still seeks once: with a start of 2, a move from 2.5 to
            // 1.5 clamps -0.5 to 0 and shows the part's first state.
            if (time >= start || lastTime > start)
                tween.Seek(Math.Clamp(time - start, 0, tween.WholeDuration));
        }
        lastTime = time;
    }
}
