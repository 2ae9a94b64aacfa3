/*
 * Checks the ways in which the client records trouble: the local log file, the log stream to a
 * collector, crash reports, screenshots, posted bugs and the frame meter. The constructor installs
 * a Platform component as the SDK manager, so that the version can be set and crash reports can be
 * read back from its list. Files go to the persistent folder of DataFolders, and time moves only
 * as far as Host.Step takes it where a test counts frames.
 */
using System.Net;
using System.Net.Sockets;
using Sample.Servers;

namespace Game.Tests;

public sealed class DiagnosticsTests : IDisposable
{
    /// <summary>A platform of a given version that keeps the crash reports it is handed.</summary>
    private sealed class Platform : PlatformSdkManager, IAndroidObject
    {
        public int Version { get; set; } = 2160;

        public List<string> Crashes { get; } = [];

        public override IAndroidObject CurrentActivity => this;

        public override int GetClientVer() => Version;

        /// <summary>
        /// Accepts only the crash call with exactly one argument; anything else fails the test at
        /// this point.
        /// </summary>
        public void Call(string method, params object[] arguments)
        {
            Assert.Equal("kernoBugAlert", method);
            Crashes.Add((string)Assert.Single(arguments));
        }

        /// <summary>
        /// Answers with the name of the method that was asked for, which is why "getDeviceInfo"
        /// appears as the device in the expected report. The cast works only where T can hold a
        /// string.
        /// </summary>
        public T Call<T>(string method, params object[] arguments) => (T)(object)method;
    }

    private readonly DataFolders folders = new();
    private readonly CapturedLog log = new();
    private readonly Platform platform = new SceneObject("platform").AddComponent<Platform>();

    public DiagnosticsTests()
    {
        platform.Enabled = false;
        PlatformHelp.SdkManager = platform;
        // Tests write the log file directly into this folder, so it has to exist before they
        // begin.
        Directory.CreateDirectory(Folders.Persistent);
    }

    private static string LocalLog => Folders.Persistent + "/LocalLogFile";

    public void Dispose()
    {
        log.Dispose();
        folders.Dispose();
    }

    /// <summary>
    /// The versions lie on both sides of each limit: 2150 and 2199 are written, 2149 and 2200 are
    /// not. Of the two errors only the one that starts with "[ERROR]" is kept, and its braces must
    /// not be taken for a format item.
    /// </summary>
    [Fact]
    public void The_local_log_keeps_notes_and_errors_of_the_watched_versions()
    {
        var file = GameInstance.locaLogManager;
        foreach (var version in new[] { 2149, 2150, 2199, 2200 })
        {
            platform.Version = version;
            file.WriteFile("version {0}", version);
        }
        platform.Version = 2150;
        EngineLog.Error("[ERROR] a {brace}");
        EngineLog.Error("another kind");
        // The log is read only after Reset has let go of the manager that writes it.
        GameInstance.Reset();

        // Cuts the 20 characters of date, time and space from each line; their content is not
        // compared, and a shorter line would throw.
        Assert.Equal(["version 2150", "version 2199", "[ERROR] a {brace}"], File.ReadLines(LocalLog).Select(static line => line["2026-01-01 12:00:00 ".Length..]));
    }

    /// <summary>
    /// The limit is 5 MiB, and a file of exactly that size stays whole. One byte more costs the
    /// file its first 3,670,016 bytes, which leaves 1,572,865. The word at the end shows that the
    /// newest part survives.
    /// </summary>
    [Theory]
    [InlineData(5_242_880, 5_242_880)]
    [InlineData(5_242_881, 1_572_865)]
    public void Only_a_local_log_above_its_limit_is_shortened_at_the_next_start(int size, int left)
    {
        File.WriteAllText(LocalLog, new string('.', size - 4) + "last");
        // Reading the property is what starts the manager, and the shortening happens with that
        // start.
        _ = GameInstance.locaLogManager;
        GameInstance.Reset();

        var text = File.ReadAllText(LocalLog);
        Assert.Equal(left, text.Length);
        Assert.EndsWith(".last", text);
    }

    [Fact]
    public void The_log_stream_reaches_its_collector_and_never_waits_for_it()
    {
        // Port 0 lets the system choose a free port, so the address is read back only after Start.
        using var collector = new TcpListener(IPAddress.Loopback, 0);
        collector.Start();
        GameInstance.hero.ID = 0x01020304;
        LogClient.Connect("127.0.0.1", ((IPEndPoint)collector.LocalEndpoint).Port);
        using var line = collector.AcceptTcpClient();
        // 27 bytes are one whole message here: 24 bytes of header and the three of "abc". The
        // hero's ID stands in it lowest byte first, 04030201, and so does the text length,
        // 03000000.
        var first = new byte[27];
        // Sends again and again until something has arrived, so further copies of "abc" may follow
        // the first; they are left to the later read.
        Assert.True(SpinWait.SpinUntil(() => Send("abc") > 0, 5000));
        line.GetStream().ReadExactly(first);
        Assert.Equal("5A4A564F524E454C 07000000 04030201 00000000 03000000 616263".Replace(" ", ""), Convert.ToHexString(first));

        // Nobody reads: the line is given up instead.
        LogClient.Send(new string('x', 50_000_000), "");
        var rest = new MemoryStream();
        // CopyTo returns only when the sender closes the connection. Fewer than 50 million bytes
        // then prove that the rest was dropped, and the next Send must do no harm without a
        // connection.
        line.GetStream().CopyTo(rest);
        Assert.InRange(rest.Length, 1, 49_999_999);
        LogClient.Send("lost", "");

        int Send(string text)
        {
            LogClient.Send(text, "");
            return line.Available;
        }
    }

    [Fact]
    public void An_exception_is_handed_over_in_four_members_and_an_error_is_not()
    {
        var catcher = new SceneObject("catcher").AddComponent<CatchCrash>();
        EngineLog.Error("only an error");
        catcher.OnLog("no \"wings\"", "at Nest.Fly", LogKind.Exception);

        // Only the hour is taken from the clock, since it depends on the time zone of the machine.
        // Month, day, minute and second are expected without leading zeros.
        var time = Clock.UtcNow.ToLocalTime();
        Assert.Equal(
            $"{{\n\"message\":\"no \"wings\"\",\n\"stacktrace\":\"at Nest.Fly\",\n\"time\":\"2026-1-1 {time.Hour}:0:0\",\n\"device\":\"getDeviceInfo\"\n}}",
            Assert.Single(platform.Crashes));
    }

    /// <summary>
    /// "fell" comes three times with different times, so reports are matched by something other
    /// than their full text. Its file counts 3 and keeps the last report, the one with time 4.
    /// </summary>
    [Fact]
    public void A_desktop_keeps_one_file_for_each_crash_and_counts_repeats()
    {
        var activity = new DesktopActivity();
        foreach (var (message, second) in new[] { ("fell", 1), ("fell", 2), ("slipped", 3), ("fell", 4) })
            activity.Call("kernoBugAlert", $"{{\n\"message\":\"{message}\",\n\"time\":\"{second}\"\n}}");

        var files = Directory.GetFiles(Folders.Persistent + "/MrbexLog/Crashes").Order().Select(File.ReadAllText).ToArray();
        Assert.Equal(["Times: 3\n{\n\"message\":\"fell\",\n\"time\":\"4\"\n}\n", "Times: 1\n{\n\"message\":\"slipped\",\n\"time\":\"3\"\n}\n"], files);
    }

    /// <summary>
    /// A new DesktopActivity stands for each start. Of 60 reports between 10 and 50 files may
    /// remain, and the last by name must hold the newest, number 59.
    /// </summary>
    [Fact]
    public void Crashes_of_many_starts_do_not_fill_the_disk()
    {
        var folder = Folders.Persistent + "/MrbexLog/Crashes";
        for (var start = 0; start < 60; start++)
        {
            new DesktopActivity().Call("kernoBugAlert", $"{{\n\"message\":\"{start}\"\n}}");
            Host.Step(60);
        }
        Assert.InRange(Directory.GetFiles(folder).Length, 10, 50);
        Assert.Contains("\"59\"", File.ReadAllText(Directory.GetFiles(folder).Order().Last()));
    }

    /// <summary>
    /// The first request gets no callback, because a second one follows before a frame has passed.
    /// An empty path makes the manager choose a name of 20 digits in the ScreenShot folder.
    /// </summary>
    [Fact]
    public void Of_two_pictures_of_one_frame_only_the_last_is_reported()
    {
        var reported = new List<string>();
        ScreenShotMgr.instance.CaptureScreen("", path => reported.Add("first " + path));
        var chosen = Folders.Persistent + "/mine.png";
        ScreenShotMgr.instance.CaptureScreen(chosen, reported.Add);
        Host.Step(2);
        Assert.Equal([chosen], reported);
        // The signature of a PNG file has these three letters after its first byte, hence the
        // offset of 1.
        Assert.Equal("PNG"u8, File.ReadAllBytes(chosen).AsSpan(1, 3));

        ScreenShotMgr.instance.CaptureScreen("", reported.Add);
        Host.Step(2);
        Assert.Matches(@"/ScreenShot/\d{20}\.png$", reported[1]);
        Assert.True(File.Exists(reported[1]));
    }

    /// <summary>
    /// The ampersand and the Chinese characters would be damaged by missing or wrong encoding on
    /// the way to the server.
    /// </summary>
    [Fact]
    public void A_bug_is_posted_with_a_picture()
    {
        using var servers = new LocalServers();
        servers.JoinFrames();
        var catcher = new SceneObject("catcher").AddComponent<CatchCrash>();
        CatchCrash.HOST = servers.Web.Url + "/game/";
        catcher.StartRoutine(catcher.uploadBug("a hole & 一个洞"));

        Assert.True(Host.StepUntil(() => servers.Web.Bugs.Count > 0));
        Assert.Equal("a hole & 一个洞", servers.Web.Bugs[0].Text);
        Assert.Equal("PNG"u8, servers.Web.Bugs[0].Picture.AsSpan(1, 3));
    }

    /// <summary>
    /// The figure follows the scale: 60 frames a second times 0.5 gives 30.00, and times 2 gives
    /// 120.00. The 62 frames stepped are slightly more than one second.
    /// </summary>
    [Theory]
    [InlineData(1, "60.00FPS")]
    [InlineData(0.5f, "30.00FPS")]
    [InlineData(2, "120.00FPS")]
    public void The_meter_counts_frames_in_game_time(float scale, string shown)
    {
        Clock.Scale = scale;
        var meter = new SceneObject("meter").AddComponent<FPSM>();
        meter.F_label = new SceneObject("figure").AddComponent<Label>();
        Host.Step(62);
        Assert.Equal(shown, meter.F_label.Text);
    }
}
