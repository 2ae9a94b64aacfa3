/*
 * Replaces a combatant by the one whose id is in nData, or only shows a tip when that is 0.
 * DoEffect plays the departure and then the arrival, each waited for; SkipEffect does the same
 * exchange at once and without tips.
 */
using System.Collections;

namespace Game;

/// <summary>A combatant is sent out of the ring, and another one finds itself there, if there is one.</summary>
public class SkillEffectData_MUSTCHG : SkillEffectData_Base
{
    /// <summary>Nobody steps onto a place that is taken.</summary>
    private BattleCharacter? Incoming =>
        Battle.GetBattleObjectByID((uint)m_EffectData.nData) is { } incoming && BattleDisplayerMgr.instance.GetBattleObject(incoming.curBattlePos) is null ? incoming : null;

    public override IEnumerator DoEffect(bool isNeedAnim)
    {
        Detail = "技能效果--文字";
        if (m_EffectData.nData != 0)
        {
            AddDetail("\n精灵更换");
            yield return Lifetimes.Battle.Start(CreateObj());
        }
        else
        {
            AddDetail("\n播放战报 204002");
            yield return Tip(204002);
        }
        AddDetail(" 完成");
        AddDetail(Complete);
    }

    public override void SkipEffect()
    {
        // Without a newcomer there is only a tip, so a skipped playback has nothing to apply.
        if (m_EffectData.nData == 0)
            return;
        if (Target is { } leaving)
            AppearBattleCharacter.DisAppearEudemonImmediately(leaving);
        // Must come after the departure: Incoming is worked out at each reading and gives null
        // while somebody still stands on the place.
        if (Incoming is { } incoming)
            AppearBattleCharacter.AppearEudemonImmediately(incoming, IsHeroCamp(incoming));
    }

    public IEnumerator CreateObj()
    {
        yield return Lifetimes.Battle.Start(RemoveEudemon(Target));
        yield return Lifetimes.Battle.Start(AppearEudemon());
    }

    public IEnumerator RemoveEudemon(BattleCharacter? br)
    {
        if (br != null)
        {
            // The status field holds a skill id here. Without a row for it the combatant leaves
            // with no tip.
            if (GameInstance.confgis.cfgMagicBaseMgr.GetConfig(m_EffectData.dwStatusType) is { } skill)
                Tip(204000, NameOf(br), skill.name);
            yield return Lifetimes.Battle.Start(AppearBattleCharacter.DisAppearEudemon(br, IsHeroCamp(br)));
        }
        yield return null;
    }

    public IEnumerator AppearEudemon()
    {
        // No such combatant, or a taken place: the exchange ends with the departure.
        if (Incoming is not { } incoming)
            yield break;
        Tip(204001, NameOf(incoming));
        yield return Lifetimes.Battle.Start(AppearBattleCharacter.AppearEudemon(incoming, false, null, 0, false, IsHeroCamp(incoming)));
    }
}
