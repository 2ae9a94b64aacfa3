namespace Game;

/// <summary>Switches the click blocker on and off.</summary>
public class BannedClickMediator : UITemplateMediator<BannedClickView>
{
    public override void OnShow(object?[]? args)
    {
        base.OnShow(args);
        if (args is [bool active, ..])
            m_view.Alive()?.Owner.SetActive(active);
    }
}
