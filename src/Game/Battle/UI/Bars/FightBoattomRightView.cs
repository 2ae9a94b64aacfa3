/*
 * Sets up the button for changing fighters and colours it by whether a change is forbidden. SetUp
 * passes clicks on as a signal, keeps the starting position and registers a slide of -300; without
 * a living button none of this happens.
 */
namespace Game;

/// <summary>The button that lets another creature take over.</summary>
public class FightBoattomRightView : FightPartView<FightBoattomRightViewSignal>
{
    private const float Way = -300;

    [Stored] public Button? m_ChangeBtn;
    public Vector3 m_ChangeBtnInitPos;

    /// <param name="isForbidden">It turns black, and a click then tells why.</param>
    public void SetEnableColor(bool isForbidden)
    {
        if (m_ChangeBtn.Alive() is not { } button)
            return;
        if (isForbidden)
            FightButton.ShowUnusable(button, Color.Black);
        else
            FightButton.ShowUsable(button);
    }

    protected override void SetUp()
    {
        if (m_ChangeBtn.Alive() is not { } button)
            return;
        UIEventListener.Get(button.Owner).onClick += _ => signals?.onClickChangeEudemon.Dispatch();
        m_ChangeBtnInitPos = button.Owner.LocalPosition;
        // The slide is registered before IsShowWithMovePos runs, as in the last-skill bar.
        slides = [new FightSlide(button.Owner, Way)];
        IsShowWithMovePos();
    }
}
