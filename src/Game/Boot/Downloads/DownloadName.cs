namespace Game;

/// <summary>
/// Where a file that a server names is stored: in the data folder, under the last part of its address. The client's own
/// settings, histories and logs lie there too, and no server gets to write them.
/// </summary>
internal static class DownloadName
{
    private static readonly string[] ownKinds = ["", ".xml", ".txt", ".json", ".log", ".key"];

    /// <summary>Null when the name can't be taken.</summary>
    public static string? PathOf(string url)
    {
        var name = url[(url.LastIndexOf('/') + 1)..];
        if (name.StartsWith('.') || name.IndexOfAny(['\\', ':', '?', '\0']) >= 0 || ownKinds.Contains(Path.GetExtension(name).ToLowerInvariant()))
        {
            Log.Write(LogLevel.ERROR, "\"{0}\" is no name for a download and is left out", [name]);
            return null;
        }
        return Path.Combine(Folders.Persistent, name);
    }
}
