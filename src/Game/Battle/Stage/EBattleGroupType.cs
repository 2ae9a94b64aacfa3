namespace Game;

/// <summary>The sides of the battle stage.</summary>
public enum EBattleGroupType : uint
{
    eBattleGroup_Invalid = 0,
    eBattleGroup_Left = 1,
    eBattleGroup_Right = 2,
    eBattleGroup_Center = 3,
    eBattleGroup_End = 4,
}
