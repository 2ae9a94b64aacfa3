namespace Game;

/// <summary>It hits several times.</summary>
public class SkillEffectData_ATKCONTINUE : SkillEffectData_Notice
{
    protected override uint TipID => 203008;
}
