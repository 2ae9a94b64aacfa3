/*
 * Forwards the game's requests to classes of the platform layer, calling their methods by name.
 * Signing in has two ways: a store build asks the layer, any other falls back on the base class.
 * Some calls return their answer at once; others end without one, and the result arrives later in
 * a message method of this class, which uses the delegates and flags kept here. The bridge and the
 * main objects are looked up at first use and kept, so the layer must be on the same object by
 * then.
 */
using System.Globalization;

namespace Game;

/// <summary>
/// The platform's facade as players get it. It passes on to the platform layer what that does, and gets the answers back as
/// messages of one text each. The layer stands beside it on the same object.
/// </summary>
public partial class AndroidSdkManager : PlatformSdkManager
{
    /// <summary>
    /// The layer is asked for its classes by these two names. DesktopPlatform answers to both with
    /// itself and to other names with null, which makes Class throw.
    /// </summary>
    public const string SdkClass = "com.tarvok.g3d.SdkManager";
    public const string BaseClass = "com.tarvok.base.ZJBase";

    /// <summary>Between the pieces of a text that carries several values, both ways.</summary>
    public const string Separator = "|split|";

    private const string AppNameBeforeConfiguration = "MIRABEX_ANDROID";
    /// <summary>
    /// GetPerformsInfo reads the pieces 0 to 9, so a shorter answer can't be used.
    /// </summary>
    private const int PerformancePieces = 10;

    /// <summary>
    /// Set by onStop and cleared by onStart.
    /// </summary>
    private bool bInBackground;
    private SoundRecorder? recorder;

    /// <summary>
    /// A missing layer shows up as an exception at the first call that needs it, not when the
    /// facade is made.
    /// </summary>
    private IAndroidBridge Android => field ??= Owner.GetComponent<IAndroidBridge>()
        ?? throw new InvalidOperationException("There is no platform layer beside the platform's facade");

    private IAndroidObject m_mainActivity => field ??= Android.CurrentActivity;

    private IAndroidObject m_sdkManager => field ??= Class(SdkClass);

    private static bool IsStore => PlatformConfig.SDK_TYPE == PlatformConfig.SDKType.SDK_THIRD_PARTY;

    // ---- signing in ----

    /// <summary>A store counts as started when it says so.</summary>
    public override void InitSdk()
    {
        // Either way the texts for quitting follow. The second number of Range is a count, so the
        // keys are "1000" to "1003", and each text goes over as an argument of its own, in that
        // order.
        if (IsStore)
            m_sdkManager.Call("initSdk");
        else
            base.InitSdk();
        // for the question whether to quit
        m_sdkManager.Call("SetExitShowText", [.. Enumerable.Range(1000, 4).Select(static key =>
            ConfigFile.instance.GetUpContentByKey(key.ToString(CultureInfo.InvariantCulture)))]);
    }

    /// <summary>
    /// Returns before anyone is signed in by a store; the user and password come with
    /// onLoginResult.
    /// </summary>
    public override void LoginSdk()
    {
        if (IsStore)
            m_sdkManager.Call("login");
        else
            base.LoginSdk();
    }

    public override void SwitchAccount()
    {
        if (IsStore)
            m_sdkManager.Call("switchAccount");
        else
            base.SwitchAccount();
    }

    /// <summary>
    /// Unlike SwitchAccount, this asks the layer in every kind of build.
    /// </summary>
    public override void SwitchAccountWithParam(string jsonData) => m_sdkManager.Call("switchAccountWithParam", jsonData);

    public override void LogoutSDK()
    {
        if (IsStore)
            m_sdkManager.Call("logout");
        else
            base.LogoutSDK();
    }

    public override void LoginSuccess() => m_sdkManager.Call("LoginSuccess");

    public override void OnLoginAccServerSuccess(string serverName, string szSDKID)
    {
        if (IsStore)
            m_sdkManager.Call("OnLoginAccServerSuccess", serverName, szSDKID);
        else
            base.OnLoginAccServerSuccess(serverName, szSDKID);
    }

    public override void checkoutSdkAccount(string jsonData) => m_sdkManager.Call("checkoutSdkAccount", jsonData);

    // ---- the device ----

    public override string GetNotchInfo() => m_sdkManager.Call<string>("getNotchInfo");

    public override string GetSysDefaultLanguage() => Class(BaseClass).Call<string>("getSysDefaultLanguage");

    public override string GetDeviceModel() => m_sdkManager.Call<string>("getDeviceModel");

    /// <summary>
    /// What comes back is the layer's getOpenUDID, an id of the device and not a network address.
    /// </summary>
    public override string GetMac() => m_sdkManager.Call<string>("getOpenUDID");

    /// <summary>
    /// The configured name can't be read until the configuration is loaded, so a fixed one serves
    /// until then.
    /// </summary>
    public override string GetAppName() => ConfigFile.instance.isDone ? m_sdkConfig.sdkName : AppNameBeforeConfiguration;

    public override string getPackageName() => m_mainActivity.Call<string>("getPackageName");

    public override string getApkResourcePath() =>
        m_mainActivity.Call<IAndroidObject>("getApplicationContext").Call<string>("getPackageResourcePath");

    public override bool IsRunBackground() => bInBackground;

    public override PerformsInfo GetPerformsInfo()
    {
        var pieces = m_sdkManager.Call<string>("getPerformsInfo").Split(Separator);
        // An empty answer splits into one piece and gives an empty info instead of an index out of
        // range. Pieces beyond the tenth are ignored.
        if (pieces.Length < PerformancePieces)
            return new PerformsInfo();
        var info = new PerformsInfo
        {
            ramTotalSize = Read<long>(pieces[0]),
            ramAvailSize = Read<long>(pieces[1]),
            romTotalSize = Read<long>(pieces[2]),
            romAvailSize = Read<long>(pieces[3]),
            sdcardTotalSize = Read<long>(pieces[4]),
            sdcardAvailSize = Read<long>(pieces[5]),
            cpuModelName = pieces[6],
            cpuFrequency = pieces[7],
            cpuTotalRate = Read<float>(pieces[8]),
            cpuAppRate = Read<float>(pieces[9]),
        };
        Log.Write(LogLevel.INFO,
            "ramTotalSize={0}\nramAvailSize={1}\nromTotalSize={2}\nromAvailSize={3}\nsdcardTotalSize={4}\nsdcardAvailSize={5}\n"
            + "cpuModel={6}\ncpuFrequency={7}\ncpuTotalRate={8}\ncpuAppRate={9}",
            [
                info.ramTotalSize, info.ramAvailSize, info.romTotalSize, info.romAvailSize, info.sdcardTotalSize, info.sdcardAvailSize,
                info.cpuModelName, info.cpuFrequency, info.cpuTotalRate, info.cpuAppRate,
            ]);
        return info;

        // A piece that can't be read becomes 0 and the rest still count. The invariant culture
        // makes "1.5" the same rate in every language; read as a long, it would give 0.
        static T Read<T>(string piece) where T : struct, IParsable<T> =>
            T.TryParse(piece, CultureInfo.InvariantCulture, out var number) ? number : default;
    }

    /// <summary>
    /// The activity goes first and the text second; DesktopPlatform too takes the text from the
    /// second place.
    /// </summary>
    public override void CopyTextToClipboard(string text) => Class(BaseClass).Call("copyTextToClipboard", m_mainActivity, text);

    public override string GetTextFromClipboard() => Class(BaseClass).Call<string>("getTextFromClipboard");

    // ---- what the platform does for the game ----

    public override string CallPlatformMethod(string methodName, string param) =>
        m_sdkManager.Call<string>("CallPlatformMethod", methodName, param);

    public override void ShowSystemMessage(string title, string showMsg, string btnString, ShowSystemMessageDelegate? dele)
    {
        // Stored before the call, so that even an immediate answer finds it. There is one place
        // for it: a second message replaces the delegate of the first, whose caller then hears
        // nothing.
        showSysMsgDele = dele;
        m_sdkManager.Call("ShowSystemMessage", title, showMsg, btnString);
    }

    public override void SelectPicture(Action<string>? dele)
    {
        // As with the message above, the delegate is in place before the layer is asked, and a
        // later request takes its place.
        selPicDele = dele;
        m_sdkManager.Call("SelectPicture");
    }

    public override void InstallApk(string apkPath) => m_sdkManager.Call("InstallApk", apkPath);

    public override void OpenUrl(string url) => m_sdkManager.Call("OpenUrl", url);

    public override void OpenUrlWithWebview(string url) => m_sdkManager.Call("OpenUrlWithWebview", url);

    /// <summary>
    /// The amount crosses as a float, which holds whole numbers exactly up to 16,777,216.
    /// </summary>
    public override void ChongZuanShi(int payNum, string josnStr) => m_sdkManager.Call("charge", (float)payNum, josnStr);

    public override void doShare(string jsonData)
    {
        Log.Write(LogLevel.INFO, "doShare,{0}", [jsonData]);
        m_sdkManager.Call("doShare", jsonData);
    }

    public override void doInitShare(string jondData)
    {
        Log.Write(LogLevel.INFO, "doInitShare,{0}", [jondData]);
        m_sdkManager.Call("initShare", jondData);
    }

    public override AdsSDKManager GetAdsSDKManager() => AndroidAdsSDKManager.instance;

    /// <summary>
    /// The platform's recorder is preferred and the base class's serves where none is found.
    /// Whichever comes first is kept for later calls.
    /// </summary>
    public override SoundRecorder GetSoundRecorder() => recorder ??= AndroidSoundRecorder.Find(Android) ?? base.GetSoundRecorder();

    // ---- statistics ----

    public override void zjInitStatistics()
    {
        var settings = m_tarvokStsConfig;
        // The layer takes these by position, so their order matters.
        m_sdkManager.Call("initStatistics", settings.appid, settings.secret, settings.host, settings.otherHosts, settings.useInterface);
    }

    public override void zjStatistics(string msgHead, string jsonData, bool isStore) => Count("zjStatistics", msgHead, jsonData, isStore, false);

    public override void thirdSDKStatistics(string msgHead, string jsonData, bool isStore) =>
        Count("thirdSDKStatistics", msgHead, jsonData, isStore, true);

    /// <summary>
    /// Both kinds of statistics run the same method of the layer, and the last flag tells them
    /// apart. The name goes to NoteEvent alone.
    /// </summary>
    private void Count(string name, string msgHead, string jsonData, bool isStore, bool isThirdParty)
    {
        m_sdkManager.Call("zjStatistics", msgHead, jsonData, isStore, isThirdParty);
        NoteEvent(name, msgHead, jsonData, isStore);
    }

    /// <summary>
    /// Turns a missing class into an exception that names it, so callers needn't check for null.
    /// </summary>
    private IAndroidObject Class(string name) =>
        Android.FindClass(name) ?? throw new InvalidOperationException($"The platform layer lacks {name}");
}
