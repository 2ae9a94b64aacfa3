/*
 * Packs the client with the ship command, then runs client and servers as separate processes and
 * judges them by their printed lines and exit codes. The servers get port 0 for each service, so
 * the system picks free ports, which are read back from their output and passed on in the settings
 * for the ship command. The client's working directory is a temporary folder, not the one it was
 * shipped to.
 */
using System.Net;
using System.Net.Sockets;

namespace Game.Road;

/// <summary>The programs as they are handed out, each in a process of its own.</summary>
public sealed class ShippingTests : IDisposable
{
    private const string Shipped = "tests/shipped";
    private const string AccountWindowLoaded = "资源解析完成:Account";

    private readonly string folder = Directory.CreateTempSubdirectory("shipped").FullName;

    public void Dispose() => Directory.Delete(folder, recursive: true);

    [Fact]
    public void The_folder_for_players_starts_from_elsewhere_and_takes_a_click_on_Play()
    {
        using var servers = StartServers(SampleWorld.Folder + "/packaged");
        var web = Address("web");
        // Every line of the log is written: that is how the game is watched from outside.
        var settings = $"LogLevel=1 LoginServer={Address("login")} UpdateServer={Address("update")} SdkWebServer={web} ApacheServer={web} "
            + $"LogUrl=http://{web}/log CrashUrl=http://{web}/game/";
        using (var ship = new RunningProgram(SampleWorld.House, [SampleWorld.House + "/ship", Shipped], ("SETTINGS", settings)))
            ship.AwaitEnd(seconds: 600);
        var players = $"{SampleWorld.House}/artifacts/{Shipped}/players";
        Assert.True(File.Exists(players + "/Licences/skiasharp.nativeassets.linux.nodependencies/THIRD-PARTY-NOTICES.txt"));

        using var game = new RunningProgram(folder, [players + "/GameClient"],
            ("CLIENT_DATA_FOLDER", folder + "/data"), ("CLIENT_PACKAGED_FOLDER", null));
        game.Await($"\"type_id\":\"{ERegisterProcessSts.OnLoginViewShow}\"");
        servers.Await("<- 1504");
        // Listen also finds old lines, so the line must be absent before the click; otherwise the
        // wait after it would prove nothing.
        Assert.Null(game.Listen(AccountWindowLoaded, 2));

        ClickPlay(game);
        game.Await(AccountWindowLoaded);
        // Listen gives null for a program that has ended, too, hence the second condition.
        Assert.True(game.Listen("Exception", 3) == null && game.IsRunning, game.Output);

        // The port is the last word of the line "... listens on 40123".
        string Address(string server) => "127.0.0.1:" + servers.Await($" {server} listens on ").Split(' ')[^1];
    }

    [Fact]
    public void Servers_that_can_t_start_say_why_instead_of_letting_players_wait()
    {
        // A plain file, so that a data folder beneath it can't be created.
        var file = folder + "/note";
        File.WriteAllText(file, "");
        // Keeps its port occupied until the method ends.
        using var other = new TcpListener(IPAddress.Loopback, 0);
        other.Start();
        var taken = $"{((IPEndPoint)other.LocalEndpoint).Port}";
        var world = SampleWorld.Folder + "/packaged";
        foreach (var (place, option, value, reason) in new[]
        {
            (folder, "--seed", "1", "There is no world in " + folder),
            (world, "--game", taken, $"Port {taken}"),
            (world, "--web", taken, $"Port {taken}"),
            (world, "--data", file + "/data", $"can't keep anything in {file}/data"),
        })
        {
            using var servers = StartServers(place, option, value);
            servers.Await(reason);
            servers.AwaitEnd(1);
        }
    }

    /// <summary>
    /// The caller's options come last and repeat a name already given, as in "--game 0 ... --game
    /// 40123"; the later value has to win.
    /// </summary>
    private RunningProgram StartServers(string world, params string[] options) => new(
        folder, [AppContext.BaseDirectory + "Servers", "--login", "0", "--game", "0", "--update", "0", "--web", "0", "--files", folder, .. options],
        ("CLIENT_PACKAGED_FOLDER", world));

    /// <summary>Through the display, as a mouse does it. The place counts from the top left of a window of the usual size.</summary>
    private void ClickPlay(RunningProgram game)
    {
        // The command is split at spaces into arguments without a shell. %1 is the first window
        // that matches both the process id and the name.
        using var mouse = new RunningProgram(folder, $"xdotool search --all --pid {game.Id} --name Saltmere mousemove --window %1 569 506 click 1".Split(' '));
        mouse.AwaitEnd();
    }
}
