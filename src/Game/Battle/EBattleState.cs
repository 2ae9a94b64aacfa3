namespace Game;

/// <summary>What the battle model is doing.</summary>
public enum EBattleState
{
    Invalid = 0,
    Loading = 1,
    Fighting = 2,
    Leaving = 3,
}
