/*
 * Gathers status changes, applies them to buff groups and reports them. HandlerData fills the
 * list, ImmediateHandler changes the buffs at the hit, and DoEffect tells of it later; SkipEffect
 * does both, without tips. That order matters, because ImmediateSetData leaves in sameBuffBase
 * what ChangeStage compares with. Arrivals are told while LogicEffect walks the list; departures
 * are collected by QueueTip and told after the walk.
 */
using System.Collections;

namespace Game;

/// <summary>A status comes or goes: applied when the skill hits, then told.</summary>
public class SkillEffectData_State : SkillEffectData_Base
{
    /// <summary>
    /// Stage, ExtraButton and OfTheRing are compared with a buff's sort.
    /// </summary>
    private const uint Stage = 200;
    private const uint ExtraButton = 100;
    private const uint OfTheRing = 400;
    /// <summary>
    /// The last level that counts as a rise; higher ones are falls, counted from here.
    /// </summary>
    private const uint FirstFall = 100;
    private const uint FamilyOfStages = 1000;
    private const ushort WholeRing = 3;
    private const string Nobody = "无";
    private const string Added = "buff效果添加提示 ";
    private const string Changed = "效果添加提示 ";

    private readonly List<StateData> mStateList = [];
    /// <summary>
    /// Departures waiting to be told, by tip and target. They are told in the order in which they
    /// were first queued.
    /// </summary>
    private readonly OrderedDictionary<string, TipData> tips = [];

    /// <summary>What the target had of the same kind before the last one came.</summary>
    private CfgBuffBase? sameBuffBase;

    /// <param name="AtkID">Who caused it; for some kinds the skill that did.</param>
    /// <param name="isDisp">It is dispersed, not over.</param>
    /// <param name="nData">1 comes, 2 comes unseen, 3 and 5 go, 4 goes unseen.</param>
    public readonly record struct StateData(uint StateID, uint TargetID, uint AtkID, bool isDisp, int nData);

    /// <summary>
    /// A class and not a struct, so that QueueTip can lengthen statusNames on the entry already in
    /// the dictionary.
    /// </summary>
    public sealed class TipData
    {
        public uint TipID;
        public string targetName = "";
        public string atkName = "";
        public string statusNames = "";
        public string sourceAtk = "";
    }

    public void AddState(uint stateID, uint BattlePos, uint idAtker, int nData, bool isDisp) =>
        mStateList.Add(new StateData(stateID, BattlePos, idAtker, isDisp, nData));

    public override void ImmediateHandler() => ImmediateSetData();

    public override IEnumerator DoEffect(bool isNeedAnim) => LogicEffect(isNeedAnim);

    public override void SkipEffect()
    {
        // Buffs first, since the report started next reads sameBuffBase.
        ImmediateSetData();
        Lifetimes.Battle.Start(LogicEffect(false));
    }

    public void ImmediateSetData()
    {
        foreach (var state in mStateList)
        {
            if (TargetOf(state) is not { buffGroup: { } buffs })
                continue;
            switch (state.nData)
            {
                // Dispersal and a plain end are different calls on the buff group. An nData
                // outside 1 to 5 changes nothing.
                case 3 or 4 or 5 when state.isDisp:
                    buffs.DisperseBuff(state.StateID);
                    break;
                case 3 or 4 or 5:
                    buffs.RemoveBuff(state.StateID);
                    break;
                case 1 or 2:
                    // Read before AddBuff, so that the newcomer is not found as its own
                    // predecessor.
                    sameBuffBase = buffs.GetBuffExistType(state.StateID);
                    buffs.AddBuff(state.StateID, 1, false, 0, [state.AtkID]);
                    break;
            }
        }
    }

    public IEnumerator LogicEffect(bool isNeedAnim)
    {
        Detail = "技能效果表现--状态";
        var tables = GameInstance.confgis;
        foreach (var state in mStateList)
        {
            // The buff row gives name and sort, the effect row the texts. A state that lacks
            // either is not told, though ImmediateSetData does not ask for these rows.
            if (TargetOf(state) is not { } target || tables.cfgBuffBaseMgr.GetConfig(state.StateID) is not { } buff
                || tables.cfgBuffEffectMgr.GetConfig(buff.effect_id) is not { } effect)
            {
                continue;
            }
            // 2 and 4 match neither branch, which is what keeps them unseen. A departure whose tip
            // is 0 is not queued either.
            if (state.nData == 1)
                yield return Come(state, target, buff, effect, isNeedAnim);
            else if (state.nData is 3 or 5 && (state.isDisp ? DisperseTip(effect) : effect.ClearDesc) is not 0 and var tip)
                QueueTip(tip, NameOf(target), buff.name, NameOrNobody(state.AtkID), Source());
        }
        foreach (var tip in tips.Values)
            yield return Report("", tip.TipID, isNeedAnim, tip.targetName, tip.atkName, tip.statusNames, tip.sourceAtk);
        AddDetail(Complete);
    }

    /// <summary>What happens to one target for one reason is told at once.</summary>
    /// <param name="atkName">Despite its name the buff's: the texts have that second, like those of a buff that comes.</param>
    /// <param name="statusName">Who caused it.</param>
    public void QueueTip(uint tipID, string targetName, string atkName, string statusName, string sourceAtk)
    {
        // Tip 7 for target A has the key "7_A". A second call with that key adds only its
        // statusName; atkName and sourceAtk stay those of the first.
        var key = $"{tipID}_{targetName}";
        if (!tips.TryGetValue(key, out var tip))
            tips.Add(key, tip = new TipData { TipID = tipID, targetName = targetName, atkName = atkName, sourceAtk = sourceAtk });
        tip.statusNames += statusName;
    }

    protected override void HandlerData()
    {
        var record = m_EffectData;
        // Status 0 means none, and the list stays empty. Only the effect type tells a dispersal
        // from a plain end.
        if (record.dwStatusType != 0)
            AddState(record.dwStatusType, record.idTarget, record.idAtker, record.nData, record.EffectType == ECOM_EFFECT_TYPE.MSG_EFFECT_SKILLSTATUS2);
    }

    private IEnumerator Come(StateData state, BattleCharacter target, CfgBuffBase buff, CfgBuffEffect effect, bool isNeedAnim)
    {
        // For these two types AtkID is a skill's id, so its name comes from the skill table;
        // without a row there the name still flies, but nothing is reported.
        if (buff.type is 7190 or 7200)
        {
            FlyToCell(target, buff.id, buff.id);
            if (GameInstance.confgis.cfgMagicBaseMgr.GetConfig(state.AtkID) is { } skill)
                yield return Report(Added, effect.AddDesc, isNeedAnim, NameOf(target), buff.name, skill.name, Source());
            yield break;
        }
        // A stage is told by how far it has moved, so it must not reach the common report below.
        if (buff.sort == Stage)
        {
            yield return ChangeStage(target, buff, effect, isNeedAnim);
            yield break;
        }
        // Only the flying name depends on the sort: an extra button has a place of its own, a buff
        // of the ring flies nowhere, the rest go to their cell. The report follows in each case.
        if (buff.sort == ExtraButton)
            Fly(target, buff.id, FightUIManage.instance.GetRoleInfoExceBtnPos(target.ID));
        else if (buff.sort != OfTheRing)
            FlyToCell(target, buff.id, buff.id);
        yield return Report(Added, effect.AddDesc, isNeedAnim, NameOf(target), buff.name, NameOrNobody(state.AtkID), Source());
    }

    /// <summary>Shows by how much a stage has changed, which is another row of its family.</summary>
    private IEnumerator ChangeStage(BattleCharacter target, CfgBuffBase buff, CfgBuffEffect effect, bool isNeedAnim)
    {
        // Both levels are signed, so a change may cross zero: from 102, two down, to 1, one up, it
        // is 1 - (-2) = 3.
        var change = getBuffLevel(buff) - getBuffLevel(sameBuffBase);
        if (change != 0)
        {
            // The flying name belongs to the row for the change, not for the new stage. With buff
            // 5001 the family is 5000: a change of 3 shows 5003, a change of -2 shows 5000 + 100 +
            // 2 = 5102. The cell is still that of 5001.
            FlyToCell(target, buff.id / FamilyOfStages * FamilyOfStages + (uint)(change > 0 ? change : (int)FirstFall - change), buff.id);
            return Report(Changed, effect.AddDesc, isNeedAnim, NameOf(target), buff.name, Math.Abs(change));
        }
        // No stage before and level 0 now, so there is nothing to tell. A tip of 0 makes Report
        // end at once, yet gives the caller something to wait for.
        if (sameBuffBase is null)
            return Report("", 0, false);
        // The same stage came again; the text depends on whether it is a rise.
        if (sameBuffBase.level == buff.level)
            return Report("", getBuffLevel(buff) > 0 ? 205003u : 205004u, isNeedAnim, NameOf(target), buff.name);
        FlyToCell(target, buff.id, buff.id);
        return Report("", 0, false);
    }

    /// <summary>
    /// Makes a stored level signed: 2 stays 2, 102 becomes -2, and no buff counts as 0.
    /// </summary>
    private static int getBuffLevel(CfgBuffBase? buff) => buff switch
    {
        null => 0,
        { level: <= FirstFall } => (int)buff.level,
        _ => (int)FirstFall - (int)buff.level,
    };

    /// <param name="kind">What the report is about, for the detail line.</param>
    private static IEnumerator Report(string kind, uint tip, bool isNeedAnim, params object?[] args)
    {
        // Tip 0 means no text, and then no detail line is written either.
        if (tip == 0)
            yield break;
        AddDetail($"\n播放战报 {kind}{tip}");
        // Only the tip depends on the animation; the detail line is written also when the playback
        // is skipped.
        if (isNeedAnim)
            yield return Tip(tip, args);
        AddDetail("完成");
    }

    /// <param name="shown">The buff whose name flies.</param>
    /// <param name="held">The buff whose icon takes its place.</param>
    private static void FlyToCell(BattleCharacter target, uint shown, uint held)
    {
        var screen = FightUIManage.instance;
        Fly(target, shown, screen.GetRoleInfoBuffGridPos(target.ID, screen.GetRoleInfoBuffIndex(target.ID, held)));
    }

    private static void Fly(BattleCharacter target, uint shown, Vector3 place) =>
        GameInstance.signals.fly.CharacterHeadFlyString.Dispatch(EFlyType.eFlyType_AddBuff, [target, shown.ToString(), place, 1f]);

    private static string NameOrNobody(uint id) => Battle.GetBattleObjectByID(id) is { } character ? NameOf(character) : Nobody;

    private string Source() => NameOrNobody(effectSource?.attackID ?? 0);

    /// <summary>One tip for all skills, or "skill,tip=skill,tip".</summary>
    private uint DisperseTip(CfgBuffEffect effect)
    {
        var text = effect.DisperseDesc ?? "";
        if (text.Contains('='))
        {
            // The comma is part of the prefix, so that skill 12 does not match an entry for 123.
            var own = $"{curSkill?.skillID},";
            // For skill 12, "12,7=15,8" is split into "12,7" and "15,8", and the first leaves 7. A
            // skill without an entry ends up with 0, which means no tip.
            text = text.Split('=').FirstOrDefault(part => part.StartsWith(own))?[own.Length..] ?? "";
        }
        return uint.TryParse(text, out var tip) ? tip : 0;
    }

    /// <summary>
    /// The record's usSort decides for the whole list: 0 takes each state's own TargetID, 3 the
    /// object of the whole ring, and another value the area 3 - camp, so 1 asks for area 2 and 2
    /// for area 1. Areas are looked up by id like combatants.
    /// </summary>
    private BattleCharacter? TargetOf(StateData state) => Battle.GetBattleObjectByID(m_EffectData.usSort switch
    {
        0 => state.TargetID,
        WholeRing => Battle.GetAreaObjID(WholeRing),
        var camp => Battle.GetAreaObjID((uint)(WholeRing - camp)),
    });
}
