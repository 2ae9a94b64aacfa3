namespace Game;

/// <summary>Tags by which the tools know a level's colliders.</summary>
public static class ETags
{
    public const string Tag_Road = "Road";
    public const string Tag_Block = "Block";
    public const string Tag_DarkMine = "DarkMine";
    public const string Tag_Terrain = "Terrain";
}
