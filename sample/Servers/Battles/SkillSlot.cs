namespace Sample.Servers;

/// <summary>A skill that a combatant knows, and how often it was used in this battle.</summary>
public sealed class SkillSlot(CfgMagicBase row)
{
    /// <summary>These skills work only in the round after one's entrance.</summary>
    private const uint FirstArrival = 1127900;

    private const uint LastArrival = 1127999;

    public CfgMagicBase Row { get; } = row;

    public byte Uses { get; set; }

    public byte Limit { get; } = (byte)Math.Min(row.power_point, byte.MaxValue);

    public bool IsReady(int roundsInRing) =>
        Uses < Limit && (Row.id is < FirstArrival or > LastArrival || roundsInRing == 1);
}
