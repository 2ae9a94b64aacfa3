/*
 * Takes buffs off as soon as the record arrives, then brings the health to 0 and removes the
 * combatant from the stage. DoEffect and SkipEffect share LogicEffect; only with animation and a
 * target on stage does it wait for Fall, otherwise the combatant vanishes at once.
 */
using System.Collections;

namespace Game;

/// <summary>A combatant falls and leaves the stage.</summary>
public class SkillEffectData_Die : SkillEffectData_Base
{
    // Buffs with lower and higher keys outlast a fall.
    private const uint FirstLostBuff = 10001;
    private const uint LastLostBuff = 99998;

    public override IEnumerator DoEffect(bool isNeedAnim) => LogicEffect(isNeedAnim);

    public override void SkipEffect() => Lifetimes.Battle.Start(LogicEffect(false));

    public IEnumerator LogicEffect(bool isNeedAnim)
    {
        Detail = "技能效果--死亡";
        if (Target is not { } target)
            yield break;
        // Health already at 0 is not announced again.
        if (target.Hp != 0)
        {
            target.Hp = 0;
            TellHealth(target);
        }
        // Not yielded, so the fall starts while the tip is still showing.
        if (isNeedAnim)
            Tip(203009, NameOf(target));
        if (isNeedAnim && TargetOnStage != null)
            yield return Lifetimes.Battle.Start(Fall(target));
        else
            AppearBattleCharacter.DisAppearEudemonImmediately(target);
        AddDetail(Complete);
    }

    protected override void HandlerData()
    {
        if (Target is not { buffGroup: { } buffs })
            return;
        // The keys are copied first because RemoveBuff changes the list being read.
        foreach (var key in buffs.m_ExistBuff.Keys.Where(static key => key is >= FirstLostBuff and <= LastLostBuff).ToList())
            buffs.RemoveBuff(BuffGroup.GetBuffKey(key));
    }

    private static IEnumerator Fall(BattleCharacter target)
    {
        AddDetail("\n加载资源");
        // The camera's resource must be there before its animation starts.
        yield return BattleHelper.GetFightRes(BattleModel.CharterDeathCameraID, null).LoadAndWait();
        AddDetail(" 完成");
        // Not yielded either: camera and death animation run together, and the combatant begins to
        // disappear 0.6 seconds later.
        Lifetimes.Battle.Start(BattleHelper.PlayCameraAni(BattleModel.CharterDeathCameraID, target, null, 0, true, true));
        target._playAnimation(EAnimName.Dead, 1, false);
        yield return Wait.Seconds(0.6f);
        yield return Lifetimes.Battle.Start(AppearBattleCharacter.DisAppearEudemon(target, IsHeroCamp(target)));
    }
}
