using System.Collections;

namespace Game;

/// <summary>
/// The one facade to the platform's SDK layer, with what a desktop answers. The layer's callbacks arrive as messages to
/// the object of this component and run the method of their name.
/// </summary>
public partial class PlatformSdkManager : Component
{
    private const int FramesPerFrameType = 30;
    private const int FramesForConfiguration = 500;

    /// <summary>Takes the key of the pressed button.</summary>
    public delegate void ShowSystemMessageDelegate(string key);

    /// <summary>Frame rates that a player can choose.</summary>
    public enum FrameType
    {
        Frame30 = 1,
        Frame60 = 2,
        Frame90 = 3,
        Frame120 = 4,
    }

    /// <summary>Capacity of the device; all 0 where the platform reports none.</summary>
    public class PerformsInfo
    {
        public long ramTotalSize;
        public long ramAvailSize;
        public long romTotalSize;
        public long romAvailSize;
        public long sdcardTotalSize;
        public long sdcardAvailSize;
        public string cpuModelName = "";
        public string cpuFrequency = "";
        public float cpuTotalRate;
        public float cpuAppRate;
    }

    protected ShowSystemMessageDelegate? showSysMsgDele;
    protected Action<string>? selPicDele;

    public ConfigFile.SDKConfig m_sdkConfig => ConfigFile.instance.m_sdkConfig;

    public ConfigFile.TarvokStatisticsConfig m_tarvokStsConfig => ConfigFile.instance.m_tarvokStsConfig;

    /// <summary>Told when the client can't start.</summary>
    public Action<string>? errorCallBack { get; set; }

    /// <summary>The platform's side of this program; it takes crash reports.</summary>
    public virtual IAndroidObject CurrentActivity { get; } = new DesktopActivity();

    /// <summary>The start scene waits for it.</summary>
    public bool IsSDKInit { get; protected set; }

    public static void setTargetFrameRate(FrameType frameType) => Clock.TargetFrameRate =
        FramesPerFrameType * (int)(Enum.IsDefined(frameType) ? frameType : FrameType.Frame60);

    public static int getTargetFrameRate() => Clock.TargetFrameRate;

    public string GetSdkManagerName() => "AndroidSdkManager";

    /// <summary>Reads the configuration, sets the log up by it and starts the platform layer.</summary>
    public virtual IEnumerator Init()
    {
        // Not awaited as a nested task: how long it takes is counted.
        StartRoutine(ConfigFile.instance.ReadCfg());
        for (var frames = 0; !ConfigFile.instance.isDone; frames++)
        {
            if (frames == FramesForConfiguration)
                errorCallBack?.Invoke("The configuration could not be read in time");
            yield return null;
        }
        SetSDKConfigs();
        PlatformHelp.Start();
    }

    /// <summary>Hands the configuration's log settings to the "Log" object and starts the logger.</summary>
    public void SetSDKConfigs()
    {
        if (SceneObject.FindActive("Log") is not { } log)
            return;
        var configuration = ConfigFile.instance;
        if (log.GetComponent<ConsoleLog>() is { } console)
            console.Enabled = configuration.IsShowButton;
        if (log.GetComponent<LogControl>() is not { } control)
            return;
        var option = configuration.LogOption;
        control.logLvel = (LogLevel)configuration.nLogLevel;
        control.logUrl = configuration.LogUrl;
        control.bAutoSendLog = configuration.IsAutoSendLog;
        control.isDownload = option is >= 10000 and < 20000;
        control.isNormal = option / 1000 % 10 == 1;
        control.isBattle = option / 100 % 10 == 1;
        control.isQVQueue = option / 10 % 10 == 1;
        control.isPlot = option % 10 == 1;
        control.Enabled = true;
    }

    public virtual string GetNotchInfo() => "{\"hasNotch\":false}";

    public virtual string GetSysDefaultLanguage() => "zh_CN";

    public virtual string GetChannelID() => m_sdkConfig.channelID;

    public virtual string GetSubChannelID() => ConfigFile.instance.SubChannelId;

    public virtual string GetAFChannelId() => ConfigFile.instance.AfChannelId;

    public virtual string GetFenbaoId() => GetChannelID();

    public virtual string GetDeviceModel() => "PC";

    /// <summary>An id of this installation.</summary>
    public virtual string GetMac() => Device.UniqueId;

    public virtual int GetSDKType() => m_sdkConfig.sdkType;

    public virtual PerformsInfo GetPerformsInfo() => new();

    public virtual bool IsRunBackground() => false;

    public virtual byte IsCmwap() => 0;

    public virtual int GetClientVer() => ConfigFile.instance.CodeVer;

    public virtual string GetGameId() => ConfigFile.instance.GameId;

    public virtual string getPackageName() => "";

    public virtual string getApkResourcePath() => "";

    public virtual string GetMD5(string data) => TarvokPlatformTools.GetMD5(data);

    /// <summary>Calls a named method of the platform layer; a desktop has none and answers nothing.</summary>
    public virtual string CallPlatformMethod(string methodName, string param) => "";

    /// <summary>The name under which the client introduces itself to the servers; it depends on the sales channel.</summary>
    public virtual string GetAppName()
    {
        _ = int.TryParse(m_sdkConfig.channelID, out var channel);
        var partner = channel is >= 601001 and <= 655001 or >= 800001 and <= 847001 or 900001 or 900002 or 910001;
        var name = (partner ? "Mirabex_Android_" : "MIRABEX_ANDROID_") + m_sdkConfig.sdkName;
        Log.Write(LogLevel.INFO, "appName = {0}", [name]);
        return name;
    }

    public virtual void ShowSystemMessage(string title, string showMsg, string btnString, ShowSystemMessageDelegate? dele) => Lacks("message box");

    public virtual void SelectPicture(Action<string>? dele) => Lacks("picture choice");

    public virtual void InstallApk(string apkPath) => Log.Write(LogLevel.WARN, "This platform can't install {0}", [apkPath]);

    public virtual void OpenUrl(string url) => Device.OpenUrl(url);

    public virtual void OpenUrlWithWebview(string url) => Device.OpenUrl(url);

    public virtual void CopyTextToClipboard(string text) => Lacks("clipboard");

    public virtual string GetTextFromClipboard() => "";

    public virtual void ChongZuanShi(int payNum, string josnStr) => Lacks("payment");

    public virtual void doShare(string jsonData) => Lacks("sharing");

    public virtual void doInitShare(string jondData)
    {
    }

    public virtual AdsSDKManager GetAdsSDKManager() => AdsSDKManager.instance;

    public virtual SoundRecorder GetSoundRecorder() => SoundRecorder.instance;

    public virtual void onSoundRecorderFinish(string fileName) => GetSoundRecorder().onSoundRecorderFinish(fileName);

    public void onCallFromPlatformFuncByJson(string data) => LuaHook.Call("GlobalFunction_PlatformCallLuaFuncByJson", data);

    public virtual void onPause() => Announce(nameof(onPause));

    public virtual void onStop() => Announce(nameof(onStop));

    public virtual void onStart() => Announce(nameof(onStart));

    public virtual void onRestart() => Announce(nameof(onRestart));

    public virtual void onDestroy() => Announce(nameof(onDestroy));

    public virtual void onResume() => Announce(nameof(onResume));

    protected override void OnStart()
    {
        CoroutineManager.Init(this);
        StartRoutine(Init());
    }

    protected override void OnFocus(bool focused)
    {
        if (focused)
            setTargetFrameRate(FrameType.Frame90);
    }

    protected override void OnQuit() => GameInstance.audioMgr.Destroy();

    private static void Announce(string name) => GameInstance.signals.GetSignal("PlatformLiftSignal", name).Dispatch([]);

    private static void Lacks(string what) => Log.Write(LogLevel.INFO, "This platform has no {0} of its own", [what]);
}
