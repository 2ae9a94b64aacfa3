namespace Game;

/// <summary>Message 1148: a battle is matched and entered.</summary>
public sealed class BattleEnterHandler : IPacketHandler
{
    public void HandPackage(NetPacket packet) => throw new NotSupportedException("Entering a battle is not built yet");
}
