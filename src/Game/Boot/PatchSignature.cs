using System.Collections;
using System.Security.Cryptography;

namespace Game;

/// <summary>
/// Patches bring scripts that the client runs. A build that names a public key in its packaged config.xml ("PatchKey", Base64)
/// takes only patches whose signature, a file beside them ending in ".sig", was made with the private one.
/// </summary>
internal static class PatchSignature
{
    /// <summary>What the client came with counts: a patch must not bring its own key.</summary>
    private static string Key => ClientXml.Value(ConfigFile.instance.StreamingXmlDoc, "PatchKey") ?? "";

    /// <summary>Fetches and checks the signature; the answer is true when the build asks for none.</summary>
    public static IEnumerator Check(string url, string path, Action<bool> answer)
    {
        var key = Key;
        if (key == "")
        {
            answer(true);
            yield break;
        }
        var request = WebRequest.Get(url + ".sig");
        yield return request;
        if (request.Error != null)
        {
            answer(false);
            yield break;
        }
        var checking = QvThread.Run(() => Verify(key, path, request.Bytes));
        yield return checking;
        answer(checking.Take());
    }

    private static bool Verify(string key, string path, byte[] signature)
    {
        using var signer = ECDsa.Create();
        signer.ImportSubjectPublicKeyInfo(Convert.FromBase64String(key), out _);
        using var patch = File.OpenRead(path);
        return signer.VerifyData(patch, signature, HashAlgorithmName.SHA256, DSASignatureFormat.Rfc3279DerSequence);
    }
}
