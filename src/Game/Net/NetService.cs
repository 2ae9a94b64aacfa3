using System.Net;
using System.Net.Sockets;

namespace Game;

/// <summary>Receives one diagnostic line of the transport.</summary>
public delegate void LogHandler(string log);

/// <summary>Receives one message.</summary>
public delegate void PacketHandler(NetPacket packet);

/// <summary>Cuts a byte stream into messages, joins fragmented ones, and frames what goes out.</summary>
public abstract class NetService
{
    public const int MAX_CLIENT_PACKET_SIZE = 1024;

    /// <summary>Room for the longest frame that 15 bits can announce, and one more read.</summary>
    public const int NET_DATA_BUFFER_SIZE = 40960;

    public const int NET_RECV_BUFFER_SIZE = 4096;

    private const int FirstFragment = 1;
    private const int LastFragment = 2;
    private const int PacketsPerPoll = 64;

    protected readonly byte[] m_NetDataBuffer = new byte[NET_DATA_BUFFER_SIZE];
    protected readonly byte[] m_TempBuffer = new byte[NET_RECV_BUFFER_SIZE];
    protected int m_NetDataOffset;
    protected int m_curRoundStartIndex;

    private readonly List<NetPacket> packets = [];
    private NetPacket? m_SplitPacket;
    private int m_SplitRecvSize;

    /// <summary>The stream makes no sense from here on: nothing behind an impossible length can be read.</summary>
    protected bool m_bBroken;

    public event LogHandler? OnLog;
    public event PacketHandler? OnReceivedPacket;

    public ENetServiceState ServiceState { get; protected set; }

    /// <summary>Whether the stream passes through the packet cipher.</summary>
    public bool m_bEncrypt { get; set; }

    public Socket? mSocket { get; protected set; }

    public IPEndPoint? mIPEndPoint { get; protected set; }

    public SocketType mSocketType { get; protected set; } = SocketType.Stream;

    public ProtocolType mProtocolType { get; protected set; } = ProtocolType.Tcp;

    /// <summary>Whether each frame is worth a log line; its owner turns this off while nobody would see them.</summary>
    public bool TraceFrames { get; set; } = true;

    public virtual bool IsRunning() => ServiceState == ENetServiceState.Running;

    protected abstract void ReceiveData();

    protected abstract bool SendData(NetPacket packet);

    public abstract void OnConnectSucess();

    public virtual bool StartService(string addr, int port)
    {
        ServiceState = ENetServiceState.Running;
        ForgetReceived();
        return true;
    }

    public virtual bool StopService()
    {
        ServiceState = ENetServiceState.Stop;
        ForgetReceived();
        return true;
    }

    /// <summary>Runs after the messages before the broken place have been delivered.</summary>
    protected virtual void OnBrokenStream() => ForgetReceived();

    /// <summary>Sends one message. False when the body is longer than a client may send.</summary>
    public bool SendPacket(int cmd, byte[] data) =>
        data.Length <= MAX_CLIENT_PACKET_SIZE && SendData(new NetPacket(new PacketHead(false, data.Length, cmd), data));

    /// <summary>One poll: read what has arrived and deliver the messages that are complete.</summary>
    public void Breath()
    {
        if (!IsRunning())
            return;
        ReceiveData();
        OnReceiveData();
    }

    public void ChangeEncryptCode(uint dwData)
    {
        if (m_bEncrypt)
            CEncryptClient.instance.ChangeCode(dwData);
    }

    protected void Log(string format, params object?[] args) => OnLog?.Invoke(string.Format(format, args));

    protected void ForgetReceived()
    {
        m_NetDataOffset = 0;
        packets.Clear();
        m_SplitPacket = null;
        m_SplitRecvSize = 0;
        m_bBroken = false;
    }

    protected virtual void OnReceiveData()
    {
        var received = ReadPackets(PacketsPerPoll);
        if (received == null)
            return;
        // A handler that ends the line empties the list: what stands behind its message is not heard.
        for (var i = 0; i < received.Count; i++)
        {
            try
            {
                OnReceivedPacket?.Invoke(received[i]);
            }
            catch (Exception error)
            {
                // One bad message must not cost those behind it.
                EngineLog.Exception(error);
            }
        }
        if (m_bBroken)
            OnBrokenStream();
    }

    /// <summary>
    /// One pass over the buffered bytes: collects up to <paramref name="limit"/> messages and moves the rest to the
    /// front. The list is reused by the next pass; null when not even a head has arrived.
    /// </summary>
    protected List<NetPacket>? ReadPackets(int limit)
    {
        m_curRoundStartIndex = 0;
        if (m_NetDataOffset < PacketHead.SIZE)
            return null;
        if (limit <= 0)
            limit = 10;
        packets.Clear();

        var index = 0;
        while (packets.Count < limit)
        {
            var left = m_NetDataBuffer.AsSpan(index, m_NetDataOffset - index);
            if (left.Length < PacketHead.SIZE)
            {
                if (TraceFrames)
                    Log("ReadPackets Head Length Greater Than Offset");
                break;
            }
            var head = new PacketHead(left);
            if (TraceFrames)
                Log("ReadPackets Head = {0}, Length = {1}", head.Command, head.Length);
            if (head.Length < 0)
            {
                Log("[ERROR] ReadPackets impossible length, cmd:{0}, length:{1}", head.Command, head.TotalLength);
                m_bBroken = true;
                index = m_NetDataOffset;
                break;
            }
            if (head.TotalLength > left.Length)
            {
                if (TraceFrames)
                    Log("ReadPackets Whole Msg Length Greater Than Offset");
                break;
            }

            var body = left[PacketHead.SIZE..head.TotalLength];
            if (head.Command is FirstFragment or LastFragment)
            {
                if (mergeSplitPackets(head.Command, body) is { } whole)
                    packets.Add(whole);
            }
            else
            {
                packets.Add(new NetPacket(head, body.ToArray()));
            }
            index += head.TotalLength;
            m_curRoundStartIndex = index;
        }

        if (TraceFrames)
            Log("ReadPackets Whole End");
        m_NetDataOffset -= index;
        Buffer.BlockCopy(m_NetDataBuffer, index, m_NetDataBuffer, 0, m_NetDataOffset);
        return packets;
    }

    /// <summary>Takes one fragment; answers the whole message once its last one has come.</summary>
    private NetPacket? mergeSplitPackets(int command, ReadOnlySpan<byte> body)
    {
        if (m_SplitPacket == null)
        {
            StartSplitPacket(command, body);
            return null;
        }

        var packet = m_SplitPacket;
        var size = packet.Message.Length;
        var received = m_SplitRecvSize + body.Length;
        // Only a last fragment may complete the message, and it must do so exactly.
        if (command == FirstFragment ? received >= size : received != size)
        {
            Log("[ERROR] mergeSplitPackets error, cmd:{0}, real size:{1}, recv size:{2}, comming size:{3}",
                packet.Head.Command, size, m_SplitRecvSize, body.Length);
            m_SplitPacket = null;
            m_SplitRecvSize = 0;
            return null;
        }

        body.CopyTo(packet.Message.AsSpan(m_SplitRecvSize));
        m_SplitRecvSize = received;
        if (command == FirstFragment)
            return null;
        m_SplitPacket = null;
        m_SplitRecvSize = 0;
        return packet;
    }

    private void StartSplitPacket(int command, ReadOnlySpan<byte> body)
    {
        var head = body.Length < PacketHead.SIZE ? default : new PacketHead(body);
        var carried = body.Length - PacketHead.SIZE;
        if (command != FirstFragment || head.Length < 0 || carried > head.Length)
        {
            Log("[ERROR] mergeSplitPackets stray fragment, cmd:{0}, comming size:{1}", command, body.Length);
            return;
        }
        m_SplitPacket = new NetPacket(head, new byte[head.Length]);
        body[PacketHead.SIZE..].CopyTo(m_SplitPacket.Message);
        m_SplitRecvSize = carried;
    }
}
