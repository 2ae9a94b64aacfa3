using System.Security.Cryptography;
using System.Text.Json.Serialization;

namespace Sample.Servers;

/// <summary>One account. Neither its password nor its session's secret can be read back from it.</summary>
public sealed class Account
{
    public required uint Id { get; init; }

    public required string Name { get; init; }

    /// <summary>The platform that signs this player in, and to which the name belongs; empty for accounts with a password here.</summary>
    public string Platform { get; init; } = "";

    public byte[] Salt { get; set; } = [];

    public byte[] PasswordHash { get; set; } = [];

    public byte[] SessionHash { get; set; } = [];

    /// <summary>Key name of the game server that the last sign-in chose.</summary>
    public string Server { get; set; } = "";

    /// <summary>Accounts of other platforms that belong to the same player, by the platform's short name.</summary>
    public Dictionary<string, string> Bindings { get; init; } = [];

    public List<Role> Roles { get; init; } = [];

    [JsonIgnore]
    public Role? CurrentRole => Roles.Find(role => role.Server == Server);

    public void SetPassword(string password) => (Salt, PasswordHash) = StoredPassword.Make(password);

    public bool HasPassword(string password) => StoredPassword.Is(password, Salt, PasswordHash);

    /// <summary>Starts a session on a game server and answers its secret.</summary>
    public uint StartSession(string server)
    {
        Server = server;
        // small numbers are refusal codes
        var authorize = (uint)RandomNumberGenerator.GetInt32(1 << 16, int.MaxValue);
        SessionHash = SHA256.HashData(BitConverter.GetBytes(authorize));
        return authorize;
    }

    public bool HasSession(uint authorize) =>
        CryptographicOperations.FixedTimeEquals(SessionHash, SHA256.HashData(BitConverter.GetBytes(authorize)));
}
