namespace Game;

/// <summary>The client's one connection, to a login, game or update server, and the way of each message.</summary>
public sealed partial class NetworkManager
{
    public void Breathe()
    {
    }

    public void DisconnectServer()
    {
    }

    public void GoLoginScene() => throw new NotSupportedException("Leaving the game is not built yet");

    public void MapHandle(ushort cmd, Action<NetPacket> method, bool isSmallCMD) =>
        throw new NotSupportedException("Packet dispatch is not built yet");

    public void SendDataToServer(int nCmd, ByteBuffer msg, bool bShowWait = false, Action<NetPacket>? method = null) =>
        throw new NotSupportedException("Sending is not built yet");
}
