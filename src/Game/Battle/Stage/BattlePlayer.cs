namespace Game;

/// <summary>A player who fights in person.</summary>
public class BattlePlayer : BattleCharacter
{
    public BattlePlayer()
    {
        ObjectType = EObjectType.OtherPlayer;
    }
}
