/*
 * Builds the two role creation requests and sends them through the game's network object; answers
 * are not handled here.
 */
namespace Game;

/// <summary>Asks the game server for a name and for the new role.</summary>
public class CharSelectService : QVActor
{
    private const uint FirstLook = 111010;

    public static CharSelectService instance => QVSingleton<CharSelectService>.instance;

    public void SendToGetRandomName()
    {
        var msg = ByteBuffer.Allocate(0);
        msg.writeByte(0);
        msg.writeByte(1);
        msg.writeString("");
        GameInstance.net.SendDataToServer(1083, msg, true);
    }

    public void SendToRegisterRole(string userName)
    {
        // The message carries no field names, so the order and width of these writes are part of
        // the protocol. Only the name varies; the rest is fixed.
        var msg = ByteBuffer.Allocate(0);
        msg.writeString(userName);
        msg.writeUint(FirstLook);
        msg.writeByte(1);
        msg.writeByte(1);
        msg.writeInt(0);
        msg.writeInt(0);
        msg.writeString("");
        msg.writeByte(0);
        GameInstance.net.SendDataToServer(1001, msg, true);
    }
}
