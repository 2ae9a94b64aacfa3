/*
 * Shows a change of health in one of two ways, parted by dwStatusType. At the hit of a skill
 * ImmediateHandler starts PlayHits, which plays one wound after another when the status is 0.
 * DoEffect does its work only when there is a status, and reports a loss with a tip. Both call
 * CastHP before they show anything.
 */
using System.Collections;

namespace Game;

/// <summary>A change of health: by a skill it is seen hit by hit, by a status with a word about it.</summary>
public class SkillEffectData_Life : SkillEffectData_Base
{
    private const uint Wears = 7080;
    private const uint SomeHealth = 300002;
    private const float UsualSpeed = 50;

    public override void ImmediateHandler()
    {
        // The hits are not waited for; they run on beside the rest of the playback.
        if (curSkill != null && TargetOnStage is { } target)
            Lifetimes.Battle.Start(PlayHits(target));
    }

    public override IEnumerator DoEffect(bool isNeedAnim)
    {
        if (TargetOnStage is not { } target || m_EffectData.dwStatusType == 0)
        {
            yield return null;
            yield break;
        }
        CastHP(target);
        yield return Wait.Seconds(0.3f);
        // Only a loss is told: with nData at 0 or above it ends here.
        if (m_EffectData.nData >= 0 || GameInstance.confgis.cfgBuffBaseMgr.GetConfig(m_EffectData.dwStatusType) is not { } buff)
            yield break;
        yield return buff.type == Wears
            ? Tip(209001, NameOf(target), buff.name)
            : Tip(209000, NameOf(target), buff.name, GameInstance.strConfgis.cfgStringMgr.GetConfig(SomeHealth)?.Content);
    }

    private IEnumerator PlayHits(BattleCharacter obj)
    {
        CastHP(obj);
        if (curSkill?.skillDef?.cfgMagicEffect is not { } look)
            yield break;
        // Waited for before the first hit, because HitOneTime plays this action.
        if (look.HitActionID != 0)
            yield return ResourceManager.WaitLoadAndDone(ResourceAnimation.ResTypeName, look.HitActionID);
        if (m_EffectData.dwStatusType != 0)
            yield break;
        if (look.HitBackDis > 0 && curSkill.attacker is { } attacker)
            obj.KnockBack(attacker.Position, look.HitBackDis, look.HitBackTime);

        var delays = look.TargetEffectDelay;
        // The first hit falls at once and delays[0] is not read. Delays of 0, 0.2 and 0.3 give
        // hits at 0, 0.2 and 0.5 seconds; an entry of 0 or less gives none.
        HitOneTime(obj, look, delays[1]);
        for (var i = 1; i < delays.Length; i++)
        {
            if (delays[i] <= 0)
                continue;
            yield return Wait.Seconds(delays[i]);
            HitOneTime(obj, look, i + 1 < delays.Length ? delays[i + 1] : 0);
        }
        obj._playAnimation(EAnimName.Idle, 1, true);
    }

    /// <param name="maxTime">Seconds until the next hit; 0 for none.</param>
    private void HitOneTime(BattleCharacter obj, CfgMagicEffect look, float maxTime)
    {
        // Speed is measured against 50, so 100 gives 2.
        obj._playAnimation(EAnimName.Wound, look.HitAniSpeed / UsualSpeed, false);
        obj.FlyString(EFlyStrType.eFlyStrType_Crit, m_EffectData.nData.ToString());
        obj.PlayAction(look.HitActionID);
        // The flash is cut to the time before the next hit: 0.5 seconds with 0.2 to go lasts 0.2.
        if (look.HitModelColor is { Length: > 5 } && look.HitModelColorTime > 0)
            obj.Flash(BattleHelper.StringToColor(look.HitModelColor), maxTime > 0 ? Math.Min(look.HitModelColorTime, maxTime) : look.HitModelColorTime);
    }
}
