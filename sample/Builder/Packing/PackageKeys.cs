using System.Buffers.Binary;
using System.Security.Cryptography;
using System.Text;

namespace Sample.Builder;

/// <summary>The disguise of keyed packages: the file is named by a digest and its bytes are combined with a key. It keeps no secrets.</summary>
public static class PackageKeys
{
    public static string KeyOf(string package) => Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(package)))[..16];

    /// <summary>The element of the key list that stands for a package.</summary>
    public static string ElementOf(string package) => "K" + package.Replace('/', '_');

    public static string FileNameOf(string package, string key)
    {
        var slash = package.LastIndexOf('/') + 1;
        return package[..slash] + Convert.ToHexStringLower(MD5.HashData(Encoding.UTF8.GetBytes(package[slash..] + ".asset" + key)));
    }

    public static byte[] Apply(byte[] bytes, string key)
    {
        var result = (byte[])bytes.Clone();
        for (var i = 0; i < result.Length; i++)
            result[i] ^= (byte)key[i % key.Length];
        return result;
    }

    /// <summary>A number that changes with the content: the version by which caches tell packages apart.</summary>
    public static uint Hash(ReadOnlySpan<byte> bytes) => BinaryPrimitives.ReadUInt32LittleEndian(SHA256.HashData(bytes));
}
