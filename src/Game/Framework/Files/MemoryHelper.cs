namespace Game;

/// <summary>Frees what the client keeps on the device.</summary>
public static class MemoryHelper
{
    /// <summary>Frees the packages that nothing holds any more.</summary>
    public static void ClearCache() => Package.UnloadUnused();

    /// <summary>Deletes everything the client has stored: downloaded scripts, patches, settings.</summary>
    public static void ClearPrivateContent()
    {
        var folder = Folders.Persistent;
        string[] precious = [Environment.GetFolderPath(Environment.SpecialFolder.UserProfile), Folders.Packaged, AppContext.BaseDirectory];
        if (precious.Any(other => other != "" && PathGuard.IsInside(other, folder)))
            throw new InvalidOperationException($"\"{folder}\" is no folder of the client's own");
        if (Directory.Exists(folder))
            Directory.Delete(folder, recursive: true);
        // The rest of the run still writes there.
        Directory.CreateDirectory(folder);
        Preferences.SetInt(HttpDownLoadManager.LevelPage, 0);
    }
}
