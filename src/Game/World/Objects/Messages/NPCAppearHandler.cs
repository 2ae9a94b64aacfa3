namespace Game;

/// <summary>The server announces a person. Where he stands and what he looks like, the tables know.</summary>
public sealed class NPCAppearHandler : IPacketHandler
{
    public void HandPackage(NetPacket packet) => GameInstance.objectManager.On_SC_NpcAppear(packet.Bytes.readUint());
}
