using System.Security.Cryptography;
using System.Text;
using System.Text.RegularExpressions;

namespace Game;

/// <summary>The account platform's toolbox.</summary>
public static partial class TarvokPlatformTools
{
    /// <summary>The digest that signs requests: 32 lower-case hexadecimal digits.</summary>
    public static string GetMD5(string data) => Convert.ToHexStringLower(MD5.HashData(Encoding.UTF8.GetBytes(data)));

    /// <summary>Numbers differ from country to country; the server decides.</summary>
    public static bool IsPhone(string phone) => true;

    public static bool IsMail(string mail) => MailPattern().IsMatch(mail);

    /// <summary>The player has begun to type the part behind the name.</summary>
    public static bool IsHideMailAlert(string mail) => mail.Contains('@');

    public static bool IsPw(string pw) => PasswordPattern().IsMatch(pw);

    /// <summary>Unix time in whole seconds.</summary>
    public static uint GetSysTime() => (uint)Math.Round((Clock.UtcNow - DateTime.UnixEpoch).TotalSeconds);

    /// <summary>Enciphers what the login history keeps. The key has 32 characters.</summary>
    public static string Encript(string text, string key)
    {
        using var cipher = MakeCipher(key);
        return Convert.ToBase64String(cipher.EncryptEcb(Encoding.UTF8.GetBytes(text), PaddingMode.PKCS7));
    }

    public static string Decrypt(string text, string key)
    {
        using var cipher = MakeCipher(key);
        return Encoding.UTF8.GetString(cipher.DecryptEcb(Convert.FromBase64String(text), PaddingMode.PKCS7));
    }

    /// <summary>A text of the string table, or nothing.</summary>
    public static string GetConfigStr(uint id) => StringHelper.FindContent(id) ?? "";

    private static Aes MakeCipher(string key)
    {
        var cipher = Aes.Create();
        cipher.Key = Encoding.UTF8.GetBytes(key);
        return cipher;
    }

    [GeneratedRegex(@"^([\w\-.]+)@([\w\-.]+)(\.[a-zA-Z0-9]+)\z")]
    private static partial Regex MailPattern();

    [GeneratedRegex(@"^[a-zA-Z0-9]{6,16}\z")]
    private static partial Regex PasswordPattern();
}
