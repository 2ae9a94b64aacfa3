/*
 * XORs bytes with a stream made of two tables, so Apply both enciphers and deciphers. Each byte
 * must pass through once and in order, because position picks the table entries.
 */
namespace Sample.Servers;

/// <summary>One direction of the packet cipher, written down as the protocol states it, without sharing the client's code.</summary>
internal sealed class StreamCipher(byte[] numbers)
{
    private readonly byte[] first = Table(numbers[..4]);
    private readonly byte[] second = Table(numbers[4..]);
    private uint position;

    public void Apply(Span<byte> bytes)
    {
        foreach (ref var one in bytes)
        {
            // Byte 300 uses first[44] and second[1].
            one ^= (byte)(first[position % 256] ^ second[position / 256 % 256]);
            position++;
        }
    }

    public void Rekey(uint key)
    {
        var keyBytes = BitConverter.GetBytes(key);
        var squareBytes = BitConverter.GetBytes(unchecked(key * key));
        for (var i = 0; i < 256; i++)
        {
            // Changes the tables in place and leaves position alone, so keys add up.
            first[i] ^= keyBytes[i % 4];
            second[i] ^= squareBytes[i % 4];
        }
    }

    private static byte[] Table(byte[] numbers)
    {
        var table = new byte[256];
        var value = (int)numbers[0];
        for (var i = 0; i < 256; i++)
        {
            table[i] = (byte)value;
            // Numbers 1, 2, 3, 4 give 1, 9, 193 and so on.
            value = (numbers[1] * value * value + numbers[2] * value + numbers[3]) % 256;
        }
        return table;
    }
}
