using System.Collections;
using System.Globalization;

namespace Game;

/// <summary>
/// The static entry to the platform layer: brings it up, caches what names this device, and records how far a new
/// player gets on the way into the game.
/// </summary>
public static class PlatformHelp
{
    private const string FirstOpenKey = "IsFirstOpenApp";
    private const string StepsKey = "registerProcessSendFlag";
    private const int StepCount = 100;
    private const int OnlineReportSeconds = 300;

    private static PlatformSdkManager? _sdkManager;
    private static CatchCrash? _catchCrash;
    private static string? _deviceUniqueIdentifier;
    private static string? _deviceModel;
    private static string _firstOpenTime = "";

    /// <summary>The one facade to the platform, on an object that survives scene loads. It answers before <see cref="Init"/>, but starts nothing.</summary>
    public static PlatformSdkManager SdkManager
    {
        get
        {
            if (_sdkManager.Alive() is { } known)
                return known;
            var root = new SceneObject("SdkManagerRoot") { Persistent = true };
            root.AddComponent<DesktopPlatform>();
            _sdkManager = root.AddComponent<AndroidSdkManager>();
            _sdkManager.Enabled = false;
            return _sdkManager;
        }
        internal set => _sdkManager = value;
    }

    public static string Identifier => _deviceUniqueIdentifier ??= SdkManager.GetMac();

    public static string DeviceModel => _deviceModel ??= SdkManager.GetDeviceModel();

    /// <summary><see cref="Start"/> has finished.</summary>
    public static bool IsInitDon { get; private set; }

    /// <summary>Names this run of the client.</summary>
    public static string StartProcessTimeStr { get; private set; } = "";

    public static int GetPlatformType() => 1;

    /// <summary>Brings the platform layer up. It reads the configuration and then calls <see cref="Start"/>.</summary>
    public static void Init(Action<string> errorCallBack)
    {
        IsInitDon = false;
        var manager = SdkManager;
        manager.errorCallBack = errorCallBack;
        _catchCrash = manager.Owner.GetOrAddComponent<CatchCrash>();
        manager.Enabled = true;
    }

    public static void Start()
    {
        PlatformSdkManager.setTargetFrameRate(PlatformSdkManager.FrameType.Frame90);
        SdkManager.zjInitStatistics();
        PlatformConfig.InitSDKType(SdkManager.GetSDKType());
        SdkManager.InitSdk();
        _catchCrash.Alive()?.registerException();
        NoteFirstOpening();

        var steps = GameInstance.signals.GetSignal("StatisticsSignal", "RegisterProcess");
        steps.RemoveListener(RegisterProcessSts);
        steps.AddListener(RegisterProcessSts);
        ERegisterProcessSts.Report(ERegisterProcessSts.OpenGame);
        StartProcessTimeStr = Identifier + TimeHelper.GetClientTimeMs().ToString(CultureInfo.InvariantCulture);
        IsInitDon = true;
    }

    /// <summary>Reports a step with its reason, unless this installation has reported it before.</summary>
    public static void RegisterProcessSts(BaseSignal signal, object?[] args)
    {
        if (args.Length < 2 || !uint.TryParse(args[0]?.ToString(), out var step) || !uint.TryParse(args[1]?.ToString(), out var reason) || step >= StepCount)
        {
            Log.Write(LogLevel.WARN, "There is no registration step {0}", [string.Join(", ", args)]);
            return;
        }
        var steps = Preferences.GetText(StepsKey);
        if (steps.Length != StepCount)
            steps = new string('0', StepCount);
        if (steps[(int)step] == '1')
            return;
        SdkManager.zjStatistics("RegisterProcess", new Dictionary<string, string>
        {
            ["mac"] = Identifier,
            ["channel"] = SdkManager.GetChannelID(),
            ["subchannelid"] = SdkManager.GetSubChannelID(),
            ["afid"] = SdkManager.GetAFChannelId(),
            ["type_id"] = step.ToString(),
            ["reason_id"] = reason.ToString(),
            ["client_version"] = SdkManager.GetClientVer().ToString(),
            ["client_type"] = DeviceModel,
            ["created_at"] = _firstOpenTime,
        }, false);
        Preferences.SetText(StepsKey, string.Concat(steps.AsSpan(0, (int)step), "1", steps.AsSpan((int)step + 1)));
    }

    public static void StartOnlineStatistics() => CoroutineManager.StartCoroutine(ReportOnlineTime());

    /// <summary>Forgets the device and how far the start got.</summary>
    internal static void Reset()
    {
        _deviceUniqueIdentifier = _deviceModel = null;
        _firstOpenTime = StartProcessTimeStr = "";
        IsInitDon = false;
        PlatformConfig.InitSDKType((int)PlatformConfig.SDKType.SDK_NONE);
    }

    private static void NoteFirstOpening()
    {
        if (Preferences.Has(FirstOpenKey))
        {
            _firstOpenTime = Preferences.GetText(FirstOpenKey);
            return;
        }
        _firstOpenTime = ServerSeconds();
        Preferences.SetText(FirstOpenKey, _firstOpenTime);
        SdkManager.zjStatistics("DeviceActive", new Dictionary<string, string>
        {
            ["mac"] = Identifier,
            ["client_type"] = DeviceModel,
            ["serverid"] = GameInstance.hero.ServerID.ToString(),
            ["channel"] = SdkManager.GetChannelID(),
            ["subchannelid"] = SdkManager.GetSubChannelID(),
            ["afid"] = SdkManager.GetAFChannelId(),
            ["client_version"] = SdkManager.GetClientVer().ToString(),
        }, false);
    }

    private static IEnumerator ReportOnlineTime()
    {
        while (true)
        {
            yield return Wait.Seconds(OnlineReportSeconds);
            var hero = GameInstance.hero;
            SdkManager.zjStatistics("DayOnline", new Dictionary<string, string>
            {
                ["serverid"] = hero.ServerID.ToString(),
                ["userid"] = hero.ID.ToString(),
                ["accountid"] = hero.AccountID.ToString(),
                ["online"] = OnlineReportSeconds.ToString(),
                ["viplev"] = hero.VIPLevel.ToString(),
                ["channel"] = SdkManager.GetChannelID(),
                ["subchannelid"] = SdkManager.GetSubChannelID(),
                ["afid"] = SdkManager.GetAFChannelId(),
                ["lev"] = hero.Level.ToString(),
                ["create_time"] = ServerSeconds(),
                ["total_rmb"] = hero.RealMoney.ToString(),
            }, false);
        }
    }

    /// <summary>Now in Unix seconds by the server's clock, as far as it is known.</summary>
    private static string ServerSeconds()
    {
        var seconds = (long)Math.Round((Clock.UtcNow - DateTime.UnixEpoch).TotalSeconds);
        return (seconds + GameInstance.ServerTime - GameInstance.ClientTime).ToString(CultureInfo.InvariantCulture);
    }
}
