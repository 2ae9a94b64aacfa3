namespace Game;

/// <summary>Result of a battle action: life passes from one to another.</summary>
public class SkillEffectData_SuckBlood : SkillEffectData_Base;
