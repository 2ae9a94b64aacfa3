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

    /// <summary>A part lies inside the screen's own view, which has the right size.</summary>
    protected override void Shown() => Owner.LocalScale = Vector3.One;

    private void Slide(bool isIn)
    {
        foreach (var slide in slides)
            slide.Move(isIn);
    }
}
