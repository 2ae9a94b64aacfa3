using System.Collections;

namespace Game;

/// <summary>Health was taken over from somebody. Tells so; other results say how much.</summary>
public class SkillEffectData_SuckBlood : SkillEffectData_Base
{
    private uint oppoid;

    public override IEnumerator DoEffect(bool isNeedAnim)
    {
        Detail = "技能效果--吸血";
        if (TargetOnStage is { } target && Battle.GetBattleObjectByID(oppoid) is { } other)
        {
            yield return Tip(203011, NameOf(target), NameOf(other));
            yield return null;
        }
        AddDetail(Complete);
    }

    protected override void HandlerData() => oppoid = curSkill?.mainTargetID ?? 0;
}
