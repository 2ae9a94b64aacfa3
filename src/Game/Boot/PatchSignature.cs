using System.Security.Cryptography;
using System.Text;

namespace Game;

/// <summary>
/// Patches bring scripts that the client runs. A build that names a public key in its packaged config.xml ("PatchKey", Base64)
/// takes only patches whose signature, a file beside them ending in ".sig", was made with the private one. It covers the
/// archive's name, followed directly by its bytes: under another name an old patch would pass for a new version.
/// </summary>
internal static class PatchSignature
{
    private const int BlockSize = 65536;

    /// <summary>What the client came with counts: a patch must not bring its own key.</summary>
    public static string Key => ClientXml.Value(ConfigFile.instance.StreamingXmlDoc, "PatchKey") ?? "";

    public static bool Verify(string key, string name, string path, byte[] signature)
    {
        using var signer = ECDsa.Create();
        signer.ImportSubjectPublicKeyInfo(Convert.FromBase64String(key), out _);
        using var hash = IncrementalHash.CreateHash(HashAlgorithmName.SHA256);
        // Nobody gains by shifting bytes between the two: the version ends at the name's second "_".
        hash.AppendData(Encoding.UTF8.GetBytes(name));
        using var patch = File.OpenRead(path);
        var block = new byte[BlockSize];
        for (int read; (read = patch.Read(block)) > 0;)
            hash.AppendData(block, 0, read);
        return signer.VerifyHash(hash.GetHashAndReset(), signature, DSASignatureFormat.Rfc3279DerSequence);
    }
}
