namespace Game;

/// <summary>One item as the game server sends it.</summary>
public class ItemInfo
{
    public uint nId { get; set; }

    public uint nModelId { get; set; }

    public uint nOwnerId { get; set; }

    public uint nKeeperId { get; set; }

    public ushort nAmount { get; set; }

    public byte nPosition { get; set; }

    public ushort nPlace { get; set; }
}
