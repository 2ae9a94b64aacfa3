/*
 * Walks through MessagePack bytes with a single position that each read moves past the value it
 * took. The first byte of a value, its code, tells the kind and sometimes holds the value or
 * length itself; ReadShort, ReadLength and Next decode the rest, and Take cuts out the bytes of
 * texts and blobs. Numbers are accepted in any whole-number encoding that fits the requested type,
 * since a writer may pick the shortest one. StoredObjects.Read turns index, range and overflow
 * exceptions from here into InvalidDataException. Pass it by reference, or the position gets lost.
 */
using System.Buffers.Binary;
using System.Runtime.CompilerServices;
using System.Text;

namespace Engine;

/// <summary>
/// Reads MessagePack values from bytes that lie in one piece. Table rows are mostly small numbers, which take one byte
/// and one comparison here. Whatever is damaged ends in an InvalidDataException or in an index outside the bytes.
/// </summary>
internal ref struct StoredInput(ReadOnlySpan<byte> data)
{
    private const byte Nil = 0xC0;
    private const int DeepestNesting = 200;

    /// <summary>
    /// The position names the next unread byte; the methods that choose by code look at it before
    /// moving on.
    /// </summary>
    private readonly ReadOnlySpan<byte> data = data;
    private int position;
    private int depth;

    public bool TryReadNil()
    {
        if (data[position] != Nil)
            return false;
        position++;
        return true;
    }

    /// <summary>Starts an object whose members may hold objects themselves; damaged data must not nest without end.</summary>
    public void Enter()
    {
        if (++depth > DeepestNesting)
            throw new InvalidDataException("objects are nested too deep");
    }

    /// <summary>
    /// Each successful Enter needs one Leave, or objects lying side by side would count as nested.
    /// </summary>
    public void Leave() => depth--;

    public bool ReadBoolean() => data[position++] switch
    {
        0xC2 => false,
        0xC3 => true,
        var code => throw Unexpected(code),
    };

    public char ReadChar() => (char)ReadUInt16();
    /// <summary>
    /// Codes below 0x80 are the number itself. Others go through ReadWhole, and a number outside
    /// the type's range throws an OverflowException: 200 fits a byte, 300 does not.
    /// </summary>
    public byte ReadByte() => data[position] < 0x80 ? data[position++] : checked((byte)ReadWhole());
    public sbyte ReadSByte() => checked((sbyte)ReadWhole());
    public short ReadInt16() => checked((short)ReadWhole());
    public ushort ReadUInt16() => data[position] < 0x80 ? data[position++] : checked((ushort)ReadWhole());
    public int ReadInt32() => data[position] < 0x80 ? data[position++] : checked((int)ReadWhole());
    public uint ReadUInt32() => data[position] < 0x80 ? data[position++] : checked((uint)ReadWhole());
    public long ReadInt64() => ReadWhole();
    /// <summary>
    /// Code 0xCF is taken directly because ReadWhole returns a long, which cannot hold the upper
    /// half of the range.
    /// </summary>
    public ulong ReadUInt64() => data[position] == 0xCF ? Next(9) : checked((ulong)ReadWhole());
    public float ReadSingle() => data[position] == 0xCA ? BitConverter.Int32BitsToSingle(unchecked((int)Next(5))) : (float)ReadDouble();

    /// <summary>
    /// Whole numbers are accepted too, as a member may have been a whole number when it was
    /// written.
    /// </summary>
    public double ReadDouble() => data[position] switch
    {
        0xCA => BitConverter.Int32BitsToSingle(unchecked((int)Next(5))),
        0xCB => BitConverter.Int64BitsToDouble(unchecked((long)Next(9))),
        0xCF => Next(9),
        _ => ReadWhole(),
    };

    public string? ReadString()
    {
        var code = data[position];
        if (code == Nil)
        {
            position++;
            return null;
        }
        // Short texts keep their length in the low five bits, so 0xA5 announces 5 bytes. 0xD9 to
        // 0xDB have a length of 1, 2 or 4 bytes behind them.
        var length = code is >= 0xA0 and < 0xC0 ? ReadShort(0x1F) : code is >= 0xD9 and <= 0xDB ? ReadLength(code - 0xD9) : throw Unexpected(code);
        return length == 0 ? "" : Encoding.UTF8.GetString(Take(length));
    }

    public byte[]? ReadBytes()
    {
        if (TryReadNil())
            return null;
        var code = data[position];
        return code is >= 0xC4 and <= 0xC6 ? Take(ReadLength(code - 0xC4)).ToArray() : throw Unexpected(code);
    }

    /// <summary>The number of items that follow; never more than the bytes left, so that it cannot ask for much memory.</summary>
    public int ReadArrayHeader() => CheckCount(data[position] switch
    {
        >= 0x90 and < 0xA0 => ReadShort(0x0F),
        0xDC => ReadLength(1),
        0xDD => ReadLength(2),
        var code => throw Unexpected(code),
    });

    /// <summary>
    /// Counts pairs, so a key and a value follow for each.
    /// </summary>
    public int ReadMapHeader() => CheckCount(data[position] switch
    {
        >= 0x80 and < 0x90 => ReadShort(0x0F),
        0xDE => ReadLength(1),
        0xDF => ReadLength(2),
        var code => throw Unexpected(code),
    });

    public void ExpectMembers(int count)
    {
        var found = ReadArrayHeader();
        if (found != count)
            throw new InvalidDataException($"an object has {found} members where {count} are listed");
    }

    public void Skip()
    {
        // Counts the values still to pass instead of recursing, so deep nesting costs no stack.
        // For 92 01 02, an array of two numbers, left goes from 1 to 3, then 2, 1 and 0.
        for (var left = 1L; left > 0; left--)
        {
            var code = data[position];
            switch (code)
            {
                case >= 0x80 and < 0x90 or 0xDE or 0xDF:
                    left += 2L * ReadMapHeader();
                    break;
                case >= 0x90 and < 0xA0 or 0xDC or 0xDD:
                    left += ReadArrayHeader();
                    break;
                case >= 0xA0 and < 0xC0 or >= 0xD9 and <= 0xDB:
                    Take(code < 0xC0 ? ReadShort(0x1F) : ReadLength(code - 0xD9));
                    break;
                case >= 0xC4 and <= 0xC6:
                    Take(ReadLength(code - 0xC4));
                    break;
                case Nil or 0xC2 or 0xC3:
                    position++;
                    break;
                default:
                    // Passes the numbers of every kind and throws on codes unknown here. ReadWhole
                    // alone would overflow on a large 0xCF value.
                    ReadDouble();
                    break;
            }
        }
    }

    [MethodImpl(MethodImplOptions.NoInlining)]
    private long ReadWhole()
    {
        var code = data[position];
        return code switch
        {
            < 0x80 => data[position++],
            >= 0xE0 => (sbyte)data[position++],
            0xCC => (long)Next(2),
            0xCD => (long)Next(3),
            0xCE => (long)Next(5),
            0xCF => checked((long)Next(9)),
            0xD0 => (sbyte)Next(2),
            0xD1 => (short)Next(3),
            0xD2 => (int)Next(5),
            0xD3 => (long)Next(9),
            _ => throw Unexpected(code),
        };
    }

    /// <summary>The number behind a code; size counts both.</summary>
    private ulong Next(int size)
    {
        // Slicing before the move makes a value cut off by the end throw with the position
        // unchanged.
        var bytes = data.Slice(position + 1, size - 1);
        position += size;
        return size switch
        {
            2 => bytes[0],
            3 => BinaryPrimitives.ReadUInt16BigEndian(bytes),
            5 => BinaryPrimitives.ReadUInt32BigEndian(bytes),
            _ => BinaryPrimitives.ReadUInt64BigEndian(bytes),
        };
    }

    private int ReadShort(int mask) => data[position++] & mask;

    /// <summary>A length of 1, 2 or 4 bytes: power 0, 1 or 2.</summary>
    private int ReadLength(int power) => checked((int)Next(1 + (1 << power)));

    private ReadOnlySpan<byte> Take(int length)
    {
        var bytes = data.Slice(position, length);
        position += length;
        return bytes;
    }

    /// <summary>
    /// Runs when the header is already consumed. Each item takes at least one byte, so a larger
    /// count must be damage.
    /// </summary>
    private readonly int CheckCount(int count) =>
        count <= data.Length - position ? count : throw new InvalidDataException($"{count} items do not fit the {data.Length - position} bytes left");

    private readonly InvalidDataException Unexpected(byte code) => new($"unexpected code {code:X2} at {position}");
}
