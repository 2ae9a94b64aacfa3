namespace Game;

/// <summary>Result of a battle action: a skill's uses change.</summary>
public class SkillEffectData_UseTimes : SkillEffectData_Base;
