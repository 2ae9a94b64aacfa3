namespace Game;

/// <summary>Kinds of texts over a combatant's head.</summary>
public static class EFlyType
{
    public const uint eFlyType_Miss = 0;
    public const uint eFlyType_Crit = 1;
    public const uint eFlyType_Normal = 2;
    public const uint eFlyType_AddHP = 3;

    /// <summary>The text is a buff's id; its name flies to where its icon will be.</summary>
    public const uint eFlyType_AddBuff = 4;
}
