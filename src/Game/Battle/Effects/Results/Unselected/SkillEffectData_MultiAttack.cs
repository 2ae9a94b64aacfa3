/*
 * Keeps a list of damage values for each target, filled by SetTargetDamage, and shows a hit on
 * each of them in HandleMultiDamage. That method has the shape of
 * SkillDisplay_Cast_Event.MakeDamageHandle; DoEffect is left as in the base and shows nothing.
 */
namespace Game;

/// <summary>Several hits of one skill, each shown when it lands.</summary>
public class SkillEffectData_MultiAttack : SkillEffectData_Base
{
    private readonly List<TargetMultiDamage> mAllTargetList = [];

    public readonly record struct TargetMultiDamage(BattlePosInfo? mPos, uint mFlag, List<int> DamageValueList, int mCurNo);

    /// <summary>
    /// The values are copied, so the caller may go on using its list.
    /// </summary>
    public void SetTargetDamage(uint pos, uint flag, List<int> damageArray) =>
        mAllTargetList.Add(new TargetMultiDamage(BattlePosInfo.Create(pos), flag, [.. damageArray], 0));

    public void HandleMultiDamage(int num, bool isNeedAnim)
    {
        foreach (var (place, flag, changes, current) in mAllTargetList)
        {
            if (place is null || BattleDisplayerMgr.instance.GetBattleObject(place) is not { } target || current >= changes.Count)
                continue;
            HitReactions.Take(target, curSkill?.attacker, (EFlyStrType)flag, changes[current], isNeedAnim, true);
            // The effect needs an id and a living bone to appear at. Without them the hit has
            // still been taken.
            if (curSkill?.skillDef?.cfgMagicEffect is { AttackEffectID: not 0 } look
                && target.GetSkeleton((ESkeleton)look.AttackEffectBind).Alive() is { } point)
            {
                _ = new QVG3dEffect((uint)look.AttackEffectID) { Position = point.Position, Direction = target.Direction };
            }
        }
    }
}
