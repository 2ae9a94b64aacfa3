using System.Security.Cryptography;
using System.Text;

namespace Sample.Builder;

/// <summary>Compiles the sample world into the folders that the client and the local servers read.</summary>
public sealed class Build(string sample, string target)
{
    private const string StampName = ".stamp";

    /// <summary>Faults of the sources, one line each. Nothing is written when there are any.</summary>
    public List<string> Errors { get; } = [];

    /// <summary>What is made by code: all there is, unless others are given.</summary>
    public IReadOnlyList<IAssetMaker>? Makers { get; init; }

    /// <summary>Settings of config.xml that shall be others than its own, by name.</summary>
    public IReadOnlyDictionary<string, string> Settings { get; init; } = new Dictionary<string, string>();

    public string Summary { get; private set; } = "";

    public bool Run()
    {
        var stamp = Fingerprint();
        var stampFile = Path.Combine(target, StampName);
        if (File.Exists(stampFile) && File.ReadAllText(stampFile) == stamp)
        {
            Summary = "The sample world is up to date";
            return true;
        }
        Directory.CreateDirectory(target);
        File.Delete(stampFile);

        var makers = Makers ?? [.. Plugins.Find<IAssetMaker>()];
        var store = new MadeAssets(Path.Combine(target, ".made"),
            Modules([typeof(Art.Palette), typeof(SceneObject), .. makers.Select(static maker => maker.GetType())]));
        var madeBefore = store.Load();
        var catalog = Catalog.Import(SourceFile.Find(sample, "Art", "Builtin", "Templates"), madeBefore, makers);
        if (catalog.Made.Any(made => madeBefore.GetValueOrDefault(made.Key) != made.Value))
            store.Save(catalog.Made);
        Errors.AddRange(catalog.Errors);
        var listFile = Path.Combine(sample, "resources.txt");
        var list = ResourceList.Parse("sample/resources.txt", File.Exists(listFile) ? File.ReadAllText(listFile) : "", catalog);
        // With a faulty template missing, the list would complain about it a second time.
        if (Errors.Count == 0)
            Errors.AddRange(list.Errors);
        var isWhole = Errors.Count == 0;

        var output = new BuildOutput(Path.Combine(target, "packaged"));
        var downloads = new BuildOutput(Path.Combine(target, "downloads"));
        var build = new BuildContext(sample, output, downloads, catalog, list.Languages, isWhole ? list.Ids(catalog) : null, Errors)
        {
            Settings = Settings,
        };
        foreach (var step in Plugins.Find<IBuildStep>().Where(step => isWhole || step.StandsAlone))
            step.Run(build);
        // After the steps, since the list names the tables, too.
        if (isWhole)
            new ListWriter(new PackagePlan(catalog, list), list, output, downloads, Settings.GetValueOrDefault("LevelRunMode") != "true").Write();
        if (Errors.Count > 0)
            return false;
        var written = output.Commit() + downloads.Commit();
        SafeFile.WriteAllText(stampFile, stamp);
        Summary = $"{output.Count + downloads.Count} files of the sample world, {written} of them new";
        return true;
    }

    /// <summary>Changes with the code of the programs that hold these classes.</summary>
    private static string Modules(IEnumerable<Type> types) =>
        string.Concat(types.Select(static type => $"{type.Module.ModuleVersionId}\n").Distinct());

    /// <summary>Changes with every source file, with the code that compiles them and with the settings asked for.</summary>
    private string Fingerprint()
    {
        var text = new StringBuilder(Modules([typeof(Build), typeof(Art.Palette), typeof(SceneObject), typeof(Game.Program)]));
        text.AppendJoin('\n', Settings).Append('\n');
        foreach (var path in Directory.EnumerateFiles(sample, "*", SearchOption.AllDirectories).Order(StringComparer.Ordinal))
        {
            var relative = Path.GetRelativePath(sample, path);
            if (relative.EndsWith(".cs") || relative.Contains("/obj/") || relative.Contains("/bin/"))
                continue;
            var info = new FileInfo(path);
            text.Append(relative).Append(' ').Append(info.Length).Append(' ').Append(info.LastWriteTimeUtc.Ticks).Append('\n');
        }
        return Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(text.ToString())));
    }
}
