using System.Globalization;

namespace Game;

/// <summary>The conversation with the login server, and the hand-over to the game server.</summary>
public class LoginService : QVActor
{
    private const uint WrongNameOrPassword = 502122;

    // The login server's words.
    private const string ShortPassword = "{502405}";

    private static LoginModel _model => GameInstance.model.login;
    private ServerInfo? m_serverInfo;
    private int m_curServerNum;

    // Account and new password, if the last thing asked of the login server was to change it.
    private (string Account, string MissionWord)? m_changedMission;

    // Account and password of a registration whose answer is still to come.
    private (string Account, string MissionWord)? m_registration;

    // Where a new player from abroad is sent without being asked.
    private ServerItemInfo? m_autoLoginServerNew;
    private ServerItemInfo? m_autoLoginServerRecommend;
    private ServerItemInfo? m_autoLoginServerNormal;

    public static LoginService instance => QVSingleton<LoginService>.instance;

    /// <summary>Set before a list request: the list only names the first server that can be entered.</summary>
    public bool m_getServerFirst { get; set; }

    /// <summary>That server is still to be found.</summary>
    public bool m_getServerFirstEnd { get; set; }

    /// <summary>The last hand-over, kept for reconnects.</summary>
    public ServerConnectInfo? GameSeverConnectInfo { get; private set; }

    public override void Init()
    {
        var net = GameInstance.net;
        net.MapHandle(1070, Process_GetServerList, false);
        net.MapHandle(1052, Process_EnterGame, false);
        net.MapHandle(1098, Process_Old_AC, false);
        net.MapHandle(1055, Process_LoginError, false);
        base.Init();
    }

    // ---- requests ----

    /// <summary>Connects to the configured login server, unless it is connected, and then sends.</summary>
    public void AtLoginServer(Action send)
    {
        m_changedMission = null;
        if (!ServerAddress.TryParse(ServiceInfo.LoginServer, out var host, out var port))
        {
            Log.Write(LogLevel.ERROR, "\"{0}\" names no login server", [ServiceInfo.LoginServer]);
            PopupHelper.FloatWord(StringHelper.GetCfgStringContent(467118));
            return;
        }
        GameInstance.net.ConnectToLoginServer(send, host, port);
    }

    public void SendToGetServerList()
    {
        ForgetPartOfList();
        // an earlier list may have been for somebody with roles
        _model.ClearOldAccounts();
        _ = int.TryParse(PlatformHelp.SdkManager.GetChannelID(), CultureInfo.InvariantCulture, out var channel);
        var msg = ByteBuffer.Allocate(0);
        msg.writeInt(0);
        msg.writeInt(ServiceInfo.CLIENT_VER);
        msg.writeString(PlatformHelp.SdkManager.GetAppName());
        msg.writeInt(channel);
        GameInstance.net.SendDataToServer(1070, msg, true);
    }

    public void SendToEnterGame(string accountName, string missionWord, string serverName)
    {
        BeginSignIn();
        var msg = ByteBuffer.Allocate(0);
        msg.writeString(accountName);
        msg.writeString(missionWord);
        msg.writeString(serverName);
        msg.writeInt(PlatformHelp.SdkManager.GetClientVer());
        msg.writeString(PlatformHelp.SdkManager.GetAppName());
        msg.writeByte(1);
        msg.writeInt(0);
        GameInstance.net.SendDataToServer(1093, msg, true);
    }

    /// <summary>Signs in with the result of a platform login.</summary>
    public void SendLogin_Sdk(string uid, string password, short cmdType, string serverName)
    {
        BeginSignIn();
        // on the account platform the user id is the session's secret
        Log.Write(LogLevel.INFO, "用户SID:{0}", ["***"]);
        var platform = PlatformHelp.SdkManager;
        var msg = ByteBuffer.Allocate(0);
        msg.writeShort(cmdType);
        msg.writeString(uid);
        msg.writeString(password);
        msg.writeString(serverName);
        msg.writeInt(platform.GetClientVer());
        msg.writeString(platform.GetAppName());
        msg.writeByte(platform.IsCmwap());
        msg.writeString(platform.GetFenbaoId());
        msg.writeString(platform.GetMac());
        msg.writeString(PlatformHelp.DeviceModel);
        msg.writeString("");
        GameInstance.net.SendDataToServer(1097, msg, true);
    }

    public void SendToRegister(string accountName, string missionWord)
    {
        BeginSignIn();
        var msg = ByteBuffer.Allocate(0);
        msg.writeByte(6);
        msg.writeString(accountName);
        msg.writeString(missionWord);
        msg.writeString(missionWord);
        msg.writeString("ZMRX_IOS4");
        msg.writeInt(0);
        msg.writeByte(0);
        msg.writeString("null");
        GameInstance.net.SendDataToServer(1055, msg);
        m_registration = (accountName, missionWord);
    }

    public void SendToChangeMissionWord(string accountName, string missionWord, string newMissionWord)
    {
        var msg = ByteBuffer.Allocate(0);
        msg.writeByte(1);
        msg.writeString(accountName);
        msg.writeString(missionWord);
        msg.writeString(newMissionWord);
        GameInstance.net.SendDataToServer(1055, msg);
        m_registration = null;
        m_changedMission = (accountName, newMissionWord);
    }

    // ---- server list ----

    private void Process_GetServerList(NetPacket packet)
    {
        var body = packet.Bytes;
        var version = body.readInt();
        if (version > 0)
            ReportRegistration(version);
        ERegisterProcessSts.Report(ERegisterProcessSts.RegistSuccess, version > 0 ? 0 : 1);
        if (m_getServerFirst && !m_getServerFirstEnd)
            return;
        var total = body.readInt();
        var chosen = body.readInt();
        var indexed = true;
        var servers = new List<ServerItemInfo>();
        for (var left = body.readByte(); left > 0; left--)
            servers.Add(ReadServer(body, ref indexed));

        m_curServerNum += servers.Count;
        if (m_getServerFirst)
        {
            FindFirstServer(servers, total);
            return;
        }

        if (m_serverInfo == null)
        {
            m_serverInfo = new ServerInfo(version, total, chosen, servers.Count);
            ForgetCandidates();
        }
        m_serverInfo.serverItemList.AddRange(servers);
        foreach (var server in servers)
            Highlight(server, m_serverInfo.newServerItemList);
        if (m_curServerNum >= total)
            CompleteList(m_serverInfo, indexed);
    }

    private static ServerItemInfo ReadServer(ByteBuffer body, ref bool indexed)
    {
        var showName = body.readString();
        var parts = showName.Split(StringHelper.GetCfgStringContent(502008).ToCharArray());
        if (parts.Length == 1)
            parts = showName.Split(StringHelper.GetCfgStringContent(502002).ToCharArray());
        indexed &= parts.Length > 1;
        var index = 0;
        if (parts.Length > 1)
            _ = int.TryParse(parts[0], CultureInfo.InvariantCulture, out index);
        return new ServerItemInfo(index, showName, body.readString(), body.readByte(), body.readByte());
    }

    /// <summary>Notes new and recommended servers, and where to send a player who isn't asked.</summary>
    private void Highlight(ServerItemInfo server, List<ServerItemInfo> highlights)
    {
        if (server.strSerShowName.Contains(StringHelper.GetCfgStringContent(502009)))
        {
            highlights.Insert(0, server);
            Prefer(ref m_autoLoginServerNew, server);
        }
        if (server.strSerShowName.Contains(StringHelper.GetCfgStringContent(502010)))
        {
            highlights.Add(server);
            Prefer(ref m_autoLoginServerRecommend, server);
        }
        Prefer(ref m_autoLoginServerNormal, server);
    }

    /// <summary>Of several servers the quietest open one counts.</summary>
    private static void Prefer(ref ServerItemInfo? best, ServerItemInfo server)
    {
        if (server.nServerStatus != 0 && (best == null || server.nServerStatus < best.nServerStatus))
            best = server;
    }

    private void ForgetCandidates() => m_autoLoginServerNew = m_autoLoginServerRecommend = m_autoLoginServerNormal = null;

    private void FindFirstServer(List<ServerItemInfo> servers, int total)
    {
        var first = servers.Find(server => server.nServerStatus != 0);
        if (first == null && m_curServerNum < total)
            return;
        m_curServerNum = 0;
        PopupHelper.ChangeWaitState(false, 1070);
        if (first == null)
            return;
        _model.userInfo.ServerName = first.strServerName;
        m_getServerFirstEnd = false;
        GameInstance.signals.login.updateLoginView.Dispatch();
    }

    /// <summary>A list may have been cut off half-way, and each answer to a sign-in without a server brings another one.</summary>
    private void ForgetPartOfList()
    {
        m_serverInfo = null;
        m_curServerNum = 0;
    }

    /// <summary>Whoever signs in may get a list that he didn't ask for, and all of it counts.</summary>
    private void BeginSignIn()
    {
        ForgetPartOfList();
        m_getServerFirst = m_getServerFirstEnd = false;
        m_registration = null;
    }

    private void CompleteList(ServerInfo list, bool indexed)
    {
        ForgetPartOfList();
        if (indexed)
            list.serverItemList = [.. list.serverItemList.Order(new ServerComparer())];
        GameInstance.signals.login.addServerInfo.Dispatch(list);
        if (PlatformConfig.SDK_TYPE != PlatformConfig.SDKType.SDK_NONE)
            return; // the roles of the account follow, and open the window
        PopupHelper.ChangeWaitState(false, 1070);
        PopupHelper.ChangeWaitState(false, 1093);
        GameInstance.signals.login.dudgeEnterServerView.Dispatch();
    }

    // ---- sign-in ----

    private void Process_Old_AC(NetPacket packet)
    {
        var body = packet.Bytes;
        _model.ClearOldAccounts();
        for (var left = body.readByte(); left > 0; left--)
        {
            _model.AddOldAccount(new OldAccount
            {
                ServerName = body.readString(),
                Name = body.readString(),
                Level = body.readInt(),
                Head = body.readInt(),
            });
        }
        PopupHelper.ChangeWaitState(false, 1097);
        if (!SendNewPlayer())
            GameInstance.signals.login.dudgeEnterServerView.Dispatch();
    }

    /// <summary>A new player from abroad enters the best server at once.</summary>
    private bool SendNewPlayer()
    {
        var server = m_autoLoginServerRecommend ?? m_autoLoginServerNew ?? m_autoLoginServerNormal;
        ForgetCandidates();
        var overseas = OverseasSDKMgr.instance;
        if (!overseas.IsNewUser() || server is not { strSerShowName.Length: > 0, strServerName.Length: > 0 })
            return false;
        var login = _model.sdkData;
        overseas.EnterGame(server.strSerShowName, server.strServerName, login.UID, login.Password, login.CmdType);
        return true;
    }

    /// <summary>A refused login or registration, or the answer to a changed password: either way the player signs in anew.</summary>
    private void Process_LoginError(NetPacket packet)
    {
        PopupHelper.ChangeWaitState(false, 1093);
        PopupHelper.ChangeWaitState(false, 1097);
        // The change may have been refused, too: the new password is stored once it has signed in.
        if (m_changedMission is { } changed)
            (_model.userInfo.AccountName, _model.userInfo.MissionWord) = changed;
        GameInstance.signals.commanUI.HideAndLoad.Dispatch(EUIPanel.eLoginUI, EUIPanel.eAccountManagerUI, m_changedMission == null ? [AccountManagerMediator.AfterRefusal] : null);
        PopupHelper.Alert(WhySignInAnew(), null, null, true);
    }

    /// <summary>Only who has just typed them reads that name or password is wrong: a stored password was right once, and has been changed since.</summary>
    private string WhySignInAnew()
    {
        var isStored = _model.GetShowAccountName() == Preferences.GetText(_model.SAVE_ACCOUNT_NAME)
            && _model.GetShowMissionWord() == StoredSecrets.Get(_model.SAVE_MISSION_WORD);
        var isTyped = m_changedMission == null && m_registration == null && !isStored;
        // A world with texts of its own may lack this one.
        var wrong = isTyped ? GameInstance.strConfgis?.cfgStringMgr.GetConfig(WrongNameOrPassword)?.Content : null;
        return wrong ?? StringHelper.GetCfgStringContent(502011);
    }

    private void Process_EnterGame(NetPacket packet)
    {
        PopupHelper.ChangeWaitState(false, 1093);
        PopupHelper.ChangeWaitState(false, 1097);
        if (GameSeverConnectInfo == null)
            GameSeverConnectInfo = new ServerConnectInfo(packet.Bytes);
        else
            GameSeverConnectInfo.ResetData(packet.Bytes);

        var info = GameSeverConnectInfo;
        var registration = m_registration;
        m_registration = null;
        var (chosen, chosenTitle) = (_model.GetShowServerName(), _model.GetShowServerShowName());
        if (info.remark1 == 1)
        {
            if (info.szServer.Length > 0)
                _model.userInfo.ServerName = info.szServer;
            if (info.szServerTitle.Length > 0)
                _model.userInfo.ServerShowName = info.szServerTitle;
            ReportRegistration(info.idAccount == 0 ? info.gameServerPort : info.idAccount);
        }
        ERegisterProcessSts.Report(ERegisterProcessSts.RegistSuccess, info.remark1 == 1 ? 0 : 1);
        if (info.idAccount == 0)
        {
            Refuse(info);
            // The window for new accounts has made way for the sign-in's. A name may be taken, too: the next one must not become a password that nobody knows.
            if (registration != null)
                GameInstance.signals.commanUI.DudgeHideAndLoad.Dispatch(EUIPanel.eAccountManagerUI, EUIPanel.eRegisterUI, info.gameServerIp == ShortPassword ? [AccountManagerMediator.AfterRefusal] : null);
            return;
        }
        // a registration can't say where to: who has chosen a server signs in there with the new account
        if (registration is { } made && info.remark1 == 1 && !string.IsNullOrEmpty(chosen) && chosen != info.szServer)
        {
            var user = _model.userInfo;
            (user.ServerName, user.ServerShowName) = (chosen, chosenTitle ?? "");
            SendToEnterGame(made.Account, made.MissionWord, chosen);
            return;
        }
        RememberChoice();
        if (ReviewModeChanged(info))
        {
            LuaHook.Call("GlobalFunction_CallCheckModeTip");
            return;
        }
        PlatformHelp.SdkManager.OnLoginAccServerSuccess(_model.userInfo.ServerName, info.szSDKID);
        KeepFastLogin(info.idAccount);
        GameInstance.net.ConnectToGameServer(OpenGameSession, info.gameServerIp, info.gameServerPort);
    }

    /// <summary>Hands a known fast-login token to the platform, or leaves a new one with the web server.</summary>
    private void KeepFastLogin(uint account)
    {
        var key = PlatformSdkManager.FastLoginKey(account);
        if (Preferences.Has(key))
            PlatformHelp.SdkManager.SaveAutoLoginToken(account, StoredSecrets.Get(key));
        else
            PlatformHelp.SdkManager.SendFastLoginToken(account, _model.sdkData.Password);
    }

    private void RememberChoice()
    {
        var user = _model.userInfo;
        Preferences.SetText(_model.SAVE_SERVER_SHOW_NAME, user.ServerShowName);
        Preferences.SetText(_model.SAVE_SERVER_NAME, user.ServerName);
        Preferences.SetText(_model.SAVE_ACCOUNT_NAME, user.AccountName);
        StoredSecrets.Set(_model.SAVE_MISSION_WORD, user.MissionWord);
    }

    /// <summary>A client that ran in the wrong mode keeps the right one for its next start and does not go on.</summary>
    private bool ReviewModeChanged(ServerConnectInfo info)
    {
        var review = ServiceInfo.isCheckMode() || info.remark2 == 1;
        if (review == _model.IsNewCheckMode)
            return false;
        _model.IsNewCheckMode = review;
        return true;
    }

    /// <summary>The reason is a code; for some codes, and all that aren't known, the server sends its own words in place of an address.</summary>
    private static void Refuse(ServerConnectInfo info)
    {
        var isGeneral = info.authorize is >= 2 and <= 999;
        if (isGeneral || info.authorize is 1003 or 1007)
        {
            Log.Write(LogLevel.INFO, "LoginErrorCode = {0}", [info.authorize]);
            var session = GameInstance.model.tarvokPlatform.userCenter;
            if (isGeneral)
                session.DoubtToken();
            else
                session.ForgetToken();
            PlatformHelp.SdkManager.LogoutSDK();
            ERegisterProcessSts.Report(ERegisterProcessSts.ConnectGameFail);
        }
        PopupHelper.FloatWord(isGeneral || info.gameServerIp.Length == 0 ? StringHelper.GetCfgStringContent(430947) : info.gameServerIp);
    }

    /// <summary>Signs in to the game server; only what follows this message uses the new key.</summary>
    private void OpenGameSession()
    {
        if (GameSeverConnectInfo is not { } info)
            return;
        ERegisterProcessSts.Report(ERegisterProcessSts.ConnectGameSuccess);
        GameDataHelper.Clear();
        GameInstance.hero.AccountID = OverseasSDKMgr.instance.idAccount = info.idAccount;
        GameInstance.net.SendDataToServer(1052, info.SessionBody(ServiceInfo.CheckMode), true);
        GameInstance.net.WatchLoginSteps();
        BitHelper.ChangeEncryptCode(info.idAccount, info.authorize);
        GameInstance.scene.IsFirstEnter = true;
        LuaHook.Call("HWAccLoginManage.C_SetHWAccLoginManage_NewUserFlag");
    }

    private static void ReportRegistration(long account)
    {
        var platform = PlatformHelp.SdkManager;
        platform.zjStatistics("Register", new Dictionary<string, string>
        {
            ["mac"] = PlatformHelp.Identifier,
            ["client_type"] = PlatformHelp.DeviceModel,
            ["accountid"] = account.ToString(CultureInfo.InvariantCulture),
            ["serverid"] = GameInstance.hero.ServerID.ToString(CultureInfo.InvariantCulture),
            ["channel"] = platform.GetChannelID(),
            ["subchannelid"] = platform.GetSubChannelID(),
            ["afid"] = platform.GetAFChannelId(),
            ["client_version"] = platform.GetClientVer().ToString(CultureInfo.InvariantCulture),
        }, false);
    }
}
