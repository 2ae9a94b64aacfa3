using System.Text.Json;

namespace Sample.Servers;

/// <summary>All accounts, kept in one file between runs.</summary>
public sealed class AccountBook
{
    private const uint FirstId = 1001;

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
        var made = new Role { Id = 100_001 + (uint)roles.Count, Server = account.Server, Name = name, Look = look };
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
