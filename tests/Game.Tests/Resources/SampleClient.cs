/*
 * Gives a test a working client: the sources are written to a temporary folder, the builder turns
 * them into packages, and the static managers are set up on the result. Start then creates the
 * driver and reads the lists through the same queue that later serves the resources. Fetch and
 * Load hide the frames by stepping the host until their item or entry has settled.
 */
using Sample.Builder;

namespace Game.Tests;

/// <summary>
/// A client on packages that the builder made from a few sources, its queue and registries started as the boot does it.
/// </summary>
public sealed class SampleClient : IDisposable
{
    /// <summary>
    /// Updates the queue once a frame. It lives in the open scene and goes with it, so Start has to
    /// be called again after a change of scene.
    /// </summary>
    private sealed class Driver : Component
    {
        protected override void OnFrame() => DownloadManager.Update();
    }

    private readonly DataFolders folders = new();

    public SampleClient(string resources, params (string Path, string Text)[] sources) : this(resources, [], sources)
    {
    }

    public SampleClient(string resources, IReadOnlyList<IAssetMaker> makers, params (string Path, string Text)[] sources)
    {
        var sample = Path.Combine(folders.Outside, "sample");
        foreach (var (path, text) in sources.Append(("resources.txt", resources)))
        {
            var full = Path.Combine(sample, path);
            Directory.CreateDirectory(Path.GetDirectoryName(full)!);
            File.WriteAllText(full, text);
        }
        var build = new Build(sample, folders.Outside) { Makers = makers };
        Assert.True(build.Run(), string.Join('\n', build.Errors));

        // Check mode is static and may still be set by an earlier test.
        ServiceInfo.CheckMode = 0;
        ResourceManager.Init();
        // Answers false for packages that aren't installed, which leaves their entries waiting,
        // and notes the url for the test.
        DownloadManager.Init(Patched, "File://" + Patched, "File://" + Delivered, Delivered, true, null, (url, _, _) =>
        {
            Missing.Add(url);
            return false;
        });
        Start();
    }

    /// <summary>
    /// Ends in a slash like Delivered, as callers append file names directly.
    /// </summary>
    public string Patched => Folders.Persistent + "/Resource/";

    public string Delivered => Folders.Packaged + "/Resource/";

    /// <summary>Packages that aren't installed and have been asked for.</summary>
    public List<string> Missing { get; } = [];

    /// <summary>Reads the lists and drives the queue.</summary>
    public void Start()
    {
        // Has to come first: the reads below wait for downloads that only move while the driver
        // runs.
        new SceneObject("Driver").AddComponent<Driver>();
        ResourceManager.InitEncryptedKey(Read("encrypted.ab"));
        ResourceManager.InitWWWResourceConfig(Read("wwwResource.ab")!);
        if (Read($"zlanguage/{ServiceInfo.Language}/wwwStrResource.ab") is { } texts)
            LanResourceManager.InitWWWResourceConfig(texts);
    }

    /// <summary>
    /// Returns failed downloads too, since IsDone says only that the item has finished.
    /// </summary>
    public DownloadItem Fetch(string url)
    {
        var item = DownloadManager.GetDownload(url, 1, 0, 0, false, 1, false);
        item.loadType = EAssetDownloadType.ELoadFromCacheOrDownload;
        Assert.True(Host.StepUntil(() => item.IsDone));
        return item;
    }

    /// <summary>
    /// Waits until the entry has settled, well or badly, so a test that expects a failure looks at
    /// its res and hasError. An id that isn't listed has no entry to wait for.
    /// </summary>
    public QVResourceBase Load(string kind, uint id)
    {
        var resource = ResourceManager.LoadResource(kind, id, null)!;
        Assert.True(Host.StepUntil(() => resource.IsToAssets));
        return resource;
    }

    public void Dispose() => folders.Dispose();

    /// <summary>
    /// Null when the list couldn't be fetched or isn't a text; Start relies on that to skip a
    /// language without texts.
    /// </summary>
    private TextAsset? Read(string list) => Fetch(list).ToAssets() as TextAsset;
}
