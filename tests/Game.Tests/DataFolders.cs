namespace Game.Tests;

/// <summary>A new run of the game on a virtual clock, with data folders of its own that are removed at the end of the test.</summary>
public sealed class DataFolders : IDisposable
{
    private readonly string earlierPersistent = Folders.Persistent;
    private readonly string earlierPackaged = Folders.Packaged;
    private readonly string root = Directory.CreateTempSubdirectory("client%20").FullName;

    public DataFolders()
    {
        Folders.Persistent = Path.Combine(root, "data");
        Folders.Packaged = Path.Combine(root, "packaged");
        Directory.CreateDirectory(Folders.Packaged);
        GameInstance.Reset();
        Host.StartHeadless();
    }

    /// <summary>Beside the data folders, not in them.</summary>
    public string Outside => root;

    public void Dispose()
    {
        GameInstance.Reset();
        Folders.Persistent = earlierPersistent;
        Folders.Packaged = earlierPackaged;
        Directory.Delete(root, recursive: true);
    }
}
