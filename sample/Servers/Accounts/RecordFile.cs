using System.Text.Json;

namespace Sample.Servers;

/// <summary>Records that are kept in one file between runs; without a folder they are forgotten at the end.</summary>
internal sealed class RecordFile<T>
{
    private static readonly JsonSerializerOptions format = new() { WriteIndented = true };

    private readonly string? file;

    public RecordFile(string? folder, string name)
    {
        if (folder == null)
            return;
        Directory.CreateDirectory(folder);
        file = Path.Combine(folder, name);
        if (File.Exists(file))
            Records = JsonSerializer.Deserialize<List<T>>(File.ReadAllText(file)) ?? [];
    }

    public List<T> Records { get; } = [];

    public void Save()
    {
        if (file == null)
            return;
        Disk.Write(file, () => SafeFile.WriteAllBytes(file, JsonSerializer.SerializeToUtf8Bytes(Records, format), isPrivate: true));
    }
}
