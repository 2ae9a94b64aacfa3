namespace Game;

/// <summary>What kind of act a skill is.</summary>
public enum ESkillFuncType
{
    eSFuncType_Passivity = 0,
    eSFuncType_Normal_1 = 1,
    eSFuncType_Treat = 2,
    eSFuncType_Unique = 3,
    eSFuncType_SuperKill = 4,
    eSFuncType_Normal_2 = 5,
    eSFuncType_Normal_3 = 6,
    eSFuncType_Num = 7,
}
