/*
 * Draws the skill panel and reports its clicks, but decides nothing about the battle. SetUp wraps
 * the grid's children in FightMagicSlot objects and connects the buttons to the signals that
 * FightMagicMediator hears. The mediator then calls back: SetEudemonSkill fills the slots,
 * UpdataMagic refreshes them, UpdateCombat sets the hints and SetMegaBtn the mega button. The grid
 * and the last skill take turns in being seen. SetMagicObjSort switches the grid on, so
 * IsShowLastSkill has to be called after it.
 */
namespace Game;

/// <summary>
/// The skills that the player's creature can use, each with a hint how well it works against the one in front. When nothing is
/// left there is one skill that always is. How a slot is filled stands in <see cref="FightMagicSlot"/>.
/// </summary>
public class FightMagicView : FightPartView<FightMagicViewSignal>
{
    /// <summary>
    /// The layout's children are expected as Skill0 to Skill3.
    /// </summary>
    private const int Slots = 4;
    private const float Way = -300;
    private const int EffectLayer = 8;
    private const uint MegaPossible = 2000046;
    private const uint MegaReady = 2000047;

    // The width that the slots need, and the least of a cell.
    private const int WidthWithBag = 1080;
    private const int WidthWithoutBag = 920;
    private const int CellWidth = 190;

    [Stored] public Sprite? bg1;
    [Stored] public Sprite? bg2;
    [Stored] public SceneObject? m_Skill;
    [Stored] public Grid? m_skillInfoGrid;
    [Stored] public SceneObject? m_LastSkillObj;
    [Stored] public Button? m_LastSkill;
    [Stored] public Button? m_Bag;
    [Stored] public QVGoods? mEudemonBall;
    [Stored] public Button? mMega;
    public QVG3dEffect? mMegaEffect;
    public Vector3 m_SkillInitPos;
    /// <summary>
    /// Used only for the hint here; the order takes the mediator's field of the same name.
    /// </summary>
    public uint LastMagicType = FightOrders.LastSkill;

    /// <summary>
    /// The id of the effect on the button, 0 for none, by which PlaceMegaEffect knows whether
    /// anything changes.
    /// </summary>
    private uint megaEffect;
    /// <summary>
    /// Indexed by the number in the child's name; an entry stays null if the layout has no such
    /// child.
    /// </summary>
    private readonly FightMagicSlot?[] slots = new FightMagicSlot?[Slots];

    // ---- skills ----

    public void SetEudemonSkill(IReadOnlyCollection<BattleMagicData>? list)
    {
        // Runs over the slots, not the list, so that leftovers of a longer list vanish: two skills
        // fill 0 and 1 and hide 2 and 3. A null list hides them all.
        for (var i = 0; i < Slots; i++)
        {
            if (list?.ElementAtOrDefault(i) is { } skill)
                slots[i]?.Fill(skill);
            else
                slots[i]?.Hide();
        }
        m_skillInfoGrid.Alive()?.RepositionLater();
    }

    public void UpdataMagic(IReadOnlyCollection<BattleMagicData> list, int index)
    {
        if (list.ElementAtOrDefault(index) is { } skill)
            slots.ElementAtOrDefault(index)?.Refresh(skill);
    }

    public void IsShowLastSkill(bool show)
    {
        // The two exclude each other: the grid goes when the last skill comes.
        m_skillInfoGrid.Alive()?.Owner.SetActive(!show);
        m_LastSkillObj.Alive()?.SetActive(show);
    }

    public void SetMagicEnable(int index, bool enabled) => slots.ElementAtOrDefault(index)?.Button?.IsEnabled = enabled;

    public void SetMagicsEnable(bool enabled)
    {
        for (var i = 0; i < Slots; i++)
            SetMagicEnable(i, enabled);
    }

    // ---- hints ----

    public void InitCombat()
    {
        // A factor of 1 takes both marks away and stops the bobbing.
        foreach (var slot in slots)
            slot?.ShowFactor(1);
        FightMagicSlot.ShowFactor(m_LastSkillObj.Alive()?.Find(FightMagicSlot.Hint), 1);
    }

    public void UpdateCombat(IReadOnlyCollection<BattleMagicData> list, BattleCharacter target)
    {
        var index = 0;
        // Skills beyond the last slot get a null hint, which ShowFactor passes over.
        foreach (var skill in list)
            Show(slots.ElementAtOrDefault(index++)?.HintObject, skill.idMagicType);
        Show(m_LastSkillObj.Alive()?.Find(FightMagicSlot.Hint), LastMagicType);

        void Show(SceneObject? hint, uint skill)
        {
            // A skill without a table row keeps the hint it had.
            if (GameInstance.confgis.cfgMagicBaseMgr.GetConfig(skill) != null)
                FightMagicSlot.ShowFactor(hint, GameInstance.model.battleMagic.GetMagicAttrComcatAbilitycondition(skill, target.ID));
        }
    }

    // ---- mega form ----

    public void SetMegaBtn(int stat)
    {
        if (mMega.Alive() is not { } button)
            return;
        // LimitActive looks like EnableActive but has no effect around it; the mediator answers
        // its click with a text. A state not listed leaves the button shown or hidden as it was
        // and only removes the effect.
        var (shown, sprite, effect) = (bMegaStat)stat switch
        {
            bMegaStat.NotEnableActive or bMegaStat.Actived => (false, null, 0u),
            bMegaStat.EnableActive => (true, "150170", MegaPossible),
            bMegaStat.ReadyActive => (true, "150169", MegaReady),
            bMegaStat.LimitActive => (true, "150170", 0u),
            _ => (button.Owner.ActiveSelf, null, 0u),
        };
        button.Owner.SetActive(shown);
        if (sprite != null)
            button.NormalSprite = sprite;
        PlaceMegaEffect(effect, button.Owner);
    }

    private void PlaceMegaEffect(uint id, SceneObject parent)
    {
        // SetMegaBtn may be called often with the same state; the running effect is then kept
        // instead of being built again.
        if (megaEffect == id)
            return;
        megaEffect = id;
        mMegaEffect?.Destroy();
        mMegaEffect = null;
        if (id == 0)
            return;
        mMegaEffect = new QVG3dEffect(id);
        mMegaEffect.SetDeep(LogicDeep * SIGNAL_DEEP_LEN + EffectLayer);
        if (mMegaEffect.m_gameObject.Alive() is not { } effect)
            return;
        // The parent comes first, since the scale and position after it are relative to the
        // parent.
        effect.SetParent(parent);
        effect.LocalScale = Vector3.One;
        effect.LocalPosition = Vector3.Zero;
    }

    // ---- layout ----

    /// <summary>Spreads the slots over the screen's width; beside the bag there is less room for them.</summary>
    public void SetMagicObjSort()
    {
        if (bg1.Alive() is null || bg2.Alive() is null || m_skillInfoGrid.Alive() is not { } grid)
            return;
        // Read from the bag's object, so whoever shows or hides the bag has to lay out again
        // afterwards.
        var hasBag = m_Bag.Alive()?.Owner.ActiveSelf == true;
        var spare = (int)QVAdapt.instance.UI_Width - (hasBag ? WidthWithBag : WidthWithoutBag);
        // Too little room shrinks the grid, spare room widens its cells. Width 960 with the bag
        // leaves -120: scale 0.8, cells 190. Width 1280 without it leaves 360: scale 1, cells 190
        // + 72 = 262.
        var scale = spare < 0 ? 1 + 0.2f * spare / 120 : 1;
        grid.Owner.LocalScale = new Vector3(scale, scale, 1);
        grid.CellWidth = CellWidth + Math.Max(0, spare / 5);
        var middle = hasBag ? 0 : -80;
        // Only x is set; y and z stay as the layout has them. The last skill gets the same x, as
        // it takes the grid's place.
        grid.Owner.LocalPosition = grid.Owner.LocalPosition with { x = middle };
        m_LastSkillObj.Alive()?.LocalPosition = m_LastSkillObj!.LocalPosition with { x = middle };
        // Switched on even if the last skill was showing; the caller has to settle that again with
        // IsShowLastSkill.
        grid.Owner.SetActive(true);
        grid.Reposition();
    }

    /// <summary>The pointer leaves a slot: its tip goes.</summary>
    public void OnDragOver(SceneObject slot) => HideTip();

    protected override void SetUp()
    {
        if (mMega.Alive() is { } mega)
            UIEventListener.Get(mega.Owner).onClick = _ => signals?.OnclickMega.Dispatch();
        for (var i = 0; i < Slots; i++)
        {
            // A missing child is skipped, and later calls pass over its null entry.
            if (m_skillInfoGrid.Alive()?.Owner.Find($"Skill{i}") is { } slot)
                Listen(slots[i] = new FightMagicSlot(slot));
        }
        Listen(m_LastSkill, static signals => signals.onClickLastSkill);
        Listen(m_Bag, static signals => signals.onClickBag);
        if (mEudemonBall.Alive() is { } ball)
            UIEventListener.Get(ball.Owner).onClick = _ => signals?.onClickEudemonBall.Dispatch();
        SetMagicObjSort();

        // Read before the slides are made and IsShowWithMovePos runs, so it holds the place that
        // the layout gave.
        m_SkillInitPos = m_Skill.Alive()?.LocalPosition ?? Vector3.Zero;
        slides = [new FightSlide(m_Skill, Vector3.Zero, Way), new FightSlide(m_Bag.Alive()?.Owner, Vector3.Zero, Way)];
        IsShowWithMovePos();
        bg1.Alive()?.Width = (int)QVAdapt.instance.UI_Width;
    }

    private static void HideTip() => GameInstance.signals.commanUI.Hide.Dispatch(EUIPanel.eFightUITipMagic);

    private void Listen(FightMagicSlot slot)
    {
        if (slot.Button is not { } button)
            return;
        var listener = UIEventListener.Get(button.Owner);
        // The index is read at the moment of the click, not stored now, so a slot whose place was
        // exchanged reports its present one. The mediator takes that number as the position in its
        // skill list.
        listener.onClick = _ => signals?.onClickUsingMagic.Dispatch(slot.Index);
        listener.onLongPress = _ => signals?.onLongTimeClickMagic.Dispatch(slot.Index);
        // Letting go ends the tip that a long press may have opened; after a short click the hide
        // is sent as well.
        listener.onPress = static (_, pressed) =>
        {
            if (!pressed)
                HideTip();
        };
    }

    private void Listen(Button? button, Func<FightMagicViewSignal, Signal> signal)
    {
        // The signal is picked only when the click comes, through the function, from the signals
        // the view has then.
        if (button.Alive() is { } target)
            UIEventListener.Get(target.Owner).onClick = _ => signal(signals!).Dispatch();
    }
}
