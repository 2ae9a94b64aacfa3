/*
 * Adds the status of a charging skill when nData is 1 and disperses it when it is 0. DoEffect and
 * SkipEffect run the same LogicEffect, which also changes the buff, so a skipped playback leaves
 * the same status behind.
 */
using System.Collections;

namespace Game;

/// <summary>A combatant gathers strength for a skill, or lets it go.</summary>
public class SkillEffectData_XuLi : SkillEffectData_Base
{
    private const int Gathers = 1;
    private const int LetsGo = 0;

    public override IEnumerator DoEffect(bool isNeedAnim) => LogicEffect(isNeedAnim);

    public override void SkipEffect() => Lifetimes.Battle.Start(LogicEffect(false));

    public IEnumerator LogicEffect(bool isNeedAnim)
    {
        Detail = "技能效果--蓄力";
        // A record without a skill takes that of the action. The id is written back, so the record
        // itself is changed.
        if (m_EffectData.dwStatusType == 0)
            m_EffectData.dwStatusType = effectSource?.magic ?? 0;
        var tables = GameInstance.confgis;
        // The status of a charging skill has the id of the skill's kind.
        if (Target is { } target && tables.cfgMagicBaseMgr.GetConfig(m_EffectData.dwStatusType) is { } skill
            && tables.cfgBuffBaseMgr.GetConfig(skill.type) is { } buff)
        {
            if (m_EffectData.nData == Gathers)
            {
                // Only the tip depends on the animation and on a text being there; the buff below
                // is added regardless.
                if (isNeedAnim && tables.cfgBuffEffectMgr.GetConfig(buff.effect_id) is { AddDesc: not 0 } effect)
                    yield return Tip(effect.AddDesc, NameOf(target), buff.name, skill.name, NameOf(Battle.GetBattleObjectByID(effectSource?.attackID ?? 0)));
                target.buffGroup.AddBuff(buff.id, 1, false, 0, []);
            }
            else if (m_EffectData.nData == LetsGo)
                target.buffGroup.DisperseBuff(buff.id);
        }
        AddDetail(Complete);
    }
}
