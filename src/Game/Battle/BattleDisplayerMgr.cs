namespace Game;

/// <summary>The battle stage: which character stands where, and the rounds it plays.</summary>
public class BattleDisplayerMgr : QVSingleton<BattleDisplayerMgr>
{
    /// <summary>Places in each group.</summary>
    public const int BATTLE_POS_COUNT = 4;

    /// <summary>Every round handed to the stage has been played.</summary>
    public bool IsEnd() => true;
}
