/*
 * Carries out the login steps that the game server dictates, by the action code at the head of a
 * message's body. Two actions answer with a request for more data, one completes the login, and
 * one removes a player who has left. The handler keeps no state and checks no order, so the
 * sequence of steps is simply that in which the messages arrive. Completion closes the login
 * windows again, reports the login and then tells the rest of the client through a signal.
 */
using System.Globalization;

namespace Game;

/// <summary>Message 1010: the game server leads the client through the steps of the login, and tells who left.</summary>
public sealed class LoginStepHandler : IPacketHandler
{
    private const int GuildAttribute = 24;

    /// <summary>
    /// Closed by CloseRegister only while the connection isn't being mended, unlike the login
    /// windows it closes by name.
    /// </summary>
    private static readonly uint[] PlatformWindows =
    [
        EUIPanel.eTarvokPlatformLoginType, EUIPanel.eXKAccountEnter, EUIPanel.eXKLogin, EUIPanel.eXKRegist,
        EUIPanel.eXKWelcome, EUIPanel.eXKAccCenter, EUIPanel.eXKChangeACC, EUIPanel.eXKBind,
    ];

    public void HandPackage(NetPacket packet)
    {
        // Reading the action moves the buffer on, so PlayerLeave finds the player's id next. An
        // action without a case below is logged and has no other effect.
        var action = packet.Bytes.readShort();
        Log.Write(LogLevel.INFO, $"登录流程 收到服务端数据 action:{action}", null);
        switch (action)
        {
            case 138:
                GameClient.SendReqItem();
                break;
            case 139:
                GameClient.SendReqMagic();
                CloseRegister();
                break;
            case 140:
                CompleteLogin();
                break;
            case 141:
                PlayerLeave(packet.Bytes);
                break;
        }
    }

    private static void CompleteLogin()
    {
        ERegisterProcessSts.Report(ERegisterProcessSts.EnterGame);
        ReportLogin();
        // Once more: a window that was still loading has opened since.
        CloseRegister();
        PlatformHelp.SdkManager.LoginSuccess();
        GameInstance.net.ReconnectLoginSuccessClearData();
        // Must be set before the signal goes out, so that whoever listens to LoginSuccess already
        // finds it true.
        GameInstance.IsInitData = true;
        GameInstance.signals.engine.LoginSuccess.Dispatch();
    }

    private static void ReportLogin()
    {
        var (platform, hero) = (PlatformHelp.SdkManager, GameInstance.hero);
        var members = new Dictionary<string, string>
        {
            ["mac"] = PlatformHelp.Identifier,
            ["client_type"] = PlatformHelp.DeviceModel,
            ["accountid"] = Number(hero.AccountID),
            ["serverid"] = Number(hero.ServerID),
            ["channel"] = platform.GetChannelID(),
            ["subchannelid"] = platform.GetSubChannelID(),
            ["viplev"] = Number(hero.VIPLevel),
            ["lev"] = Number(hero.Level),
            ["username"] = hero.Name,
            ["userid"] = Number(hero.ID),
            ["communityid"] = Convert.ToString(hero.DynGet(GuildAttribute), CultureInfo.InvariantCulture) ?? "",
            ["afid"] = platform.GetAFChannelId(),
        };
        // An app name containing "_IOS_" sends the same members a second time under another event
        // name, so a change to them alters both reports.
        platform.zjStatistics("Login", members, false);
        if (platform.GetAppName().Contains("_IOS_"))
            platform.zjStatistics("applelogin", members, false);

        static string Number(long value) => value.ToString(CultureInfo.InvariantCulture);
    }

    private static void CloseRegister()
    {
        var panels = GameInstance.signals.commanUI;
        panels.Destory.Dispatch(EUIPanel.eAccountManagerUI);
        panels.Close.Dispatch(EUIPanel.eServerListUI, false);
        panels.Close.Dispatch(EUIPanel.eServerListUIS, false);
        panels.Close.Dispatch(EUIPanel.eLoginUI, false);
        panels.Destory.Dispatch(EUIPanel.eRegisterUI);
        // Whoever has opened one of these during the game keeps it over a broken line.
        if (GameInstance.net.IsMending)
            return;
        foreach (var panel in PlatformWindows)
            panels.Close.Dispatch(panel, false);
    }

    /// <summary>A player leaves the world with the creatures that follow him.</summary>
    private static void PlayerLeave(ByteBuffer body)
    {
        // The ids of the followers come from the player object, not from the message, so for an
        // unknown player nothing is removed at all.
        var id = body.readUint();
        Log.Write(LogLevel.INFO, "玩家ID:{0},消失了！", [id]);
        var objects = GameInstance.objectManager;
        if (objects.GetPlayer(id) is not { } player)
            return;
        objects.DisappearObject(EObjectType.Eudemon, player.idFollowVexil);
        objects.DisappearObject(EObjectType.Eudemon, player.idFollowEudemon);
        objects.DisappearObject(EObjectType.OtherPlayer, id);
    }
}
