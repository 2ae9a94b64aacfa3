/*
 * Follows log lines from Log.Write to the console, the daily files, the error list and an upload.
 * Start opens the log for chosen systems with both console and local files on, and Listen collects
 * what reaches the console. Lines for files wait in a buffer for each system until OutputLog is
 * called or enough frames have passed. Messages of the engine's own log take another way: they are
 * cached in a file, read back and sent as a form.
 */
using Sample.Servers;

namespace Game.Tests;

public sealed class LogTests : IDisposable
{
    private readonly DataFolders folders = new();
    private readonly List<string> console = [];

    public LogTests()
    {
        EngineLog.PrintsToConsole = false;
        // The event is static, so Dispose has to take this listener off again, or later tests
        // would keep feeding it.
        EngineLog.Received += Listen;
    }

    public void Dispose()
    {
        EngineLog.Received -= Listen;
        EngineLog.PrintsToConsole = true;
        folders.Dispose();
    }

    private void Listen(string message, string stack, LogKind kind) => console.Add($"{kind} {message}");

    private void Start(string systems, LogLevel level = LogLevel.DEBUG, string webPath = "") =>
        Log.Init(Folders.Persistent, webPath, systems, 12, 3, level, (int)(LogOutdevice.eConsole | LogOutdevice.eLocal));

    [Fact]
    public void Chosen_systems_reach_todays_files_by_themselves()
    {
        // Folders from 8, 7 and 1 days ago and one whose name is no date. Only the first is too
        // old: seven days are still kept, and "Crashes" is left alone.
        string[] earlier = [.. new[] { 8, 7, 1 }.Select(static days => TimeUtils.DateTime2DateStr(TimeUtils.LocalNow.AddDays(-days))), "Crashes"];
        foreach (var name in earlier)
            Directory.CreateDirectory($"{Folders.Persistent}/MrbexLog/{name}");
        Start("Default+Arena");
        var time = TimeUtils.DateTime2DateTimeStr(TimeUtils.LocalNow);
        Log.Write(LogLevel.WARN, "Arena", "{0} hits {1}", ["Ember", 5]);
        // This system was not chosen at the start, so its line reaches the console but gets no
        // file.
        Log.Write(LogLevel.ERROR, "Elsewhere", "lost", []);
        // Without level and system the line counts as DEBUG and goes to Default.
        Log.Write("plain {0}", ["text"]);
        // OutputLog is not called here, so the files can only come from the log's own work during
        // these frames.
        Host.Step(240);

        var folder = Folders.Persistent + "/MrbexLog/" + TimeUtils.DateTime2DateStr(TimeUtils.LocalNow);
        Assert.Equal(["Arena.log", "Default.log"], Directory.GetFiles(folder).Select(Path.GetFileName).Order());
        // Those of days older than a week have gone.
        Assert.Equal(earlier[1..].Append(Path.GetFileName(folder)).Order(), Directory.GetDirectories(Path.GetDirectoryName(folder)!).Select(Path.GetFileName).Order());
        var line = $"[WARN] {time}(0) Device:{Device.Name}, Ember hits 5";
        Assert.Equal([line], File.ReadAllLines(folder + "/Arena.log"));
        Assert.Equal(
            ["Warning " + line, $"Error [ERROR] {time}(0) Device:{Device.Name}, lost",
                $"Info [DEBUG] {time}(0) Device:{Device.Name}, plain text"], console);
    }

    [Fact]
    public void In_a_file_that_has_grown_too_big_the_oldest_lines_make_room()
    {
        Start("Default");
        // Creates the file, so that its path can be found and it can be filled from outside.
        Log.Write("first", null);
        Log.OutputLog();
        var file = Directory.GetFiles(Folders.Persistent, "Default.log", SearchOption.AllDirectories).Single();
        // Half a million lines of eleven characters plus a line end make about 6 MB, well above
        // the 4 MB allowed after the next flush.
        File.AppendAllLines(file, Enumerable.Range(0, 500_000).Select(static i => $"line {i:000000}"));
        Log.Write("last", null);
        Log.OutputLog();
        var lines = File.ReadAllLines(file);
        Assert.InRange(new FileInfo(file).Length, 1_000_000, 4_000_000);
        // The cut falls between lines, so the first one left is whole, and "first" has gone with
        // the oldest.
        Assert.Matches("^line [0-9]{6}$", lines[0]);
        Assert.EndsWith(", last", lines[^1]);
    }

    [Fact]
    public void A_day_of_errors_does_not_fill_the_memory()
    {
        Start("Default");
        for (var i = 0; i < 2000; i++)
            Log.Write(LogLevel.ERROR, "{0} is missing", [i]);
        Host.Step();
        var errors = MyExpception.GetErrorList();
        // The newest error must be in the list, so it is the old ones that give way when the total
        // is limited.
        Assert.Contains("1999 is missing", errors[^1]);
        Assert.InRange(errors.Sum(static error => (long)error.Length), 1, 4_000_000);
    }

    [Fact]
    public void A_bad_format_is_logged_as_it_stands()
    {
        Start("Default");
        Log.Write(LogLevel.INFO, "{0} and {1}", ["one"]);
        Log.Write(LogLevel.INFO, "a { brace", null);

        Assert.Collection(
            console,
            first => Assert.EndsWith(", {0} and {1}System.Object[]", first),
            second => Assert.EndsWith(", a { brace", second));
    }

    [Fact]
    public void Lines_below_the_level_leave_no_trace()
    {
        // END ranks above ERROR, so even an error is dropped, and not so much as the log folder is
        // made.
        Start("Silenced", LogLevel.END);
        Log.Write(LogLevel.ERROR, "Silenced", "gone", []);
        Log.OutputLog();

        Assert.Empty(console);
        Assert.False(Directory.Exists(Folders.Persistent + "/MrbexLog"));
    }

    [Fact]
    public void A_buffer_that_no_flush_empties_keeps_the_latest_lines()
    {
        Start("Else");
        for (var i = 0; i <= Log.MAX_LOGS; i++)
            Log.Write(LogLevel.DEBUG, "Crowded", "{0}", [i]);
        Start("Crowded");
        Log.OutputLog();

        var lines = File.ReadAllLines(Directory.GetFiles(Folders.Persistent + "/MrbexLog", "Crowded.log", SearchOption.AllDirectories)[0]);
        Assert.Equal(Log.MAX_LOGS, lines.Length);
        Assert.EndsWith(", 1", lines[0]);
    }

    [Fact]
    public void Captured_messages_are_cached_once_up_to_the_limit_and_uploaded_as_a_form()
    {
        using var servers = new LocalServers();
        servers.JoinFrames();
        Start("Default", webPath: servers.Web.Url + "/log");
        // A second start must not listen to the engine twice, or the message would be cached
        // double.
        Start("Default", webPath: servers.Web.Url + "/log");
        Log.bAutoSendLog = true;
        // Messages that contain the keyword are left out of the cache, as the second one below
        // shows.
        Log.AddFilterKeyword("secret");
        EngineLog.Info("a \"quoted\" 词");
        EngineLog.Info("a secret");
        var cache = Folders.Persistent + "/sendLogCache";
        Assert.Equal("a \"quoted\" 词\n\n", File.ReadAllText(cache));

        // Moves the text from the file into sendStrInfo and deletes the file, so the same messages
        // are not sent again.
        Log.ReadLogMsg(cache);
        Assert.False(File.Exists(cache));
        // The quotes in the device name and in the message must not break the form that carries
        // them.
        Log.SendLogMsg("de\"vice", Log.sendStrInfo);

        Assert.True(Host.StepUntil(() => servers.Web.Logs.Count > 0));
        Assert.Equal("\na \"quoted\" 词\n", servers.Web.Logs[0]);
    }

    [Fact]
    public void The_cache_stops_growing_at_its_limit()
    {
        var path = Folders.Persistent + "/cache";
        // The file is exactly at its limit, so the next message is dropped whole and the old
        // content stays.
        File.WriteAllBytes(path, new byte[Log.logFileMaxSize]);
        Log.WriteLogMsg(path, "more");
        Assert.Equal(Log.logFileMaxSize, new FileInfo(path).Length);
    }
}
