/*
 * Keeps the skill panel in step with the battle and turns clicks on it into orders. Battle signals
 * lead to AppearBattleObj and UpdateMagic, which take the own creature's skills from the
 * battleMagic model into m_MagicInfo and have the view draw them. Clicks come back as slot
 * numbers, are looked up in that same list and go on to FightOrders, which builds and sends the
 * order. The order of the list must therefore match that of the slots. The chosen item's type is
 * kept in the battle model, where the ball button and the bag share it.
 */
namespace Game;

/// <summary>
/// The skill panel: shows what the player's creature on stage can do, and sends what the player chooses. The server judges the
/// order. Each slot that can't be used says why.
/// </summary>
public class FightMagicMediator() : FightPartMediator<FightMagicView>(EUIFightUIModel.eFightMagic)
{
    private const uint MegaNotAllowed = 465010;
    private const uint UsedUp = 506001;
    private const uint OutOfTurn = 506002;
    private const uint Forbidden = 506003;
    private const string IsGuideBag = "LevelDesignModel.GetIsGuideBag";

    // How panel 130 opens to give an item in a battle.
    private const int BagOfItems = 1;
    private const int ToUseInBattle = 2;

    private const float TipAbovePointer = 150;

    /// <summary>
    /// Sent when the last skill is clicked. The view has a field of the same name for the hint, so
    /// a change must be made in both.
    /// </summary>
    public uint LastMagicType = FightOrders.LastSkill;

    /// <summary>
    /// Sorted by key; a skill's position in Values is the number of its slot. Null until a
    /// creature's list has been found, so readers must allow for that.
    /// </summary>
    private SortedDictionary<uint, BattleMagicData>? m_MagicInfo;

    private static CommonUISignal Panels => GameInstance.signals.commanUI;

    private static bool HasBag => (MODE_BATTLE)battle.BattleMode is MODE_BATTLE.MODE_BATTLE_CATCH or MODE_BATTLE.MODE_BATTLE_HUNTGROUD;

    // ---- skills ----

    public void SetEudemonMagic(int selectIndex)
    {
        if (battle.GetHeroEudemonDataByIndex(selectIndex) is not { } character)
            return;
        m_MagicInfo = GameInstance.model.battleMagic.GetMagicList(character.ID);
        if (m_MagicInfo != null)
            View.Alive()?.SetEudemonSkill(m_MagicInfo.Values);
    }

    public void UpdateMagic()
    {
        // The slots are refreshed from the data first; then it is decided whether they or the last
        // skill are seen.
        UpdataEudemonMagic();
        CheckLaskSkill();
    }

    /// <summary>
    /// The arguments don't matter: the slots are read anew from the data, and a single change can
    /// also bring up the last skill.
    /// </summary>
    public void MagicEnableSet(uint id, bool enable) => UpdateMagic();

    public void MagicCurUseTimesSet(uint id, byte times) => UpdateMagic();

    public void AddMagic(uint id, BattleMagicData data)
    {
        // From here on a change to the skill's permission or use count redraws the panel.
        data.enableSet.AddListener(MagicEnableSet);
        data.curUseTimesSet.AddListener(MagicCurUseTimesSet);
    }

    public void UpdataEudemonMagic()
    {
        // Without a list the comparison with null is false, so nothing is done.
        for (var i = 0; i < m_MagicInfo?.Count; i++)
            View.Alive()?.UpdataMagic(m_MagicInfo.Values, i);
    }

    /// <summary>Whoever has no skill left has one that always is.</summary>
    public void CheckLaskSkill()
    {
        // Being out of turn doesn't count here: an enabled skill with uses left that is only
        // allowed in round 3 keeps the slots in view during round 2. An empty list brings up the
        // last skill, a missing one changes nothing.
        if (m_MagicInfo != null)
            View.Alive()?.IsShowLastSkill(!m_MagicInfo.Values.Any(static skill => skill.ucCurUseTimes < skill.ucMaxUseTimes && skill.enable));
    }

    // ---- who fights whom ----

    public void AppearBattleObj(uint id)
    {
        if (View.Alive() is not { } view || battle.GetBattleObjectByID(id) is not { } character)
            return;
        var isOwn = character.m_BelongID == battle.cacheBattleObject.heroId;
        if (isOwn)
        {
            m_MagicInfo = GameInstance.model.battleMagic.GetMagicList(id);
            view.SetEudemonSkill(m_MagicInfo?.Values);
            UpdateMagic();
            UpdateMega(id);
        }
        if (battle.Isnvn)
        {
            // With several teams the hints go back to the usual factor, and the parameterless
            // ShowHints adds none later.
            view.InitCombat();
            return;
        }
        // A companion on the player's side changes neither end of the pair that is compared.
        if (!isOwn && battle.IsHeroGroupObj(id))
            return;
        // The newcomer is one end of the pair, whoever already stands opposite is the other. If
        // nobody does, ShowHints leaves the hints alone.
        var (attacker, target) = isOwn ? (character, FightOrders.Enemy) : (FightOrders.Own, character);
        if (target != null && GameInstance.confgis.cfgEudemonBaseMgr.GetConfig(target.m_idEudType) is null)
            Log.Write(LogLevel.ERROR, $"找不到配置 CfgEudemonBase id = {target.m_idEudType}", []);
        else
            ShowHints(attacker, target);
    }

    /// <summary>
    /// Whoever gets the buff, the hints are worked out again for the own creature against the enemy
    /// on the default place.
    /// </summary>
    public void AddBuff(uint objId, uint buffId) => ShowHints();

    public void RemoveBuff(uint objId, uint buffId) => ShowHints();

    public void UpdateMega(uint id)
    {
        // Zero stands for the player's own creature. If nobody is found the button stays as it is.
        if ((id == 0 ? FightOrders.Own : battle.GetBattleObjectByID(id)) is { } character)
            View.Alive()?.SetMegaBtn(character.MegaStat);
    }

    /// <summary>The button is the player's own, whoever takes another form.</summary>
    public void Shapeshift(uint id) => UpdateMega(0);

    /// <summary>
    /// A null list hides all the slots; m_MagicInfo keeps its content.
    /// </summary>
    public void BattleOut() => View.Alive()?.SetEudemonSkill(null);

    // ---- orders ----

    public void OnclickMega()
    {
        if (battle.IsWatch || FightOrders.Own is not { } character)
            return;
        // A click only switches the state on the character, between EnableActive and ReadyActive.
        // Nothing is sent here: FightOrders.UseSkill looks at MegaStat with the next skill and
        // sets ucMega from it.
        switch ((bMegaStat)character.MegaStat)
        {
            case bMegaStat.LimitActive:
                PopupHelper.FloatWord(StringHelper.GetCfgStringContent(MegaNotAllowed));
                break;
            case bMegaStat.EnableActive:
                character.MegaStat = (byte)bMegaStat.ReadyActive;
                break;
            case bMegaStat.ReadyActive:
                character.MegaStat = (byte)bMegaStat.EnableActive;
                break;
        }
        UpdateMega(character.ID);
    }

    public void OnClickLastSkill() => SendUsingMagicOrder(0, true);

    /// <summary>
    /// The index is ignored for the last skill. OnClickUsingMagic has already checked it for the
    /// others, so a click on a slot doesn't reach the fallback to 0.
    /// </summary>
    public void SendUsingMagicOrder(int index, bool isLast) =>
        FightOrders.UseSkill(isLast ? LastMagicType : m_MagicInfo?.Values.ElementAtOrDefault(index)?.idMagicType ?? 0);

    public void OnLongTimeClickMagic(int index)
    {
        // The tip is placed above the pointer; the view hides it again on release.
        if (m_MagicInfo?.Values.ElementAtOrDefault(index) is { } skill)
            Panels.Show.Dispatch(EUIPanel.eFightUITipMagic, [skill.idMagicType, 0u, WidgetEvents.LastWorldPosition + new Vector3(0, TipAbovePointer, 0)]);
    }

    // ---- items ----

    public void OnClickBag()
    {
        if (battle.IsWatch)
            return;
        var isGuided = LuaHook.Ask(IsGuideBag);
        Panels.Show.Dispatch(BattleDefine.ItemPanel, isGuided ? [BagOfItems, ToUseInBattle, true] : [BagOfItems, ToUseInBattle]);
    }

    public void OnClickEudemonBall()
    {
        if (battle.IsWatch)
            return;
        // With a count of 3 the remembered item is used at once; with 0, or without a ball, the
        // bag opens to choose one.
        if (View.Alive()?.mEudemonBall.Alive()?.CustomOwnNum is > 0)
            UseGoods(0, battle.UseGoodsType);
        else
            Panels.Show.Dispatch(BattleDefine.ItemPanel, [BagOfItems, ToUseInBattle]);
    }

    /// <summary>
    /// Only the type reaches the order; the callers here pass 0 as id.
    /// </summary>
    public void UseGoods(uint id, uint idtype) => FightOrders.UseItem(idtype);

    /// <summary>The bag's script signal: an item was chosen. The next battle offers it again.</summary>
    public void LuaBagUseGoods(BaseSignal signal, object?[] args)
    {
        // The second argument is the item's type. A shorter list, or a value that is not
        // IConvertible, is ignored.
        if (args is not [_, IConvertible chosen, ..])
            return;
        var item = Convert.ToUInt32(chosen);
        UseGoods(0, item);
        // Must be stored before ShowBall, which reads it. It is kept whether or not FightOrders
        // could build an order.
        battle.UseGoodsType = item;
        ShowBall();
        Panels.Hide.Dispatch(BattleDefine.ItemPanel);
    }

    /// <summary>The bag's script signal: the counts have changed.</summary>
    public void ItemChange(BaseSignal signal, object?[] args)
    {
        // 0 means that no item has been chosen, so there is no count to renew.
        if (battle.UseGoodsType != 0)
            View.Alive()?.mEudemonBall.Alive()?.ItemType = battle.UseGoodsType;
    }

    protected override void Listen()
    {
        base.Listen();
        signals.appearBattleObj.AddListener(AppearBattleObj);
        signals.updateMagic.AddListener(UpdateMagic);
        signals.addMagic.AddListener(AddMagic);
        signals.shapeshift.AddListener(Shapeshift);
        signals.addBuff.AddListener(AddBuff);
        signals.removeBuff.AddListener(RemoveBuff);
        signals.battleOut.AddListener(BattleOut);
        // These two are found by name, so the strings must match those that the scripts use.
        GameInstance.signals.GetSignal("BattleBagSignal", "UseGoods").AddListener(LuaBagUseGoods);
        GameInstance.signals.GetSignal("BattleBagSignal", "ItemChange").AddListener(ItemChange);
        // Without a view the battle's signals stay connected, but its clicks are not.
        if (View?.signals is not { } clicks)
            return;
        clicks.onClickUsingMagic.AddListener(OnClickUsingMagic);
        clicks.onLongTimeClickMagic.AddListener(OnLongTimeClickMagic);
        clicks.onClickLastSkill.AddListener(OnClickLastSkill);
        clicks.onClickBag.AddListener(OnClickBag);
        clicks.onClickEudemonBall.AddListener(OnClickEudemonBall);
        clicks.OnclickMega.AddListener(OnclickMega);
    }

    protected override void Shown(object?[] args)
    {
        if (args is [IConvertible index, ..])
            SetEudemonMagic(Convert.ToInt32(index));
        // Who comes back into a running battle stood in the ring before this panel was there.
        if (FightOrders.Own is { } own)
            AppearBattleObj(own.ID);
        if (View.Alive() is not { } view)
            return;
        // Must come before SetMagicObjSort, which measures the room by whether the bag is active.
        view.m_Bag.Alive()?.Owner.SetActive(HasBag);
        view.SetMagicObjSort();
        // Laying out the slots shows them, also to whom none is of use.
        CheckLaskSkill();
        if (HasBag && battle.UseGoodsType != 0)
            ShowBall();
        else
            view.mEudemonBall.Alive()?.Owner.SetActive(false);
    }

    public override void SetFightUIAction(int eui, bool show)
    {
        // Refreshed before the base handles the showing, so that the slots are current by then.
        if (eui == EUIFightUIModel.eFightMagic && show)
            UpdateMagic();
        base.SetFightUIAction(eui, show);
    }

    private void ShowBall()
    {
        if (View.Alive()?.mEudemonBall.Alive() is not { } ball)
            return;
        ball.ItemType = battle.UseGoodsType;
        ball.Owner.SetActive(true);
    }

    private void OnClickUsingMagic(int index)
    {
        if (battle.IsWatch || m_MagicInfo?.Values.ElementAtOrDefault(index) is not { } skill)
            return;
        if (FightMagicSlot.IsUsable(skill))
            SendUsingMagicOrder(index, false);
        else
            PopupHelper.FloatWord(WhyNot(skill));
    }

    private static string WhyNot(BattleMagicData skill)
    {
        // The first reason that holds is told: used up, then out of turn, then the skill's own
        // text, or the general one when that is empty. A skill with enbleRountIndex 3, clicked in
        // round 2, gets the text with 3 filled in.
        if (skill.ucCurUseTimes >= skill.ucMaxUseTimes)
            return StringHelper.GetCfgStringContent(UsedUp);
        if (FightMagicSlot.IsOutOfTurn(skill))
            return StringHelper.Format(StringHelper.GetCfgStringContent(OutOfTurn), [skill.enbleRountIndex]);
        return skill.unabledTip.Length > 0 ? skill.unabledTip : StringHelper.GetCfgStringContent(Forbidden);
    }

    private void ShowHints()
    {
        if (!battle.Isnvn)
            ShowHints(FightOrders.Own, FightOrders.Enemy);
    }

    private void ShowHints(BattleCharacter? attacker, BattleCharacter? target)
    {
        // If either end or the skill list is missing, the former hints remain.
        if (attacker != null && target != null && GameInstance.model.battleMagic.GetMagicList(attacker.ID) is { } skills)
            View.Alive()?.UpdateCombat(skills.Values, target);
    }
}
