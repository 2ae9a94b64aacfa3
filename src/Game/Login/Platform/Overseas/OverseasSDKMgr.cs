using System.Text;

namespace Game;

/// <summary>
/// The account that the platform signed in with abroad, and the requests that bind the game's account to one of Google,
/// Facebook or a mail address. Scripts show the windows for it and name the addresses.
/// </summary>
public class OverseasSDKMgr : QVSingleton<OverseasSDKMgr>
{
    /// <summary>The game's account, known once the game server is reached.</summary>
    public uint idAccount { get; set; }

    public int curLoginSdkType { get; set; }

    public string curLoginSdkAccount { get; set; } = "";

    public string lastServer { get; set; } = "";

    public string country { get; set; } = "";

    private static string GameId => PlatformHelp.SdkManager.GetGameId();

    /// <summary>A new account on a new installation.</summary>
    public bool IsNewUser() => GameInstance.model.login.sdkData.IsNewUser && IsNewInstall();

    public bool IsNewInstall() => LuaHook.Ask("HWAccLoginManage.C_GetNewInstallFlag");

    public void EnterGame(string showName, string serverName, string uid, string password, short cmdType) =>
        GameInstance.signals.login.enterGamge.Dispatch([true, showName, serverName, uid, password, cmdType]);

    /// <summary>Asks which account of Google's is bound.</summary>
    public void SendGetBindGoogleAcc(string url, OverseasWebRequest.XKNotification callback)
    {
        Log.Write(LogLevel.INFO, "haiwai OverseasSDKMgr查询游戏账号绑定的谷歌账号", []);
        SendQuery(url, OverseasWebRequest.XKWebRequestType.kGetBindGoogleAcc, callback);
    }

    /// <summary>Asks which account of Facebook's is bound.</summary>
    public void SendGetBindFBAcc(string url, OverseasWebRequest.XKNotification callback)
    {
        Log.Write(LogLevel.INFO, "haiwai OverseasSDKMgr查询游戏账号绑定FB账号", []);
        SendQuery(url, OverseasWebRequest.XKWebRequestType.KGetBindFBAcc, callback);
    }

    public void SendBindGoogleAcc(string url, string googleUid, string googleToken, OverseasWebRequest.XKNotification callback)
    {
        Log.Write(LogLevel.INFO, "haiwai OverseasSDKMgr绑定 google账号", []);
        SendBinding(url, googleToken, "google", OverseasWebRequest.XKWebRequestType.kBindGoogle, callback);
    }

    public void SendBindFBAcc(string url, string FBUid, string FBToken, OverseasWebRequest.XKNotification callback)
    {
        Log.Write(LogLevel.INFO, "haiwai OverseasSDKMgr绑定 FB账号", []);
        SendBinding(url, FBToken, "fb", OverseasWebRequest.XKWebRequestType.KBindFB, callback);
    }

    /// <summary>The callback gets whether it worked, and words for the player.</summary>
    public void SendBindMail(string mail, string pw, Action<bool, string> callback) =>
        TarvokPlatformService.Instance.SendBindMail_Visitor(
            new XKVisitorBind_Mail(mail, PlatformHelp.SdkManager.GetMac(), pw, GameId),
            (error, response) =>
            {
                if (error.Length > 0)
                    callback(false, error);
                else if (response is XKWebResponse_MailBind answer)
                    callback(answer.IsSucc(), answer.msg);
            });

    /// <summary>The platform layer tells which account the player has chosen to bind.</summary>
    public void OnSdkCheckoutResult(int sdkType, string account, string uid, string token)
    {
        Log.Write(LogLevel.INFO, "haiwai OverseasSDKMgr返回SDK账户信息", []);
        LuaHook.Call("HWAccountBindMediator.C_OnSdkCheckoutResult", sdkType, account, uid, token);
    }

    private void SendQuery(string url, OverseasWebRequest.XKWebRequestType type, OverseasWebRequest.XKNotification callback)
    {
        var sign = TarvokPlatformTools.GetMD5($"account_id={idAccount}&game_id={GameId}{ProtocolSettings.Current.SigningKey}");
        Send(url, $"game_id={WebText.FormValue(GameId)}&account_id={idAccount}&sign={sign}", type, callback);
    }

    private void SendBinding(string url, string token, string kind, OverseasWebRequest.XKWebRequestType type, OverseasWebRequest.XKNotification callback) =>
        Send(url, $"token={WebText.FormValue(token)}&ext={idAccount}_{kind}_{WebText.FormValue(country)}", type, callback);

    private static void Send(string url, string form, OverseasWebRequest.XKWebRequestType type, OverseasWebRequest.XKNotification callback)
    {
        // Nothing would hide it again.
        if (url.Length > 0)
            PopupHelper.ChangeWaitState(true, XKWebRequest.WaitId);
        _ = new OverseasWebRequest(url, Encoding.UTF8.GetBytes(form), type, callback);
    }
}
