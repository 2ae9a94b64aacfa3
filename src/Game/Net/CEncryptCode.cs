using System.Numerics;

namespace Game;

/// <summary>The two tables of one direction of the packet cipher.</summary>
public sealed class CEncryptCode
{
    private const int SIZE = 256;

    private readonly byte[] m_bufEncrypt1 = new byte[SIZE];
    private readonly byte[] m_bufEncrypt2 = new byte[SIZE];

    /// <summary>Fills both tables from eight numbers: first entry, square, linear and constant term of each.</summary>
    public void Generate(ReadOnlySpan<byte> numbers)
    {
        Fill(m_bufEncrypt1, numbers[..4]);
        Fill(m_bufEncrypt2, numbers[4..8]);
    }

    private static void Fill(byte[] table, ReadOnlySpan<byte> numbers)
    {
        table[0] = numbers[0];
        for (var i = 1; i < SIZE; i++)
        {
            int last = table[i - 1];
            table[i] = (byte)(numbers[1] * last * last + numbers[2] * last + numbers[3]);
        }
    }

    /// <summary>Enciphers or deciphers in place and moves both positions on, the second once a round of the first.</summary>
    public void Transform(Span<byte> bytes, ref int position1, ref int position2)
    {
        while (!bytes.IsEmpty)
        {
            var run = Math.Min(bytes.Length, SIZE - position1);
            Combine(bytes[..run], m_bufEncrypt1.AsSpan(position1, run), m_bufEncrypt2[position2]);
            bytes = bytes[run..];
            position1 += run;
            if (position1 < SIZE)
                continue;
            position1 = 0;
            position2 = (position2 + 1) % SIZE;
        }
    }

    private static void Combine(Span<byte> bytes, ReadOnlySpan<byte> table, byte other)
    {
        var i = 0;
        var others = new Vector<byte>(other);
        for (; i <= bytes.Length - Vector<byte>.Count; i += Vector<byte>.Count)
            (new Vector<byte>(bytes[i..]) ^ new Vector<byte>(table[i..]) ^ others).CopyTo(bytes[i..]);
        for (; i < bytes.Length; i++)
            bytes[i] ^= (byte)(table[i] ^ other);
    }

    /// <summary>Mixes a key into the tables: its bytes into the first, those of its square into the second.</summary>
    public void ChangeCode(uint key)
    {
        var square = unchecked(key * key);
        for (var i = 0; i < SIZE; i++)
        {
            var shift = i % 4 * 8;
            m_bufEncrypt1[i] ^= (byte)(key >> shift);
            m_bufEncrypt2[i] ^= (byte)(square >> shift);
        }
    }
}
