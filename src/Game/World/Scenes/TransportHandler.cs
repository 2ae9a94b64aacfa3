namespace Game;

/// <summary>Message 1110: the server moves the hero to another place.</summary>
public sealed class TransportHandler : IPacketHandler
{
    public void HandPackage(NetPacket packet) => throw new NotSupportedException("Transport by the server is not built yet");
}
