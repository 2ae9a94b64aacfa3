namespace Game;

/// <summary>One item as the game server sends it.</summary>
public class ItemInfo
{
    /// <summary>Bytes of one item in a message.</summary>
    internal const int Size = 21;

    public ItemInfo()
    {
    }

    public ItemInfo(ByteBuffer body)
    {
        nId = body.readUint();
        nModelId = body.readUint();
        nOwnerId = body.readUint();
        nKeeperId = body.readUint();
        nAmount = body.readUShort();
        nPosition = body.readByte();
        nPlace = body.readUShort();
    }

    /// <summary>Names this very item; several may be of one kind.</summary>
    public uint nId { get; set; }

    /// <summary>The kind of item.</summary>
    public uint nModelId { get; set; }

    public uint nOwnerId { get; set; }

    public uint nKeeperId { get; set; }

    public ushort nAmount { get; set; }

    public byte nPosition { get; set; }

    public ushort nPlace { get; set; }
}
