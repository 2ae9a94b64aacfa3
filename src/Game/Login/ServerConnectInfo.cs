namespace Game;

/// <summary>The login server's hand-over to a game server; a reconnect resumes the session with it.</summary>
public class ServerConnectInfo
{
    public ServerConnectInfo(ByteBuffer body) => ResetData(body);

    /// <summary>0 when the login was refused.</summary>
    public uint idAccount { get; set; }

    /// <summary>The session's secret, or the reason of a refusal.</summary>
    public uint authorize { get; set; }

    public int gameServerPort { get; set; }

    /// <summary>Where the game server is, or the text that tells the player why the login was refused.</summary>
    public string gameServerIp { get; set; } = "";

    /// <summary>1 when this login made the account.</summary>
    public byte remark1 { get; set; }

    /// <summary>1 when the client shall run in store-review mode.</summary>
    public byte remark2 { get; set; }

    public string szData { get; set; } = "";

    /// <summary>For a new account, the server that replaces the player's choice; so does its title.</summary>
    public string szServer { get; set; } = "";

    public string szServerTitle { get; set; } = "";

    public string szSDKID { get; set; } = "";

    public void ResetData(ByteBuffer body)
    {
        idAccount = body.readUint();
        authorize = body.readUint();
        gameServerPort = body.readInt();
        gameServerIp = body.readString();
        remark1 = body.readByte();
        remark2 = body.readByte();
        szData = body.readString();
        szServer = body.readString();
        szServerTitle = body.readString();
        szSDKID = body.readString();
    }

    /// <summary>The message that opens a session on the game server, or takes it up again: they differ in one flag.</summary>
    internal ByteBuffer SessionBody(byte flag)
    {
        var msg = ByteBuffer.Allocate(0);
        msg.writeUint(idAccount);
        msg.writeUint(authorize);
        msg.writeByte(1);
        msg.writeByte(flag);
        msg.writeString(PlatformHelp.SdkManager.GetAppName());
        msg.writeInt(ServiceInfo.CLIENT_VER);
        msg.writeInt(1);
        msg.writeByte(ConfigFile.instance.GetLanNum());
        return msg;
    }
}
