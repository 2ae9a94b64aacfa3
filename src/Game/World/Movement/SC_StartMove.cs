namespace Game;

/// <summary>One move as client and game server tell it to each other; positions are cells.</summary>
public class SC_StartMove
{
    public uint ObjectId;
    public byte Diction;
    public byte MoveType;
    public ushort PosX;
    public ushort PosZ;
}
