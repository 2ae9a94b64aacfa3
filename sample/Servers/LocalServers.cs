using System.Net;
using System.Net.Sockets;

namespace Sample.Servers;

/// <summary>
/// A login, a game, an update and a web server for one machine. They live on the engine's clock and move when stepped, so a
/// test steps client and servers together, and the program does nothing but step them.
/// </summary>
public sealed class LocalServers : IDisposable
{
    private readonly WireServer[] all;

    public LocalServers(ServerOptions? options = null)
    {
        Options = options ?? new ServerOptions();
        Transcript = new Transcript(Options);
        Accounts = new AccountBook(Options.DataFolder);
        Game = new GameServer(this, Options.GamePort);
        Login = new LoginServer(this, Options.LoginPort);
        Update = new UpdateServer(this, Options.UpdatePort);
        Web = new WebServer(this, Options.WebPort);
        all = [Login, Game, Update];
    }

    public ServerOptions Options { get; }

    public Transcript Transcript { get; }

    public AccountBook Accounts { get; }

    public LoginServer Login { get; }

    public GameServer Game { get; }

    public UpdateServer Update { get; }

    public WebServer Web { get; }

    /// <summary>What shall go wrong next; each fault happens once.</summary>
    public List<Fault> Faults { get; } = [];

    /// <summary>Seconds on the clock that client and servers share. Battle speed does not bend it.</summary>
    public static double Now => Clock.UnscaledNow;

    public void Step()
    {
        foreach (var server in all)
            server.Step();
        Web.Step();
    }

    /// <summary>From now on every frame steps the servers.</summary>
    public void JoinFrames() =>
        new SceneObject("Servers") { Persistent = true }.AddComponent<ServersStep>().Servers = this;

    public void Dispose()
    {
        Game.World?.Save();
        foreach (var server in all)
            server.Close("the servers end");
        Web.Dispose();
    }

    /// <summary>Port 0 takes any free one. Who can't have a port hears which.</summary>
    internal static TcpListener Listen(int port)
    {
        var listener = new TcpListener(IPAddress.Loopback, port);
        try
        {
            listener.Start();
            return listener;
        }
        catch (SocketException fault)
        {
            throw new SocketException((int)fault.SocketErrorCode, $"Port {port}: {fault.Message}");
        }
    }

    internal Fault? TakeFault(string server, MessageReader message)
    {
        var fault = Faults.Find(one => one.Hits(server, message));
        if (fault != null)
            Faults.Remove(fault);
        return fault;
    }

    private sealed class ServersStep : Component
    {
        public LocalServers? Servers { get; set; }

        protected override void OnFrame() => Servers?.Step();
    }
}
