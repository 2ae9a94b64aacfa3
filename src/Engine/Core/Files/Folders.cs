namespace Engine;

/// <summary>
/// The two folders of the client: what it writes and what it was delivered with.
/// CLIENT_DATA_FOLDER and CLIENT_PACKAGED_FOLDER move them.
/// </summary>
public static class Folders
{
    private static string? persistent;
    private static string? packaged;
    private static FileStream? claim;

    /// <summary>Writable, the client's own: some updates empty it whole, so it is never a folder shared with others.</summary>
    public static string Persistent
    {
        get => persistent ??= Prepare(Environment.GetEnvironmentVariable("CLIENT_DATA_FOLDER") ?? DefaultPersistent());
        set => persistent = Prepare(value);
    }

    /// <summary>Delivered with the client and only read.</summary>
    public static string Packaged
    {
        get => packaged ??= Path.GetFullPath(
            Environment.GetEnvironmentVariable("CLIENT_PACKAGED_FOLDER") ?? Path.Combine(AppContext.BaseDirectory, "Packaged"));
        set => packaged = Path.GetFullPath(value);
    }

    public static string PersistentUrl => AddressOf(Persistent);

    public static string PackagedUrl => AddressOf(Packaged);

    /// <summary>Keeps the writable folder for this process until it ends; false when another one has it. What can't be used there is thrown.</summary>
    /// <param name="settings">Names of files in it that the client must be able to read. Others may be somebody else's.</param>
    public static bool ClaimPersistent(string[] settings)
    {
        try
        {
            // Beside the folder, like the preferences: some updates empty it.
            claim ??= new FileStream(Persistent + ".lock", FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
        }
        catch (IOException fault) when (!SafeFile.IsForbidden(fault))
        {
            return false;
        }
        TrySettings(settings);
        return true;
    }

    /// <summary>Who has once started the client as another user, say as root, may have left settings that only that one can read.</summary>
    private static void TrySettings(string[] settings)
    {
        string[] beside = [".preferences.json", ".device", ".key"];
        foreach (var file in beside.Select(static end => Persistent + end).Concat(settings.Select(static name => $"{Persistent}/{name}")).Where(File.Exists))
            File.OpenHandle(file).Dispose();
    }

    /// <summary>Whoever reads an address decodes it.</summary>
    private static string AddressOf(string folder) => "file://" + folder.Replace("%", "%25");

    private static string DefaultPersistent()
    {
        var data = Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.Create);
        return Path.Combine(data.Length > 0 ? data : AppContext.BaseDirectory, "CreatureWorld", "Client");
    }

    private static string Prepare(string folder)
    {
        var full = Path.TrimEndingDirectorySeparator(Path.GetFullPath(folder));
        Directory.CreateDirectory(full);
        return full;
    }
}
