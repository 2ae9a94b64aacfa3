namespace Game;

/// <summary>Handles the messages of one command.</summary>
public interface IPacketHandler
{
    void HandPackage(NetPacket packet);
}
