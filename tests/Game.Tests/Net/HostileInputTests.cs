/*
 * Replays a recorded stream of server messages into the client's stream reader, first intact but
 * cut at different places, then randomly damaged. Record builds the bytes and Damage changes a
 * copy of them. In the damage test each decoded packet goes on to NetworkManager, and exceptions
 * that reach the engine log are collected by Note. The log and the game instance are static, so
 * the constructor sets them up and Dispose releases the log again.
 */
using CsCheck;
using Sample.Servers;

namespace Game.Tests;

/// <summary>Whatever arrives, the client drops a message or the line, and plays on.</summary>
public sealed class HostileInputTests : IDisposable
{
    private const int Mutations = 5000;

    /// <summary>
    /// Built once and shared by both tests, so it must stay unchanged; the damage test works on a
    /// ToList copy.
    /// </summary>
    private static readonly byte[] Session = Record();

    private readonly DataFolders data = new();
    private readonly List<string> faults = [];
    private readonly NetworkManager net;

    public HostileInputTests()
    {
        EngineLog.PrintsToConsole = false;
        EngineLog.Received += Note;
        GameInstance.confgis = new DBConfigManager();
        net = new NetworkManager();
        LoginService.instance.Init();
    }

    /// <summary>
    /// The log event is static: without the removal it would keep this instance alive and go on
    /// filling its list.
    /// </summary>
    public void Dispose()
    {
        EngineLog.Received -= Note;
        EngineLog.PrintsToConsole = true;
        data.Dispose();
    }

    [Fact]
    public void A_session_gives_the_same_messages_however_it_is_cut()
    {
        var whole = new StreamFeed().Read(Session).Received;
        // Twelve entries in Record's array, plus the one message that is spread over three
        // fragments.
        Assert.Equal(13, whole.Count);

        var byteByByte = new StreamFeed();
        foreach (var one in Session)
            byteByByte.Read(one);
        Assert.Equal(whole, byteByByte.Received);

        // Both pieces hold at least one byte, and a fresh feed per cut keeps leftovers of one
        // round out of the next.
        for (var cut = 1; cut < Session.Length; cut++)
        {
            var feed = new StreamFeed { TraceFrames = false };
            if (!feed.Read(Session[..cut]).Read(Session[cut..]).Received.SequenceEqual(whole))
                Assert.Fail($"cut at {cut}");
        }
    }

    [Fact]
    public void Damaged_sessions_cost_messages_or_the_line_but_nothing_else()
    {
        var change = Gen.Select(Gen.Int[0, Session.Length - 1], Gen.Byte, Gen.Int[0, 3]);
        Gen.Select(change.List[1, 12], Gen.Int[1, Session.Length]).Sample((changes, cut) =>
        {
            var stream = Session.ToList();
            // Positions were drawn for the undamaged length, but earlier changes may have
            // shortened the stream, hence the clamp.
            foreach (var (position, value, kind) in changes)
                Damage(stream, Math.Min(position, stream.Count - 1), value, kind);

            // The list and the manager are shared by the samples, which is why they run on one
            // thread.
            faults.Clear();
            var feed = new StreamFeed { TraceFrames = false };
            feed.OnReceivedPacket += net.ProcessPacket;
            var before = GC.GetAllocatedBytesForCurrentThread();
            foreach (var piece in stream.Chunk(cut))
                feed.Read(piece);
            var allocated = GC.GetAllocatedBytesForCurrentThread() - before;

            // a number past the end reads as 0; a single byte past it ends the handling of that message
            Assert.DoesNotContain(faults, fault =>
                !fault.StartsWith("EndOfStreamException: 读取消息协议") && !fault.EndsWith("not built yet"));
            // Catches a damaged length or count that makes the client reserve far more than the
            // session needs.
            Assert.InRange(allocated, 0, 8_000_000);
        }, iter: Mutations, threads: 1);
    }

    private void Note(string message, string stack, LogKind kind)
    {
        if (kind == LogKind.Exception)
            faults.Add(message);
    }

    private static void Damage(List<byte> stream, int position, byte value, int kind)
    {
        switch (kind)
        {
            case 0:
                stream[position] = value;
                break;
            case 1:
                // Flips one bit: a value of 10 gives bit 2, so the byte is XORed with 4.
                stream[position] ^= (byte)(1 << value % 8);
                break;
            case 2:
                stream.Insert(position, value);
                break;
            default:
                // Removes up to 15 bytes but keeps the stream's last one, so the stream can't
                // become empty and the caller's clamp stays valid.
                stream.RemoveRange(position, Math.Min(value % 16, stream.Count - position - 1));
                break;
        }
    }

    /// <summary>What a login server, a game server and an update server say to a player, one message in fragments.</summary>
    private static byte[] Record()
    {
        var list = new MessageWriter(1070).I32("version", 1).I32("total", 4).I32("chosen", 0).U8("count", 2);
        for (var i = 1; i <= 2; i++)
            list.Text("title", $"{i}·Fernbrook").Text("key", "s01").U8("status", 1).U8("lines", 1);
        MessageWriter[] messages =
        [
            list, list,
            new MessageWriter(1098).U8("count", 1).Text("server", "s01").Text("role", "Fernfoot").I32("level", 7).I32("head", 1),
            new MessageWriter(1055).U8("refused", 1),
            new MessageWriter(1052).U32("account", 1001).U32("authorize", 77).I32("port", 9).Text("ip", "127.0.0.1")
                .U8("new", 1).U8("review", 0).Text("data", "").Text("server", "s01").Text("title", "Fernbrook").Text("sdk", ""),
            new MessageWriter(1006).U16("part", 21).U8("count", 2).U32("id", 3).U32("id", 4),
            new MessageWriter(1006).U16("part", 23).U8("count", 1).U32("id", 5),
            new MessageWriter(1010).I16("step", 138),
            new MessageWriter(1010).I16("step", 139),
            new MessageWriter(1012).U32("first", 5).U32("copy", 5).U32("count", 1),
            new MessageWriter(1010).I16("step", 140),
            new MessageWriter(1010).I16("step", 141).U32("player", 9),
        ];
        var stream = messages.SelectMany(message => Frame(message.Command, message.Body)).ToList();
        // A complete frame, head included, travels as the body of three others: command 1 carries
        // the first two pieces, command 2 the last.
        var carried = Frame(1006, [0, 21, 1, .. new byte[200]]);
        stream.AddRange([.. Frame(1, carried[..60]), .. Frame(1, carried[60..150]), .. Frame(2, carried[150..])]);
        return [.. stream];
    }

    /// <summary>
    /// The head takes its length from the body, so the two disagree only after Damage.
    /// </summary>
    private static byte[] Frame(int command, byte[] body) => [.. new PacketHead(false, body.Length, command).Bytes, .. body];
}
