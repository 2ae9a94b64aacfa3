namespace Game;

/// <summary>Places a tip as it is shown: at the last touched point, or at the one that the first argument names.</summary>
public class TipBaseMediator<T> : UITemplateMediator<T> where T : TipBaseView
{
    private object?[]? shownAt;

    public override void OnCreated(object view, object?[]? args)
    {
        base.OnCreated(view, args);
        // A new view gets its size only after its first show.
        Place(shownAt);
    }

    public override void OnShow(object?[]? args)
    {
        base.OnShow(args);
        Place(shownAt = args);
    }

    private void Place(object?[]? args)
    {
        if (args is [Vector3 point, ..])
            View.Alive()?.SetBgPos(point, false);
        else
            View.Alive()?.SetBgPos(WidgetEvents.LastWorldPosition, true);
    }
}
