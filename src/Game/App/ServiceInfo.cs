using System.Reflection;

namespace Game;

/// <summary>What client and scripts share about the installation and the current login.</summary>
public static class ServiceInfo
{
    private const string NoServer = "0.0.0.0:0";

    public static string ApacheServer = NoServer;
    public static string? ip;
    public static int port;
    public static string LoginServer = NoServer;
    public static string UpdateServer = NoServer;
    public static string LogServer = NoServer;

    public static byte RunMode;
    public static byte UpdateMode;
    public static byte FenBaoMode;
    public static string FenBaoUrl = "";
    public static string OldZipName = "";
    public static bool LevelRunMode;

    /// <summary>A major version change: the full resources are needed.</summary>
    public static bool IsBigVer;

    /// <summary>The resource version in use; every applied patch raises it.</summary>
    public static int Version = -1;

    /// <summary>The resource version that the client came with.</summary>
    public static int StreamVersion = -1;

    public static string CurVer = "1.1.0";
    public static string ShowVersion = "";
    public static int CLIENT_VER;
    public static string Language = "CN";

    /// <summary>1 while the client shows itself to a store's reviewers.</summary>
    public static byte CheckMode = 1;

    public static string UpdateContent = "";

    /// <summary>Milliseconds to add to the client's clock for the server's; scripts set it.</summary>
    public static long time_c2s;

    /// <summary>The server's offset from UTC.</summary>
    public static TimeSpan _timeZoneOffset = TimeSpan.FromHours(8);

    public static TimeZoneInfo timeZoneInfo = TimeZoneInfo.CreateCustomTimeZone("viViro", TimeSpan.FromHours(8), "", "");

    public static string resRootPath = "";
    public static string resRootPathNoHead = "";
    public static string streamingAssetsPath = "";
    public static string streamingAssetsPathNoHead = "";
    public static string persistentDataPath = "";
    public static string persistentDataPathNoHead = "";
    public static string editResPath = "Assets/[Resources]/";

    public static bool debug;
    public static bool isDebug = true;
    public static long delayMax = 10000;
    public static int ScreenWidth = 1000;
    public static int ScreenHeight = 600;

    public static string _cardToken = "";
    public static string _glIndulgeToken = "";
    public static string _netKey = "";
    public static string _voucherUrl = "";
    public static string indulge_url = "";
    public static string realname_url = "";
    public static string server_name = "";
    public static string ShellCommandArgs = "";
    public static string ShellCommandLine = "";

    // Last among the fields, so that it sees what the others begin with.
    private static readonly (FieldInfo Field, object? Value)[] beginnings =
        [.. typeof(ServiceInfo).GetFields().Where(static field => !field.IsLiteral).Select(static field => (field, field.GetValue(null)))];

    public static TimeSpan TimeZoneOffset => _timeZoneOffset;

    public static uint CurrentServerTimeSec => (uint)(GetServerTimeMs() / 1000);

    public static DateTime CurrentServerDateTime => GetTimeFromStamp(CurrentServerTimeSec);

    public static string CurrentServerDataTimeStr => TimeUtils.DateTime2DateTimeStr(CurrentServerDateTime);

    internal static void Reset()
    {
        foreach (var (field, value) in beginnings)
            field.SetValue(null, value);
    }

    public static bool isCheckMode() => CheckMode == 1;

    /// <summary>Takes the web server apart and points to the packaged resources. A server without a port gets port 0.</summary>
    public static void SetDefault()
    {
        var colon = ApacheServer.LastIndexOf(':');
        ip = colon < 0 ? ApacheServer : ApacheServer[..colon];
        _ = ushort.TryParse(ApacheServer[(colon + 1)..], out var number);
        port = colon < 0 ? 0 : number;
        debug = false;
        resRootPath = Folders.PackagedUrl + "/";
    }

    public static long ClientTime2ServerTimeMs(long ctime) => ctime + time_c2s;

    public static long ServerTime2ClientTimeMs(long stime) => stime - time_c2s;

    public static long GetServerTimeMs() => ClientTime2ServerTimeMs(TimeUtils.GetClientTimeMs());

    /// <summary>The server's wall-clock time for Unix seconds, whatever the zone of this device.</summary>
    public static DateTime GetTimeFromStamp(ulong stamp) => DateTime.UnixEpoch.AddSeconds(stamp).AddHours(8);
}
