/*
 * Sorts received actions into rounds and turns their effect records into result objects.
 * AddSingleBattleAction is the way in: it drops empty idle actions, finds or creates the round,
 * and has one of three Create methods fill a skill use, an entrance or a status account. Those
 * pass the action's three record lists to AddEffets, each with a byte for its stage.
 * AddSkillEffectToBattleAction makes one result from one record. The rounds stay in
 * m_CurBattleRoundList until Reset empties it, and entrances need the team records to be there
 * first.
 */
namespace Game;

// What becomes of the received actions: each is filed into its round, with the results that it will show.
public partial class BattleModel
{
    private const byte Before = 0;
    private const byte During = 1;
    private const byte After = 2;
    private const uint DamageEvent = 1;
    private const uint TooLateText = 506004;

    /// <summary>
    /// Types may share a class, as XULI and RAGE do. A type that the script config table also lists
    /// never gets here, because that table is asked first.
    /// </summary>
    private static readonly Dictionary<ECOM_EFFECT_TYPE, Func<BattleActionBase, BattleMagicInfo?, byte, SkillEffectData_Base>> results = new()
    {
        [ECOM_EFFECT_TYPE.MSG_EFFECT_Text] = Add<SkillEffectData_Text>,
        [ECOM_EFFECT_TYPE.MSG_EFFECT_USETIMES] = Add<SkillEffectData_UseTimes>,
        [ECOM_EFFECT_TYPE.MSG_EFFECT_XULI] = Add<SkillEffectData_XuLi>,
        [ECOM_EFFECT_TYPE.MSG_EFFECT_DODGE] = Add<SkillEffectData_ComDamage>,
        [ECOM_EFFECT_TYPE.MSG_EFFECT_STEALLIFT] = Add<SkillEffectData_SuckBlood>,
        [ECOM_EFFECT_TYPE.MSG_EFFECT_REBOUNDLIFT] = Add<SkillEffectData_ReboundLife>,
        [ECOM_EFFECT_TYPE.MSG_EFFECT_DIE] = Add<SkillEffectData_Die>,
        [ECOM_EFFECT_TYPE.MSG_EFFECT_AUTOREBORN] = Add<SkillEffectData_Revive>,
        [ECOM_EFFECT_TYPE.MSG_EFFECT_MUSTCHG] = Add<SkillEffectData_MUSTCHG>,
        [ECOM_EFFECT_TYPE.MSG_EFFECT_RAGE] = Add<SkillEffectData_XuLi>,
        [ECOM_EFFECT_TYPE.MSG_EFFECT_SKILLSTATUS] = Add<SkillEffectData_State>,
        [ECOM_EFFECT_TYPE.MSG_EFFECT_SKILLSTATUS2] = Add<SkillEffectData_State>,
    };

    /// <summary>
    /// Keyed by the action's unbout and sorted, so a walk over the values goes in round order even
    /// if actions came out of order.
    /// </summary>
    private readonly SortedDictionary<int, BattleRoundInfo> m_CurBattleRoundList = [];

    public SortedDictionary<int, BattleRoundInfo> curBattleRoundList => m_CurBattleRoundList;

    /// <summary>The round that is being fought. None has come when the server had nothing to tell of it.</summary>
    public BattleRoundInfo? curBattleRound
    {
        get
        {
            if (m_CurBattleRoundList.TryGetValue(curRoundID, out var round))
                return round;
            // Each read of a missing round logs again, so keep the value instead of asking
            // repeatedly.
            Log.Write(LogLevel.ERROR, $"没找到第{curRoundID}回合表现数据", null);
            return null;
        }
    }

    /// <summary>Shows all rounds received, one after the other.</summary>
    public void PlayRoundList()
    {
        // This walks the live dictionary: adding a round before the loop ends would make the
        // enumerator throw.
        foreach (var round in m_CurBattleRoundList.Values)
            BattleDisplayerMgr.instance.Play(round, 0, round.GetActionNum(), null);
    }

    /// <summary>Files an action, or one hit of it, into its round. Null when it says nothing.</summary>
    public BattleActionBase? AddSingleBattleAction(SC_SingleBattleAction action, BattleDisplayerMgr stage, uint hitIndex)
    {
        var kind = (BATTLE_ACTION)action.nAction;
        // Checked before the round is looked up, so an empty idle action doesn't create a round.
        // An idle action with any record goes on to the default case below.
        if (kind == BATTLE_ACTION.BATTLE_ACTION_IDLE && action is { preEffectData.Count: 0, effectData.Count: 0, endEffectData.Count: 0 })
            return null;
        // The stage is used only by the action that opens the round; later ones join the existing
        // round.
        if (!m_CurBattleRoundList.TryGetValue(action.unbout, out var round))
            m_CurBattleRoundList.Add(action.unbout, round = new BattleRoundInfo(stage));
        switch (kind)
        {
            case BATTLE_ACTION.BATTLE_ACTION_SKILL or BATTLE_ACTION.BATTLE_ACTION_CATCH:
                var use = round.AddBattleAction();
                // For an action of three hits, filed with hitIndex 0, 1 and 2, only the first is
                // marked as first attack.
                CreateBattleAction(action, use, hitIndex == 0);
                return use;
            case BATTLE_ACTION.BATTLE_ACTION_CALLOUT:
                var entrance = round.AddBattleObjCreate();
                CreateAddBattleObj(action, entrance);
                return entrance;
            default:
                var account = round.AddBattleStatusAccount();
                CreateStatusAccount(action, account);
                return account;
        }
    }

    public void CreateBattleAction(SC_SingleBattleAction action, BattleAction use, bool isFirstHit)
    {
        use.attackBattleID = action.attackID;
        use.isFirstAttack = isFirstHit;
        use.mainTargetID = action.mainTargerID;

        var skill = use.m_curSkill;
        skill.attackID = action.attackID;
        skill.mainTargetID = skill.targetBattleID = action.mainTargerID;
        skill.mTargetList.AddRange(action.targers);
        skill.skillID = skill.SkillTypeID = action.magic;
        skill.SkillAction = action.nAction;
        skill.AddDamageEvent(DamageEvent, use.Action_DamageHandle);

        use.AddEffets(action.preEffectData, action, skill, Before);
        use.AddEffets(action.effectData, action, skill, During);
        use.AddEffets(action.endEffectData, action, skill, After);
        // Comes last, when the skill already has its IDs and targets and all three record lists
        // have been handed over.
        skill.InitSkillDisplay();
    }

    public void CreateAddBattleObj(SC_SingleBattleAction action, BattleAction_Create entrance)
    {
        // A record without a team fails here as well as an unknown ID. The entrance is then
        // already in its round, but gets no combatant and no results.
        if (GetObjectDataByID(action.mainTargerID) is not { belongObj: { } team } entering)
        {
            Log.Write(LogLevel.ERROR, $"没找到精灵 id = {action.mainTargerID}", null);
            return;
        }
        entrance.curObj = entering;
        // Zero means that nobody of this team has entered yet, so this block runs for the first
        // entrance only. If the player chose 7 and 9 enters, the text floats up; with FirstChoice
        // 0 there was no choice to miss.
        if (team.firstEudemonID == 0)
        {
            team.firstEudemonID = entering.idRole;
            entrance.isEachFirstCreate = true;
            if (team.isSelf && FirstChoice != 0 && FirstChoice != entering.idRole)
                PopupHelper.FloatWord(QVScene.TextOf(TooLateText));
        }
        AddWithoutSkill(action, entrance);
    }

    public void CreateStatusAccount(SC_SingleBattleAction action, BattleAction_StatusAccount account) => AddWithoutSkill(action, account);

    /// <summary>Makes the result that a record of an action stands for; null for records without one.</summary>
    public SkillEffectData_Base? AddSkillEffectToBattleAction(
        PB_One_EffectData effect, SC_SingleBattleAction action, BattleActionBase target, BattleMagicInfo? skill, byte kind,
        List<PB_One_EffectData> source)
    {
        var type = effect.EffectType;
        Log.Write(LogLevel.DEBUG, "技能效果 类型 = {0}", [type]);
        GameInstance.locaLogManager.WriteFile("AddSkillEffect = {0}", type);
        // The range check comes before the cast because the config key is a byte: type 300 would
        // otherwise wrap to 44 and find another type's script. CALLOUT alone returns null without
        // an error.
        SkillEffectData_Base result;
        // This table names scripts for types of records. A change of health is one of them: in the sample, Features/Blows.lua makes it.
        if ((int)type is >= 0 and <= byte.MaxValue && GameInstance.confgis.cfgLuaMagicEffectMgr.GetConfig((byte)type) != null)
            result = target.AddSkillEffectData<SkillEffectData_Lua>(skill, kind);
        else if (results.TryGetValue(type, out var add))
            result = add(target, skill, kind);
        else
        {
            if (type != ECOM_EFFECT_TYPE.MSG_EFFECT_CALLOUT)
                Log.Write(LogLevel.ERROR, "未能找到技能表现配置SkillEffect action:{0}", [(int)type]);
            return null;
        }
        // Set before SetEffectData, so the whole list is at hand while the result reads its own
        // record.
        result.curEffects = source;
        result.SetEffectData(effect, action);
        return result;
    }

    private static SkillEffectData_Base Add<T>(BattleActionBase target, BattleMagicInfo? skill, byte kind) where T : SkillEffectData_Base, new() =>
        target.AddSkillEffectData<T>(skill, kind);

    /// <summary>Only uses of skills and items keep what comes before them apart.</summary>
    private static void AddWithoutSkill(SC_SingleBattleAction action, BattleActionBase target)
    {
        // Filed as During, not Before, and ahead of effectData, so these records are still handed
        // over first.
        target.AddEffets(action.preEffectData, action, null, During);
        target.AddEffets(action.effectData, action, null, During);
        target.AddEffets(action.endEffectData, action, null, After);
    }
}
