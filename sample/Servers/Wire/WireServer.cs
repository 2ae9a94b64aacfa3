using System.Net;
using System.Net.Sockets;

namespace Sample.Servers;

/// <summary>A server of the game protocol: takes lines, hands over their messages, and can go away for a while.</summary>
public abstract class WireServer
{
    private readonly LocalServers servers;
    private readonly string name;
    private readonly List<Line> lines = [];
    private TcpListener? listener;
    private double backAt;
    private int count;

    protected WireServer(LocalServers servers, string name, int port)
    {
        this.servers = servers;
        this.name = name;
        Port = port;
        Listen();
        Tell(name, $"listens on {Port}");
    }

    public int Port { get; private set; }

    /// <summary>Where clients find this server, as their configuration writes it.</summary>
    public string Address => $"127.0.0.1:{Port}";

    public IReadOnlyList<Line> Lines => lines;

    /// <summary>Damages the body of a message on its way out; the transcript still tells the sound one.</summary>
    public Func<ushort, byte[], byte[]>? Damage { get; set; }

    protected LocalServers Servers => servers;

    /// <summary>Closes every line and refuses new ones for so long.</summary>
    public void GoAway(double seconds)
    {
        Close($"away for {seconds:0.#} s");
        backAt = LocalServers.Now + seconds;
    }

    public void Close(string reason)
    {
        listener?.Dispose();
        listener = null;
        foreach (var line in lines)
            line.Close(reason);
        backAt = double.MaxValue;
    }

    internal void Step()
    {
        if (listener == null && LocalServers.Now >= backAt)
        {
            Listen();
            Tell(name, "is back");
        }
        OnFrame();
        while (listener?.Pending() ?? false)
            lines.Add(new Line(this, listener.AcceptSocket(), servers.Options.Protocol, $"{name}#{++count}"));
        foreach (var line in lines.ToArray())
        {
            line.Step();
            if (!line.IsClosed && !line.IsStalled)
                OnStep(line);
        }
        foreach (var line in lines.Where(line => line.IsClosed))
            OnClosed(line);
        lines.RemoveAll(line => line.IsClosed);
    }

    internal void Receive(Line line, MessageReader message)
    {
        Action? answer;
        try
        {
            answer = Read(line, message);
            message.End();
        }
        finally
        {
            Tell(line.Name, "<- " + message);
        }
        answer?.Invoke();
    }

    internal Fault? TakeFault(MessageReader message) => servers.TakeFault(name, message);

    internal void Tell(string who, string what) => servers.Transcript.Add(who, what);

    /// <summary>Reads one message to its end and answers what to do about it.</summary>
    protected abstract Action? Read(Line line, MessageReader message);

    /// <summary>Runs once a frame, before what the lines have brought.</summary>
    protected virtual void OnFrame()
    {
    }

    protected virtual void OnStep(Line line)
    {
    }

    protected virtual void OnClosed(Line line)
    {
    }

    private void Listen()
    {
        listener = LocalServers.Listen(Port);
        Port = ((IPEndPoint)listener.LocalEndpoint).Port;
    }
}
