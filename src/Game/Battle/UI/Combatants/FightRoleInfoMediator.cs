/*
 * Fills one side's panel with the name, attributes, health and buffs of its combatant. Shown hooks
 * the Appear signal of all combatants and handles those already on stage at once. AppearBattleObj
 * then fills the panel and listens for DisAppear, whose handler hides it again. Both sides receive
 * the same battle signals, so appearance, name and health pass IsOfThisSide before anything is
 * drawn.
 */
namespace Game;

/// <summary>
/// Follows whoever stands in front of one side; each side of the battle's screen has one. The buffs are in
/// FightRoleInfoMediator.Buffs.cs.
/// </summary>
public partial class FightRoleInfoMediator() : FightPartMediator<FightRoleInfoView>(EUIFightUIModel.eFightHeadTopLeft)
{
    private const string LevelColor = "FDFF70";
    private const uint HiddenAbility = 9000;
    private const string HiddenAbilityText = "{10009638}";

    // ---- coming and going ----

    public void AppearBattleObj(uint id)
    {
        if (!IsOfThisSide(id) || battle.GetBattleObjectByID(id) is not { } character || View.Alive() is not { } view)
            return;
        updateName(character);
        // Not animated, so the bar does not slide from the health of the combatant before.
        UpdateHp(character, false);
        // Draws the attributes of the kind; ResetBuff below may then replace one that a buff has
        // taken away.
        updataAttr(character);
        character.signals.DisAppear.AddListener(DisAppearBattleObj);
        view.SetEudemonHeadView(true);
        // Must come before ResetBuff, which sets the id when it finds a special buff but does not
        // clear it. Otherwise the button of the combatant before would stay.
        mExceBuffID = 0;
        ResetBuff(character);
        if (BattleDefine.IsNewFightUI)
            LuaHook.Call("LuaFightRoleInfoView.AppearBattleObj", view.m_Pos, id);
    }

    public void DisAppearBattleObj(uint id)
    {
        if (battle.GetBattleObjectByID(id) is { } character)
        {
            character.signals.DisAppear.RemoveListener(DisAppearBattleObj);
            mExceBuffID = 0;
        }
        // The panel is hidden even when the id is no longer known to the battle.
        SetHeadView(false);
    }

    public void SetHeadView(bool show) => View.Alive()?.SetEudemonHeadView(show);

    // ---- health ----

    public void UpdateHp(uint id) => UpdateHp(battle.GetBattleObjectByID(id), true);

    public void UpdateHp(BattleCharacter? character, bool animated)
    {
        if (character is null || !IsOfThisSide(character.ID))
            return;
        // A combatant that is not on display leaves the bar alone, though its death is still
        // announced below. Math.Max comes before the cast, since a negative int would become a
        // huge uint: -20 of 300 is shown as 0 of 300.
        if (BattleDisplayerMgr.instance.GetBattleObjectByID(character.ID) != null)
            SetHp((uint)Math.Max(0, character.Hp), (uint)Math.Max(0, character.MaxHp), animated);
        if (character.Hp <= 0)
            signals.setEudemonDied.Dispatch(character.ID);
    }

    public void SetHp(uint hp, uint max, bool animated) => View.Alive()?.SetHP(hp, max, animated);

    // ---- name and attributes ----

    public void updateName(BattleCharacter character)
    {
        if (IsOfThisSide(character.ID))
            SetName(character);
    }

    public void SetName(BattleCharacter character)
    {
        if (View.Alive() is not { } view)
            return;
        view.SetId(character.ID.ToString());
        view.ShowId(ServiceInfo.RunMode == 0);
        var isInForm = (bMegaStat)character.MegaStat == bMegaStat.Actived;
        // The same labels serve two layouts. The new one shows the names of abilities and no
        // level; the old one shows the creature's name with its level, such as "lv.50".
        if (BattleDefine.IsNewFightUI)
        {
            view.SetName(NameOfAbility(character, character.Ability));
            view.SetMegaName(NameOfAbility(character, character.MegaAbility), "", isInForm);
            return;
        }
        var name = ColorHelper.AppendColor(character.Name, character.TeamColor);
        view.SetName($"{name} [{LevelColor}]lv.{character.Level}");
        view.SetMegaName(name, $"[{LevelColor}]{character.Level}", isInForm);
    }

    public void updataAttr(BattleCharacter character) => SetAttr(character.m_idEudType);

    public void SetAttr(uint type) => View.Alive()?.SetAttr(type);

    protected override void Listen()
    {
        signals.createBattleObj.AddListener(CreateBattleObj);
        signals.setLeftHeadView.AddListener(SetHeadView);
        signals.updateHp.AddListener(UpdateHp);
        signals.addBuff.AddListener(AddEudBuff);
        signals.updateBuff.AddListener(UpdateBuff);
        signals.removeBuff.AddListener(RemoveBuff);
        base.Listen();
        GameInstance.signals.fly.CharacterHeadFlyEnd.AddListener(CharacterHeadFlyEnd);
        View?.signals?.OnClickBuffList.AddListener(OnClickBuffList);
        View?.signals?.OnClickAreaBuffList.AddListener(OnClickAreaBuffList);
        View?.m_BuffTPGrid.Alive()?.SetDataProvider(mBuffList);
        View?.m_AreaBuffTPGrid.Alive()?.SetDataProvider(mAreaBuffList);
    }

    protected override void Shown(object?[] args)
    {
        // In such a battle no Appear listener is added here, and nobody on stage is taken over.
        if (battle.Isnvn)
            return;
        foreach (var character in battle.GetAllObjectList())
        {
            // Removing first keeps a repeated show from leaving two listeners, which would fill
            // the panel twice.
            character.signals.Appear.RemoveListener(AppearBattleObj);
            character.signals.Appear.AddListener(AppearBattleObj);
            // Whoever is on stage already appeared before the listener was there, so the handler
            // is called directly.
            if (character.IsOnBattleEnabled == BattleCharacter.OnStage)
                AppearBattleObj(character.ID);
        }
    }

    /// <summary>
    /// While the combatant has the buff HiddenAbility, the fixed text stands in for both names. An
    /// ability without a row gives an empty name.
    /// </summary>
    private static string NameOfAbility(BattleCharacter character, uint ability) => character.buffGroup.GetBuff(HiddenAbility) != null
        ? HiddenAbilityText
        : GameInstance.confgis.cfgAbilityEffectMgr.GetConfig(ability)?.name ?? "";

    /// <summary>
    /// Without a living view the answer is false, so the callers do nothing.
    /// </summary>
    private bool IsOfThisSide(uint id) => View.Alive() is { } view && (view.IsLeft ? battle.IsHeroGroupObj(id) : battle.IsEnemyGroupObj(id));
}
