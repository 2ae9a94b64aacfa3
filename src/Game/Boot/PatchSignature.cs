using System.Security.Cryptography;

namespace Game;

/// <summary>
/// Patches bring scripts that the client runs. A build that names a public key in its packaged config.xml ("PatchKey", Base64)
/// takes only patches whose signature, a file beside them ending in ".sig", was made with the private one.
/// </summary>
internal static class PatchSignature
{
    /// <summary>What the client came with counts: a patch must not bring its own key.</summary>
    public static string Key => ClientXml.Value(ConfigFile.instance.StreamingXmlDoc, "PatchKey") ?? "";

    public static bool Verify(string key, string path, byte[] signature)
    {
        using var signer = ECDsa.Create();
        signer.ImportSubjectPublicKeyInfo(Convert.FromBase64String(key), out _);
        using var patch = File.OpenRead(path);
        return signer.VerifyData(patch, signature, HashAlgorithmName.SHA256, DSASignatureFormat.Rfc3279DerSequence);
    }
}
