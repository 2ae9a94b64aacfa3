using System.Buffers.Binary;
using System.Numerics;
using System.Text;

namespace Game;

/// <summary>Body of a message, written before it is sent and read after it arrives. Big-endian on any host.</summary>
public sealed class ByteBuffer : IDisposable
{
    private byte[] buf;
    private int readIndex;
    private int writeIndex;
    private int markReadIndex;
    private int markWirteIndex;
    private int capacity;

    /// <summary>The received packet whose body this is; names the packet in read errors.</summary>
    internal NetPacket? target;

    private ByteBuffer(byte[] storage)
    {
        buf = storage;
        capacity = storage.Length;
    }

    public static ByteBuffer Allocate(int capacity) => new(capacity == 0 ? [] : new byte[capacity]);

    /// <summary>A buffer over the given array itself, ready to be read.</summary>
    public static ByteBuffer Allocate(byte[] bytes) => new(bytes);

    public int GetCapacity() => capacity;

    public int ReadableBytes() => writeIndex - readIndex;

    /// <summary>Bytes of a received body that are still to be read.</summary>
    internal int Left => buf.Length - readIndex;

    /// <summary>A copy of everything written so far, read or not.</summary>
    public byte[] ToArray() => buf.AsSpan(0, writeIndex).ToArray();

    internal ReadOnlySpan<byte> Written => buf.AsSpan(0, writeIndex);

    // ---- writing ----

    public void WriteByte(byte value) => Append([value]);

    public void writeByte(byte value) => WriteByte(value);

    public void writeShort(short value) => writeUShort((ushort)value);

    public void writeUShort(ushort value)
    {
        Span<byte> bytes = stackalloc byte[2];
        BinaryPrimitives.WriteUInt16BigEndian(bytes, value);
        Append(bytes);
    }

    public void writeInt(int value) => writeUint((uint)value);

    public void writeUint(uint value)
    {
        Span<byte> bytes = stackalloc byte[4];
        BinaryPrimitives.WriteUInt32BigEndian(bytes, value);
        Append(bytes);
    }

    public void WriteLong(long value) => WriteUlong((ulong)value);

    public void WriteUlong(ulong value)
    {
        Span<byte> bytes = stackalloc byte[8];
        BinaryPrimitives.WriteUInt64BigEndian(bytes, value);
        Append(bytes);
    }

    public void WriteFloat(float value) => writeUint(BitConverter.SingleToUInt32Bits(value));

    public void writeDouble(double value) => WriteUlong(BitConverter.DoubleToUInt64Bits(value));

    /// <summary>Appends a 16-bit byte count and the text as UTF-8.</summary>
    public void writeString(string value)
    {
        var text = Encoding.UTF8.GetBytes(value);
        lock (this)
        {
            writeUShort((ushort)text.Length);
            Append(text);
        }
    }

    /// <summary>Appends the bytes from <paramref name="startIndex"/> up to, not including, <paramref name="endIndex"/>.</summary>
    public void writeBytes(byte[] bytes, int startIndex, int endIndex)
    {
        if (endIndex > startIndex)
            Append(bytes.AsSpan(startIndex, endIndex - startIndex));
    }

    public void writeBytes(byte[] bytes, int length) => writeBytes(bytes, 0, length);

    public void writeBytes(byte[] bytes) => Append(bytes);

    /// <summary>Appends all that was written to the other buffer, unless it has been read to its end.</summary>
    public void write(ByteBuffer? buffer)
    {
        if (buffer != null && buffer.ReadableBytes() >= 1)
            Append(buffer.Written);
    }

    private void Append(ReadOnlySpan<byte> bytes)
    {
        lock (this)
        {
            var needed = writeIndex + bytes.Length;
            if (needed > buf.Length)
            {
                var length = 2 * RoundUp(buf.Length);
                if (length < needed)
                    length = 2 * RoundUp(needed);
                var larger = new byte[length];
                buf.CopyTo(larger, 0);
                // The source may be this very buffer, so the old array stays untouched until the copy below.
                buf = larger;
                capacity = length;
            }
            bytes.CopyTo(buf.AsSpan(writeIndex));
            writeIndex = needed;
        }
    }

    private static int RoundUp(int size) => size <= 2 ? 2 : Math.Max(8, (int)BitOperations.RoundUpToPowerOf2((uint)size));

    // ---- reading: bounded by the end of the storage; short numbers are zeros ----

    public byte ReadByte()
    {
        if (readIndex >= buf.Length)
            throw PastEnd();
        return buf[readIndex++];
    }

    public byte readByte() => ReadByte();

    public short readShort() => (short)readUShort();

    public ushort readUShort() => Take(2, out var bytes) ? BinaryPrimitives.ReadUInt16BigEndian(bytes) : (ushort)0;

    /// <summary>The next 16-bit value, left in place.</summary>
    public ushort getUShort() =>
        buf.Length - readIndex >= 2 ? BinaryPrimitives.ReadUInt16BigEndian(buf.AsSpan(readIndex)) : (ushort)0;

    public int readInt() => (int)readUint();

    public uint readUint() => Take(4, out var bytes) ? BinaryPrimitives.ReadUInt32BigEndian(bytes) : 0;

    public long readLong() => (long)readUlong();

    public ulong readUlong() => Take(8, out var bytes) ? BinaryPrimitives.ReadUInt64BigEndian(bytes) : 0;

    public float readFloat() => BitConverter.UInt32BitsToSingle(readUint());

    public double readDouble() => BitConverter.UInt64BitsToDouble(readUlong());

    /// <summary>A count and that many bytes of UTF-8. A count beyond the end gives that many U+0000 characters.</summary>
    public string readString()
    {
        var length = readUShort();
        return Take(length, out var bytes) ? Encoding.UTF8.GetString(bytes) : new string('\0', length);
    }

    public void ReadBytes(byte[] destination, int startIndex, int count)
    {
        for (var i = 0; i < count; i++)
            destination[startIndex + i] = ReadByte();
    }

    private bool Take(int count, out ReadOnlySpan<byte> bytes)
    {
        if (buf.Length - readIndex < count)
        {
            readIndex = buf.Length;
            bytes = default;
            return false;
        }
        bytes = buf.AsSpan(readIndex, count);
        readIndex += count;
        return true;
    }

    private EndOfStreamException PastEnd() => target == null
        ? new EndOfStreamException("Read past the end of the buffer")
        : new EndOfStreamException($"读取消息协议:{target.Head.Command}_{target.SmallCMD} 时出错!");

    // ---- positions ----

    /// <summary>Does nothing; scripts may call it.</summary>
    public void ReadTypeByte()
    {
    }

    public void SetReaderIndex(int index)
    {
        if (index >= 0)
            readIndex = index;
    }

    public void MarkReaderIndex() => markReadIndex = readIndex;

    public void ResetReaderIndex() => readIndex = markReadIndex;

    public void MarkWriterIndex() => markWirteIndex = writeIndex;

    public void ResetWriterIndex() => writeIndex = markWirteIndex;

    /// <summary>Drops the bytes already read and moves the rest to the front.</summary>
    public void DiscardReadBytes()
    {
        if (readIndex < 1)
            return;
        var dropped = readIndex;
        buf = buf.AsSpan(Math.Min(dropped, buf.Length)).ToArray();
        readIndex = 0;
        writeIndex -= dropped;
        markReadIndex = markReadIndex < dropped ? dropped : markReadIndex - dropped;
        var mark = markWirteIndex - dropped;
        markWirteIndex = mark < dropped || mark < markReadIndex ? writeIndex : mark;
    }

    /// <summary>Drops the storage. Doing it twice does no harm.</summary>
    public void Dispose()
    {
        buf = [];
        readIndex = writeIndex = markReadIndex = markWirteIndex = 0;
    }
}
