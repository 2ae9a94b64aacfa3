namespace Game;

/// <summary>It reaches a whole side.</summary>
public class SkillEffectData_HITAREA : SkillEffectData_Notice
{
    protected override uint TipID => 203003;
}
