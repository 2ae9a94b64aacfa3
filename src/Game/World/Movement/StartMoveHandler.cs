namespace Game;

/// <summary>Message 1005: another player moves.</summary>
public sealed class StartMoveHandler : IPacketHandler
{
    public void HandPackage(NetPacket packet) => throw new NotSupportedException("Moves of other players are not built yet");
}
