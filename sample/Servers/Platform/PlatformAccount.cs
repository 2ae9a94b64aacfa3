using System.Security.Cryptography;
using System.Text;

namespace Sample.Servers;

/// <summary>
/// One account of the account platform. A device leads to it, a phone number or mail address, or both. Neither its device, its
/// password nor its tokens can be read back from it.
/// </summary>
public sealed class PlatformAccount
{
    /// <summary>Signing in on one more device ends the session that is the oldest.</summary>
    private const int MostSessions = 5;

    public required uint Id { get; init; }

    /// <summary>The device of a visitor, which signs him in like a password. Older files hold it under this name.</summary>
    public string? Device
    {
        init => DeviceHash = value == null ? [] : Hash(value);
    }

    public byte[] DeviceHash { get; init; } = [];

    /// <summary>Phone number or mail address.</summary>
    public string? Address { get; set; }

    public byte[] Salt { get; set; } = [];

    public byte[] PasswordHash { get; set; } = [];

    public List<byte[]> TokenHashes { get; init; } = [];

    /// <summary>1 once the owner has passed the identity check.</summary>
    public int Autherized { get; set; }

    public bool HasDevice(string device) => CryptographicOperations.FixedTimeEquals(DeviceHash, Hash(device));

    public void SetPassword(string password) => (Salt, PasswordHash) = StoredPassword.Make(password);

    public bool HasPassword(string password) => PasswordHash.Length > 0 && StoredPassword.Is(password, Salt, PasswordHash);

    /// <summary>Starts a session and answers its token.</summary>
    public string StartSession()
    {
        var token = Convert.ToHexStringLower(RandomNumberGenerator.GetBytes(16));
        if (TokenHashes.Count == MostSessions)
            TokenHashes.RemoveAt(0);
        TokenHashes.Add(Hash(token));
        return token;
    }

    public bool HasToken(string token)
    {
        var hash = Hash(token);
        return TokenHashes.Exists(known => CryptographicOperations.FixedTimeEquals(known, hash));
    }

    private static byte[] Hash(string secret) => SHA256.HashData(Encoding.UTF8.GetBytes(secret));
}
