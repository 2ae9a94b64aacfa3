namespace Game;

/// <summary>Result of a battle action: a skill is being charged, or let go.</summary>
public class SkillEffectData_XuLi : SkillEffectData_Base;
