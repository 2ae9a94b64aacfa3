using System.Collections;

namespace Game;

/// <summary>A skill was thrown back. Tells so; other results say how much it hurt.</summary>
public class SkillEffectData_ReboundLife : SkillEffectData_Base
{
    public override IEnumerator DoEffect(bool isNeedAnim)
    {
        Detail = "技能效果--反弹";
        if (TargetOnStage is not { } target)
            yield break;
        yield return Tip(203010, NameOf(target), SkillName(effectSource?.magic ?? 0, m_EffectData.dwStatusType));
        yield return null;
        AddDetail(Complete);
    }
}
