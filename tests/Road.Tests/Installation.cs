using System.IO.Compression;
using System.Text.Json;
using System.Xml.Linq;

namespace Game.Road;

/// <summary>An installed client that has never been started: the packaged sample world, an empty data folder and what the servers offer.</summary>
public sealed class Installation : IDisposable
{
    public Installation()
    {
        foreach (var file in Directory.EnumerateFiles(SampleWorld.Folder + "/packaged", "*", SearchOption.AllDirectories))
        {
            var copy = Folder + "/packaged/" + Path.GetRelativePath(SampleWorld.Folder + "/packaged", file);
            Directory.CreateDirectory(Path.GetDirectoryName(copy)!);
            File.CreateSymbolicLink(copy, file);
        }
        Directory.CreateDirectory(Folder + "/web/patch");
    }

    public string Folder { get; } = Directory.CreateTempSubdirectory("road%20").FullName;

    /// <summary>The version of the archive that a first start installs.</summary>
    public int BaseVersion => int.Parse(
        XDocument.Load(SampleWorld.Folder + "/packaged/config.xml").Root!.Element("ResVer")!.Attribute("Value")!.Value);

    /// <summary>A value that the client has stored.</summary>
    public string Preference(string key) =>
        JsonSerializer.Deserialize<Dictionary<string, string>>(File.ReadAllText(Folder + "/data.preferences.json"))![key];

    /// <summary>All that client and servers have put down.</summary>
    public static IEnumerable<string> Written(string folder) => Directory.GetFiles(folder, "*", SearchOption.AllDirectories)
        .Where(static file => !file.Contains("/packaged/")).Select(File.ReadAllText);

    /// <summary>What client and servers have written for people to read or to send away.</summary>
    public List<string> Logs
    {
        get
        {
            string[] kinds = ["*.log", "sendLogCache", "transcript.txt"];
            return [.. kinds.SelectMany(kind => Directory.GetFiles(Folder, kind, SearchOption.AllDirectories) is { Length: > 0 } files
                ? files : throw new FileNotFoundException($"Nobody has written {kind}")).Select(File.ReadAllText)];
        }
    }

    /// <summary>Puts a patch on the web server that is so many versions above the packaged one.</summary>
    public void Offer(int above, params (string Path, byte[] Content)[] files)
    {
        var bytes = Pack(files);
        File.WriteAllBytes($"{Folder}/web/patch/patch_{BaseVersion + above}_{Math.Max(1, bytes.Length / 1024)}.zip", bytes);
    }

    /// <summary>Puts an archive there that the update server doesn't list by itself.</summary>
    public void Offer(string name, params (string Path, byte[] Content)[] files) => File.WriteAllBytes($"{Folder}/web/patch/{name}", Pack(files));

    /// <summary>Leaves to the web server what a small client fetches while one plays.</summary>
    public void Shrink()
    {
        const string levels = "fenbao/android/";
        var offered = SampleWorld.Folder + "/downloads/patch/";
        foreach (var file in Directory.EnumerateFiles(offered, "*", SearchOption.AllDirectories))
        {
            var name = Path.GetRelativePath(offered, file);
            Directory.CreateDirectory(Path.GetDirectoryName($"{Folder}/web/patch/{name}")!);
            File.CreateSymbolicLink($"{Folder}/web/patch/{name}", file);
            if (name.StartsWith(levels))
                File.Delete($"{Folder}/packaged/{name[levels.Length..]}");
        }
        using var page = ZipFile.OpenRead(offered + "voices.zip");
        foreach (var entry in page.Entries)
            File.Delete($"{Folder}/packaged/{entry.FullName}");
    }

    private static byte[] Pack((string Path, byte[] Content)[] files)
    {
        var bytes = new MemoryStream();
        using (var zip = new ZipArchive(bytes, ZipArchiveMode.Create, true))
        {
            foreach (var (path, content) in files)
            {
                using var entry = zip.CreateEntry(path, CompressionLevel.NoCompression).Open();
                entry.Write(content);
            }
        }
        return bytes.ToArray();
    }

    public void Dispose() => Directory.Delete(Folder, recursive: true);
}
