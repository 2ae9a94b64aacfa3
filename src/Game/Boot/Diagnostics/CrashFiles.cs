using System.Globalization;

namespace Game;

/// <summary>Keeps crash reports as one readable file for each different crash of a run. Its first line counts the repeats.</summary>
internal sealed class CrashFiles
{
    /// <summary>A fault that words itself anew each time must not fill the disk.</summary>
    private const int MostFiles = 50;

    private readonly Dictionary<string, (string File, int Times)> known = [];

    public static string Folder => Folders.Persistent + "/MrbexLog/Crashes";

    public void Add(string report)
    {
        // A repeat differs in its time alone, which stands behind message and stack.
        var time = report.LastIndexOf("\"time\":", StringComparison.Ordinal);
        var crash = time < 0 ? report : report[..time];
        if (!known.TryGetValue(crash, out var kept))
        {
            if (known.Count == MostFiles)
                return;
            var began = Clock.UtcNow.ToLocalTime().ToString("yyyy-MM-dd HHmmss", CultureInfo.InvariantCulture);
            kept.File = $"{Folder}/{began} {known.Count + 1}.txt";
        }
        kept.Times++;
        known[crash] = kept;
        Directory.CreateDirectory(Folder);
        File.WriteAllText(kept.File, $"Times: {kept.Times}\n{report}\n");
        foreach (var old in Directory.GetFiles(Folder).Order(StringComparer.Ordinal).SkipLast(MostFiles))
            File.Delete(old);
    }
}
