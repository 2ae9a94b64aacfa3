/*
 * Receives the platform layer's answers and spreads them through the game. The layer finds these
 * methods by name, so renaming one cuts off its message. Results of login and logout are pieces
 * joined by Separator with a code in front, where 0 means success; account information from abroad
 * is JSON, read by ReadInfo. The messages of the life cycle steer sound, frame rate and the
 * background flag that IsRunBackground returns.
 */
using System.Globalization;

namespace Game;

/// <summary>What the platform layer tells: each message runs the method of its name with one text.</summary>
public partial class AndroidSdkManager
{
    public void onInitResult(string data)
    {
        Log.Write(LogLevel.INFO, "--------vs onInitResult {0}", [data]);
        // Any whole number marks the SDK as started, not just 0. Other text leaves the flag as it
        // was.
        if (int.TryParse(data, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out _))
            IsSDKInit = true;
    }

    /// <summary>Code, user, password and command type; a store may leave out the last ones.</summary>
    public void onLoginResult(string data)
    {
        var pieces = data.Split(Separator);
        // A success that names no user is dropped like a failure, so pieces[1] exists below.
        if (!IsGood(pieces) || pieces.Length == 1)
            return;
        // The configured command type holds when the message has no fourth piece, since the parse
        // is then skipped. A fourth piece that is no short ends the login.
        var command = m_sdkConfig.appCmpType;
        if (pieces.Length > 3 && !short.TryParse(pieces[3], NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out command))
        {
            Log.Write(LogLevel.ERROR, "The platform's login has no kind that is known: {0}", [pieces[3]]);
            return;
        }
        // With a code and a user only, the index falls back to 1 and the user also serves as the
        // password: "0|split|u7" signs in "u7" with "u7".
        OnLogin(true, pieces[1], pieces[Math.Min(2, pieces.Length - 1)], command, false);
    }

    /// <summary>Who has signed out leaves the game.</summary>
    public void onLogoutResult(string data)
    {
        if (!IsGood(data.Split(Separator)))
            return;
        OnExit();
        // In these two scenes there is no game to leave, so the windows stay as they are; OnExit
        // has run all the same.
        if (GameInstance.scene.CurSceneType is GameSceneType.UpdataScene or GameSceneType.LoginScene)
            return;
        GameInstance.signals.commanUI.HideAllUI.Dispatch();
        GameInstance.signals.commanUI.Show.Dispatch(EUIPanel.eLoginUI, null);
    }

    public void onCallFromPlatformFunc(string data) => LuaHook.Call("GlobalFunction_PlatformCallLuaFunc", data);

    public void onIdentityAuth(string data) => IdentityAuth.instance.CheckAuthStatusBack(data);

    /// <summary>The data holds an account and its password, so the log only says that it came.</summary>
    public void onCloundPlatformReturn(string data)
    {
        Log.Write(LogLevel.ERROR, "--------vs 收到云平台信息 = {0}", ["***"]);
        TarvokPlatform.Instance.onCloundPlatformReturn(data);
    }

    public void appsflyerDataReturn(string data)
    {
        Log.Write(LogLevel.ERROR, "--------vs 收到af数据 = {0}", [data]);
        ConfigFile.instance.AfChannelId = data;
    }

    /// <summary>
    /// Reaches the delegate of the latest ShowSystemMessage. It isn't cleared here, so a repeated
    /// message calls it again.
    /// </summary>
    public void SystemMessageCall(string key) => showSysMsgDele?.Invoke(key);

    public void SelectPictureCall(string address) => selPicDele?.Invoke(address);

    public override void onSdkCheckoutResult(string jsonData)
    {
        if (ReadInfo(jsonData) is not { } info)
            return;
        var overseas = OverseasSDKMgr.instance;
        // The country is set first because the call below doesn't carry it. Keys that the JSON
        // lacks become empty texts.
        overseas.country = info.GetValueOrDefault("country", "");
        overseas.OnSdkCheckoutResult(SdkType(info), info.GetValueOrDefault("account", ""), info.GetValueOrDefault("uid", ""), info.GetValueOrDefault("token", ""));
    }

    public override void onSdkLoginInfo(string jsonData)
    {
        if (ReadInfo(jsonData) is not { } info)
            return;
        var overseas = OverseasSDKMgr.instance;
        overseas.curLoginSdkAccount = info.GetValueOrDefault("account", "");
        overseas.curLoginSdkType = SdkType(info);
        overseas.lastServer = info.GetValueOrDefault("server", "");
        ShowHWLoginTip(overseas.curLoginSdkType, overseas.curLoginSdkAccount);
        Log.Write(LogLevel.INFO, "haiwai, onSdkLoginInfo:{0}_{1}_{2}", [overseas.curLoginSdkType, overseas.curLoginSdkAccount, overseas.lastServer]);
    }

    public void onAdsResult(string data) => GameInstance.signals.GetSignal("AdsRewardSignal", "GetAdsResult").Dispatch([data]);

    public void onAdsMsgInfo(string data) => GameInstance.signals.GetSignal("AdsRewardSignal", "GetAdsMsgInfo").Dispatch([data]);

    // ---- life cycle ----

    public override void onPause()
    {
        base.onPause();
        Note(nameof(onPause));
        // Sound follows pause and resume, while the background flag follows stop and start: a game
        // that is paused but not stopped is silent and doesn't count as in the background.
        GameInstance.audioMgr.SleepAudio();
    }

    public override void onStop()
    {
        base.onStop();
        bInBackground = true;
        Note(nameof(onStop));
        setTargetFrameRate(FrameType.Frame90);
    }

    public override void onStart()
    {
        base.onStart();
        bInBackground = false;
        Note(nameof(onStart));
        setTargetFrameRate(FrameType.Frame90);
    }

    public override void onRestart()
    {
        base.onRestart();
        Note(nameof(onRestart));
        setTargetFrameRate(FrameType.Frame90);
    }

    public override void onDestroy()
    {
        base.onDestroy();
        Note(nameof(onDestroy));
    }

    public override void onResume()
    {
        base.onResume();
        Note(nameof(onResume));
        GameInstance.audioMgr.ResumeAudio();
        setTargetFrameRate(FrameType.Frame90);
    }

    private static void Note(string step) => Log.Write(LogLevel.INFO, "Android生命周期:" + step, []);

    /// <summary>
    /// Split returns at least one piece, so the first can be read even for an empty message, which
    /// then fails the parse and counts as a failure.
    /// </summary>
    private static bool IsGood(string[] pieces) =>
        int.TryParse(pieces[0], NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out var code) && code == 0;

    /// <summary>
    /// Null means that the text couldn't be read; callers then return and leave the stored account
    /// untouched.
    /// </summary>
    private static Dictionary<string, string>? ReadInfo(string json)
    {
        var info = WebText.Members(json);
        if (info == null)
            Log.Write(LogLevel.ERROR, "The platform's account information can't be read", []);
        return info;
    }

    /// <summary>
    /// A type that is missing or no whole number becomes 0.
    /// </summary>
    private static int SdkType(Dictionary<string, string> info) =>
        int.TryParse(info.GetValueOrDefault("sdkType"), NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out var type) ? type : 0;
}
