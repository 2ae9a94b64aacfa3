namespace Game;

/// <summary>Message 1042: the server's account of one battle action.</summary>
public sealed class BattleDataHandler : IPacketHandler
{
    public void HandPackage(NetPacket packet) => throw new NotSupportedException("Battle actions are not built yet");
}
