using System.Collections;

namespace Game;

/// <summary>A window of the account platform that grows out of the middle of the screen and shrinks back.</summary>
public abstract class XKWindowView<T> : XKAccountView<T> where T : SignalSet, new()
{
    private const float Small = 100;
    private const float Large = 320;
    private const float MoveSeconds = 0.3f;
    private const float WholeSeconds = 0.5f;

    public override IEnumerator PlayShowMovie() => Play(Small, Large, 1);

    public override IEnumerator PlayHideMovie() => Play(Large, Small, 0);

    private IEnumerator Play(float from, float to, float alpha)
    {
        Tweens.Kill(Owner);
        Owner.LocalScale = new Vector3(from, from, from);
        // A window that was made just now is given its full size behind this.
        Tweens.To(() => from, size => Owner.LocalScale = new Vector3(size, size, size), to, MoveSeconds).SetTarget(Owner);
        AlphaTween.Begin(Owner, MoveSeconds, alpha);
        yield return Wait.Seconds(WholeSeconds);
    }
}
