using System.Text.Json;

namespace Sample.Servers;

/// <summary>All accounts, kept in one file between runs.</summary>
public sealed class AccountBook
{
    private const uint FirstId = 1001;
    private const uint FirstRole = 1_000_001;

    private static readonly JsonSerializerOptions format = new() { WriteIndented = true };

    private readonly string? file;
    private readonly List<Account> accounts = [];

    public AccountBook(string? folder)
    {
        if (folder == null)
            return;
        Directory.CreateDirectory(folder);
        file = Path.Combine(folder, "accounts.json");
        if (File.Exists(file))
            accounts = JsonSerializer.Deserialize<List<Account>>(File.ReadAllText(file)) ?? [];
        // older books began lower, where clients expect other people than players
        foreach (var role in accounts.SelectMany(static account => account.Roles).Where(static role => role.Id < FirstRole))
            role.Id += FirstRole - 100_001;
    }

    public Account? Find(string name) => accounts.Find(account => account.Name == name);

    public Account? Find(uint id) => accounts.Find(account => account.Id == id);

    /// <summary>Null when the name is empty or taken.</summary>
    public Account? Create(string name, string password)
    {
        if (name.Length == 0 || Find(name) != null)
            return null;
        var account = new Account { Id = FirstId + (uint)accounts.Count, Name = name };
        account.SetPassword(password);
        accounts.Add(account);
        Save();
        return account;
    }

    /// <summary>Null when the name is taken on that server.</summary>
    public Role? CreateRole(Account account, string name, uint look)
    {
        var roles = accounts.SelectMany(one => one.Roles).ToList();
        if (roles.Exists(role => role.Server == account.Server && role.Name == name))
            return null;
        var made = new Role { Id = FirstRole + (uint)roles.Count, Server = account.Server, Name = name, Look = look };
        // What was in the coat already: lanterns for strays, biscuits for the way, and something off a lantern, or a trumpet.
        foreach (var (kind, amount) in (ReadOnlySpan<(uint, ushort)>)[(610001, 5), (610003, 5), (610010, 3)])
            made.Bag.Add(new Item { Id = made.NextItem++, Kind = kind, Amount = amount });
        account.Roles.Add(made);
        Save();
        return made;
    }

    public void Save()
    {
        if (file == null)
            return;
        File.WriteAllText(file + ".new", JsonSerializer.Serialize(accounts, format));
        File.Move(file + ".new", file, true);
    }
}
