namespace Game;

/// <summary>Message 1041: the phases of a battle.</summary>
public sealed class BattleStartPlayHandler : IPacketHandler
{
    public void HandPackage(NetPacket packet) => throw new NotSupportedException("Battle phases are not built yet");
}
