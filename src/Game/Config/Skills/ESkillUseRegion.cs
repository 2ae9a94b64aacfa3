namespace Game;

/// <summary>The region that a skill covers.</summary>
public enum ESkillUseRegion
{
    eSUseRegion_Single = 0,
    eSUseRegion_Prismatic = 1,
    eSUseRegion_Row = 2,
    eSUseRegion_Column = 3,
    eSUseRegion_Cross = 4,
    eSUseRegion_FirstPlace = 5,
    eSUseRegion_Total = 6,
}
