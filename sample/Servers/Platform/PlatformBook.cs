namespace Sample.Servers;

/// <summary>All accounts of the account platform, kept in one file between runs.</summary>
public sealed class PlatformBook
{
    private const uint FirstId = 500_001;

    private readonly RecordFile<PlatformAccount> file;

    public PlatformBook(string? folder)
    {
        file = new RecordFile<PlatformAccount>(folder, "platform.json");
        // An older file holds devices in clear, and must not wait for the next sign-in.
        if (file.Records.Count > 0)
            Save();
    }

    public PlatformAccount? FindDevice(string device) => file.Records.Find(account => account.HasDevice(device));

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
