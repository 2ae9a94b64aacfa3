namespace Game;

/// <summary>Texts that fly up from a fighter; each kind has its sample on the head board.</summary>
public enum EFlyStrType
{
    eFlyStrType_Miss = 0,
    eFlyStrType_Defence = 1,
    eFlyStrType_Dodge = 2,
    eFlyStrType_Crit = 3,
    eFlyStrType_Normal = 4,
    eFlyStrType_LittleStr1 = 5,
    eFlyStrType_LittleStr2 = 6,
    eFlyStrType_LittleStr3 = 7,
    eFlyStrType_LittleStr4 = 8,
    eFlyStrType_LittleStr5 = 9,
    eFlyStrType_LittleStr6 = 10,
    eFlyStrType_AddHP = 11,
    eFlyStrType_AddBuff = 12,
    eFlyStrType_Count = 13,
}
