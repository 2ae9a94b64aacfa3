namespace Game;

/// <summary>Message 1044: texts of a battle.</summary>
public sealed class BattleMsgHandler : IPacketHandler
{
    public void HandPackage(NetPacket packet) => throw new NotSupportedException("Battle texts are not built yet");
}
