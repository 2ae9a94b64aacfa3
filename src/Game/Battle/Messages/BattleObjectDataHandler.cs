namespace Game;

/// <summary>Message 1310: the teams of a battle.</summary>
public sealed class BattleObjectDataHandler : IPacketHandler
{
    public void HandPackage(NetPacket packet) => throw new NotSupportedException("Battle teams are not built yet");
}
