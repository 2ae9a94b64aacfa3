namespace Game;

/// <summary>Result of a battle action: a blow comes back.</summary>
public class SkillEffectData_ReboundLife : SkillEffectData_Base;
