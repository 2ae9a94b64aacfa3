namespace Game;

/// <summary>The ids of the battle's tuning values in <see cref="CfgGameParam"/>.</summary>
public enum GameParam_Define : uint
{
    Battle_Define_Begin = 0,
    Battle_Unit_Dist = 1,
    Battle_Attack_Before_Move = 2,
    Battle_Counter_Before = 3,
    Battle_ComeBack = 4,
    Battle_Lucky_Time = 5,
    Battle_Morale_Time = 6,
    Battle_Dist_Offset = 7,
    Battle_FOV = 8,
    Battle_Define_End = 100,
}
