/*
 * Supplies only a text number, which DoEffect of SkillEffectData_Notice shows together with nData.
 */
namespace Game;

/// <summary>It misses.</summary>
public class SkillEffectData_Miss : SkillEffectData_Notice
{
    protected override uint TipID => 203004;
}
