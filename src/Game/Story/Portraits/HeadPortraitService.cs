namespace Game;

/// <summary>Asks the game server for another portrait or frame. It answers by changing the hero's attributes.</summary>
public class HeadPortraitService : QVActor
{
    private const ushort ChangeIcon = 5;
    private const ushort ChangeFrame = 6;

    public static HeadPortraitService instance => QVSingleton<HeadPortraitService>.instance;

    public void SendChangHeadIcon(uint id) => Send(ChangeIcon, id);

    public void SendChangHeadFrameIcon(uint id) => Send(ChangeFrame, id);

    private static void Send(ushort part, uint id)
    {
        var message = ByteBuffer.Allocate(6);
        message.writeUShort(part);
        message.writeUint(id);
        GameInstance.net.SendDataToServer(1006, message);
    }
}
