using System.Security.Cryptography;
using System.Text;

namespace Game;

/// <summary>The one facade to the platform's SDK layer, with what a desktop answers.</summary>
public class PlatformSdkManager : Component
{
    private const int FramesPerFrameType = 30;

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

    public ConfigFile.SDKConfig m_sdkConfig => ConfigFile.instance.m_sdkConfig;

    /// <summary>Told when the client can't start.</summary>
    public Action<string>? errorCallBack { get; set; }

    public static void setTargetFrameRate(FrameType frameType) => Clock.TargetFrameRate =
        FramesPerFrameType * (int)(Enum.IsDefined(frameType) ? frameType : FrameType.Frame60);

    public static int getTargetFrameRate() => Clock.TargetFrameRate;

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

    public virtual string GetMD5(string data) => Convert.ToHexStringLower(MD5.HashData(Encoding.UTF8.GetBytes(data)));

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

    protected override void OnFocus(bool focused)
    {
        if (focused)
            setTargetFrameRate(FrameType.Frame90);
    }
}
