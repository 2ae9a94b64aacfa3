using System.Globalization;
using System.Security.Cryptography;

namespace Game;

/// <summary>A login record as the eight texts in which the history's file and the platform layer keep it. The password is sealed.</summary>
internal static class StoredLogin
{
    public static IEnumerable<KeyValuePair<string, string>> Write(XKLoginInfo info) =>
    [
        new("ACC", info.account),
        new("PW", TarvokPlatformTools.Encript(info.password, XKLoginHistory.GetKey())),
        new("XKLoginType", Number((int)info.loginType)),
        new("XKLoginStatus", Number((int)info.loginStatus)),
        new("XKPasswordType", Number((int)info.pwType)),
        new("ServerName", info.serverName),
        new("Autherized", Number(info.autherized)),
        new("ServerAccountId", info.serverAccountId),
    ];

    /// <summary>Null when a text isn't what it should be. Older clients kept no check and no account id.</summary>
    public static XKLoginInfo? Read(Func<string, string?> text)
    {
        if (text("ACC") is not { Length: > 0 } account
            || ReadNumber("XKLoginType") is not { } type || ReadNumber("XKLoginStatus") is not { } status || ReadNumber("XKPasswordType") is not { } kind
            || !int.TryParse(OrZero("Autherized"), NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out var autherized))
            return null;
        try
        {
            return new XKLoginInfo(account, (XKLoginType)type, (XKLoginStatus)status, (XKPasswordType)kind,
                TarvokPlatformTools.Decrypt(text("PW") ?? "", XKLoginHistory.GetKey()), text("ServerName") ?? "", autherized, OrZero("ServerAccountId"));
        }
        catch (Exception fault) when (fault is FormatException or CryptographicException)
        {
            return null;
        }

        uint? ReadNumber(string name) => uint.TryParse(text(name), NumberStyles.None, CultureInfo.InvariantCulture, out var number) ? number : null;

        string OrZero(string name) => text(name) is { Length: > 0 } given ? given : "0";
    }

    private static string Number(int value) => value.ToString(CultureInfo.InvariantCulture);
}
