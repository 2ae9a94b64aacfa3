namespace Game;

/// <summary>How scripts say that a battle leads nowhere in particular.</summary>
public static class eBattleRetureType
{
    public const byte eBattleRetureType_None = 0;
}
