using System.Collections.Concurrent;
using System.Globalization;
using System.IO.Hashing;

namespace Sample.Servers;

/// <summary>A patch archive in the web folder, named prefix_version_kilobytes.zip.</summary>
internal sealed record Patch(string Archive, int Version, int Kilobytes)
{
    /// <summary>CRC-32 from the highest bit on, without a final inversion; not the one that zip archives use.</summary>
    private static readonly Crc32ParameterSet crc = Crc32ParameterSet.Create(0x04C11DB7, uint.MaxValue, 0, reflectValues: false);

    // Clients wait three seconds for an answer, and everybody in the world waits with them: an archive is read once.
    private static readonly ConcurrentDictionary<(string Archive, long Size, DateTime Time), uint> sums = [];

    public string Name => Path.GetFileName(Archive);

    public uint Checksum
    {
        get
        {
            using var file = File.OpenRead(Archive);
            return sums.GetOrAdd((Archive, file.Length, File.GetLastWriteTimeUtc(file.SafeFileHandle)), _ =>
            {
                var sum = new Crc32(crc);
                sum.Append(file);
                return sum.GetCurrentHashAsUInt32();
            });
        }
    }

    /// <summary>The patches that lead a client from its version to the newest, in order.</summary>
    public static List<Patch> Above(int version, string? webFolder)
    {
        var folder = Path.Combine(webFolder ?? "", "patch");
        if (webFolder == null || !Directory.Exists(folder))
            return [];
        return [.. Directory.GetFiles(folder, "*_*_*.zip").Select(Read).Where(patch => patch.Version > version).OrderBy(patch => patch.Version)];
    }

    private static Patch Read(string path)
    {
        var parts = Path.GetFileNameWithoutExtension(path).Split('_');
        _ = int.TryParse(parts[1], CultureInfo.InvariantCulture, out var version);
        _ = int.TryParse(parts[2], CultureInfo.InvariantCulture, out var kilobytes);
        return new Patch(path, version, kilobytes);
    }
}
