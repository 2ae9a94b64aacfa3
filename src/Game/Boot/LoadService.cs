/*
 * Opens the connection to the update server, sends it the client's version and sorts the answers
 * by their first byte. The constructor registers ProcessUpdateMsg under the same message number
 * that SendCheckVersion uses, so question and answers share it. From there most work leaves the
 * class: announcements go to AnnouncementManager, file addresses to PreDownLoadManager and a
 * version result out through checkVersionComplete. The review flag is handled here, by setting
 * shared state and switching parts of the backdrop that LogoManager builds.
 */
namespace Game;

/// <summary>The conversation with the update server: asks for the version and hands on what the answers bring.</summary>
public class LoadService : QVActor
{
    private const ushort VersionCheck = 1504;

    public LoadService()
    {
        GameInstance.net.MapHandle(VersionCheck, ProcessUpdateMsg, false);
        Init();
    }

    public static LoadService instance => QVSingleton<LoadService>.instance;

    /// <summary>The address is a host, a colon and a port.</summary>
    public void ConnectToUpdateServer(string address, Action successCallBack, Action<string> faildCallBack)
    {
        // A malformed address is reported through faildCallBack before this method returns, and no
        // connection is tried.
        if (!ServerAddress.TryParse(address, out var host, out var port))
        {
            faildCallBack($"\"{address}\" names no server");
            return;
        }
        GameInstance.net.ConnectToUpdateServer(
            () =>
            {
                ERegisterProcessSts.Report(ERegisterProcessSts.ConnectUpdateServerSuccess);
                successCallBack();
            },
            error =>
            {
                ERegisterProcessSts.Report(ERegisterProcessSts.ConnectUpdateServerFail);
                faildCallBack(error);
            },
            host, port);
    }

    public void SendCheckVersion(int version, int secondVersion, byte requestType)
    {
        // The fields carry no names, so the order and types of these writes are the message's
        // layout: moving one shifts what follows it.
        var body = ByteBuffer.Allocate(64);
        body.writeByte(requestType);
        body.writeString(PlatformHelp.SdkManager.GetAppName());
        body.writeInt(version);
        body.writeInt(ServiceInfo.CLIENT_VER);
        body.writeString("error");
        body.writeString("14 3::12:1324");
        body.writeString("12");
        body.writeInt(secondVersion);
        GameInstance.net.SendDataToServer(VersionCheck, body);
        Log.Write(LogLevel.INFO, "发送更新请求 ver = {0}", [version]);
    }

    public void ProcessUpdateMsg(NetPacket packet)
    {
        var body = packet.Bytes;
        var action = body.readByte();
        Log.Write(LogLevel.INFO, "收到更新action = {0}", [action]);
        try
        {
            switch (action)
            {
                case 6:
                    AnnouncementManager.instance.UpdateAnnouncement(new UpdateInfo(body, action));
                    break;
                case 7:
                    ReadPreDownloads(body);
                    break;
                case 8:
                    SwitchReviewMode(body.readByte());
                    break;
                case 9:
                    GameInstance.signals.load.checkVersionComplete.Dispatch(new UpdateInfo(body, action));
                    break;
            }
        }
        catch (Exception fault) when (fault is InvalidDataException or EndOfStreamException)
        {
            Log.Write(LogLevel.ERROR, "An answer of the update server is damaged and not used: {0}", [fault.Message]);
        }
    }

    private static void ReadPreDownloads(ByteBuffer body)
    {
        var address = body.readString();
        // The count comes with the message, so the loop also stops when the bytes run out: a count
        // of 3 with two whole entries behind it adds two.
        for (var left = body.readByte(); left > 0 && body.Left > 0; left--)
        {
            body.readInt();
            var name = body.readString();
            body.readInt();
            PreDownLoadManager.instance.InsertDownLoadInfo(address + name);
        }
    }

    /// <summary>A store that reviews the client sees it in its own language and without the update's progress.</summary>
    private static void SwitchReviewMode(byte flag)
    {
        // A stored 1 forces review mode whatever the server sent: a flag of 0 still gives
        // CheckMode 1. Otherwise the flag is taken as it came.
        var forced = Preferences.GetInt(LoginModel.strCheckModeControl) == 1;
        ServiceInfo.CheckMode = forced ? (byte)1 : flag;
        var login = GameInstance.model.login;
        // Only raised here, not lowered: a later flag of 0 leaves IsNewCheckMode as it was.
        if (forced || flag == 1)
            login.IsNewCheckMode = true;

        var backdrop = SceneObject.FindActive(LogoManager.BackdropName);
        var signals = GameInstance.signals.load;
        // Asked after the assignments above, so that the new mode can count in the answer.
        if (login.IsCheckModeStatus())
        {
            Show(backdrop, "Panel/LOGINBG", true);
            Show(backdrop, "BK", false);
            Show(backdrop, "Normal", false);
            ConfigFile.instance.UseCheckLanguage();
            signals.resetFont.Dispatch();
        }
        else
        {
            var channel = ConfigFile.instance.m_sdkConfig.channelID;
            Show(backdrop, "Panel/LOGO", !ConfigFile.instance.LogoMgr.isInLogoInfo(channel));
            Show(backdrop, "Normal/lanlvdi (1)", true);
            Show(backdrop, "Normal", true);
            signals.getCheckMode.Dispatch();
        }
        signals.resetBg.Dispatch();
    }

    /// <summary>
    /// A missing backdrop or part is skipped, so the signals still go out when no backdrop was
    /// built.
    /// </summary>
    private static void Show(SceneObject? backdrop, string part, bool isShown) => backdrop?.Find(part)?.SetActive(isShown);
}
