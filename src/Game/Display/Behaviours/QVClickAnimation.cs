/*
 * Tweens the scale of a target down on press and back on release, working from the rest scale that
 * OnStart records. Presses are ignored while the button has no click handler.
 */
namespace Game;

/// <summary>Shrinks a button a little while it is pressed, if a click on it does something.</summary>
public class QVClickAnimation : PointerReceiver
{
    private UIEventListener? listenerTarge;
    private Vector3 mScale;
    private bool mStarted;

    [Stored] public bool enableScale = true;

    /// <summary>What shrinks; without one the button itself.</summary>
    [Stored] public SceneObject? tweenTarget;

    [Stored] public Vector3 pressed = new(0.95f, 0.95f, 0.95f);
    [Stored] public float duration = 0.2f;

    protected override void OnStart()
    {
        if (mStarted)
            return;
        mStarted = true;
        tweenTarget ??= Owner;
        mScale = tweenTarget.LocalScale;
    }

    protected override void OnPress(bool isPressed)
    {
        listenerTarge ??= GetComponent<UIEventListener>();
        if (!enableScale || !Enabled || listenerTarge?.onClick is null)
            return;
        // A press may come before the engine's own start; mStarted keeps the rest scale from being
        // recorded again later, when the target may be shrunk.
        OnStart();
        var tween = ScaleTween.Begin(tweenTarget!, duration, isPressed ? Vector3.Scale(mScale, pressed) : mScale);
        tween.Ease = Ease.InOutSine;
    }

    protected override void OnDisabled()
    {
        if (!mStarted || tweenTarget.Alive()?.GetComponent<ScaleTween>() is not { } tween)
            return;
        // Once disabled, a release no longer starts a tween, so the rest scale is set here at
        // once.
        tween.Value = mScale;
        tween.Enabled = false;
    }
}
