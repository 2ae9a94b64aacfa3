using System.Collections;

namespace Game;

/// <summary>Signing in and out through the platform, and the events that it counts.</summary>
public partial class PlatformSdkManager
{
    private const string TokenKey = "IsSendFastLoginToken";
    private const string Accepted = "{\"status\":0,\"msg\":\"success\"}";

    private bool IsAccountPlatform => GetSDKType() == (int)PlatformConfig.SDKType.SDK_VELMIR;

    public virtual void InitSdk()
    {
        if (IsAccountPlatform)
            TarvokPlatform.Instance.Init();
        IsSDKInit = true;
    }

    public virtual void LoginSdk()
    {
        if (IsAccountPlatform)
            TarvokPlatform.Instance.Login();
    }

    public virtual void SwitchAccount()
    {
        if (IsAccountPlatform)
            TarvokPlatform.Instance.SwitchAcc();
    }

    public virtual void SwitchAccountWithParam(string jsonData)
    {
    }

    public virtual void LogoutSDK()
    {
        if (IsAccountPlatform)
            TarvokPlatform.Instance.Exit();
    }

    /// <summary>The role is in the game.</summary>
    public virtual void LoginSuccess()
    {
    }

    public virtual void OnLoginAccServerSuccess(string serverName, string szSDKID)
    {
        if (IsAccountPlatform)
            TarvokPlatform.Instance.SetServerName(serverName);
    }

    /// <summary>The platform has signed the player in, or has failed to.</summary>
    public virtual void OnLogin(bool bLoginSucc, string strUID, string strPassword, short nCmpType, bool isNewUser)
    {
        if (!bLoginSucc)
            return;
        var result = GameInstance.model.login.sdkData;
        result.IsNewUser = isNewUser;
        ERegisterProcessSts.Report(ERegisterProcessSts.LoginSuccess);
        result.IsLogining = true;
        result.UID = strUID;
        result.Password = strPassword;
        result.CmdType = nCmpType;
        CheckAutoLoginGame();
    }

    public virtual void OnExit()
    {
        GameInstance.model.login.sdkData.Exit();
        LuaHook.Call("GlobalFunction_OnExit");
    }

    public void ShowVelMirAccMgr(bool isShow)
    {
        if (IsAccountPlatform)
            TarvokPlatform.Instance.ShowAccMgr(isShow);
    }

    public void CheckAutoLoginGame() => LuaHook.Call("HWAccLoginManage.C_CheckAutoLoginGame");

    public virtual void OfficialQuietLogin(string data) => TarvokPlatform.Instance.QuietVisitorLogin();

    public virtual void checkoutSdkAccount(string jsonData)
    {
    }

    public virtual void onSdkCheckoutResult(string jsonData)
    {
    }

    public virtual void onSdkLoginInfo(string jsonData)
    {
    }

    public virtual void ShowHWLoginSelection(string jsonData) => LuaHook.Call("HWAccLoginManage.C_ShowLoginSelection");

    public virtual void ShowHWLoginTip(int sdkType, string account) => LuaHook.Call("HWAccLoginManage.C_ShowLoginAccTip", sdkType, account);

    public virtual void zjInitStatistics()
    {
    }

    public virtual void zjStatistics(string msgHead, Dictionary<string, string> dicData, bool isStore) =>
        zjStatistics(msgHead, WebText.Json(dicData), isStore);

    public virtual void zjStatistics(string msgHead, string jsonData, bool isStore) =>
        NoteEvent("zjStatistics", msgHead, "{" + jsonData + "}", isStore);

    public virtual void thirdSDKStatistics(string msgHead, Dictionary<string, string> dicData, bool isStore) =>
        thirdSDKStatistics(msgHead, WebText.Json(dicData), isStore);

    public virtual void thirdSDKStatistics(string msgHead, string jsonData, bool isStore) =>
        NoteEvent("thirdSDKStatistics", msgHead, "{" + jsonData + "}", isStore);

    /// <summary>The device's id stays out of the log: it is all that a visitor signs in with.</summary>
    protected static void NoteEvent(string name, string msgHead, string jsonData, bool isStore)
    {
        var device = PlatformHelp.Identifier;
        Log.Write(LogLevel.INFO, name + ":isStore = {0}  msgHead = {1}  jsonData = {2}",
            [isStore, msgHead, device.Length == 0 ? jsonData : jsonData.Replace(device, "***")]);
    }

    /// <summary>Leaves a token with the web server, by which the next start can sign in quickly. Plain accounts have none.</summary>
    public virtual void SendFastLoginToken(uint idAccount, string token)
    {
        if (GetSDKType() != 0)
            CoroutineManager.StartCoroutine(StartSendFastLoginToken(idAccount, token));
    }

    public virtual IEnumerator StartSendFastLoginToken(uint idAccount, string thirdToken)
    {
        var (device, game, key) = (Device.UniqueId, GetGameId(), ProtocolSettings.Current.SigningKey);
        var token = GetMD5($"{game}{idAccount}{thirdToken}");
        var sign = GetMD5($"account_id={idAccount}&game_id={game}&mac={device}&token={token}{key}");
        var address = ConfigFile.instance.AutoLoginUrl;
        var request = WebRequest.Get(
            $"{address}?mac={WebText.FormValue(device)}&channel={WebText.FormValue(GetChannelID())}&game_id={WebText.FormValue(game)}"
            + $"&token={token}_{idAccount}_{sign}");
        yield return request;
        // The query is left out of the log: it signs a player in.
        if (request.Error != null || request.Text != Accepted)
        {
            Log.Write(LogLevel.DEBUG, "The fast-login token was not taken by {0}: {1}", [address, request.Error ?? "refused"]);
            yield break;
        }
        Log.Write(LogLevel.DEBUG, "The fast-login token was taken by {0}", [address]);
        var saved = $"{token}_{idAccount}_{GetMD5($"account_id={idAccount}&game_id={game}&token={token}{key}")}";
        StoredSecrets.Set(FastLoginKey(idAccount), saved);
        SaveAutoLoginToken(idAccount, saved);
    }

    /// <summary>The preference that keeps an account's fast-login token.</summary>
    public static string FastLoginKey(uint idAccount) => $"{TokenKey}{idAccount}{ConfigFile.instance.CodeVer}";

    /// <summary>Hands a fast-login token to the platform layer, which signs in with it at the next start.</summary>
    public void SaveAutoLoginToken(uint idAccount, string saved)
    {
        var account = OverseasSDKMgr.instance;
        CallPlatformMethod("ZJSaveAutoLoginToken", WebText.Json(
        [
            new("ChannelId", idAccount.ToString()),
            new("SaveToken", saved),
            new("SdkType", account.curLoginSdkType.ToString()),
            new("AccountName", account.curLoginSdkAccount),
            new("Server", account.lastServer),
        ]));
    }
}
