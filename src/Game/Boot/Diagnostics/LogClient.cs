using System.Net;
using System.Net.Sockets;

namespace Game;

/// <summary>
/// Sends texts to a log collector over a line of its own. Nothing here ever waits: a line is opened in the background,
/// and one that takes no more is dropped.
/// </summary>
public static class LogClient
{
    private static Socket? socket;

    /// <summary>Opens a line to a numeric IPv4 address in place of the present one. It can be used once it stands.</summary>
    public static void Connect(string ip, int port)
    {
        Close();
        _ = Open(ip, port);
    }

    /// <summary>Sends a text of the hero; without a line nothing happens.</summary>
    public static void Send(string text, string path)
    {
        if (socket is not { Connected: true } line)
            return;
        var message = new LogText(GameInstance.hero.ID, path, text).ToMessage();
        try
        {
            // What was only sent in part would spoil all that follows.
            if (line.Send(message, SocketFlags.None, out _) == message.Length)
                return;
            line.Shutdown(SocketShutdown.Both);
        }
        catch (SocketException)
        {
            // It is closed either way.
        }
        Close();
    }

    public static void Send2(string ignored, string text) => Send(text, "");

    public static void Close() => Interlocked.Exchange(ref socket, null)?.Dispose();

    private static async Task Open(string ip, int port)
    {
        var line = new Socket(AddressFamily.InterNetwork, SocketType.Stream, ProtocolType.Tcp) { Blocking = false };
        socket = line;
        try
        {
            await line.ConnectAsync(IPAddress.Parse(ip), port).ConfigureAwait(false);
            Console.WriteLine("连接服务器成功");
        }
        catch (Exception fault) when (fault is SocketException or FormatException or ArgumentException or ObjectDisposedException)
        {
            line.Dispose();
            if (Interlocked.CompareExchange(ref socket, null, line) == line)
                Console.WriteLine("连接服务器失败，请按回车键退出！");
        }
    }
}
