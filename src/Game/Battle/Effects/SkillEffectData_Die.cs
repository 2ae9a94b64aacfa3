namespace Game;

/// <summary>Result of a battle action: a combatant falls.</summary>
public class SkillEffectData_Die : SkillEffectData_Base;
