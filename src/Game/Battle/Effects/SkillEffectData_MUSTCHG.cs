namespace Game;

/// <summary>Result of a battle action: a combatant is sent off the stage.</summary>
public class SkillEffectData_MUSTCHG : SkillEffectData_Base;
