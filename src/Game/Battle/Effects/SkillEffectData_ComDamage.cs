namespace Game;

/// <summary>Result of a battle action: how a hit went.</summary>
public class SkillEffectData_ComDamage : SkillEffectData_Base;
