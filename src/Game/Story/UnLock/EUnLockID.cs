namespace Game;

/// <summary>Functions of the game that open as the player advances, as the client's own code asks for them.</summary>
public static class EUnLockID
{
    public const uint Activities = 1;
    public const uint Friends = 2;
    public const uint Home = 20;
    public const uint DaojuStore = 54;
    public const uint LookAutoFight = 57;
    public const uint UseSpeed1 = 58;
    public const uint UseAutoFight = 64;
    public const uint UseSpeed2 = 66;
    public const uint UseSpeed3 = 67;
}
