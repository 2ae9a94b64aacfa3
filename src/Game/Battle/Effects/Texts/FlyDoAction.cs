using System.Collections;

namespace Game;

/// <summary>Has a label fade in, go through its steps and fade out in the last.</summary>
public class FlyDoAction : Component
{
    [Stored] public float mDeleyTimeEnter;

    /// <summary>Seconds of fading in.</summary>
    [Stored] public float mtime;

    /// <summary>Where it begins, from its place.</summary>
    [Stored] public Vector3 mstart;

    [Stored] public bool mIsAlphaOut = true;
    [Stored] public FlyActionConfig[] mActionConfig = [];

    private Label? Label => GetComponent<Label>();

    /// <param name="timescale">Slows all steps down; the fading keeps its pace.</param>
    public void DoAction(float timescale, Vector3 scale, Action? end) => StartRoutine(Play(timescale, scale, end));

    private IEnumerator Play(float timescale, Vector3 scale, Action? end)
    {
        if (mDeleyTimeEnter != 0)
            yield return Wait.Seconds(mDeleyTimeEnter);
        Owner.SetActive(true);
        if (mActionConfig.Length > 0)
        {
            Fade(0, 1, mtime, static (label, alpha) => label.Color = label.Color.WithAlpha(alpha));
            var place = Owner.LocalPosition;
            Owner.LocalPosition += mstart;
            foreach (var step in mActionConfig)
            {
                if (mIsAlphaOut && step == mActionConfig[^1])
                    Fade(1, 0, step.m_Times, static (label, alpha) => label.Color = Color.White.WithAlpha(alpha));
                var goal = place + new Vector3(step.m_Pos.x * scale.x, step.m_Pos.y * scale.y, step.m_Pos.z * scale.z);
                // No tween: dozens of texts change their steps at any time, and none of that may allocate.
                var (from, seconds) = (Owner.LocalPosition, timescale * step.m_Times);
                for (var gone = 0f; gone < seconds;)
                {
                    yield return null;
                    gone += Clock.Delta;
                    Owner.LocalPosition = from + (goal - from) * Easing.At(step.m_Ease, Math.Min(gone / seconds, 1));
                }
            }
        }
        end?.Invoke();
    }

    private void Fade(float from, float to, float seconds, Action<Label, float> show)
    {
        if (Label is not { } label)
            return;
        show(label, from);
        Tweens.To(() => from, alpha => show(label, from = alpha), to, seconds).SetEase(Ease.Linear).SetTarget(label);
    }
}
