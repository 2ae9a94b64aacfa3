/*
 * Lays out nine anchors from the adapted screen's points and moves the upper three and the lower
 * three as groups. SetUp builds the slides, binds the two buttons and hands the text labels to the
 * shared FightUIManage. After that FightUIMediator drives the groups, while Shown adjusts what
 * watchers see. SetUp has to run before a group is moved, because the ranges cut into the array it
 * fills.
 */
namespace Game;

/// <summary>The battle's screen: its parts hang at the edges, and those at the upper and the lower edge slide as groups.</summary>
public class FightUIView : FightView<FightUIViewSignal>
{
    /// <summary>
    /// Added to the anchor's height, so the upper row leaves upwards and the lower row, with its
    /// negative way, downwards.
    /// </summary>
    private const float TopWay = 500;
    private const float BottomWay = -500;

    // Places by their number in the anchors' list.
    private static readonly Range TopAnchors = ..3;
    /// <summary>
    /// The end is exclusive: 6, 7 and 8, the last three points in PlaceAnchors. Reordering the
    /// points there would move the wrong anchors.
    /// </summary>
    private static readonly Range BottomAnchors = 6..9;

    /// <summary>Only its list of places is used.</summary>
    [Stored] public WeUIRoot? weRoot;

    public int m_PanelWidth;
    public int m_PanelHeight;
    [Stored] public SceneObject? FightBottom;
    [Stored] public SceneObject? FightBottomRight;
    [Stored] public SceneObject? FightMagic;
    [Stored] public SceneObject? FightHeadTopRight;
    [Stored] public SceneObject? FightHeadTopLeft;
    [Stored] public SceneObject? FightHeadTop;
    [Stored] public SceneObject? AbilityLeft;
    [Stored] public SceneObject? AbilityRight;
    [Stored] public SceneObject? FightRoleInfoLeft;
    [Stored] public SceneObject? FightRoleInfoRight;

    /// <summary>What only fighters have.</summary>
    [Stored] public SceneObject? ActionBottom;

    [Stored] public SceneObject? mChatBottomLeft;
    [Stored] public SceneObject? mBottomRight;
    [Stored] public SceneObject? mFightInfoBottomRight;
    [Stored] public Button? mChatBtn;
    [Stored] public Button? mRegulationsBtn;

    /// <summary>Tells watchers that they watch.</summary>
    [Stored] public Sprite? mMatchTip;

    [Stored] public Label? mFightSphase;
    [Stored] public Label? mFightDetileSphase;
    [Stored] public Label? mFightShowStep;
    [Stored] public SceneObject? mWaitObj;

    /// <summary>Shown only when more than two teams fight.</summary>
    [Stored] public QVComponentsGet? mNvnShow;

    /// <summary>Shown only when two teams fight.</summary>
    [Stored] public QVComponentsGet? mOneShow;

    /// <summary>
    /// Empty until PlaceAnchors has run; cutting TopAnchors or BottomAnchors out of an empty array
    /// throws.
    /// </summary>
    private FightSlide[] places = [];

    private static BattleModel battle => GameInstance.model.battle;

    public void SetTopAction(bool show) => Move(TopAnchors, show);

    public void SetBottomAction(bool show) => Move(BottomAnchors, show);

    public void SetTopActive(bool show)
    {
        foreach (var place in places[TopAnchors])
            place.Place(show);
    }

    public void SetBottomActive(bool show) => Move(BottomAnchors, show);

    protected override void SetUp()
    {
        var screen = QVAdapt.instance;
        (m_PanelWidth, m_PanelHeight) = ((int)screen.UI_Width, (int)screen.UI_Height);
        // Width and height become the screen's in whole units, while the vertical centre stays as
        // it was laid out.
        if (mPanel.Alive() is { } panel)
            panel.BaseClipRegion = new Vector4(panel.FinalClipRegion.x, panel.BaseClipRegion.y, m_PanelWidth, m_PanelHeight);
        PlaceAnchors(screen);
        Listen(mChatBtn, static signals => signals.ClickChatBtn);
        Listen(mRegulationsBtn, static signals => signals.ClickRegulationsBtn);

        var shared = FightUIManage.instance;
        shared.FightDetaileLabel = mFightDetileSphase;
        shared.FightShowStep = mFightShowStep;
        shared.FightWaitObj = mWaitObj;
        shared.FightSphase = mFightSphase;
    }

    protected override void Shown()
    {
        var hidesOrders = (MODE_BATTLE)battle.BattleMode is MODE_BATTLE.MODE_BATTLE_QIECUO or MODE_BATTLE.MODE_BATTLE_PVPEXERCISE or MODE_BATTLE.MODE_BATTLE_PVPSTEP;
        // Hidden only if both hold: one of these three modes, and the player watches. Watchers of
        // other modes keep it.
        ActionBottom.Alive()?.SetActive(!hidesOrders || !battle.IsWatch);
        mMatchTip.Alive()?.Owner.SetActive(battle.IsWatch);
    }

    private void PlaceAnchors(QVAdapt screen)
    {
        ReadOnlySpan<Vector3> points =
        [
            screen.mTopLeft, screen.mTop, screen.mTopRight, screen.mLeft, screen.mCenter, screen.mRight,
            screen.mBottomLeft, screen.mBottom, screen.mBottomRight,
        ];
        places = new FightSlide[points.Length];
        for (var i = 0; i < places.Length; i++)
        {
            // Home is the screen's point, not where the anchor happens to lie. Numbers 0 to 2 get
            // the upper way, the rest the lower one; 3 to 5 are in neither range, so they are
            // placed once and not moved again. A missing anchor still gets a slide, which does
            // nothing, and keeps the numbering intact.
            places[i] = new FightSlide(weRoot.Alive()?.UIAnchors.ElementAtOrDefault(i), points[i], i < TopAnchors.End.Value ? TopWay : BottomWay);
            places[i].Place(true);
        }
        // These are positioned by themselves, not through the list of anchors, and have no slide
        // here.
        Place(mChatBottomLeft, screen.mBottomLeft);
        Place(FightBottom, screen.mBottom);
        Place(mBottomRight, screen.mBottomRight);
        Place(mFightInfoBottomRight, screen.mBottomRight);

        static void Place(SceneObject? part, Vector3 point) => part.Alive()?.LocalPosition = point;
    }

    private void Move(Range group, bool show)
    {
        foreach (var place in places[group])
            place.Move(show);
    }

    private void Listen(Button? button, Func<FightUIViewSignal, Signal> signal)
    {
        // Assigning replaces a click handler that was set before. The signal set is read at the
        // click, not now.
        if (button.Alive() is { } target)
            UIEventListener.Get(target.Owner).onClick = _ => signal(signals!).Dispatch();
    }
}
