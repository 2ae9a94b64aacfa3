namespace Game;

/// <summary>What a buff forbids or allows its owner. Allowing goes before forbidding.</summary>
public enum EBuffFun
{
    eBuff_Disabled_Oper = 1,
    eBuff_Disabled_Change = 2,
    eBuff_Disabled_OneSkill = 3,
    eBuff_Enabled_OneSkill = 4,
    eBuff_Disabled_OneTypeSkill = 10,
    eBuff_Enabled_OneTypeSkill = 11,
    eBuff_Enabled_Oper = 21,
    eBuff_Enabled_Change = 22,
}
