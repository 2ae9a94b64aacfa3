namespace Game;

/// <summary>One part of the battle's screen, which slides out of view when it isn't wanted.</summary>
public abstract class FightPartView<T> : FightView<T>, IFightPart where T : SignalSet, new()
{
    protected FightSlide[] slides = [];

    public virtual void ActionShow() => Slide(true);

    public virtual void ActionHide() => Slide(false);

    public void IsShowWithMovePos(bool show = false)
    {
        foreach (var slide in slides)
            slide.Place(show);
    }

    private void Slide(bool isIn)
    {
        foreach (var slide in slides)
            slide.Move(isIn);
    }
}
