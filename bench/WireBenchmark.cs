/*
 * Compares the speed of the receive path with a plain copy and with a pipe, over the same bytes.
 * For each body size Run builds a stream of equal frames, and Receive, Copy and Pipeline each
 * return an action that goes through it once. Measure repeats that action and prints the rates of
 * the fastest round. Feed stands in for the socket: it enciphers the stream once and hands it out
 * in reads of ReadSize bytes.
 */
using System.Buffers;
using System.Buffers.Binary;
using System.IO.Pipelines;

namespace Bench;

/// <summary>
/// The whole way of received messages: decipher, cut, dispatch to an empty handler. Beside it, in the same run, plain
/// copying of the same bytes, and System.IO.Pipelines cutting the same frames undeciphered.
/// </summary>
public sealed class WireBenchmark : IBenchmark
{
    private const int Rounds = 5;
    private const int Messages = 4_000_000;
    private const int ReadSize = NetService.NET_RECV_BUFFER_SIZE;

    public string Name => "wire";

    public void Run()
    {
        Host.StartHeadless();
        Log.Init("", "", "", 0, 0, LogLevel.WARN, 0);
        foreach (var bodySize in new[] { 8, 200 })
        {
            // a round of whole frames that fills whole reads, so that it can be fed again and again
            var frame = new byte[PacketHead.SIZE + bodySize];
            // The number 2000 must be the one that Receive maps; its loop waits for the handler's
            // count and would not end if the messages went elsewhere.
            new PacketHead(false, bodySize, 2000).Bytes.CopyTo(frame, 0);
            // This length is ReadSize frames and also frame.Length full reads, so a round ends on
            // both borders and leaves no partial frame behind. It is also why Measure is told that
            // a round has ReadSize messages.
            var stream = new byte[frame.Length * ReadSize];
            for (var i = 0; i < stream.Length; i += frame.Length)
                frame.CopyTo(stream, i);
            // Keeps the volume near 4,000,000 * 12 = 48 million bytes for either body size, so
            // longer frames get fewer repeats. The divisions round down, hence the minimum of one.
            var repeats = Math.Max(1, Messages / ReadSize * 12 / frame.Length);

            Console.WriteLine($"{bodySize}-byte bodies");
            Measure("receive path", stream.Length, repeats, ReadSize, Receive(stream));
            Measure("plain copy", stream.Length, repeats, ReadSize, Copy(stream));
            Measure("pipelines, not deciphered", stream.Length, repeats, ReadSize, Pipeline(stream));
        }
    }

    private static void Measure(string name, int bytes, int repeats, int messages, Action round)
    {
        // One untimed round warms up the code and its buffers. Of the timed rounds the fastest
        // counts, while the allocation printed is that of the last.
        round();
        var best = double.MaxValue;
        var allocated = 0L;
        for (var i = 0; i < Rounds; i++)
        {
            var before = GC.GetAllocatedBytesForCurrentThread();
            var start = Clock.RealSeconds;
            for (var repeat = 0; repeat < repeats; repeat++)
                round();
            best = Math.Min(best, Clock.RealSeconds - start);
            allocated = GC.GetAllocatedBytesForCurrentThread() - before;
        }
        var count = (double)messages * repeats;
        Console.WriteLine(
            $"  {name,-26} {count / best / 1e6,7:0.00} M messages/s {(double)bytes * repeats / best / 1e6,8:0} MB/s {allocated / count,6:0} bytes allocated a message");
    }

    private static Action Receive(byte[] stream)
    {
        var net = new NetworkManager();
        var handled = 0;
        net.MapHandle(2000, _ => handled++, false);
        var feed = new Feed(stream);
        feed.OnReceivedPacket += net.ProcessPacket;
        return () =>
        {
            // The count runs on across rounds, so the goal is set from where it stands now. A
            // single Breath need not deliver the whole stream.
            var expected = handled + ReadSize;
            feed.Rewind();
            while (handled < expected)
                feed.Breath();
        };
    }

    private static Action Copy(byte[] stream)
    {
        var target = new byte[ReadSize];
        return () =>
        {
            for (var i = 0; i < stream.Length; i += ReadSize)
                stream.AsSpan(i, ReadSize).CopyTo(target);
        };
    }

    private static Action Pipeline(byte[] stream)
    {
        var pipe = new Pipe(new PipeOptions(useSynchronizationContext: false));
        var handled = 0;
        var bytes = new byte[PacketHead.SIZE];
        return () =>
        {
            for (var i = 0; i < stream.Length; i += ReadSize)
            {
                stream.AsSpan(i, ReadSize).CopyTo(pipe.Writer.GetSpan(ReadSize));
                pipe.Writer.Advance(ReadSize);
                // Writer and reader share this thread, so the flush has to complete by itself.
                // That needs ReadSize plus a leftover partial frame to stay below the pipe's pause
                // threshold.
                pipe.Writer.FlushAsync().AsTask().Wait();
                pipe.Reader.TryRead(out var read);
                var rest = read.Buffer;
                while (rest.Length >= PacketHead.SIZE)
                {
                    rest.Slice(0, PacketHead.SIZE).CopyTo(bytes);
                    // The length is in the first two bytes, without their top bit, and includes
                    // the head. Bytes 80 0C give 0x800C & 0x7FFF = 12.
                    var length = BinaryPrimitives.ReadUInt32BigEndian(bytes) >> 16 & 0x7FFF;
                    // The frame continues in the next read; what has arrived of it stays in the
                    // pipe.
                    if (rest.Length < length)
                        break;
                    // ToArray gives each body an array of its own, and that allocation is part of
                    // what is measured.
                    handled += rest.Slice(PacketHead.SIZE, length - PacketHead.SIZE).ToArray().Length > 0 ? 1 : 0;
                    rest = rest.Slice(length);
                }
                // Consumed up to the partial frame, examined to the end: the rest is kept and
                // comes back in front of the next bytes.
                pipe.Reader.AdvanceTo(rest.Start, rest.End);
            }
        };
    }

    /// <summary>Hands out the stream as socket reads would, through the cipher.</summary>
    private sealed class Feed : NetService
    {
        private readonly byte[] ciphered;
        private int position;

        public Feed(byte[] stream)
        {
            StartService("", 0);
            TraceFrames = false;
            CEncryptClient.instance.Init();
            // RecEncrypt works in place and serves both directions, as ReceiveData shows. The copy
            // keeps the caller's stream plain for the other two measurements.
            ciphered = CEncryptClient.instance.RecEncrypt(stream.ToArray(), stream.Length, true);
        }

        public void Rewind()
        {
            // The cipher must start afresh together with the position, or the bytes would not
            // decipher; the constructor has already run it through the stream once.
            position = 0;
            CEncryptClient.instance.Init();
        }

        public override void OnConnectSucess()
        {
        }

        protected override void ReceiveData()
        {
            // Delivers nothing when the stream is used up or the buffer lacks room for a whole
            // read; frames must be taken out first.
            if (position == ciphered.Length || m_NetDataBuffer.Length - m_NetDataOffset < ReadSize)
                return;
            Buffer.BlockCopy(ciphered, position, m_TempBuffer, 0, ReadSize);
            position += ReadSize;
            CEncryptClient.instance.RecEncrypt(m_TempBuffer, ReadSize, true);
            Buffer.BlockCopy(m_TempBuffer, 0, m_NetDataBuffer, m_NetDataOffset, ReadSize);
            m_NetDataOffset += ReadSize;
        }

        protected override bool SendData(NetPacket packet) => true;
    }
}
