namespace Game;

/// <summary>The hero: the character of the person at this client.</summary>
public class MainPlayer : Player
{
    public MainPlayer(uint id) : base(id)
    {
        ObjectType = EObjectType.MainPlayer;
    }

    public uint AccountID { get; set; }

    public uint ServerID { get; set; }

    /// <summary>Ends the hero's movement. He can't walk yet, so there is nothing to end.</summary>
    public void StopMoveTo(bool tellServer)
    {
    }

    public bool KeyMove(float dir_x, float dir_y) => throw new NotSupportedException("Steering the hero is not built yet");
}
