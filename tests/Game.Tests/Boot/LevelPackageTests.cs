/*
 * Drives package downloads of a sample client against a local web server. The constructor makes
 * client and server anew for each test and points the static download classes at them. A test
 * plans faults on the server, asks for a resource by id or for a level, and steps the host until
 * the outcome shows. It then judges by the GET lines in the server's transcript, by the files in
 * the patched folder and by the text that was read.
 */
using Sample.Servers;

namespace Game.Tests;

/// <summary>A client that was delivered small fetches packages from the web server, which does to them what can happen on the way.</summary>
public sealed class LevelPackageTests : IDisposable
{
    private const string Kind = ResourceTextAsset.ResTypeName;

    /// <summary>
    /// The text joins 3000 remainders below 10007 as hexadecimal: 0, then 7919 as 1EEF, then 15838
    /// % 10007 = 5831 as 16C7. It is the same in each run, so a package that lost or mixed up bytes
    /// can't compare equal.
    /// </summary>
    private static readonly string story = string.Concat(Enumerable.Range(0, 3000).Select(static i => (i * 7919 % 10007).ToString("X")));

    /// <summary>
    /// The columns are id, source and level. The row without a level isn't among what is left to
    /// download, so the tests below count three packages: two of level 2 and one of level 3.
    /// </summary>
    private readonly SampleClient client = new("""
        TextAsset
          1       Art/Near/near
          2       Art/Far/far      level 2
          3       Art/Farther/hill level 2
          4       Art/Last/moon    level 3
        """,
        ("Art/Near/near.txt", "near"), ("Art/Far/far.txt", story), ("Art/Farther/hill.txt", "hill"), ("Art/Last/moon.txt", "moon"));

    private readonly LocalServers servers;

    public LevelPackageTests()
    {
        // Field initialisers run before this body, so the client exists by the time
        // Folders.Packaged is read here. Making the servers in an initialiser too would tie them
        // to the order of the fields.
        servers = new LocalServers(new ServerOptions { WebFolder = Folders.Packaged + "/../downloads" });
        servers.JoinFrames();
        Device.Reachability = Reachability.Local;
        ServiceInfo.LevelRunMode = true;
        DownloadManager.Init(client.Patched, "File://" + client.Patched, "File://" + client.Delivered, client.Delivered, true, null,
            static (url, callLoad, isPassive) => VersionResourceDownLoad.CompareVersionAndDownLoad(url, callLoad, isPassive, 0));
        VersionResourceDownLoad.SetLevelHttpPath(servers.Web.Url + "/patch/");
    }

    private int Requests => servers.Transcript.Lines.Count(static line => line.Contains("<- GET"));

    public void Dispose()
    {
        servers.Dispose();
        client.Dispose();
    }

    /// <summary>
    /// An undisturbed fetch takes two requests. A package reported as missing costs one more,
    /// because that attempt ends with its first request, while one cut off or damaged costs two
    /// more. The other two faults are overcome without asking again.
    /// </summary>
    [Theory]
    [InlineData(null, 2)]
    [InlineData("cut far 900", 4)]
    [InlineData("missing far", 3)]
    [InlineData("wrong far 3000", 4)]
    [InlineData("whole far", 2)]
    [InlineData("slow far 9000", 2)]
    public void A_package_that_the_game_needs_is_fetched_and_read_whole_whatever_happens_once(string? fault, int requests)
    {
        if (fault != null)
            Plan(fault);
        var far = ResourceManager.LoadResource(Kind, 2, null)!;
        // The condition is evaluated while the host steps, so the assertion inside it watches the
        // target file during the whole download and not just at the end.
        Assert.True(Host.StepUntil(() =>
        {
            // Nothing half ever lies where packages are read.
            Assert.True(!File.Exists(client.Patched + "TextAsset/far.asset") || Package.FindDamage(client.Patched + "TextAsset/far.asset") == null);
            return far.IsToAssets;
        }, 900));
        Assert.Equal(story, ((TextAsset)far.res!).Text);
        Assert.Equal(requests, Requests);
        // Temporary files have to be gone after a success too. GetFiles throws if the folder is
        // absent, so LevelTemp itself must still be there.
        Assert.Empty(Directory.GetFiles(Folders.Persistent + "/LevelTemp", "*", SearchOption.AllDirectories));
    }

    /// <summary>
    /// The file exists in both cases, once with no bytes and once with 900 zeros. A check for
    /// existence alone would take it for the package and never ask the server.
    /// </summary>
    [Theory]
    [InlineData(0)]
    [InlineData(900)]
    public void A_package_that_a_power_cut_has_emptied_is_fetched_again(int zeros)
    {
        Directory.CreateDirectory(client.Patched + "TextAsset");
        File.WriteAllBytes(client.Patched + "TextAsset/far.asset", new byte[zeros]);
        Assert.Equal(story, ((TextAsset)client.Load(Kind, 2).res!).Text);
    }

    [Fact]
    public void After_three_failures_those_who_wait_are_told_and_ten_seconds_later_it_is_tried_again()
    {
        using var log = new CapturedLog();
        // Each planned fault spoils one attempt, so three of them use up the attempts of a single
        // load.
        for (var i = 0; i < 3; i++)
            Plan("missing far");
        Assert.True(Load().hasError);
        Assert.Equal(3, Requests);
        // The second load fails at once from what is remembered: the count stays at 3. Only after
        // the virtual clock has moved on by ten seconds does a load reach the server again, which
        // by then has no fault left.
        Assert.True(Load().hasError);
        Assert.Equal(3, Requests);
        Clock.SkipVirtual(10);
        Assert.Equal(story, ((TextAsset)Load().res!).Text);

        // Waits for the callback rather than for the asset, because the callback also comes when
        // loading has failed. The result is then a resource with hasError set.
        QVResourceBase Load()
        {
            QVResourceBase? loaded = null;
            ResourceManager.LoadResource(Kind, 2, resource => loaded = resource);
            Assert.True(Host.StepUntil(() => loaded != null, 900));
            return loaded!;
        }
    }

    [Fact]
    public void What_a_cut_off_download_has_left_is_removed_at_the_next_start()
    {
        // The slow answer keeps the partial file around long enough to be seen before the download
        // is stopped.
        Plan("slow far 2000");
        ResourceManager.LoadResource(Kind, 2, null);
        var part = Folders.Persistent + "/LevelTemp/Resource/TextAsset/far.asset";
        Assert.True(Host.StepUntil(() => File.Exists(part), 600));
        DownLoadHelper.Dispose();
        CoroutineManager.StartCoroutine(VersionResourceDownLoad.CleanVersionResourceDownTempData());
        // No step lies between starting the coroutine and this check, so the cleaning has to
        // remove the file before it first yields.
        Assert.False(File.Exists(part));
    }

    [Fact]
    public void Without_room_or_network_nothing_is_fetched_until_there_is()
    {
        MemoryState.SetPlatform(new NoRoom());
        Device.Reachability = Reachability.None;
        // This is the only time the resource is asked for. The same load must survive both the
        // lack of network and the lack of room, and try again by itself.
        var far = ResourceManager.LoadResource(Kind, 2, null)!;
        Host.Step(60);
        Assert.Equal(0, Requests);
        Device.Reachability = Reachability.Local;
        Assert.True(Host.StepUntil(() => Requests == 1, 600));
        Host.Step(30);
        Assert.False(File.Exists(client.Patched + "TextAsset/far.asset"));
        MemoryState.SetPlatform(null);
        // The attempt that found no room counts as one that stands still.
        Assert.True(Host.StepUntil(() => far.IsToAssets, 1200));
        Assert.NotNull(far.res);
    }

    [Fact]
    public void Levels_are_fetched_in_the_background_one_after_the_other_and_rest_when_asked()
    {
        var told = new List<string>();
        foreach (var name in new[] { "IsDownload", "DownloadResProgress" })
            GameInstance.signals.GetSignal("DownloadOtherResSignal", name).AddListener((_, values) => told.Add(string.Join(' ', values)));
        CoroutineManager.StartCoroutine(ResourceManager.LoadResourceLevelList());
        Assert.True(Host.StepUntil(static () => VersionResourceHelp.isInit));
        Assert.Equal((0, 3), (VersionResourceHelp.m_DownloadCurCount, VersionResourceHelp.m_DownloadAllCount));

        VersionResourceHelp.Wait = true;
        VersionResourceHelp.LoadVersionResource(2);
        VersionResourceHelp.LoadVersionResource(3);
        VersionResourceHelp.LoadVersionResource(3);
        Host.Step(60);
        Assert.Equal(0, Requests);
        // What the game needs doesn't wait.
        client.Load(Kind, 3);
        VersionResourceHelp.Wait = false;
        Assert.True(Host.StepUntil(static () => VersionResourceHelp.Over, 900));
        // A progress line holds the number within the level, the size of the level, the level, the
        // number overall and the total. So "1 2 2 1 3" is the first of two in level 2 and the
        // first of three overall, and "1 1 3 3 3" the only one of level 3. Asking twice for level
        // 3 adds no line.
        Assert.Equal(["True", "1 2 2 1 3", "2 2 2 2 3", "1 1 3 3 3", "False"], told);
        Assert.All(["far", "hill", "moon"], name => Assert.True(File.Exists($"{client.Patched}TextAsset/{name}.asset")));
    }

    [Fact]
    public void What_could_not_be_fetched_in_the_background_is_fetched_when_asked_again()
    {
        using var log = new CapturedLog();
        CoroutineManager.StartCoroutine(ResourceManager.LoadResourceLevelList());
        Assert.True(Host.StepUntil(static () => VersionResourceHelp.isInit));
        // The three faults use up the attempts for far in the first round, which still ends as
        // over with just hill fetched, a count of 1. The second round fetches far and reaches 2.
        for (var i = 0; i < 3; i++)
            Plan("missing far");
        for (var round = 1; round <= 2; round++)
        {
            VersionResourceHelp.LoadVersionResource(2);
            Assert.True(Host.StepUntil(static () => VersionResourceHelp.Over, 900));
            Assert.Equal(round, VersionResourceHelp.m_DownloadCurCount);
        }
    }

    [Fact]
    public void A_client_that_was_installed_whole_has_nothing_to_fetch()
    {
        ServiceInfo.LevelRunMode = false;
        VersionResourceHelp.LoadVersionResource(2);
        // There is no step in between, so the call itself must find that nothing is to be done.
        Assert.True(VersionResourceHelp.Over);
    }

    [Fact]
    public void What_the_game_needed_at_once_counts_as_here()
    {
        // Asked before it is known what is missing: that comes first, and then the level.
        VersionResourceHelp.LoadVersionResource(3);
        // Nor does an early look at a level make it count as complete.
        Assert.Null(VersionResourceHelp.GetVersionResourceList(2));
        CoroutineManager.StartCoroutine(ResourceManager.LoadResourceLevelList());
        Assert.True(Host.StepUntil(static () => VersionResourceHelp.isInit));
        Assert.True(Host.StepUntil(() => File.Exists(client.Patched + "TextAsset/moon.asset") && VersionResourceHelp.Over, 900));
        client.Load(Kind, 2);
        // The file that the game loaded directly isn't a background download, so the count is
        // worked out anew: moon and far make 2. Level 2 then lacks only hill, which makes 3.
        VersionResourceHelp.CalculateDownloadCount();
        Assert.Equal(2, VersionResourceHelp.m_DownloadCurCount);
        VersionResourceHelp.LoadVersionResource(2);
        Assert.True(Host.StepUntil(static () => VersionResourceHelp.Over, 900));
        Assert.Equal(3, VersionResourceHelp.m_DownloadCurCount);
    }

    private void Plan(string fault)
    {
        // A misspelt fault fails the test here. Otherwise the download would run undisturbed and
        // the test would prove nothing.
        Assert.True(WebFault.TryParse(fault, out var planned));
        servers.Web.Faults.Add(planned);
    }

    private sealed class NoRoom : MemoryState
    {
        public override bool JudgeMemoryState(long size) => false;
    }
}
