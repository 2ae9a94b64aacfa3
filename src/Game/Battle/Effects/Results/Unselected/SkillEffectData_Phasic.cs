namespace Game;

/// <summary>How well a skill's element suits its target.</summary>
public class SkillEffectData_Phasic : SkillEffectData_Notice
{
    protected override uint TipID => m_EffectData.nData switch
    {
        0 => 203002,
        1 => 203006,
        2 => 203007,
        _ => 0,
    };
}
