namespace Game;

/// <summary>What hiding a panel does to the panels that it had replaced.</summary>
public static class EHideType
{
    /// <summary>They stay noted.</summary>
    public const byte eHide = 0;

    /// <summary>They are forgotten.</summary>
    public const byte eClose = 3;

    /// <summary>They show again.</summary>
    public const byte eReturn = 4;
}
