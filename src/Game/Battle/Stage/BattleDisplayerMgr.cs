namespace Game;

/// <summary>The battle stage: which character stands where, and the rounds it plays.</summary>
public class BattleDisplayerMgr : QVSingleton<BattleDisplayerMgr>
{
    public const float HeroScale = 1;
    public const float EnmeyScale = 0.9f;

    private readonly BattleCharacter?[,] m_BattleObjects = new BattleCharacter?[(int)EBattleGroupType.eBattleGroup_End, BattleDefine.BATTLE_POS_COUNT];

    /// <summary>Every round handed to the stage has been played.</summary>
    public bool IsEnd() => true;

    /// <summary>One step of the rounds on stage. None can get there yet.</summary>
    public void Display()
    {
    }

    public BattleCharacter? GetBattleObject(uint group, uint index) =>
        group < m_BattleObjects.GetLength(0) && index < BattleDefine.BATTLE_POS_COUNT ? m_BattleObjects[group, index] : null;

    public BattleCharacter? GetBattleObjectByID(uint id) =>
        id == 0 ? null : m_BattleObjects.Cast<BattleCharacter?>().FirstOrDefault(character => character?.ID == id);

    /// <summary>Euler angles in degrees: the sides face each other.</summary>
    public Vector3 GetFighterDir(uint group) => (EBattleGroupType)group switch
    {
        EBattleGroupType.eBattleGroup_Left => new Vector3(0, 90, 0),
        EBattleGroupType.eBattleGroup_Right => new Vector3(0, -90, 0),
        _ => Vector3.Zero,
    };

    public void AppearCharacter(BattleCharacter character, bool bShowProject) => throw NotBuilt();

    public void RePlay() => throw NotBuilt();

    public void Reset() => throw NotBuilt();

    public void DirectBattleOver() => throw NotBuilt();

    private static NotSupportedException NotBuilt() => new("The battle stage is not built yet");
}
