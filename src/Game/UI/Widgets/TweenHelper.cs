namespace Game;

/// <summary>Movements that scripts start. A handle is the tween itself.</summary>
public static class TweenHelper
{
    private const uint Opens = 2001;

    /// <summary>Has a window grow open, with its sound. Answers how many seconds that takes.</summary>
    public static float Unfold(SceneObject window)
    {
        const float seconds = 0.28f;
        window.LocalScale = new Vector3(0.8f, 0.8f, 1);
        ScaleTween.Begin(window, seconds, Vector3.One).Ease = Ease.OutBack;
        if (window.GetComponentInParent<DrawPanel>() is { IsDeaf: true } panel)
        {
            panel.IsDeaf = false;
            AlphaTween.Begin(panel.Owner, seconds / 2, 1);
        }
        GameInstance.audioMgr.PlayAudio(Opens, false, false, false);
        return seconds;
    }

    /// <summary>Has an unfolded window shrink and fade with its panel, which feels no second click. Answers how many seconds that takes.</summary>
    public static float Fold(SceneObject window)
    {
        const float seconds = 0.12f;
        ScaleTween.Begin(window, seconds, new Vector3(0.9f, 0.9f, 1)).Ease = Ease.InCubic;
        if (window.GetComponentInParent<DrawPanel>() is { } panel)
        {
            panel.IsDeaf = true;
            AlphaTween.Begin(panel.Owner, seconds, 0);
        }
        return seconds;
    }

    /// <summary>Runs through the colours between two; nobody else's value changes.</summary>
    public static Tween ToColor(Color start, Color end, float duration) => Tweens.To(() => start, value => start = value, end, duration);

    public static Tween ToPosition(Vector3 start, Vector3 end, float duration) => Tweens.To(() => start, value => start = value, end, duration);

    public static Tween ToScale(Vector3 start, Vector3 end, float duration) => ToPosition(start, end, duration);

    /// <summary>Hands each value between two to a script.</summary>
    public static Tween To(LuaFunction function, float start, float end, float duration) => Tweens.To(() => start, value =>
    {
        start = value;
        LuaHook.Call(function, value);
    }, end, duration);

    public static Tween SetLoops(Tween tween, int loops, LoopKind kind) => tween.SetLoops(loops, kind);

    public static Tween SetEase(Tween tween, Ease ease) => tween.SetEase(ease);

    public static Tween Play(Tween tween) => tween.Play();

    public static Tween Pause(Tween tween) => tween.Pause();

    /// <summary>Ends all movements of an object and tells how many there were.</summary>
    public static int DOKill(SceneObject transform, bool complete) => Tweens.Kill(transform, complete);

    public static void DOKill(Tween tween, bool complete) => tween.Kill(complete);

    public static Tween DORotate(SceneObject transform, Vector3 angles, float duration, RotateMode mode, bool isLocal) =>
        isLocal ? Tweens.RotateLocal(transform, angles, duration, mode) : Tweens.Rotate(transform, angles, duration, mode);

    public static Tween DOScale(SceneObject transform, float scale, float duration) => Tweens.Scale(transform, scale, duration);

    public static Tween DOMove(SceneObject transform, Vector3 end, float duration, bool isLocal) =>
        isLocal ? Tweens.MoveLocal(transform, end, duration) : Tweens.Move(transform, end, duration);

    /// <summary>Fades a widget or a whole panel.</summary>
    public static AlphaTween DOAlpha(SceneObject transform, float alpha, float duration) => AlphaTween.Begin(transform, duration, alpha);

    /// <summary>Moves a slider to a part of the whole while its label counts along, as in "35 / 100".</summary>
    public static Tween DOProgress(Slider slider, Label? label, int end, int maximum, float duration)
    {
        var part = maximum > 0 ? Math.Clamp((float)end / maximum, 0, 1) : 0;
        if (label.Alive() != null)
        {
            var count = (int)(slider.Value * maximum);
            Tweens.To(() => count, value => label!.Text = $"{count = value} / {maximum}", end, duration).SetTarget(label);
        }
        return Tweens.To(() => slider.Value, value => slider.Value = value, part, duration).SetTarget(slider);
    }

    /// <summary>Calls a script when the movement has ended; without either there is nothing to return.</summary>
    public static Tween? TweenerOnComplete(Tween? tween, LuaFunction? function) =>
        function is null ? null : tween?.OnComplete(() => LuaHook.Call(function));

    /// <summary>What a task yields to go on after the movement.</summary>
    public static IWaitable WaitForCompletion(Tween tween) => tween;

    public static Tween ShakePos(SceneObject transform, float duration, Vector3 strength, int vibrato, float randomness, bool snapping) =>
        Tweens.Shake(transform, duration, strength, vibrato, randomness, snapping);
}
