/*
 * Draws the panel of the combatant in front of one side; the mediator passes in the values. m_Pos
 * picks the side, and with it the group, the combatant that a click refers to and the direction in
 * which tips are placed. SetUp prepares the slide and the clicks before the buff rows. Health runs
 * on two tweens, one for the bar and one for the number, which SetHP stops before it shows a new
 * value.
 */
namespace Game;

/// <summary>The combatant in front of one side: name, attributes, health. Its buffs are in FightRoleInfoView.Buffs.cs.</summary>
public partial class FightRoleInfoView : FightPartView<FightRoleInfoViewSignal>
{
    private const float Way = 500;
    private const float HealthSeconds = 1;
    private const byte Left = 0;

    private static readonly Vector3 TipBesideBuffs = new(100, -50, 0);
    private static readonly Vector3 TipBesideAttributes = new(210, 0, 0);

    /// <summary>0 the player's side, 1 the other.</summary>
    [Stored] public byte m_Pos;

    [Stored] public Label? m_hpLabel;
    [Stored] public ProgressBar? m_hpBar;
    [Stored] public SceneObject? m_RoleInfo;
    [Stored] public SceneObject? m_Info;
    [Stored] public Grid? AttrGrid;
    [Stored] public UILanguageSprite? Attr0;
    [Stored] public UILanguageSprite? Attr1;
    [Stored] public Label? mName;
    [Stored] public SceneObject? mMegaNameObj;
    [Stored] public Label? mMegaName;
    [Stored] public Label? mMegaNameLv;
    [Stored] public Sprite? mMegaFlag;
    [Stored] public Label? n_idlabel;
    [Stored] public SceneObject? mMutiInfo;
    public Vector3 m_RoleInfoInitPos;

    /// <summary>
    /// Kept so that the next SetHP can stop them; null until the first animated change.
    /// </summary>
    private Tween? mHPTweener;
    private Tween? mHPLTweener;

    public bool IsLeft => m_Pos == Left;

    /// <summary>The side that the panel follows.</summary>
    public uint Group => IsLeft ? battle.GetHeroGroup() : battle.GetEnemyGroup();

    private static BattleModel battle => GameInstance.model.battle;

    /// <summary>
    /// Looked up at every use, so a click after a change of creature refers to the new one. It may
    /// be null.
    /// </summary>
    private BattleCharacter? InFront => BattleDisplayerMgr.instance.GetBattleObject(Group, battle.DefaultPos);

    public void SetHP(uint current, uint max, bool animated)
    {
        if (m_hpBar.Alive() is not { } bar)
            return;
        // Without this, an earlier tween would go on writing its old target over the new value,
        // even over one set without animation.
        mHPTweener?.Kill();
        mHPLTweener?.Kill();
        // A maximum of 0 gives an empty bar instead of a division by zero. Otherwise 150 of 200
        // gives 0.75, and anything above the maximum counts as 1.
        var ratio = max == 0 ? 0 : Math.Clamp((float)current / max, 0, 1);
        if (!animated)
        {
            SetBar(bar, ratio);
            m_hpLabel.Alive()?.Text = $"{current} / {max}";
            return;
        }
        // The number starts from what the bar shows now, even halfway through a change: 0.75 of
        // 200 starts at 150. The label's tween reads and writes this captured variable, so it must
        // live outside the lambdas.
        var count = (int)(bar.Value * max);
        mHPTweener = Tweens.To(() => bar.Value, value => SetBar(bar, value), ratio, HealthSeconds).SetTarget(bar);
        if (m_hpLabel.Alive() is { } label)
            mHPLTweener = Tweens.To(() => count, value => label.Text = $"{count = value} / {max}", (int)current, HealthSeconds).SetTarget(label);
    }

    public void SetId(string id) => m_Info.Alive()?.Find("id")?.GetComponent<Label>()?.Text = id;

    public void ShowId(bool show) => m_Info.Alive()?.Find("id")?.SetActive(show);

    public void SetName(string name)
    {
        if (m_Info.Alive() != null)
            mName.Alive()?.Text = name;
    }

    /// <summary>In mega form the creature has a name of its own.</summary>
    public void SetMegaName(string name, string level, bool isInForm)
    {
        // Both sets of labels are written in either form; the form decides which is active.
        mMegaName.Alive()?.Text = name;
        mMegaNameLv.Alive()?.Text = level;
        mName.Alive()?.Owner.SetActive(!isInForm);
        mMegaNameObj.Alive()?.SetActive(isInForm);
    }

    public void SetEudemonHeadView(bool show) => m_Info.Alive()?.SetActive(show);

    public void SetAttr(uint type)
    {
        // An unknown kind leaves the icons as they are.
        if (GameInstance.confgis.cfgEudemonBaseMgr.GetConfig(type) is not { } kind)
            return;
        SetAttr(kind.attr_1, 0);
        SetAttr(kind.attr_2, 1);
    }

    /// <summary>
    /// Index 0 is the first icon, any other the second. The mediator calls this directly when a
    /// buff changes an attribute.
    /// </summary>
    public void SetAttr(uint attribute, int index)
    {
        if (AttrGrid.Alive() is not { } grid || (index == 0 ? Attr0 : Attr1).Alive() is not { } icon)
            return;
        var row = GameInstance.confgis.cfgEudemonAttrMgr.GetConfig(attribute);
        // An attribute without a row hides its icon, so nothing of the combatant before remains.
        icon.Owner.SetActive(row != null);
        if (row is null)
            return;
        icon.SpriteName = row.icon_id.ToString();
        grid.RepositionLater();
    }

    protected override void SetUp()
    {
        // Read during set-up, before the slide created below can move the panel.
        m_RoleInfoInitPos = m_RoleInfo.Alive()?.LocalPosition ?? Vector3.Zero;
        slides = [new FightSlide(m_RoleInfo, Way)];
        Listen(Attr0.Alive()?.Owner, OnClickAttr);
        Listen(Attr1.Alive()?.Owner, OnClickAttr);
        SetUpBuffs();
    }

    private static void Listen(SceneObject? target, Action<SceneObject> clicked)
    {
        if (target.Alive() is { } widget)
            UIEventListener.Get(widget).onClick = clicked;
    }

    /// <summary>
    /// Runs at every step of the tween, so the picture changes as the bar passes a threshold. The
    /// bounds are exclusive: exactly 0.5 takes the middle picture, exactly 0.2 the lowest.
    /// </summary>
    private static void SetBar(ProgressBar bar, float ratio)
    {
        bar.Value = ratio;
        bar.Owner.Find("Foreground")?.GetComponent<Sprite>()?.SpriteName = ratio switch
        {
            > 0.5f => "150025",
            > 0.2f => "150061",
            _ => "150059",
        };
    }

    /// <summary>
    /// Mirrors the offset for the right side: (100, -50, 0) becomes (-100, -50, 0), so tips open
    /// the opposite way there. A missing part counts as the zero point.
    /// </summary>
    private Vector3 Beside(SceneObject? part, Vector3 way) => (part.Alive()?.Position ?? Vector3.Zero) + (IsLeft ? way : way with { x = -way.x });

    private void OnClickAttr(SceneObject clicked)
    {
        if (InFront is { } character)
        {
            GameInstance.signals.commanUI.Show.Dispatch(
                EUIPanel.eFightUITipAttr, [character.m_idEudType, character, Beside(AttrGrid.Alive()?.Owner, TipBesideAttributes)]);
        }
    }
}
