namespace Game;

/// <summary>A creature in battle.</summary>
public class BattleEudemon : BattleCharacter
{
    public BattleEudemon()
    {
        ObjectType = EObjectType.Eudemon;
    }
}
