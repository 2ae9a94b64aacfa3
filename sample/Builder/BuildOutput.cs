using System.Collections.Concurrent;

namespace Sample.Builder;

/// <summary>A folder that the build fills. Nothing changes on disk before the whole build has succeeded.</summary>
public sealed class BuildOutput(string folder)
{
    private readonly ConcurrentDictionary<string, byte[]> files = new();

    public string Folder { get; } = folder;

    public int Count => files.Count;

    public void Save(string relativePath, byte[] bytes)
    {
        if (!files.TryAdd(relativePath, bytes))
            throw new InvalidOperationException($"{relativePath} is made twice");
    }

    public byte[]? Find(string relativePath) => files.GetValueOrDefault(relativePath);

    /// <summary>Writes what differs and removes what is no longer made; returns how many files were written.</summary>
    public int Commit()
    {
        Directory.CreateDirectory(Folder);
        var written = 0;
        foreach (var (relativePath, bytes) in files)
        {
            var path = Path.Combine(Folder, relativePath);
            if (File.Exists(path) && new FileInfo(path).Length == bytes.Length && File.ReadAllBytes(path).AsSpan().SequenceEqual(bytes))
                continue;
            SafeFile.WriteAllBytes(path, bytes);
            written++;
        }
        foreach (var path in Directory.GetFiles(Folder, "*", SearchOption.AllDirectories))
        {
            if (!files.ContainsKey(Path.GetRelativePath(Folder, path)))
                File.Delete(path);
        }
        return written;
    }
}
