namespace Game;

/// <summary>Message 1012: answers the server's keep-alive, which also carries the client's clock.</summary>
public sealed class TickHandler : IPacketHandler
{
    public void HandPackage(NetPacket packet)
    {
        var body = packet.Bytes;
        var first = body.readUint();
        body.readUint(); // the server's own copy; the answer replaces it
        var third = body.readUint();

        var answer = ByteBuffer.Allocate(12);
        answer.writeUint(first);
        answer.writeUint(first ^ (uint)Clock.UtcMilliseconds);
        answer.writeUint(third);
        GameInstance.net.SendDataToServer(1012, answer);
    }
}
