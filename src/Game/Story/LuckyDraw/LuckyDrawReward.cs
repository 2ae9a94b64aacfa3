/*
 * Filled from one 11-byte record of the server's answer, field by field.
 */
namespace Game;

/// <summary>One drawn reward.</summary>
public class LuckyDrawReward
{
    public ushort type;
    public int nNum;
    public uint idItemtype;
    public LuckyDrawRewardState state;
}
