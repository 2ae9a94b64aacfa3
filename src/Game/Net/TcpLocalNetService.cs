namespace Game;

/// <summary>Reads messages out of a recorded stream instead of a socket, for replays.</summary>
public sealed class TcpLocalNetService : NetService
{
    public const int PER_READ_PACKET_NUM = 100;

    private byte[]? localNetDataBuffer;
    private int m_LocalNetDataOffset;

    public List<NetPacket> LocalPacketList { get; } = [];

    /// <summary>Takes a copy of a recorded stream, as it lay deciphered on the wire.</summary>
    public void ReceiveLocalData(byte[] data)
    {
        localNetDataBuffer = (byte[])data.Clone();
        m_LocalNetDataOffset = 0;
        LocalPacketList.Clear();
        ForgetReceived();
        Log("LocalNetDataBuffer Length = {0}", data.Length);
    }

    /// <summary>Reads on to the end of the recording and answers every message read so far.</summary>
    public List<NetPacket> StepLocalNetService()
    {
        if (localNetDataBuffer == null)
            return LocalPacketList;
        Log("StepLocalNetService Cur Offect = {0}", m_LocalNetDataOffset);
        while (m_LocalNetDataOffset < localNetDataBuffer.Length)
        {
            m_NetDataOffset = Math.Min(NET_DATA_BUFFER_SIZE, localNetDataBuffer.Length - m_LocalNetDataOffset);
            Buffer.BlockCopy(localNetDataBuffer, m_LocalNetDataOffset, m_NetDataBuffer, 0, m_NetDataOffset);
            var packets = ReadPackets(PER_READ_PACKET_NUM);
            // A pass may hold nothing but fragments of a message that later passes complete.
            if (packets == null || m_curRoundStartIndex == 0)
                break;
            m_LocalNetDataOffset += m_curRoundStartIndex;
            Log("ReceiveData Length = {0}", m_LocalNetDataOffset);
            LocalPacketList.AddRange(packets);
            // What follows an impossible length cannot be read: the replay ends with what came before.
            if (m_bBroken)
                m_LocalNetDataOffset = localNetDataBuffer.Length;
        }
        return LocalPacketList;
    }

    protected override void ReceiveData()
    {
    }

    protected override bool SendData(NetPacket packet) => true;

    public override void OnConnectSucess()
    {
    }
}
