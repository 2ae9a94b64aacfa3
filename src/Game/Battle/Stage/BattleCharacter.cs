namespace Game;

/// <summary>A combatant on the battle stage.</summary>
public class BattleCharacter : Player
{
    public BattleCharacter(uint id) : base(id)
    {
    }
}
