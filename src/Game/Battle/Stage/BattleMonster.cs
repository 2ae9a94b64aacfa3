namespace Game;

/// <summary>A monster in battle.</summary>
public class BattleMonster : BattleCharacter
{
    public BattleMonster()
    {
        ObjectType = EObjectType.Monster;
    }
}
