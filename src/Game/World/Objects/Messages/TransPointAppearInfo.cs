namespace Game;

/// <summary>A way out of the scene comes into the world, as its row describes it.</summary>
public class TransPointAppearInfo(uint transId)
{
    public uint ID { get; set; } = transId;

    public uint TransID { get; set; } = transId;
}
