/*
 * Shows the damage of one blow over all its targets, which SetMainTargetCRI and AddOtherTargetCRI
 * must have listed before. DoEffect walks the list without a pause, so the numbers appear
 * together. Ordinary hits are left to HitReactions.Take, while critical ones are applied and
 * written here.
 */
using System.Collections;

namespace Game;

/// <summary>Numbers over everybody who was hit at once, telling ones larger.</summary>
public class SkillEffectData_CRI : SkillEffectData_Base
{
    private const uint TellingWords = 63;

    private readonly List<TargetCRI> mAllTargetList = [];
    private BattlePosInfo? mMainTargetPos;
    private BattlePosInfo? mAttackPos;

    public readonly record struct TargetCRI(BattlePosInfo? mPos, uint mFlag, int mDamageValue, bool IsCRI);

    public void SetAttackPos(BattlePosInfo pos) => mAttackPos = pos;

    /// <summary>
    /// The main target joins the common list as well, so adding it again through AddOtherTargetCRI
    /// would hit it twice.
    /// </summary>
    public void SetMainTargetCRI(uint pos, uint flag, int damageValue, bool isCRI)
    {
        mMainTargetPos = BattlePosInfo.Create(pos);
        AddOtherTargetCRI(pos, flag, damageValue, isCRI);
    }

    public void AddOtherTargetCRI(uint pos, uint flag, int damageValue, bool isCRI) =>
        mAllTargetList.Add(new TargetCRI(BattlePosInfo.Create(pos), flag, damageValue, isCRI));

    public override IEnumerator DoEffect(bool isNeedAnim)
    {
        foreach (var (place, flag, change, isTelling) in mAllTargetList)
        {
            if (place is null || BattleDisplayerMgr.instance.GetBattleObject(place) is not { } target)
                continue;
            if (!isTelling)
            {
                HitReactions.Take(target, curSkill?.attacker, (EFlyStrType)flag, change, isNeedAnim, false);
                continue;
            }
            // The change is signed: -30 takes 30 health.
            target.Hp += change;
            target.FlyString(EFlyStrType.eFlyStrType_Crit, $"{StringManager.instance.GetString(TellingWords)}{HitReactions.HarmColor}{change}");
            HitReactions.Tell(target, change);
        }
        yield return null;
    }
}
