namespace Game;

/// <summary>Something won in a battle.</summary>
public class AwardItem
{
    public ushort rewardType;
    public uint idItemType;
    public uint dwItemAmount;
}
