namespace Game;

/// <summary>Result of a battle action: a combatant comes to itself again.</summary>
public class SkillEffectData_Revive : SkillEffectData_Base;
