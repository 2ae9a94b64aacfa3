/*
 * Checks how NetworkManager hands a packet to the handler of its command and to the callback of
 * the request it answers. A request counts as waiting only once it has gone out, so the
 * constructor connects to a local listener first. The listener itself never answers: the tests
 * pass each answer to ProcessPacket by hand and compare the order of entries in calls.
 */
using System.Net;
using System.Net.Sockets;

namespace Game.Tests;

public sealed class DispatchTests : IDisposable
{
    private readonly NetworkManager net;
    private readonly List<string> calls = [];
    /// <summary>
    /// Port 0 lets the system choose a free one, so the real port is known only after Start.
    /// </summary>
    private readonly TcpListener server = new(IPAddress.Loopback, 0);

    public DispatchTests()
    {
        Host.StartHeadless();
        net = new NetworkManager();
        // Only requests that went out await an answer.
        server.Start();
        var isConnected = false;
        net.ConnectToUpdateServer(() => isConnected = true, null, "127.0.0.1", ((IPEndPoint)server.LocalEndpoint).Port);
        // The connection is reported from within Breathe, so it must be polled. Nobody needs to
        // accept it, as the system completes the handshake for a listening socket.
        Assert.True(Host.StepUntil(() =>
        {
            net.Breathe();
            return isConnected;
        }));
    }

    public void Dispose()
    {
        GameInstance.Reset();
        server.Dispose();
    }

    private static NetPacket Packet(ushort command, params byte[] body) => new(new PacketHead(false, body.Length, command), body);

    /// <summary>
    /// The callback notes the first byte it can read, which for a small command is the one behind
    /// its two bytes.
    /// </summary>
    private void Send(int command, string name, params byte[] body)
    {
        var msg = ByteBuffer.Allocate(0);
        msg.writeBytes(body);
        net.SendDataToServer(command, msg, false, packet => calls.Add($"{name}:{packet.Bytes.readByte()}"));
    }

    /// <summary>
    /// The first registration also keeps its flag: SmallCMD is read as 4 although the second one
    /// passes false.
    /// </summary>
    [Fact]
    public void A_command_keeps_its_first_handler()
    {
        net.MapHandle(2000, _ => calls.Add("first"), true);
        net.MapHandle(2000, _ => calls.Add("second"), false);
        var packet = Packet(2000, 0, 4);
        net.ProcessPacket(packet);
        Assert.Equal(["first"], calls);
        Assert.Equal(4, packet.SmallCMD);
    }

    /// <summary>
    /// Parts 6 and 2 are not the awaited 7 and 1, so at first only handlers run. Then each callback
    /// runs just before the handler of its packet, and in the second round only handlers are left.
    /// Both read the same byte, so one's reading must not use it up for the other.
    /// </summary>
    [Fact]
    public void A_callback_runs_once_with_the_answer_to_its_request()
    {
        // 2000 is answered by itself, 2001/4 by 2002/7, and 2003/1 by the next 2003/1
        foreach (var (command, small) in new[] { (2000, false), (2002, true), (2003, true) })
            net.MapHandle((ushort)command, packet => calls.Add($"{packet.Head.Command}:{packet.Bytes.readByte()}"), small);
        net.RegiestMsgRelation(new NetHead(2001, 4), [new NetHead(2002, 7)]);
        Send(2000, "plain");
        Send(2001, "related", 0, 4);
        Send(2003, "small", 0, 1);

        net.ProcessPacket(Packet(2002, 0, 6, 10));
        net.ProcessPacket(Packet(2003, 0, 2, 11));
        Assert.Equal(["2002:10", "2003:11"], calls);

        calls.Clear();
        for (var i = 0; i < 2; i++)
        {
            net.ProcessPacket(Packet(2000, 12));
            net.ProcessPacket(Packet(2002, 0, 7, 13));
            net.ProcessPacket(Packet(2003, 0, 1, 14));
        }
        Assert.Equal(
            ["plain:12", "2000:12", "related:13", "2002:13", "small:14", "2003:14", "2000:12", "2002:13", "2003:14"], calls);
    }

    /// <summary>
    /// The first callback sends the same command again while its packet is still being handled.
    /// That packet must not answer the new request, and its handler must still see "a", not "b".
    /// The third packet finds no request left, hence null.
    /// </summary>
    [Fact]
    public void A_request_sent_by_an_answer_keeps_its_own_callback_and_parameter()
    {
        net.RegiestMsgRelation(new NetHead(2000), [new NetHead(2000)]);
        var parameters = new List<object?>();
        net.MapHandle(2000, packet => parameters.Add(packet.ClientParm), false);
        net.SendDataToServerParam(2000, ByteBuffer.Allocate(0), false, _ =>
        {
            calls.Add("first");
            net.SendDataToServerParam(2000, ByteBuffer.Allocate(0), false, _ => calls.Add("second"), -1, "b");
        }, -1, "a");
        for (var i = 0; i < 3; i++)
            net.ProcessPacket(Packet(2000));
        Assert.Equal(["first", "second"], calls);
        Assert.Equal(["a", "b", null], parameters);
    }

    /// <summary>
    /// The first packet is processed outside the measurement, so that only the repeated path
    /// counts.
    /// </summary>
    [Fact]
    public void Messages_that_nobody_asked_for_allocate_nothing_while_requests_are_related()
    {
        net.RegiestMsgRelation(new NetHead(2001), [new NetHead(2002), new NetHead(2003, 4)]);
        var packet = Packet(2000);
        net.ProcessPacket(packet);
        Assert.Equal(0, Allocations.Of(() => net.ProcessPacket(packet)));
    }

    /// <summary>
    /// A body of 1025 bytes is one over the limit and is not sent, so its callback must not be left
    /// waiting for the next 2001.
    /// </summary>
    [Fact]
    public void Too_long_a_message_waits_for_nothing()
    {
        var msg = ByteBuffer.Allocate(0);
        msg.writeBytes(new byte[1025]);
        net.SendDataToServer(2001, msg, true, _ => calls.Add("answered"));
        net.ProcessPacket(Packet(2001));
        Assert.Empty(calls);
    }
}
