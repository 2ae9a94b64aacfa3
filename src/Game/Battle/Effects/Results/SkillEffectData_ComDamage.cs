/*
 * Collects targets with a flag and shows a tip for those flagged 7. HandlerData lists the record's
 * own target on arrival, with EffectType as its flag; others can be added before DoEffect walks
 * the list.
 */
using System.Collections;

namespace Game;

/// <summary>Harm to several at once. It tells of telling hits; the health is another result's matter.</summary>
public class SkillEffectData_ComDamage : SkillEffectData_Base
{
    private const uint Telling = 7;

    private readonly List<TargetDamage> mAllTargetList = [];
    private uint mMainTargetID;

    public readonly record struct TargetDamage(uint mID, uint mFlag);

    public void SetMainTargetDamage(uint id, uint flag, int damageValue)
    {
        mMainTargetID = id;
        AddOtherTargetDamage(id, flag, damageValue);
    }

    /// <summary>
    /// Despite its name, pos is stored as the target's id, by which DoEffect looks the combatant
    /// up.
    /// </summary>
    public void AddOtherTargetDamage(uint pos, uint flag, int damageValue) => mAllTargetList.Add(new TargetDamage(pos, flag));

    public override IEnumerator DoEffect(bool isNeedAnim)
    {
        Detail = "技能效果表现--伤害结果";
        foreach (var (id, flag) in mAllTargetList)
        {
            // Other flags and combatants not on stage are passed over without a tip or a wait.
            if (flag != Telling || BattleDisplayerMgr.instance.GetBattleObjectByID(id) is null)
                continue;
            Detail = "技能效果表现--伤害结果暴击";
            // Yielded, so that the tips come one after another.
            yield return Tip(203005);
            Detail = "技能效果表现--伤害结果暴击\n完成";
        }
        Detail = "技能效果表现--伤害结果\n完成";
    }

    protected override void HandlerData() =>
        SetMainTargetDamage(m_EffectData.idTarget, (uint)m_EffectData.EffectType, m_EffectData.nData);
}
