namespace Game;

/// <summary>The spirits of a side change, which nobody sees.</summary>
public class SkillEffectData_Morale : SkillEffectData_Notice
{
    protected override uint TipID => 0;
}
