namespace Game;

/// <summary>A package file as it was at one moment, to see whether another has taken its place.</summary>
internal readonly record struct PackageFile(string Path, long Size, DateTime Written)
{
    public static PackageFile At(string path)
    {
        var file = new FileInfo(path);
        return file.Exists ? new PackageFile(path, file.Length, file.LastWriteTimeUtc) : new PackageFile(path, -1, default);
    }
}
