/*
 * Feeds a packet service from memory instead of a connection: Read puts bytes into the receive
 * buffer and runs one Breath, and the packets, log lines and answers that come of it are written
 * down for tests to compare. Receiving is overridden to do nothing, and sending only records.
 */
namespace Game.Tests;

/// <summary>The packet service over bytes that a test hands in, as polls would find them.</summary>
internal sealed class StreamFeed : NetService
{
    public StreamFeed()
    {
        StartService("", 0);
        // Subscribed after StartService, so lines logged during the start are not kept.
        OnLog += line => Lines.Add(line);
        OnReceivedPacket += Note;
    }

    public List<string> Lines { get; } = [];

    public List<string> Received { get; } = [];

    public List<byte[]> Sent { get; } = [];

    public bool Broken { get; private set; }

    /// <summary>Stops writing down what arrives.</summary>
    public void Quiet() => OnReceivedPacket -= Note;

    /// <summary>Gives these bytes to one poll.</summary>
    public StreamFeed Read(params byte[] bytes)
    {
        // Bytes go behind what earlier polls left, so a packet can come in pieces; CopyTo throws
        // if the buffer has no room for them.
        bytes.CopyTo(m_NetDataBuffer, m_NetDataOffset);
        m_NetDataOffset += bytes.Length;
        Breath();
        return this;
    }

    public StreamFeed Read(string hex) => Read(Convert.FromHexString(hex.Replace(" ", "")));

    private void Note(NetPacket packet) => Received.Add($"{packet.Head.Command}:{Convert.ToHexString(packet.Message)}");

    protected override void ReceiveData()
    {
    }

    protected override bool SendData(NetPacket packet)
    {
        Sent.Add([.. packet.Head.Bytes, .. packet.Message]);
        return true;
    }

    protected override void OnBrokenStream()
    {
        base.OnBrokenStream();
        Broken = true;
        StopService();
    }

    public override void OnConnectSucess()
    {
    }
}
