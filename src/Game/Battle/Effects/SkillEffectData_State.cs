namespace Game;

/// <summary>Result of a battle action: a status comes or goes.</summary>
public class SkillEffectData_State : SkillEffectData_Base;
