namespace Game;

/// <summary>
/// Keeps every file road that scripts can take inside the client's two data folders. Links and dots are resolved
/// first; a path that leads outside is refused.
/// </summary>
public static class PathGuard
{
    /// <summary>The resolved path, when it lies in the persistent or the packaged folder.</summary>
    public static string ForReading(string path) => Confine(path, Folders.Persistent, Folders.Packaged);

    /// <summary>The resolved path, when it lies in the persistent folder.</summary>
    public static string ForWriting(string path) => Confine(path, Folders.Persistent);

    /// <summary>Refuses a file address that leads outside; addresses of other kinds pass.</summary>
    public static string ForRequest(string address)
    {
        if (Uri.TryCreate(address, UriKind.Absolute, out var uri) && !uri.IsFile)
            return address;
        return new Uri(ForReading(uri?.LocalPath ?? address)).AbsoluteUri;
    }

    /// <summary>The name, joined to any folder, stays in it: it isn't rooted and never steps up.</summary>
    public static bool StaysInside(string name) =>
        name.Length > 0 && !Path.IsPathRooted(name) && !name.AsSpan().ContainsAny('\\', ':', '\0') && !name.Split('/').Contains("..");

    /// <summary>The path is the folder or lies below it, by whatever links and dots either is written.</summary>
    public static bool IsInside(string path, string folder)
    {
        var root = Path.TrimEndingDirectorySeparator(Resolve(Path.GetFullPath(folder)));
        var resolved = Path.TrimEndingDirectorySeparator(Resolve(Path.GetFullPath(path)));
        return resolved == root || resolved.StartsWith(Path.EndsInDirectorySeparator(root) ? root : root + Path.DirectorySeparatorChar, StringComparison.Ordinal);
    }

    private static string Confine(string path, params ReadOnlySpan<string> folders)
    {
        foreach (var folder in folders)
        {
            if (IsInside(path, folder))
                return Resolve(Path.GetFullPath(path));
        }
        throw new UnauthorizedAccessException($"\"{path}\" lies outside the client's data folders");
    }

    private static string Resolve(string fullPath)
    {
        var parent = Path.GetDirectoryName(fullPath);
        if (parent is null)
            return fullPath;
        var resolved = Path.Combine(Resolve(parent), Path.GetFileName(fullPath));
        var link = new FileInfo(resolved);
        return link.LinkTarget is null ? resolved : Resolve(link.ResolveLinkTarget(returnFinalTarget: true)!.FullName);
    }
}
