namespace Game;

/// <summary>Reserved for settings of the game; it has none.</summary>
public static class GameConfig
{
}
