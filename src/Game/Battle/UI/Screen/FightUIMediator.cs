/*
 * Turns the signals of a battle into status texts, closed panels and a position for two groups of
 * bars. Listen subscribes first and then joins the part views to their mediators, so that later
 * shows and hides of those views can be passed on. The phase handlers write a text through Tell
 * and set flags such as m_phaseStart and m_IsRead; CheckStat reads these flags together and picks
 * the bars through SetBars. A slide goes out twice: as a signal to the parts, and as a call to the
 * view, which moves its anchors.
 */
namespace Game;

/// <summary>
/// The battle's screen. It has a mediator for each of its parts, hands them their shows and hides, and decides by the phase of
/// the battle which groups of bars are in view.
/// </summary>
public class FightUIMediator : FightMediator<FightUIView>
{
    private const uint Chat = 4;
    private const int ChatMessage = 4;
    private const uint OrderSent = 10414;
    private const uint FirstFighterSent = 10411;
    /// <summary>
    /// Showing this panel sends the bars away like the other blocking ones, but its own hiding is
    /// ignored by CommanUIHide, so it doesn't bring them back.
    /// </summary>
    private const uint LastBlockingPanel = 280;

    private static readonly uint[] BlockingPanels =
    [
        EUIPanel.eFormationDetail, EUIPanel.eFriend, BattleDefine.ItemPanel, BattleDefine.ChooseFighterPanel, BattleDefine.SettingsPanel, LastBlockingPanel,
    ];

    /// <summary>
    /// Slide puts the parts listed here in the lower group and the remaining ones in the upper
    /// group, the ability and role info parts included. A new part belongs to the upper group
    /// unless it is added here.
    /// </summary>
    private static readonly uint[] BottomParts = [EUIFightUIModel.eFightMagic, EUIFightUIModel.eFightBottomRight, EUIFightUIModel.eFightBottom];

    /// <summary>By part, in the order in which they are told of everything.</summary>
    private readonly OrderedDictionary<uint, UIBaseMediator> m_FightMediators = new()
    {
        [EUIFightUIModel.eFightHeadTopLeft] = new FightHeadTopLeftMediator(),
        [EUIFightUIModel.eFightHeadTop] = new FightHeadTopMediator(),
        [EUIFightUIModel.eFightHeadTopRight] = new FightHeadTopRightMediator(),
        [EUIFightUIModel.eFightMagic] = new FightMagicMediator(),
        [EUIFightUIModel.eFightBottomRight] = new FightBoattomRightMediator(),
        [EUIFightUIModel.eAbilityLeft] = new AbilityMediator(),
        [EUIFightUIModel.eAbilityRight] = new AbilityMediator(),
        [EUIFightUIModel.eFightRoleInfoLeft] = new FightRoleInfoMediator(),
        [EUIFightUIModel.eFightRoleInfoRight] = new FightRoleInfoMediator(),
        [EUIFightUIModel.eFightBottom] = new FightBoattomMediator(),
    };

    /// <summary>
    /// Filled by ViewCreate. The panel signals name a view, not a part, so this finds the mediator;
    /// views that aren't in it are ignored.
    /// </summary>
    private readonly Dictionary<UIBaseView, UIBaseMediator> m_FightViews = [];

    /// <summary>A panel lies over the screen.</summary>
    private bool m_HasUI;

    /// <summary>
    /// With m_IsRead these two say where the round stands. The handlers set them, and nothing moves
    /// until CheckStat runs.
    /// </summary>
    private bool m_phaseStart;
    private bool m_phasePlay;

    /// <summary>The player has given the orders of this round.</summary>
    private bool m_IsRead;

    /// <summary>The first round has begun. Later ones may have any number.</summary>
    private bool hasBegun;

    /// <summary>
    /// Where each group was last sent. SetTopAction and SetBottomAction compare with these to skip
    /// a slide that is already done, so the start values mean that a first request to hide the
    /// lower bars does nothing.
    /// </summary>
    private bool m_showStatTop = true;
    private bool m_showStatBottom;

    private static FightUIManage Lines => FightUIManage.instance;

    /// <summary>A buff takes the player's choice, and none gives it back.</summary>
    private static bool IsOrderForbidden => battle.battleNopModel is var functions
        && functions.GetBuffFunInfo((uint)EBuffFun.eBuff_Disabled_Oper) != null
        && functions.GetBuffFunInfo((uint)EBuffFun.eBuff_Enabled_Oper) is null;

    protected override void Listen()
    {
        Log.Write(LogLevel.INFO, BattleDefine.LogName, "======================FightUI创建完成", []);
        var panels = GameInstance.signals.commanUI;
        signals.hideFightUI.AddListener(HideFightUI);
        signals.showFightUI.AddListener(ShowFightUI);
        panels.OnShow.AddListener(FightUIOnShow);
        panels.OnHide.AddListener(FightUIOnHide);
        panels.Active.AddListener(CommanUI);
        signals.battleStart.AddListener(BattleStart);
        signals.sendOrderCom.AddListener(SendOrderCom);
        signals.battlePhaseFirst.AddListener(BattlePhaseFirst);
        signals.battlePhaseStart.AddListener(BattlePhaseStart);
        signals.battlePhasePlay.AddListener(BattlePhasePlay);
        signals.battleShowEnd.AddListener(BattleShowEnd);
        signals.heroReadyed.AddListener(HeroReadyed);
        signals.battleOut.AddListener(BattleOut);
        signals.battleEndEffectEnd.AddListener(CloseAll);
        signals.setFightUIHide.AddListener(SetFightUIHide);
        signals.setFightUIStat.AddListener(SetFightUIStat);

        // Creating a part's mediator runs its own Listen too, so from here on the parts can hear
        // the slide signals that this mediator sends.
        ViewCreate(EUIFightUIModel.eFightBottomRight, View?.FightBottomRight);
        ViewCreate(EUIFightUIModel.eFightHeadTop, View?.FightHeadTop);
        ViewCreate(EUIFightUIModel.eFightHeadTopLeft, View?.FightHeadTopLeft);
        ViewCreate(EUIFightUIModel.eFightHeadTopRight, View?.FightHeadTopRight);
        ViewCreate(EUIFightUIModel.eFightMagic, View?.FightMagic);
        ViewCreate(EUIFightUIModel.eAbilityLeft, View?.AbilityLeft);
        ViewCreate(EUIFightUIModel.eAbilityRight, View?.AbilityRight);
        ViewCreate(EUIFightUIModel.eFightRoleInfoLeft, View?.FightRoleInfoLeft);
        ViewCreate(EUIFightUIModel.eFightRoleInfoRight, View?.FightRoleInfoRight);
        ViewCreate(EUIFightUIModel.eFightBottom, View?.FightBottom);

        // The signal is looked up by name, and nameof ties that name to the method: renaming
        // UpdateMsgTip would listen to a different signal.
        GameInstance.signals.GetSignal("MainUISignal", nameof(UpdateMsgTip)).AddListener(UpdateMsgTip);
        View?.signals?.ClickChatBtn.AddListener(static () => GameInstance.signals.commanUI.Show.Dispatch(EUIPanel.eChatUI, null));
    }

    protected override void Shown(object?[] args)
    {
        if (View.Alive() is not { } view)
            return;
        view.mChatBtn.Alive()?.Owner.SetActive(GameInstance.model.unLock.IsUnLockWithData(Chat));
        // An instance id of 0 is ruled out first, so the level table is asked only for a real id.
        view.mRegulationsBtn.Alive()?.Owner.SetActive(
            battle.idInstance != 0 && GameInstance.confgis.cfgPveLevelMgr.GetConfig(battle.idInstance) is { passIDea: not ("" or "0") });
        view.weRoot.Alive()?.UIAnchors.ElementAtOrDefault((int)EUIAnchor.eBottom_Left)?.SetActive(!battle.IsWatch);
        SetActive(view.mNvnShow, battle.Isnvn);
        SetActive(view.mOneShow, !battle.Isnvn);

        static void SetActive(QVComponentsGet? parts, bool shown)
        {
            foreach (var part in parts.Alive()?.transforms ?? [])
                part.Alive()?.SetActive(shown);
        }
    }

    // ---- parts ----

    public void ViewCreate(uint part, SceneObject? owner)
    {
        // A missing or destroyed object, one without a view, or an unknown part is skipped. Its
        // mediator then gets no view and no entry in m_FightViews.
        if (owner.Alive()?.GetComponent<UIBaseView>() is not { } view || !m_FightMediators.TryGetValue(part, out var mediator))
            return;
        mediator.OnCreated(view, []);
        // The part lies inside the screen's own view, which has the right size. Letters drawn for a part that isn't reset
        // in this very frame would be thousands of pixels high.
        owner!.LocalScale = Vector3.One;
        m_FightViews[view] = mediator;
    }

    public void ShowFightUI(uint part, object?[]? args) => m_FightMediators.GetValueOrDefault(part)?.Show(args);

    public void HideFightUI(uint part) => m_FightMediators.GetValueOrDefault(part)?.Hide(EHideType.eReturn, false);

    public void FightUIOnShow(UIBaseView view, object?[]? args) => m_FightViews.GetValueOrDefault(view)?.OnShow(args);

    public void FightUIOnHide(UIBaseView view) => m_FightViews.GetValueOrDefault(view)?.OnHide();

    // ---- which bars are in view ----

    /// <summary>Panels that lie over the screen send the bars away; they come back when none is left.</summary>
    public void CommanUI(uint panel, bool shown)
    {
        if (shown)
            CommanUIShow(panel, null);
        else
            CommanUIHide(panel);
    }

    public void CommanUIShow(uint panel, object?[]? args)
    {
        var blocks = BlockingPanels.Contains(panel);
        // A dialog isn't a blocking panel: it leaves m_HasUI as it is, but still needs a check,
        // because CheckStat keeps the lower bars away while it is open.
        if (!blocks && panel != EUIPanel.eDialog)
            return;
        m_HasUI |= blocks;
        CheckStat();
    }

    public void CommanUIHide(uint panel)
    {
        // Closing a dialog or a blocking panel counts only when the whole blocking list reports
        // hidden. The comparison with false is strict: a panel without a control yields null,
        // which isn't false, and so keeps m_HasUI set.
        if (panel == LastBlockingPanel || panel != EUIPanel.eDialog && !BlockingPanels.Contains(panel)
            || !Array.TrueForAll(BlockingPanels, static blocking => GameInstance.ui.GetUIControl(blocking)?.IsShow() == false))
        {
            return;
        }
        m_HasUI = false;
        CheckStat();
    }

    public void SetFightUIHide(int part)
    {
        // Only the number of the whole screen is handled here; the parts listen to the same signal
        // for their own numbers. The upper anchors jump out of view at once, while the lower ones
        // slide.
        if (part != EUIFightUIModel.eFightUI)
            return;
        View.Alive()?.SetTopActive(false);
        View.Alive()?.SetBottomActive(false);
    }

    public void SetFightUIStat(object?[] stat)
    {
        // Takes exactly this order and these types, and ignores a shorter or differently typed
        // array. Round 0 means that the battle hasn't begun: [true, false, false, 3] opens the
        // choice of orders, while the same flags with 0 keep both groups away. A round above 255
        // makes Convert.ToByte throw.
        if (stat is not [bool phaseStart, bool phasePlay, bool isReady, IConvertible round, ..])
            return;
        (m_phaseStart, m_phasePlay, m_IsRead, hasBegun) = (phaseStart, phasePlay, isReady, Convert.ToByte(round) != 0);
        CheckStat();
    }

    /// <summary>Slides the lower bars in or out.</summary>
    public void SetBottomAction(bool show)
    {
        // Without this test each CheckStat would kill the running tween and start it anew.
        if (m_showStatBottom == show)
            return;
        Slide(true, show);
        View.Alive()?.SetBottomAction(show);
        m_showStatBottom = show;
    }

    private void SetTopAction(bool show)
    {
        if (m_showStatTop == show)
            return;
        Slide(false, show);
        View.Alive()?.SetTopAction(show);
        m_showStatTop = show;
    }

    private void Slide(bool isBottom, bool show)
    {
        // Sends one signal for each part of the group; a part's mediator compares the number with
        // its own and ignores the others.
        foreach (var part in m_FightMediators.Keys)
        {
            if (BottomParts.Contains(part) == isBottom)
                signals.setFightUIAction.Dispatch((int)part, show);
        }
    }

    private void CheckStat()
    {
        // The order of the cases matters. A blocking panel or a battle that hasn't begun wins over
        // the phases. While orders are awaited both groups may show; once m_IsRead is set the
        // second case fails and the third leaves only the upper bars, even though m_phaseStart is
        // still true. With no flag set nothing changes, and the bars stay as they are.
        if (m_HasUI || !hasBegun)
            SetBars(false, false);
        else if (m_phaseStart && !m_IsRead)
            SetBars(true, battle is { IsBattleReplay: false, IsWatch: false } && !IsOrderForbidden && GameInstance.ui.GetUIControl(EUIPanel.eDialog)?.IsShow() != true);
        else if (m_phasePlay || m_IsRead)
            SetBars(true, false);
    }

    private void SetBars(bool top, bool bottom)
    {
        SetTopAction(top);
        // These two objects lie at the lower edge but follow the upper group, so they stay while
        // the round plays. They are switched on and off rather than slid.
        View.Alive()?.mChatBottomLeft.Alive()?.SetActive(top);
        View.Alive()?.mBottomRight.Alive()?.SetActive(top);
        SetBottomAction(bottom);
    }

    // ---- phases ----

    private static void Tell(string state, bool isWaiting)
    {
        // Writes to the shared object that FightUIView.SetUp gives its labels to.
        Lines.FightSphaseText = state;
        Lines.FightWaitTip = isWaiting;
    }

    private void BattleStart(uint limit, uint seconds) => Tell("战斗开始", false);

    private void SendOrderCom(int kind, CS_EudemonOrder order) => Tell($"发送指令完成--回合{order.ucBout} 等待数据...", true);

    /// <summary>
    /// Leaves the phase flags alone, so the bars don't move for the first fighters.
    /// </summary>
    private void BattlePhaseFirst()
    {
        Tell("回合表现中--精灵首发", false);
        CloseOrders();
    }

    /// <summary>It is too late to choose.</summary>
    private static void CloseOrders()
    {
        foreach (var panel in (ReadOnlySpan<uint>)[BattleDefine.ChooseFighterPanel, BattleDefine.ItemPanel, BattleDefine.ShopPanel])
            GameInstance.signals.commanUI.Hide.Dispatch(panel);
    }

    private static void CloseAll()
    {
        CloseOrders();
        foreach (var panel in (ReadOnlySpan<uint>)
            [BattleDefine.SettingsPanel, EUIPanel.eFightSetting, EUIPanel.eFightUITipAttr, EUIPanel.eFightUITipBuff, EUIPanel.eFightUITipMagic])
        {
            GameInstance.signals.commanUI.Hide.Dispatch(panel);
        }
    }

    private void BattlePhaseStart(SC_PhaseStart phase)
    {
        Tell("回合开始", false);
        Lines.FightDetaileText = "";
        // Set before the early return, so that a round without orders still counts as begun. In
        // that case the flags of the round before stay, and the next move of the bars comes with
        // BattlePhasePlay.
        hasBegun = true;
        if (IsOrderForbidden)
            return;
        (m_IsRead, m_phaseStart, m_phasePlay) = (false, true, false);
        CheckStat();
    }

    private void BattlePhasePlay()
    {
        Tell("回合表现中", false);
        // The panels for choosing lie over the screen, so they are asked to close before the bars
        // are checked.
        CloseOrders();
        (m_phaseStart, m_phasePlay) = (false, true);
        CheckStat();
    }

    private void BattleShowEnd(short phase, byte round)
    {
        Lines.FightShowStepText = "";
        Tell((EBattlePhase)phase switch
        {
            EBattlePhase.eSPhase_RoundBeforeEnd => "回合表现完成--精灵更换 等待数据...",
            EBattlePhase.eSPhase_TurnStatus => "回合表现完成--状态 等待数据...",
            EBattlePhase.eSPhase_Play => "回合表现完成-- 等待数据...",
            _ => "回合表现完成 等待数据...",
        }, true);
    }

    private void HeroReadyed()
    {
        // Ends the waits for both messages, since either an order or a first fighter may have been
        // sent.
        PopupHelper.ChangeWaitState(false, OrderSent);
        PopupHelper.ChangeWaitState(false, FirstFighterSent);
        m_IsRead = true;
        CheckStat();
    }

    private void BattleOut()
    {
        // Cleared before the panels are told to close, so a CheckStat set off by their closing
        // would already find no battle.
        hasBegun = m_HasUI = m_phaseStart = m_phasePlay = m_IsRead = false;
        PopupHelper.ChangeWaitState(false, 0, true);
        CloseAll();
    }

    /// <summary>Marks the chat button when there is something new to read.</summary>
    private void UpdateMsgTip(BaseSignal signal, object?[] args)
    {
        // Expects the kind, then the state. [4, 1] shows the mark, [4, 0] hides it, and another
        // state such as 2 leaves it alone.
        if (args is not [IConvertible kind, IConvertible state, ..] || Convert.ToInt32(kind) != ChatMessage)
            return;
        if (Convert.ToInt32(state) is (0 or 1) and var shown)
            View.Alive()?.mChatBtn.Alive()?.Owner.Find("MsgTip1Sprite")?.SetActive(shown == 1);
    }
}
