using System.Globalization;
using System.Text;

namespace Game;

/// <summary>
/// A repeating-key exclusive-or over texts and bytes, and two forms of text that carry their own key. It hides client
/// files from a casual look and protects no secret. Both built-in keys come from the protocol settings.
/// </summary>
public static class QVEncryptor
{
    private const int ShortKeyLength = 10;
    private const int LengthDigits = 2;

    private static readonly int FlagLength = EncryptInfo.EncryptFlag.Length;

    public static string defultEncryptKey => ProtocolSettings.Current.TextKeys[0];

    private static string KeyEncryptKey => ProtocolSettings.Current.TextKeys[1];

    /// <summary>Enciphers or deciphers; a text without a key stays as it is.</summary>
    public static string Encryptor(string content, string secretKey)
    {
        if (secretKey.Length == 0)
            return content;
        return string.Create(content.Length, (content, secretKey), static (result, source) =>
        {
            for (var i = 0; i < result.Length; i++)
                result[i] = (char)(source.content[i] ^ source.secretKey[i % source.secretKey.Length]);
        });
    }

    public static string Decrypt(string content, string key) => Encryptor(content, key);

    public static string EncryptKey(string key) => Encryptor(key, KeyEncryptKey);

    public static string DecryptKey(string content) => Encryptor(content, KeyEncryptKey);

    /// <summary>Enciphers or deciphers in place.</summary>
    public static byte[] EncryptorByte(byte[] content, string secretKey)
    {
        var key = Encoding.ASCII.GetBytes(secretKey);
        for (var i = 0; i < content.Length && key.Length > 0; i++)
            content[i] ^= key[i % key.Length];
        return content;
    }

    /// <summary>Enciphers; with the flag the result opens with the marker and the ten characters of the key.</summary>
    public static string Encrypt(string content, string key, bool addKeyFlag)
    {
        var data = Encryptor(content, key);
        return addKeyFlag ? EncryptInfo.EncryptFlag + EncryptKey(key) + data : data;
    }

    /// <summary>Takes a marked text apart; any other text has no key.</summary>
    public static EncryptInfo GetEncrypInfo(string content)
    {
        var start = FlagLength + ShortKeyLength;
        if (content.Length < start || !content.StartsWith(EncryptInfo.EncryptFlag, StringComparison.Ordinal))
            return new EncryptInfo { EncryptKey = "", EncryptData = content };
        return new EncryptInfo { EncryptKey = DecryptKey(content[FlagLength..start]), EncryptData = content[start..] };
    }

    public static string DecryptData(string data)
    {
        var info = GetEncrypInfo(data);
        return info.EncryptKey.Length > 0 ? Decrypt(info.EncryptData, info.EncryptKey) : ProguardDeEncrypt(data);
    }

    /// <summary>Enciphers with a key of 1 to 99 characters; marker, key length and key go enciphered before the text.</summary>
    public static string ProguardEncrypt(string content, string key) =>
        EncryptKey(EncryptInfo.EncryptFlag) + EncryptKey(key.Length.ToString("D2")) + EncryptKey(key) + Encryptor(content, key);

    /// <summary>Deciphers what <see cref="ProguardEncrypt"/> made; any other text comes back unchanged.</summary>
    public static string ProguardDeEncrypt(string content)
    {
        var start = FlagLength + LengthDigits;
        if (content.Length < start || DecryptKey(content[..FlagLength]) != EncryptInfo.EncryptFlag)
            return content;
        if (!int.TryParse(DecryptKey(content[FlagLength..start]), NumberStyles.None, CultureInfo.InvariantCulture, out var length)
            || length == 0 || content.Length < start + length)
            return content;
        var key = DecryptKey(content[start..(start + length)]);
        return Decrypt(content[(start + length)..], key);
    }

    public static string EncryptFile(string path, string key, bool addFlag) => Encrypt(ReadText(path), key, addFlag);

    public static string EncryptFile(string path) => EncryptFile(path, defultEncryptKey, false);

    public static string DecryptFile(string path) => DecryptData(ReadText(path));

    public static byte[] EncryptFileByte(string path) => EncryptorByte(File.ReadAllBytes(PathGuard.ForReading(path)), defultEncryptKey);

    public static byte[] DecryptFileByte(string path) => EncryptFileByte(path);

    // Scripts name the files, and they may see the client's own folders only.
    private static string ReadText(string path) => File.ReadAllText(PathGuard.ForReading(path));
}
