namespace Game;

/// <summary>A player's character: other players, and the base of the hero.</summary>
public class Player : Character
{
    public Player(uint id) : base(id)
    {
        ObjectType = EObjectType.OtherPlayer;
    }
}
