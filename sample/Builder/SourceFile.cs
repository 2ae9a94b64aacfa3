namespace Sample.Builder;

/// <summary>A file below sample/, named as templates and lists name it: "Art/UI/frame" for sample/Art/UI/frame.png.</summary>
public sealed record SourceFile(string Path, string RelativePath)
{
    public string Name => System.IO.Path.ChangeExtension(RelativePath, null);

    /// <summary>In lower case, with its dot.</summary>
    public string Extension => System.IO.Path.GetExtension(RelativePath).ToLowerInvariant();

    /// <summary>How messages name the file.</summary>
    public string Shown => "sample/" + RelativePath;

    public byte[] ReadBytes() => File.ReadAllBytes(Path);

    public string ReadText() => File.ReadAllText(Path);

    /// <summary>All files below the given folders of the sample, in a fixed order.</summary>
    public static List<SourceFile> Find(string sample, params string[] folders) =>
    [
        .. folders.Select(folder => System.IO.Path.Combine(sample, folder)).Where(Directory.Exists)
            .SelectMany(folder => Directory.EnumerateFiles(folder, "*", SearchOption.AllDirectories))
            .Where(static path => !System.IO.Path.GetFileName(path).StartsWith('.') && !path.Contains("/bin/") && !path.Contains("/obj/"))
            .Select(path => new SourceFile(path, System.IO.Path.GetRelativePath(sample, path).Replace('\\', '/')))
            .OrderBy(static file => file.RelativePath, StringComparer.Ordinal),
    ];
}
