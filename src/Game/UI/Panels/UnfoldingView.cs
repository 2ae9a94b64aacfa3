using System.Collections;

namespace Game;

/// <summary>A view whose window grows open when it shows, and folds up when it goes.</summary>
public abstract class UnfoldingView<T> : UIBaseView<T> where T : SignalSet, new()
{
    [Stored] public SceneObject? Window;

    public override IEnumerator PlayShowMovie()
    {
        if (Window.Alive() is { } window)
            TweenHelper.Unfold(window);
        yield break;
    }

    public override IEnumerator PlayHideMovie()
    {
        if (Window.Alive() is { } window)
            yield return Wait.Seconds(TweenHelper.Fold(window));
    }
}
