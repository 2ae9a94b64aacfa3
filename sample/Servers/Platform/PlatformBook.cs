namespace Sample.Servers;

/// <summary>All accounts of the account platform, kept in one file between runs.</summary>
public sealed class PlatformBook(string? folder)
{
    private const uint FirstId = 500_001;

    private readonly RecordFile<PlatformAccount> file = new(folder, "platform.json");

    public PlatformAccount? FindDevice(string device) => file.Records.Find(account => account.Device == device);

    /// <summary>Nobody else has an address that differs in its case only.</summary>
    public PlatformAccount? FindAddress(string address) =>
        file.Records.Find(account => string.Equals(account.Address, address, StringComparison.OrdinalIgnoreCase));

    public PlatformAccount? FindToken(string token) => file.Records.Find(account => account.HasToken(token));

    public PlatformAccount Add(string? device, string? address)
    {
        var account = new PlatformAccount { Id = FirstId + (uint)file.Records.Count, Device = device, Address = address };
        file.Records.Add(account);
        return account;
    }

    public void Save() => file.Save();
}
