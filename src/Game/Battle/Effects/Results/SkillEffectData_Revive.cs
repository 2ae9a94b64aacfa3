/*
 * Gives the combatants at the listed positions their new health and tells the head display. The
 * list has to be filled through AddReviveData first. DoEffect and SkipEffect both run LogicEffect,
 * so a skipped playback sets the same health.
 */
using System.Collections;

namespace Game;

/// <summary>Combatants get up again.</summary>
public class SkillEffectData_Revive : SkillEffectData_Base
{
    private readonly List<ReviveData> mList = [];

    public readonly record struct ReviveData(uint mCurHP, uint mCurAnger, uint mTargetPos);

    public void AddReviveData(uint curHP, uint curAnger, uint TargetPos) => mList.Add(new ReviveData(curHP, curAnger, TargetPos));

    public void LogicEffect()
    {
        Detail = "技能效果--复活";
        foreach (var data in mList)
        {
            // A position that gives no place, or has nobody on it, is passed over; the others
            // still get up.
            if (BattlePosInfo.Create(data.mTargetPos) is not { } place || BattleDisplayerMgr.instance.GetBattleObject(place) is not { } target)
                continue;
            target.Hp = (int)data.mCurHP;
            EventManager.instance.SendEvent(EEvent.FightHead_Show_Sub_Blood, place.Group, target.Hp);
        }
        AddDetail(Complete);
    }

    public override IEnumerator DoEffect(bool isNeedAnim)
    {
        LogicEffect();
        yield return null;
    }

    public override void SkipEffect() => LogicEffect();
}
