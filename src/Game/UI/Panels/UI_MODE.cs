namespace Game;

/// <summary>Bits of a panel's mode mask.</summary>
public static class UI_MODE
{
    public const byte UI_MODE_NO_OP = 0;
    public const byte UI_MODE_DYNAMIC = 1;
    public const byte UI_MODE_STATIC_NORMAL = 2;
    public const byte UI_MODE_STATIC_BATTLE = 3;
}
