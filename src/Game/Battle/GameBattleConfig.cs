namespace Game;

/// <summary>Fixed values of the battle's dialogs.</summary>
public static class GameBattleConfig
{
    /// <summary>Characters per second.</summary>
    public const int TextScrollSpeed = 35;

    /// <summary>Seconds between two lines.</summary>
    public const float TextSpaceTime = 1;
}
