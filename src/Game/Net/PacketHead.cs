using System.Buffers.Binary;

namespace Game;

/// <summary>The four bytes before every body: a flag, the length of the whole frame and the command.</summary>
public readonly struct PacketHead
{
    public const int SIZE = 4;

    public readonly uint head;

    /// <summary>A head as it lies in the stream.</summary>
    public PacketHead(ReadOnlySpan<byte> bytes) => head = BinaryPrimitives.ReadUInt32BigEndian(bytes);

    public PacketHead(bool flag, int bodyLength, int command)
    {
        if (command is < 0 or > ushort.MaxValue || bodyLength < 0)
            return;
        head = (uint)command | (uint)(bodyLength + SIZE) << 16 | (flag ? 1u << 31 : 0);
    }

    public ushort Command => (ushort)head;

    /// <summary>Length of the body. Negative when the head is not one: no frame is shorter than its head.</summary>
    public int Length => TotalLength - SIZE;

    public int TotalLength => (int)(head >> 16 & 0x7FFF);

    public byte[] Bytes
    {
        get
        {
            var bytes = new byte[SIZE];
            BinaryPrimitives.WriteUInt32BigEndian(bytes, head);
            return bytes;
        }
    }
}
