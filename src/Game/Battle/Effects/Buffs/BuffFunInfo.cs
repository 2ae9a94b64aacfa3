namespace Game;

/// <summary>One function that a buff exerts, with the words that tell the player so.</summary>
public class BuffFunInfo(int funType, uint sourceID, string tip)
{
    public int funType = funType;
    public uint sourceID = sourceID;
    public string tip = tip;
}
