using System.Security.Cryptography;
using System.Text;

namespace Game;

/// <summary>The account platform's toolbox.</summary>
public static class TarvokPlatformTools
{
    /// <summary>The digest that signs requests: 32 lower-case hexadecimal digits.</summary>
    public static string GetMD5(string data) => Convert.ToHexStringLower(MD5.HashData(Encoding.UTF8.GetBytes(data)));
}
