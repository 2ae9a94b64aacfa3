namespace Game;

/// <summary>Result of a battle action: a line of the report.</summary>
public class SkillEffectData_Text : SkillEffectData_Base;
