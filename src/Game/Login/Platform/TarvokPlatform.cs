using System.Collections;
using System.Globalization;

namespace Game;

/// <summary>
/// The driver of the maker's account platform: signs the player in from the login history, ends every login of the
/// platform's windows the same way, and hands the session's token on as the login for the game.
/// </summary>
public class TarvokPlatform
{
    /// <summary>How a login ended.</summary>
    public enum XKStatusCode
    {
        kSuccess = 1,
        kFail = 2,
    }

    public const string AgreementFlag = "agreementflag";

    /// <summary>The account id of a record whose token doesn't count.</summary>
    public const string NoAccount = "0";

    public static TarvokPlatform Instance => QVSingleton<TarvokPlatform>.instance;

    private static TarvokPlatformModel Model => GameInstance.model.tarvokPlatform;

    private static PlatformSdkManager Platform => PlatformHelp.SdkManager;

    private static CommonUISignal Panels => GameInstance.signals.commanUI;

    public void Init()
    {
    }

    public void Login() => CoroutineManager.StartCoroutine(LoadXmlAndLogin());

    public void SwitchAcc() => CoroutineManager.StartCoroutine(LoadXmlAndSwitch());

    public void Exit()
    {
        Model.userCenter.Exit();
        Panels.Hide.Dispatch(EUIPanel.eXKAccCenter);
        Platform.OnExit();
    }

    /// <summary>The way to the account stays until the game server lets the player in.</summary>
    public void SetServerName(string serverName) => Model.userCenter.SetServerName(serverName);

    public bool IsLogining() => Model.userCenter.bLogining;

    public void ShowAccMgr(bool show) => GameInstance.signals.tarvokPlatform.ShowAccMgr.Dispatch(show);

    /// <summary>The platform layer, and not this client, keeps the login data.</summary>
    public bool IsCloundPlatform() =>
        PlatformConfig.SDK_TYPE == PlatformConfig.SDKType.SDK_VELMIR && LuaHook.Ask("GlobalFunction_IsCloundPlatform");

    public void onCloundPlatformReturn(string data)
    {
        Log.Write(LogLevel.ERROR, "--------vs 云平台参数返回调用登录函数", []);
        if (data.Length > 0)
            Model.cloundPlatformInfo.CloundPlatformLoginInfo = data;
    }

    /// <summary>The device's id, which is a visitor's name.</summary>
    public string GetEncoding() => Platform.GetMac();

    public void PopTip(string text) => PopupHelper.FloatWord(text);

    /// <summary>Hands the result of a login to the platform layer: the token is both user and password.</summary>
    public void OnLogin(XKStatusCode status, string token)
    {
        if (status != XKStatusCode.kSuccess)
        {
            Model.userCenter.LoginFail();
            GameInstance.model.login.sdkData.Exit();
        }
        Platform.OnLogin(status == XKStatusCode.kSuccess, token, token, Platform.m_sdkConfig.appCmpType, false);
    }

    // ---- signing in by itself ----

    private IEnumerator LoadXmlAndSwitch()
    {
        yield return Model.loginHistory.LoadXML();
        Panels.Show.Dispatch(EUIPanel.eXKChangeACC, null);
    }

    private IEnumerator LoadXmlAndLogin()
    {
        Log.Write(LogLevel.ERROR, "--------vs LoadXmlAndLogin", []);
        yield return Model.loginHistory.LoadXML();
        var isCloud = IsCloundPlatform();
        Log.Write(LogLevel.INFO, isCloud ? "--------vs LoadXmlAndLogin 进入云平台判断" : "--------vs LoadXmlAndLogin 正常渠道", []);
        var last = isCloud ? Model.cloundPlatformInfo.GetCloundPlatformXKLoginInfo() : Model.loginHistory.GetLastUser();
        Panels.Show.Dispatch(EUIPanel.eXKWelcome, [false]);
        if (last == null)
            Panels.Show.Dispatch(EUIPanel.eTarvokPlatformLoginType, null);
        else if (last.loginStatus == XKLoginStatus.kExit)
            Panels.Show.Dispatch(EUIPanel.eXKChangeACC, null);
        else if (last.pwType == XKPasswordType.kVerification)
            LoginByToken(last);
        else if (last is { loginStatus: XKLoginStatus.kLogin, loginType: XKLoginType.kVisitor })
            SendVisitorLogin(LoginVisitor_WebCall, true);
        else if (last is { loginStatus: XKLoginStatus.kLogin, loginType: XKLoginType.kPhone or XKLoginType.kMail })
            LoginByPassword(last, ReportRegistration);
    }

    /// <summary>Signs in with the stored password. One that doesn't count any longer, say since it was changed on another device, is asked for.</summary>
    internal void LoginByPassword(XKLoginInfo record, Action<XKWebResponse_Login> signedIn) => TarvokPlatformService.Instance.SendLogin_User(
        new XKUserLogin(record.account, record.password, "", Platform.GetGameId(), record.loginType), (error, response) =>
        {
            if (CompleteLogin(error, response, signedIn) is { loginSuccess: false })
                AskForPassword(record);
        });

    /// <summary>A login by code left its token, which goes on counting.</summary>
    internal void LoginByToken(XKLoginInfo record)
    {
        if (record.serverAccountId == NoAccount || Model.userCenter.TakeDoubt(record.password))
        {
            Panels.Show.Dispatch(EUIPanel.eTarvokPlatformLoginType, null);
            return;
        }
        StartSession(record.password, record.autherized, record.serverAccountId, record);
        Welcome();
    }

    internal void SendVisitorLogin(XKWebRequest.XKNotification callback, bool showWait) =>
        TarvokPlatformService.Instance.SendLogin_Visitor(new XKVisitorLogin(GetEncoding(), Platform.GetGameId()), callback, showWait);

    private void LoginVisitor_WebCall(string error, XKWebResponse? response) => CompleteLogin(error, response, ReportRegistration);

    private static void AskForPassword(XKLoginInfo record)
    {
        Model.loginTypeData.CurLoginType = record.loginType;
        if (record.loginType == XKLoginType.kPhone)
            Model.accEnterData.phoneNum = record.account;
        else
            Model.accEnterData.mailNum = record.account;
        Panels.Hide.Dispatch(EUIPanel.eXKChangeACC);
        Panels.Show.Dispatch(EUIPanel.eXKLogin, null);
    }

    // ---- the end of every login ----

    /// <summary>Ends a login that a window or this driver has asked for. What the window does about a good one follows right after the hand-over.</summary>
    /// <returns>The answer, whether good or not; nothing when none came.</returns>
    internal XKWebResponse_Login? CompleteLogin(string error, XKWebResponse? response, Action<XKWebResponse_Login>? signedIn = null)
    {
        if (error.Length > 0 || response is not XKWebResponse_Login login)
            return null;
        if (!login.loginSuccess)
        {
            PopTip(login.msg);
            // Who is signed in stays so when it is another account that is refused.
            if (Model.userCenter.curLoginInfo?.account == login.loginInfo?.account)
                OnLogin(XKStatusCode.kFail, "");
            return login;
        }
        StartSession(login.token, login.autherized, login.accountid, login.loginInfo);
        signedIn?.Invoke(login);
        Welcome();
        return login;
    }

    private void StartSession(string token, int autherized, string accountId, XKLoginInfo? record)
    {
        var center = Model.userCenter;
        center.SetToken(token);
        center.SetAutherized(autherized);
        center.SetAccountId(accountId);
        center.Login(record);
        OnLogin(XKStatusCode.kSuccess, token);
    }

    private static void Welcome()
    {
        Panels.Show.Dispatch(EUIPanel.eXKWelcome, [true]);
        var login = GameInstance.model.login;
        if (login.IsNeedShowIdentityAuthView())
            IdentityAuth.instance.OpenIdentityAuthView(Model.userCenter.accountId, login.SetIdentityAuthValue);
        NoteAgreement();
    }

    /// <summary>Who has signed in has agreed.</summary>
    internal static void NoteAgreement()
    {
        Preferences.SetInt(AgreementFlag, 1);
        GameInstance.signals.tarvokPlatform.RefreshAgreementToggle.Dispatch(true);
    }

    internal static void ReportRegistration(XKWebResponse_Login login)
    {
        if (login.isNew == 1)
            ReportNewAccount(login.accountid);
        ERegisterProcessSts.Report(ERegisterProcessSts.RegistSuccess, login.isNew == 1 ? 0 : 1);
    }

    internal static void ReportNewAccount(string accountId) => Platform.zjStatistics("Register", new Dictionary<string, string>
    {
        ["mac"] = PlatformHelp.Identifier,
        ["client_type"] = PlatformHelp.DeviceModel,
        ["accountid"] = accountId,
        ["serverid"] = "0",
        ["channel"] = Platform.GetChannelID(),
        ["subchannelid"] = Platform.GetSubChannelID(),
        ["afid"] = Platform.GetAFChannelId(),
        ["client_version"] = Platform.GetClientVer().ToString(CultureInfo.InvariantCulture),
    }, false);

    /// <summary>Tells the outer statistics how a registration ended.</summary>
    internal static void ReportRegistrationEnd(string kind, bool isGood) => Platform.thirdSDKStatistics(
        "RegisterStatistics", new Dictionary<string, string> { ["RegisterType"] = kind, ["IsSuccess"] = isGood ? "0" : "1" }, false);

    // ---- asked for by the platform layer ----

    /// <summary>Signs a visitor in without a window, and without a trace in the login history.</summary>
    public void QuietVisitorLogin() => SendVisitorLogin(QuietVisitorLoginCallBack, false);

    private void QuietVisitorLoginCallBack(string error, XKWebResponse? response)
    {
        if (response is not XKWebResponse_Login { loginSuccess: true } login)
        {
            // what kept the answer from coming has been shown
            if (response != null)
                PopTip(response.msg);
            if (error.Length > 0 || response != null)
                Platform.OnLogin(false, "", "", 0, false);
            return;
        }
        var isNew = login.isNew == 1;
        Log.Write(LogLevel.INFO, isNew ? "haiwai isNewUser" : "haiwai not isNewUser", []);
        Platform.OnLogin(true, login.token, login.token, Platform.m_sdkConfig.appCmpType, isNew);
        Platform.onSdkLoginInfo(WebText.Json([new("sdkType", "1"), new("account", ""), new("server", "")]));
        ReportRegistration(login);
    }
}
