/*
 * Checks how a byte stream is cut into messages, joined from fragments and given up when it is
 * broken. A frame starts with two bytes of length, which count the four-byte head too, and two
 * bytes of command. Commands 1 and 2 mark fragments: the first piece carries the head of the whole
 * message, and 2 closes it. StreamFeed takes bytes as if from the network and lists each message
 * as its command and body in hex.
 */
namespace Game.Tests;

public class FramingTests
{
    /// <summary>
    /// In the whole example the carried head says 0x18 = 24 bytes, so 20 of body, which come as 8,
    /// 8 and 4. A message broken in its fragments is dropped alone, and 1002 behind it still
    /// arrives. A trailing "0005" is the start of a frame and waits for more.
    /// </summary>
    [Theory]
    [InlineData("000A03E9 010203040506", "1001:010203040506")]
    [InlineData("800A03E9 010203040506", "1001:010203040506")] // the flag means nothing here
    [InlineData("000403E9", "1001:")]
    [InlineData("000503E9 01 000503EA 02 0005", "1001:01 1002:02")]
    // 20 bytes in three fragments, and a message behind them
    [InlineData("00100001 001803E9 0102030405060708 000C0001 090A0B0C0D0E0F10 00080002 11121314 000403EA",
        "1001:0102030405060708090A0B0C0D0E0F1011121314 1002:")]
    // the last fragment is a byte too long; so is a middle one; a last one alone; one shorter than its carried head
    [InlineData("00100001 001803E9 0102030405060708 000C0001 090A0B0C0D0E0F10 00090002 1112131415 000403EA", "1002:")]
    [InlineData("000C0001 000803E9 01020304 00050001 05 000403EA", "1002:")]
    [InlineData("00080002 01020304 000403EA", "1002:")]
    [InlineData("00060001 0102 000403EA", "1002:")]
    // a first fragment that carries more than it announces, or announces less than a head
    [InlineData("000D0001 000803E9 0102030405 000403EA", "1002:")]
    [InlineData("00080001 000203E9 000403EA", "1002:")]
    public void A_stream_is_cut_into_messages(string stream, string messages)
    {
        Assert.Equal(messages, string.Join(" ", new StreamFeed().Read(stream).Received));

        // The same stream must give the same messages however it is split on arrival.
        var byteByByte = new StreamFeed();
        foreach (var one in Convert.FromHexString(stream.Replace(" ", "")))
            byteByByte.Read(one);
        Assert.Equal(messages, string.Join(" ", byteByByte.Received));
    }

    /// <summary>
    /// The sizes are of bodies without heads: 24 - 4 = 20 announced, 8 + 8 = 16 received, 9 - 4 = 5
    /// arriving.
    /// </summary>
    [Fact]
    public void A_broken_fragment_is_told_in_the_log()
    {
        var feed = new StreamFeed().Read("00100001 001803E9 0102030405060708 000C0001 090A0B0C0D0E0F10 00090002 1112131415");
        Assert.Contains("[ERROR] mergeSplitPackets error, cmd:1001, real size:20, recv size:16, comming size:5", feed.Lines);
    }

    /// <summary>
    /// The bodies are empty, so readByte throws for every message, yet all are counted. One read
    /// delivers 64, and the remaining 6 wait for the next Breath.
    /// </summary>
    [Fact]
    public void A_poll_delivers_64_messages_and_a_failing_one_costs_only_itself()
    {
        var feed = new StreamFeed();
        feed.OnReceivedPacket += packet => packet.Bytes.readByte();
        feed.Read([.. Enumerable.Repeat<byte[]>([0, 4, 3, 0xE9], 70).SelectMany(one => one)]);
        Assert.Equal(64, feed.Received.Count);
        feed.Breath();
        Assert.Equal(70, feed.Received.Count);
    }

    /// <summary>
    /// 64 messages are just what one poll delivers. The first read warms up, and tracing is off so
    /// that it adds no cost. The lower bound fails if nothing was delivered at all.
    /// </summary>
    [Fact]
    public void A_message_costs_three_objects()
    {
        var net = new StreamFeed { TraceFrames = false };
        net.Quiet();
        net.OnReceivedPacket += packet => packet.Bytes.readByte();
        byte[] messages = [.. Enumerable.Repeat<byte[]>([0, 12, 3, 0xE9, 1, 2, 3, 4, 5, 6, 7, 8], 64).SelectMany(one => one)];
        net.Read(messages);
        var before = GC.GetAllocatedBytesForCurrentThread();
        net.Read(messages);
        // packet, body and read buffer: 144 bytes
        Assert.InRange((GC.GetAllocatedBytesForCurrentThread() - before) / 64, 1, 160);
    }

    /// <summary>
    /// A length below the four bytes of the head leaves no way to find the next frame, so 1003 is
    /// lost as well.
    /// </summary>
    [Theory]
    [InlineData("000003E9")]
    [InlineData("000303E9")]
    public void An_impossible_length_ends_the_line_after_the_messages_before_it(string head)
    {
        var feed = new StreamFeed().Read("000403EA" + head + "000403EB");
        Assert.Equal(["1002:"], feed.Received);
        Assert.True(feed.Broken);
    }

    /// <summary>
    /// The bytes sent after the restart would complete the old message exactly, 8 + 12 = 20, so
    /// 1001 would appear if the first piece had been kept.
    /// </summary>
    [Fact]
    public void Half_a_message_does_not_survive_a_new_connection()
    {
        var feed = new StreamFeed().Read("00100001 001803E9 0102030405060708 0005");
        feed.StopService();
        feed.StartService("", 0);
        feed.Read("00100002 090A0B0C0D0E0F1011121314 000403EA");
        Assert.Equal(["1002:"], feed.Received);
    }

    /// <summary>
    /// The top bit of the length is a flag, so 0x7FFF = 32767 is the largest: 4 of head and 32763
    /// of body. The text is "1001:" and two digits for each byte.
    /// </summary>
    [Fact]
    public void The_longest_frame_fits()
    {
        var feed = new StreamFeed().Read([0x7F, 0xFF, 3, 0xE9, .. new byte[32763]]);
        Assert.Equal(5 + 2 * 32763, Assert.Single(feed.Received).Length);
    }

    /// <summary>
    /// The limit is on the body alone; with its head the frame is 1028 = 0x0404 long.
    /// </summary>
    [Fact]
    public void A_client_sends_no_more_than_1024_bytes()
    {
        var feed = new StreamFeed();
        Assert.False(feed.SendPacket(1001, new byte[1025]));
        Assert.True(feed.SendPacket(1001, new byte[1024]));
        Assert.Equal([4, 4, 3, 0xE9], Assert.Single(feed.Sent)[..4]);
    }

    [Fact]
    public void A_recording_is_read_once()
    {
        var feed = new TcpLocalNetService();
        // the third message lies beyond the first buffer full
        byte[] recording = [0, 4, 3, 0xE9, 0x7F, 0xFF, 3, 0xEA, .. new byte[32763], 0x7F, 0xFF, 3, 0xEB, .. new byte[32763]];
        feed.ReceiveLocalData(recording);
        Assert.Equal([1001, 1002, 1003], feed.StepLocalNetService().Select(one => (int)one.Head.Command));
        // The second step returns the same three messages; reading the recording again would make
        // six.
        Assert.Equal(3, feed.StepLocalNetService().Count);
    }
}
