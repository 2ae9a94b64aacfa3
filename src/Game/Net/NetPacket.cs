namespace Game;

/// <summary>One message: its head and its body, read through <see cref="Bytes"/>.</summary>
public sealed class NetPacket(PacketHead head, byte[] message)
{
    private ByteBuffer? mBytes;
    private int mSmallCMD = -1;
    private bool mIsSmallCMD;

    public PacketHead Head { get; } = head;

    public byte[] Message { get; } = message;

    /// <summary>What the sender of the matching request left for the answer's handler.</summary>
    public object? ClientParm { get; set; }

    /// <summary>The read buffer over the body. Handlers must not keep it: it is released when they return.</summary>
    public ByteBuffer Bytes
    {
        get
        {
            mBytes ??= ByteBuffer.Allocate(Message);
            mBytes.target = this;
            return mBytes;
        }
    }

    /// <summary>Sub-command, or -1 when the command has none.</summary>
    public int SmallCMD => mSmallCMD;

    /// <summary>Whether the body starts with a sub-command; setting it takes the sub-command off the body.</summary>
    public bool IsSmallCMD
    {
        get => mIsSmallCMD;
        set
        {
            mIsSmallCMD = value;
            if (value && mSmallCMD == -1)
                mSmallCMD = Bytes.readUShort();
        }
    }

    /// <summary>Puts the reader back to the first byte behind the sub-command.</summary>
    internal void Rewind() => mBytes?.SetReaderIndex(mSmallCMD < 0 ? 0 : 2);

    /// <summary>Drops the read buffer; a later read starts a new one.</summary>
    internal void Release()
    {
        mBytes?.Dispose();
        mBytes = null;
    }
}
