using System.Collections;

namespace Game;

/// <summary>A combatant holds on where it should have fallen.</summary>
public class SkillEffectData_DEFYDEATH : SkillEffectData_Base
{
    public override IEnumerator DoEffect(bool isNeedAnim)
    {
        if (TargetOnStage is not { } target)
            yield break;
        CastHP(target);
        yield return Tip(203999, NameOf(target), SkillName(m_EffectData.dwStatusType, m_EffectData.dwStatusType));
        yield return null;
    }
}
