using System.Security.Cryptography;

namespace Sample.Servers;

/// <summary>Passwords as they are kept: salted and hashed slowly, so that nobody reads them back.</summary>
internal static class StoredPassword
{
    private const int Rounds = 50_000;

    public static (byte[] Salt, byte[] Hash) Make(string password)
    {
        var salt = RandomNumberGenerator.GetBytes(16);
        return (salt, Hash(password, salt));
    }

    public static bool Is(string password, byte[] salt, byte[] hash) => CryptographicOperations.FixedTimeEquals(hash, Hash(password, salt));

    private static byte[] Hash(string password, byte[] salt) =>
        Rfc2898DeriveBytes.Pbkdf2(password, salt, Rounds, HashAlgorithmName.SHA256, 32);
}
