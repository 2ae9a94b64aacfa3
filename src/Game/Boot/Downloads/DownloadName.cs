namespace Game;

/// <summary>
/// Where a file that a server names is stored: in the data folder, under the last part of its address. The client's own
/// settings, histories and logs lie there too, and no server gets to write them.
/// </summary>
internal static class DownloadName
{
    private static readonly string[] ownKinds = ["", ".xml", ".txt", ".json", ".log", ".key"];

    /// <summary>Null when the name can't be taken, or the address is not on the web: no server gets to read this machine's files.</summary>
    public static string? PathOf(string url)
    {
        if (!Uri.TryCreate(url, UriKind.Absolute, out var address) || address.Scheme is not ("http" or "https"))
        {
            Log.Write(LogLevel.ERROR, "\"{0}\" is no address on the web and is left out", [url]);
            return null;
        }
        var name = url[(url.LastIndexOf('/') + 1)..];
        if (name.StartsWith('.') || name.IndexOfAny(['\\', ':', '?', '\0']) >= 0 || ownKinds.Contains(Path.GetExtension(name).ToLowerInvariant()))
        {
            Log.Write(LogLevel.ERROR, "\"{0}\" is no name for a download and is left out", [name]);
            return null;
        }
        return Path.Combine(Folders.Persistent, name);
    }

    /// <summary>A new path that no server can name, in a folder that each start empties.</summary>
    public static string Private() => $"{Folders.Persistent}/temp/{Guid.NewGuid():N}.zip";
}
