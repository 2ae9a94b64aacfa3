namespace Game;

/// <summary>Fixed values of the battle's dialogs and names.</summary>
public static class GameBattleConfig
{
    /// <summary>Characters per second.</summary>
    public const int TextScrollSpeed = 35;

    /// <summary>Seconds between two lines.</summary>
    public const float TextSpaceTime = 1;

    /// <summary>Of the first, second and third team, as six hexadecimal digits.</summary>
    public static readonly string[] TeamColorList = ["00F0FF", "FFEA01", "0000FF"];
}
