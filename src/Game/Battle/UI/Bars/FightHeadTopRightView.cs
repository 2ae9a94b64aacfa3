/*
 * Draws the strip of the other team, its fold button and the friends button. Fold animates the
 * strip and HideTeamNoAction sets it at once; both end in Turn, which keeps m_TeamIsShow and the
 * arrow in step. Creatures live in numbered slots, found by child name under the grid, with a
 * cover ("Appear") and a mark ("State") in each. The mediator fills the slots and then calls
 * LayOut.
 */
namespace Game;

/// <summary>The other team: who has not come yet is covered, who has fallen is marked. It folds while a round plays.</summary>
public class FightHeadTopRightView : FightPartView<FightHeadTopRightViewSignal>
{
    /// <summary>
    /// Bounds the loops here and in the mediator, so slot numbers run from 0 to 5.
    /// </summary>
    public const int Slots = 6;

    private const float Way = 500;
    private const float FoldSeconds = 0.3f;
    private const float FoldedAngle = -26;
    private const int PictureAtlas = 1002;
    private const string Cover = "0";
    private const int LeastNameHeight = 152;
    private const byte TallNames = 1;

    /// <summary>
    /// Flattens the height alone; width and depth stay at 1.
    /// </summary>
    private static readonly Vector3 Folded = new(1, 0, 1);

    [Stored] public SceneObject? m_HeadTop;
    [Stored] public SceneObject? m_Team;
    [Stored] public Button? m_TeamBtn;
    [Stored] public SceneObject? m_TeamBg;
    [Stored] public Label? m_TeamName;
    [Stored] public Grid? m_TeamGridEudemonFrame;
    [Stored] public Grid? m_TeamGridEudemon;
    [Stored] public Button? m_FriendBtn;
    public bool m_TeamIsShow = true;
    public Vector3 m_HeadTopInitPos;

    public override void ActionShow()
    {
        base.ActionShow();
        // Sliding the bar in also unfolds the strip, whatever its state was before; ActionHide
        // folds it likewise.
        ShowTeam();
    }

    public override void ActionHide()
    {
        base.ActionHide();
        HideTeam();
    }

    // ---- folding ----

    public void ShowTeam() => Fold(true);

    public void HideTeam() => Fold(false);

    public void HideTeamNoAction()
    {
        if (m_TeamBg.Alive() is not { } strip)
            return;
        // A fold still running would go on changing the scale after it has been set here.
        Tweens.Kill(strip);
        strip.LocalScale = Folded;
        Turn(false);
    }

    /// <summary>
    /// The flag tells where the strip is heading, not where it is, so a click in mid-fold turns it
    /// round.
    /// </summary>
    public void OnClickTeamBtn(SceneObject clicked) => Fold(!m_TeamIsShow);

    public void OnClickFriendBtn(SceneObject clicked) => GameInstance.signals.commanUI.Show.Dispatch(EUIPanel.eFriend, null);

    // ---- creatures ----

    /// <summary>Shows a creature in its slot, or nobody.</summary>
    public void SetEudemonIcon(int index, BattleCharacter? character)
    {
        // Frames and creatures sit in two grids with matching numbers: index 2 means Frame2 in one
        // and Eudemon2 in the other. Both are switched together, or an empty frame would remain.
        m_TeamGridEudemonFrame.Alive()?.Owner.Find($"Frame{index}")?.SetActive(character != null);
        if (SlotAt(index) is not { } slot)
            return;
        slot.SetActive(character != null);
        // An empty slot is merely hidden; its widget keeps the last creature until another one is
        // set.
        if (character != null)
            slot.GetComponent<EudemonObjWidget>()?.SetWidget(character.ID, character.m_idEudType, PictureAtlas, character.ModelId, 0, false);
    }

    public void LayOut()
    {
        // Slots may have been switched on or off, so both grids are arranged again to keep frames
        // and creatures aligned.
        m_TeamGridEudemonFrame.Alive()?.RepositionLater();
        m_TeamGridEudemon.Alive()?.RepositionLater();
    }

    public void SetTeamName(string name)
    {
        if (m_TeamName.Alive() is not { } label)
            return;
        label.Text = name;
        var plate = label.Owner.Parent?.Find("Sprite")?.GetComponent<Sprite>();
        // The text has to be set before this, since the plate follows the label's height. It never
        // gets lower than 152: a label of 100 gives 152, one of 200 gives 200.
        plate?.Height = Math.Max(label.Height, LeastNameHeight);
        // Name and plate appear only when the language number is 1; otherwise both are hidden,
        // though already filled.
        var isShown = ConfigFile.instance.GetLanNum() == TallNames;
        label.Owner.SetActive(isShown);
        plate?.Owner.SetActive(isShown);
    }

    /// <param name="isAppear">Nobody has seen the creature yet.</param>
    public void SetEudemonAppear(int index, bool isAppear)
    {
        if (SlotAt(index)?.Find("Appear") is not { } cover)
            return;
        cover.SetActive(isAppear);
        UIDynamicAtlas.instance.SetSprite(cover.GetComponent<Sprite>(), PictureAtlas, Cover);
    }

    public void SetEudemonAppear(List<BattleCharacter> list, uint id, bool isAppear)
    {
        // An id that isn't in the list gives -1 and changes nothing.
        if (list.FindIndex(character => character.ID == id) is >= 0 and var index)
            SetEudemonAppear(index, isAppear);
    }

    /// <summary>
    /// Only switches the mark on; it stays until SetEudemonAlive takes it off.
    /// </summary>
    public void SetEudemonDied(int index) => SlotAt(index)?.Find("State")?.SetActive(true);

    public void SetEudemonAlive(int index) => SlotAt(index)?.Find("State")?.SetActive(false);

    public void SetEudemonAlive()
    {
        for (var i = 0; i < Slots; i++)
            SetEudemonAlive(i);
    }

    protected override void SetUp()
    {
        m_HeadTopInitPos = m_HeadTop.Alive()?.LocalPosition ?? Vector3.Zero;
        slides = [new FightSlide(m_HeadTop, Way)];
        if (m_TeamBtn.Alive() is { } fold)
            UIEventListener.Get(fold.Owner).onClick += OnClickTeamBtn;
        if (m_FriendBtn.Alive() is { } friends)
            UIEventListener.Get(friends.Owner).onClick += OnClickFriendBtn;
    }

    /// <summary>
    /// A missing grid or child gives null, and the callers then leave the slot alone.
    /// </summary>
    private SceneObject? SlotAt(int index) => m_TeamGridEudemon.Alive()?.Owner.Find($"Eudemon{index}");

    private void Fold(bool isOpen)
    {
        if (m_TeamBg.Alive() is not { } strip)
            return;
        // Stops the earlier fold first, or two tweens would pull the strip in opposite directions.
        Tweens.Kill(strip);
        Tweens.Scale(strip, isOpen ? Vector3.One : Folded, FoldSeconds);
        AlphaTween.Begin(strip, FoldSeconds, isOpen ? 1 : 0);
        // Runs at once rather than after the 0.3 seconds, so the flag and the arrow show the new
        // state from the start.
        Turn(isOpen);
    }

    private void Turn(bool isOpen)
    {
        m_TeamIsShow = isOpen;
        m_TeamBtn.Alive()?.TweenTarget.Alive()?.Owner.LocalEulerAngles = new Vector3(0, 0, isOpen ? 0 : FoldedAngle);
    }
}
