using System.Security.Cryptography;
using System.Text;

namespace Game;

/// <summary>
/// Preferences that nobody else on the machine may read: login tokens and passwords. They are enciphered with a key that
/// is made at random for this installation and lies in a file of its own, open to the player's user only.
/// </summary>
public static class StoredSecrets
{
    private const string Mark = "sealed:";
    private const int KeySize = 32;
    private const int NonceSize = 12;
    private const int TagSize = 16;

    // Beside the data folder, as the preferences are: updates empty that folder.
    private static string KeyFile => Folders.Persistent + ".key";

    /// <summary>Empty when there is none, or when it was written for another installation. Older clients stored clear text, which is still read.</summary>
    public static string Get(string key)
    {
        var stored = Preferences.GetText(key);
        if (!stored.StartsWith(Mark, StringComparison.Ordinal))
            return stored;
        try
        {
            var bytes = Convert.FromBase64String(stored[Mark.Length..]);
            var clear = new byte[bytes.Length - NonceSize - TagSize];
            using var cipher = new AesGcm(ReadKey(), TagSize);
            cipher.Decrypt(bytes.AsSpan(0, NonceSize), bytes.AsSpan(NonceSize + TagSize), bytes.AsSpan(NonceSize, TagSize), clear, Encoding.UTF8.GetBytes(key));
            return Encoding.UTF8.GetString(clear);
        }
        catch (Exception fault) when (fault is FormatException or CryptographicException or OverflowException or IOException or UnauthorizedAccessException)
        {
            Log.Write(LogLevel.WARN, "The stored {0} can't be read and must be given again", [key]);
            return "";
        }
    }

    /// <summary>A secret that can't be sealed isn't stored: the player gives it again next time.</summary>
    public static void Set(string key, string value)
    {
        if (value.Length == 0)
        {
            Preferences.SetText(key, "");
            return;
        }
        var clear = Encoding.UTF8.GetBytes(value);
        var bytes = new byte[NonceSize + TagSize + clear.Length];
        RandomNumberGenerator.Fill(bytes.AsSpan(0, NonceSize));
        byte[] sealing;
        try
        {
            sealing = ReadKey();
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            Log.Write(LogLevel.WARN, "{0} isn't stored: {1}", [key, fault.Message]);
            Preferences.SetText(key, "");
            return;
        }
        using var cipher = new AesGcm(sealing, TagSize);
        cipher.Encrypt(bytes.AsSpan(0, NonceSize), clear, bytes.AsSpan(NonceSize + TagSize), bytes.AsSpan(NonceSize, TagSize), Encoding.UTF8.GetBytes(key));
        Preferences.SetText(key, Mark + Convert.ToBase64String(bytes));
    }

    private static byte[] ReadKey()
    {
        if (File.Exists(KeyFile) && File.ReadAllBytes(KeyFile) is { Length: KeySize } known)
            return known;
        var key = RandomNumberGenerator.GetBytes(KeySize);
        SafeFile.WriteAllBytes(KeyFile, key, isPrivate: true);
        return key;
    }
}
