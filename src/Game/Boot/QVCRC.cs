/*
 * Computes a table-driven CRC-32 over bytes, text or a file. The public methods start from
 * uint.MaxValue and pass through one private loop, so a file read in blocks gives the same sum as
 * its bytes in one array. Empty input returns 0xFFFFFFFF.
 */
using System.Text;

namespace Game;

/// <summary>The checksum by which downloaded files are compared: CRC-32 from the highest bit on, without a final inversion.</summary>
public static class QVCRC
{
    private const uint Polynomial = 0x04C11DB7;

    private static readonly uint[] table = MakeTable();

    public static uint CRC32(byte[] bytes) => CRC32(uint.MaxValue, bytes);

    public static uint CRC32(string AString, Encoding AEncoding) => CRC32(AEncoding.GetBytes(AString));

    public static uint CRC32(string AString) => CRC32(AString, Encoding.UTF8);

    /// <summary>The checksum of a file, read in blocks.</summary>
    public static uint OfFile(string path)
    {
        using var file = File.OpenRead(path);
        var block = new byte[64 * 1024];
        var sum = uint.MaxValue;
        for (int read; (read = file.Read(block)) > 0;)
            sum = CRC32(sum, block.AsSpan(0, read));
        return sum;
    }

    /// <summary>
    /// Takes the sum so far and returns the new one, which lets OfFile chain its blocks.
    /// </summary>
    private static uint CRC32(uint sum, ReadOnlySpan<byte> bytes)
    {
        foreach (var one in bytes)
            sum = table[sum >> 24 ^ one] ^ sum << 8;
        return sum;
    }

    private static uint[] MakeTable()
    {
        var entries = new uint[256];
        for (var i = 0u; i < entries.Length; i++)
        {
            var entry = i << 24;
            // For i = 1 seven shifts bring the bit to the top, and the eighth drops it and leaves
            // 0x04C11DB7.
            for (var bit = 0; bit < 8; bit++)
                entry = entry << 1 ^ (entry >> 31) * Polynomial;
            entries[i] = entry;
        }
        return entries;
    }
}
