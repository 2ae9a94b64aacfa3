/*
 * Turns the table of a package into bytes and back, guarded by a CRC-32C checksum. Reading takes
 * two steps: ReadHead checks the 16 bytes in front and tells how long the table is, then Read
 * takes the same head with the table's bytes and builds the assets. Write puts head and table into
 * one array, to which PackageWriter appends the asset bodies. Offsets are not stored: Read sums
 * them up from the stored sizes, so the bodies must follow in table order without gaps.
 */
using System.Buffers.Binary;
using System.Numerics;
using System.Runtime.InteropServices;
using System.Text;

namespace Engine;

/// <summary>
/// The head of a package file: "PACK", format version, size and checksum of the table, then the table itself.
/// The bytes of the assets follow in the table's order.
/// </summary>
internal sealed class PackageTable(string name, PackedAsset[] assets)
{
    /// <summary>
    /// Four little-endian fields of 4 bytes: magic at 0, version at 4, table size at 8, checksum at
    /// 12.
    /// </summary>
    public const int HeadSize = 16;
    private const uint Magic = 0x4B434150;
    private const int Version = 1;
    private const int LargestTable = 64 << 20;

    public string Name { get; } = name;
    public PackedAsset[] Assets { get; } = assets;

    /// <summary>
    /// Takes eight bytes a step and the tail singly: 20 bytes make two words and four single steps.
    /// PackageWriter stores the same sum for asset bodies, so another result here would no longer
    /// match packages already written.
    /// </summary>
    public static uint Checksum(ReadOnlySpan<byte> bytes)
    {
        var sum = uint.MaxValue;
        var words = MemoryMarshal.Cast<byte, ulong>(bytes);
        foreach (var word in words)
            sum = BitOperations.Crc32C(sum, word);
        foreach (var rest in bytes[(words.Length * 8)..])
            sum = BitOperations.Crc32C(sum, rest);
        return ~sum;
    }

    /// <summary>The size of the table that a head announces.</summary>
    public static int ReadHead(ReadOnlySpan<byte> head)
    {
        if (head.Length < HeadSize || BinaryPrimitives.ReadUInt32LittleEndian(head) != Magic)
            throw new InvalidDataException("it is no package");
        if (BinaryPrimitives.ReadInt32LittleEndian(head[4..]) is var version and not Version)
            throw new InvalidDataException($"it has format {version}, this client reads {Version}");
        var size = BinaryPrimitives.ReadInt32LittleEndian(head[8..]);
        return size is > 0 and <= LargestTable ? size : throw new InvalidDataException("its head is damaged");
    }

    public static PackageTable Read(ReadOnlySpan<byte> head, byte[] bytes, long fileSize)
    {
        // Compared before parsing, since the counts read below size arrays directly.
        if (Checksum(bytes) != BinaryPrimitives.ReadUInt32LittleEndian(head[12..]))
            throw new InvalidDataException("its table is damaged");
        using var reader = new BinaryReader(new MemoryStream(bytes, false), Encoding.UTF8);
        var name = reader.ReadString();
        var assets = new PackedAsset[reader.ReadInt32()];
        // With a table of 100 bytes and stored sizes 30 and 50, the assets start at 116 and 146,
        // and the file must end at 196.
        var offset = (long)HeadSize + bytes.Length;
        for (var i = 0; i < assets.Length; i++)
        {
            // Arguments are evaluated from left to right, so their order must match the writes in
            // Write; only the offset comes from the running sum.
            var asset = new PackedAsset(reader.ReadString(), reader.ReadString(), offset,
                reader.ReadInt32(), reader.ReadInt32(), reader.ReadUInt32(), new PackedReference[reader.ReadInt32()]);
            for (var j = 0; j < asset.References.Length; j++)
                asset.References[j] = new(reader.ReadString(), reader.ReadString());
            assets[i] = asset;
            offset += asset.StoredSize;
        }
        return offset == fileSize
            ? new PackageTable(name, assets)
            : throw new InvalidDataException($"it has {fileSize} bytes where {offset} are announced");
    }

    public byte[] Write()
    {
        var table = new MemoryStream();
        // The stream stays open after the writer has flushed, because its length and buffer are
        // used below.
        using (var writer = new BinaryWriter(table, Encoding.UTF8, true))
        {
            writer.Write(Name);
            writer.Write(Assets.Length);
            foreach (var asset in Assets)
            {
                writer.Write(asset.Name);
                writer.Write(asset.Kind);
                writer.Write(asset.StoredSize);
                writer.Write(asset.Size);
                writer.Write(asset.Checksum);
                writer.Write(asset.References.Length);
                foreach (var reference in asset.References)
                {
                    writer.Write(reference.Package);
                    writer.Write(reference.Asset);
                }
            }
        }
        var result = new byte[HeadSize + table.Length];
        table.GetBuffer().AsSpan(0, (int)table.Length).CopyTo(result.AsSpan(HeadSize));
        BinaryPrimitives.WriteUInt32LittleEndian(result, Magic);
        BinaryPrimitives.WriteInt32LittleEndian(result.AsSpan(4), Version);
        BinaryPrimitives.WriteInt32LittleEndian(result.AsSpan(8), (int)table.Length);
        BinaryPrimitives.WriteUInt32LittleEndian(result.AsSpan(12), Checksum(result.AsSpan(HeadSize)));
        return result;
    }
}
