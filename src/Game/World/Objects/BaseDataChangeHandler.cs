namespace Game;

/// <summary>Message 1017: attributes of a world object change.</summary>
public sealed class BaseDataChangeHandler : IPacketHandler
{
    public void HandPackage(NetPacket packet) => throw new NotSupportedException("Attribute changes are not built yet");
}
