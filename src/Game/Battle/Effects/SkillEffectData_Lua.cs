namespace Game;

/// <summary>Result of a battle action: a result that a script defines.</summary>
public class SkillEffectData_Lua : SkillEffectData_Base;
