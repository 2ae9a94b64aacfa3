namespace Game;

/// <summary>Where a monster of a sub-scene comes into the world. Each gets the next free id.</summary>
public class MonsterAppearInfo : AppearInfoBase
{
    private static uint m_genMonsterId = 1;

    public MonsterAppearInfo(Vector3 position, Vector3 direction)
    {
        (ID, Position, Direction) = (TakeFreeId(ref m_genMonsterId), position, direction);
    }

    public uint MonsterBaseID { get; set; }

    public uint MonsterGroupID { get; set; }

    public void SetMonsterBase(uint id) => MonsterBaseID = id;

    public void SetMonsterGroupID(uint id) => MonsterGroupID = id;
}
