namespace Sample.Servers;

/// <summary>All accounts, kept in one file between runs.</summary>
public sealed class AccountBook
{
    private const uint FirstId = 1001;
    private const uint FirstRole = 1_000_001;

    private readonly RecordFile<Account> file;

    public AccountBook(string? folder)
    {
        file = new RecordFile<Account>(folder, "accounts.json");
        // older books began lower, where clients expect other people than players
        foreach (var role in accounts.SelectMany(static account => account.Roles).Where(static role => role.Id < FirstRole))
            role.Id += FirstRole - 100_001;
    }

    private List<Account> accounts => file.Records;

    /// <summary>The account that a player has made here himself.</summary>
    public Account? Find(string name) => Find("", name);

    /// <summary>The account of somebody whom a platform signs in; it has a name of its own there.</summary>
    public Account? Find(string platform, string user) => accounts.Find(account => account.Platform == platform && account.Name == user);

    public Account? Find(uint id) => accounts.Find(account => account.Id == id);

    /// <summary>Null when the name is empty or taken.</summary>
    public Account? Create(string name, string password)
    {
        if (name.Length == 0 || Find(name) != null)
            return null;
        var account = Add("", name);
        account.SetPassword(password);
        Save();
        return account;
    }

    /// <summary>Nobody can sign in to it with a password until it is given one.</summary>
    public Account Add(string platform, string user)
    {
        var account = new Account { Id = FirstId + (uint)accounts.Count, Platform = platform, Name = user };
        accounts.Add(account);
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

    public void Save() => file.Save();
}
