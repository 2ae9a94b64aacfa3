namespace Game;

/// <summary>Another player has stopped; positions are cells.</summary>
public class SC_StopMove
{
    public uint ObjectId;
    public float PosX;
    public float PosZ;
}
