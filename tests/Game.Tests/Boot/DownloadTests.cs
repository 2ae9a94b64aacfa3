/*
 * Runs the client's downloads against local servers whose web folder the test fills and whose
 * faults it plans. Pack and the constructor put files on offer, Plan adds a fault before the
 * request, and FetchAhead, PathHelper or Announce start the client's work. The host is then
 * stepped until files, settings or log lines show the outcome. Starts reads from the server's
 * transcript where each requested part began, which tells a resumed download from one begun anew.
 */
using System.Diagnostics;
using System.IO.Compression;
using System.Security.Cryptography;
using Sample.Servers;

namespace Game.Tests;

/// <summary>Files that are fetched ahead, the level page and announcements, from a web server that does what can happen on the way.</summary>
public sealed class DownloadTests : IDisposable
{
    private const int Size = 30_000;

    private readonly DataFolders folders = new();
    private readonly LocalServers servers;
    private readonly byte[] content = new byte[Size];

    public DownloadTests()
    {
        // The fixed seed gives the same bytes in each run, and their irregular pattern makes a
        // part stored at the wrong offset fail the comparison.
        new Random(5).NextBytes(content);
        Directory.CreateDirectory(folders.Outside + "/web/patch");
        Directory.CreateDirectory(folders.Outside + "/web/ahead");
        File.WriteAllBytes(folders.Outside + "/web/ahead/later.zip", content);
        servers = new LocalServers(new ServerOptions { WebFolder = folders.Outside + "/web" });
        servers.JoinFrames();
        // Downloads need a network: with Reachability.None they stand still.
        Device.Reachability = Reachability.Local;
    }

    private static string Later => Folders.Persistent + "/later.zip";

    /// <summary>The first bytes of the parts that were asked for.</summary>
    private IEnumerable<int> Starts => servers.Transcript.Lines.Where(static line => line.Contains("bytes="))
        .Select(static line => int.Parse(line[(line.IndexOf("bytes=") + 6)..line.LastIndexOf('-')]));

    public void Dispose()
    {
        // The servers stop first, since they serve from a folder that is deleted next.
        servers.Dispose();
        folders.Dispose();
    }

    /// <summary>
    /// The numbers at the end are the expected starts, in order. A transfer cut after 12,000 bytes
    /// goes on at 12,000, and 9,000 stored bytes lead to one request from 9,000. A file of full
    /// size needs no request, while one that is 5 bytes too long is fetched again from 0.
    /// </summary>
    [Theory]
    [InlineData(0, null, 0)]
    [InlineData(0, "cut /ahead 12000", 0, 12_000)]
    [InlineData(0, "busy /ahead", 0)]
    [InlineData(0, "refused /ahead 408", 0)]
    [InlineData(0, "refused /ahead 429", 0)]
    [InlineData(9_000, null, 9_000)]
    [InlineData(9_000, "whole /ahead", 9_000)]
    [InlineData(Size, null)]
    [InlineData(Size + 5, null, 0)]
    public void A_file_fetched_ahead_goes_on_from_what_is_stored(int stored, string? fault, params int[] starts)
    {
        if (stored > 0)
            File.WriteAllBytes(Later, [.. content.Take(stored), .. new byte[Math.Max(0, stored - Size)]]);
        Plan(fault);
        FetchAhead();
        Assert.True(Host.StepUntil(IsThere, 900));
        Assert.Equal(starts, Starts);
    }

    [Fact]
    public void A_network_that_goes_away_and_a_disk_that_is_full_only_delay_it()
    {
        using var full = new FullDevice(Later);
        FetchAhead();
        Assert.True(Host.StepUntil(() => Starts.Count() == 1, 900));
        Host.Step(30);
        // Removing the full device gives the download room again; what was requested until then
        // could not be stored.
        File.Delete(Later);
        // The slow answer keeps the download running long enough for the network to be taken away
        // in the middle of it.
        Plan("slow /ahead 20000");
        // The check for a missing link target keeps the full device from being mistaken for a
        // stored file.
        Assert.True(Host.StepUntil(static () => File.Exists(Later) && new FileInfo(Later) is { LinkTarget: null, Length: > 0 }, 4500));
        Device.Reachability = Reachability.None;
        Host.Step(120);
        var stored = (int)new FileInfo(Later).Length;
        Assert.InRange(stored, 1, Size - 1);
        Device.Reachability = Reachability.Local;
        Assert.True(Host.StepUntil(IsThere, 900));
        // The last request must begin at exactly the size that was stored when the network went.
        Assert.Equal(stored, Starts.Last());
    }

    [Theory]
    [InlineData("../../config.xml")]
    [InlineData("version.xml")]
    [InlineData("sendLogCache")]
    [InlineData(".hidden")]
    [InlineData("a\\b.zip")]
    [InlineData("gone.zip")]
    [InlineData("locked.zip")]
    public void The_clients_own_files_and_missing_or_refused_ones_are_passed_over(string name)
    {
        using var log = new CapturedLog();
        File.WriteAllBytes(folders.Outside + "/web/ahead/locked.zip", [1]);
        Plan("refused /locked 403");
        PreDownLoadManager.instance.InsertDownLoadInfo($"{servers.Web.Url}/ahead/{name}");
        PreDownLoadManager.instance.InsertDownLoadInfo("no_address.zip");
        // later.zip is queued behind the names that are passed over, so its arrival proves that
        // they do not block the queue. The folder must then hold nothing else.
        FetchAhead();
        Assert.True(Host.StepUntil(IsThere, 900));
        Assert.Equal([Later], Directory.GetFiles(Folders.Persistent));
    }

    [Fact]
    public void More_than_was_announced_is_not_stored()
    {
        using var log = new CapturedLog();
        var offered = folders.Outside + "/web/ahead/later.zip";
        File.WriteAllBytes(offered, new byte[1000]);
        Plan("whole /ahead");
        FetchAhead();
        // The file may be swapped only after the server has announced 1,000 bytes. The answer that
        // follows then brings 30,000.
        Assert.True(Host.StepUntil(() => servers.Transcript.Lines.Exists(static line => line.Contains("200 OK 1000 bytes"))));
        File.WriteAllBytes(offered, content);
        // Also stops when the file is complete, so that a client which stored too much fails at
        // the next assert instead of running into the time limit.
        Assert.True(Host.StepUntil(() => log.Lines.Exists(static line => line.Contains("more than was announced")) || IsThere()));
        Assert.False(File.Exists(Later));
        Assert.True(Host.StepUntil(IsThere, 900));
    }

    /// <summary>
    /// The file that is already there keeps its own text although the archive holds one of the same
    /// name. The new file must arrive whole despite the fault, and no archive may remain in the
    /// persistent folder.
    /// </summary>
    [Theory]
    [InlineData(null)]
    [InlineData("cut /patch 5000")]
    [InlineData("wrong /patch 20000")]
    [InlineData("missing /patch")]
    public void The_level_page_is_installed_whole_beside_what_is_there(string? fault)
    {
        Directory.CreateDirectory(Folders.Persistent + "/Resource");
        File.WriteAllText(Folders.Persistent + "/Resource/known", "own");
        Pack("voices.zip", ("Resource/known", [1]), ("Resource/voice", content));
        Plan(fault);
        PathHelper.DudgeDownLoadLvlPage(servers.Web.Url + "/patch/voices.zip", "Page");
        // Who needs it now asks a second time, and no second worker writes to the file.
        CoroutineManager.StartCoroutine(HttpDownLoadManager.instance.DownLoadLvlPage(servers.Web.Url + "/patch/voices.zip", "Page"));
        Assert.True(Host.StepUntil(static () => Preferences.GetInt("Page") == 1, 1200));
        Assert.Equal("own", File.ReadAllText(Folders.Persistent + "/Resource/known"));
        Assert.Equal(content, File.ReadAllBytes(Folders.Persistent + "/Resource/voice"));
        Assert.Empty(Directory.GetFiles(Folders.Persistent));
    }

    [Fact]
    public void A_level_page_that_finds_no_room_tells_the_player_and_is_not_fetched_again()
    {
        using var log = new CapturedLog();
        Directory.CreateDirectory(Folders.Persistent + "/Resource");
        // The full device takes the place of the partial file that "voice" is unpacked to, so the
        // download succeeds and the installation runs out of room.
        using var full = new FullDevice(Folders.Persistent + "/Resource/voice.part");
        Pack("voices.zip", ("Resource/voice", content));
        var words = new SceneObject("words").AddComponent<Label>();
        PathHelper.DudgeDownLoadLvlPage(servers.Web.Url + "/patch/voices.zip", "Page");
        PathHelper.DoDownLoadLvlPageDirect("Page", new SceneObject("state").AddComponent<Label>(), words, new SceneObject("bar").AddComponent<ProgressBar>(), new SceneObject("marker"));
        Assert.True(Host.StepUntil(() => words.Text == "{502237}", 900));
        Assert.True(Host.StepUntil(static () => Preferences.GetInt("Page") == 1, 4500));
        // One request from 0 shows that the stored archive was used for what came after the
        // message.
        Assert.Equal([0], Starts);
    }

    /// <summary>
    /// Only new.zip exists on the server. The single archive left at the end is the player's own
    /// file of that name, so the downloaded one has been removed.
    /// </summary>
    [Fact]
    public void Of_the_announcements_the_last_archive_is_unpacked()
    {
        Pack("new.zip", ("Announcement/EN.txt", content));
        // The server has chosen the name of an archive that is being installed.
        File.WriteAllText(Folders.Persistent + "/new.zip", "own");
        Announce(servers.Web.Url + "/patch/", "old.zip", "new.zip");
        Assert.Equal(content, File.ReadAllBytes(Folders.Persistent + "/Announcement/EN.txt"));
        Assert.Equal("own", File.ReadAllText(Folders.Persistent + "/new.zip"));
        Assert.Single(Directory.GetFiles(Folders.Persistent, "*.zip", SearchOption.AllDirectories));
    }

    /// <summary>
    /// Tries a bare path and a file address, both as an announcement and as a file fetched ahead.
    /// Announce still waits for its signal, so a refused address must not leave the client hanging.
    /// </summary>
    [Theory]
    [InlineData("")]
    [InlineData("file://")]
    public void A_server_cannot_name_a_file_of_this_machine(string scheme)
    {
        using var log = new CapturedLog();
        Pack("private.zip", ("diary", content));
        var address = $"{scheme}{folders.Outside}/web/patch/";
        Announce(address, "private.zip");
        PreDownLoadManager.instance.InsertDownLoadInfo(address + "private.zip");
        FetchAhead();
        Assert.True(Host.StepUntil(IsThere, 900));
        Assert.Equal([Later], Directory.GetFiles(Folders.Persistent));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_signed_archive_cannot_be_replaced_while_it_waits_its_turn(bool isLevelPage)
    {
        using var log = new CapturedLog();
        using var signer = ECDsa.Create(ECCurve.NamedCurves.nistP256);
        // The client checks signatures with the key from this file, so it is written and loaded
        // before anything is downloaded.
        File.WriteAllText(Folders.Packaged + "/config.xml", $"""<Config><PatchKey Value="{Convert.ToBase64String(signer.ExportSubjectPublicKeyInfo())}"/></Config>""");
        CoroutineManager.StartCoroutine(ConfigFile.instance.LoadStreamingConfigFile());
        var (signed, unsigned) = (folders.Outside + "/web/patch/later.zip", folders.Outside + "/web/ahead/later.zip");
        Pack("later.zip", ("Resource/script", [6]));
        // Pack writes only to the patch folder and cannot overwrite, so the unsigned archive is
        // moved away before a signed one of the same name is made. Their scripts differ, one byte
        // against 30,000, which shows later which of them was installed.
        File.Move(signed, unsigned, overwrite: true);
        Pack("later.zip", ("Resource/script", content));
        // The signature covers the file name followed by the bytes of the archive, so it would not
        // fit the same archive under another name.
        File.WriteAllBytes(signed + ".sig", signer.SignData([.. "later.zip"u8, .. File.ReadAllBytes(signed)], HashAlgorithmName.SHA256, DSASignatureFormat.Rfc3279DerSequence));

        // An archive that is a pipe keeps the turn until its other end is opened.
        var pipe = folders.Outside + "/pipe";
        using (var mkfifo = Process.Start("mkfifo", pipe))
            mkfifo.WaitForExit();
        Decompression.Unpack(pipe, folders.Outside, true);
        if (isLevelPage)
            PathHelper.DudgeDownLoadLvlPage(servers.Web.Url + "/patch/later.zip", "Page");
        else
            AnnouncementManager.instance.UpdateAnnouncement(new UpdateInfo { szResAddr = servers.Web.Url + "/patch/", szResPatch = ["later.zip"] });
        AwaitAllButThePipe();
        FetchAhead();
        AwaitAllButThePipe();
        Assert.Equal(File.ReadAllBytes(unsigned), File.ReadAllBytes(Later));
        // Opening the pipe for writing and closing it at once ends the blocked read and frees the
        // turn. The waiting archive is installed only now, after the unsigned one has been stored
        // under the same name.
        File.Open(pipe, FileMode.Open, FileAccess.Write, FileShare.ReadWrite).Dispose();

        Assert.True(Host.StepUntil(static () => File.Exists(Folders.Persistent + "/Resource/script")));
        Assert.Equal(content, File.ReadAllBytes(Folders.Persistent + "/Resource/script"));
        Assert.True(Host.StepUntil(static () => Directory.GetFiles(Folders.Persistent + "/temp").Length == 0));

        // Waits until the blocked unpacking is the only work left for five frames in a row. Any
        // other count sets the tally back: 1, 1, 2, 1 gives 1, 2, 0, 1.
        static void AwaitAllButThePipe()
        {
            var quietFrames = 0;
            Assert.True(Host.StepUntil(() => (quietFrames = RealWork.Count == 1 ? quietFrames + 1 : 0) == 5));
        }
    }

    private static void Announce(string address, params List<string> names)
    {
        var told = 0;
        // The listener is added before the update starts, so a signal that comes at once is not
        // missed.
        GameInstance.signals.load.unpackAnnouncementComplete.AddListener(() => told++);
        AnnouncementManager.instance.UpdateAnnouncement(new UpdateInfo { szResAddr = address, szResPatch = names });
        Assert.True(Host.StepUntil(() => told == 1, 900));
    }

    private void FetchAhead()
    {
        PreDownLoadManager.instance.InsertDownLoadInfo(servers.Web.Url + "/ahead/later.zip");
        PathHelper.DownLoadPreDownLoad();
        // The second call comes while the first is under way and must not start another transfer;
        // the tests that compare Starts would show it.
        PathHelper.DownLoadPreDownLoad();
    }

    /// <summary>
    /// The cheap checks come first, so the content is read only when the file exists with its full
    /// size.
    /// </summary>
    private bool IsThere() => File.Exists(Later) && new FileInfo(Later).Length == Size && File.ReadAllBytes(Later).AsSpan().SequenceEqual(content);

    private void Plan(string? fault)
    {
        if (fault == null)
            return;
        // A fault that cannot be parsed fails the test, which would otherwise run against a server
        // without faults.
        Assert.True(WebFault.TryParse(fault, out var planned));
        servers.Web.Faults.Add(planned);
    }

    private void Pack(string name, params (string Path, byte[] Content)[] files)
    {
        using var archive = ZipFile.Open($"{folders.Outside}/web/patch/{name}", ZipArchiveMode.Create);
        foreach (var (path, bytes) in files)
        {
            // Without compression the archive is larger than its 30,000 bytes of content, so
            // faults at 5,000 or 20,000 bytes fall inside it.
            using var entry = archive.CreateEntry(path, CompressionLevel.NoCompression).Open();
            entry.Write(bytes);
        }
    }
}
