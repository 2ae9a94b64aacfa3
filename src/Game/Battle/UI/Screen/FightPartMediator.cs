namespace Game;

/// <summary>The mediator of one part of the battle's screen. It slides when the screen tells the part that it goes by.</summary>
/// <param name="part">One of <see cref="EUIFightUIModel"/>.</param>
public abstract class FightPartMediator<T>(uint part) : FightMediator<T> where T : UIBaseView, IFightPart
{
    public virtual void SetFightUIAction(int eui, bool show)
    {
        if (eui != part || View.Alive() is not { } view)
            return;
        if (show)
            view.ActionShow();
        else
            view.ActionHide();
    }

    public virtual void SetFightUIHide(int eui)
    {
        if (eui == part)
            View.Alive()?.IsShowWithMovePos();
    }

    protected override void Listen()
    {
        signals.setFightUIAction.AddListener(SetFightUIAction);
        signals.setFightUIHide.AddListener(SetFightUIHide);
    }
}
