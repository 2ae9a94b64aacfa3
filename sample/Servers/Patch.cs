using System.Globalization;

namespace Sample.Servers;

/// <summary>A patch archive in the web folder, named prefix_version_kilobytes.zip.</summary>
internal sealed record Patch(string Name, int Version, int Kilobytes, uint Checksum)
{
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
        return new Patch(Path.GetFileName(path), version, kilobytes, Sum(File.ReadAllBytes(path)));
    }

    /// <summary>CRC-32 from the highest bit on, without a final inversion; not the one that zip archives use.</summary>
    internal static uint Sum(byte[] bytes)
    {
        var sum = uint.MaxValue;
        foreach (var one in bytes)
        {
            sum ^= (uint)one << 24;
            for (var bit = 0; bit < 8; bit++)
                sum = sum << 1 ^ (sum >> 31) * 0x04C11DB7;
        }
        return sum;
    }
}
