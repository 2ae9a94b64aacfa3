namespace Game;

/// <summary>The one facade to the platform's SDK layer, with what a desktop answers.</summary>
public class PlatformSdkManager : Component
{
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

    public ConfigFile.SDKConfig? m_sdkConfig { get; set; }

    /// <summary>Told when the client can't start.</summary>
    public Action<string>? errorCallBack { get; set; }

    public virtual string GetSysDefaultLanguage() => "zh_CN";

    public virtual PerformsInfo GetPerformsInfo() => new();

    /// <summary>Calls a named method of the platform layer; a desktop has none and answers nothing.</summary>
    public virtual string CallPlatformMethod(string methodName, string param) => "";

    public virtual int GetClientVer() => ConfigFile.instance.CodeVer;

    public virtual string GetGameId() => ConfigFile.instance.GameId;

    public virtual string GetChannelID() => m_sdkConfig?.channelID ?? "";

    /// <summary>The name under which the client introduces itself to the servers; it depends on the sales channel.</summary>
    public virtual string GetAppName()
    {
        var name = "MIRABEX_ANDROID";
        if (m_sdkConfig is { } config)
        {
            _ = int.TryParse(config.channelID, out var channel);
            var partner = channel is >= 601001 and <= 655001 or >= 800001 and <= 847001 or 900001 or 900002 or 910001;
            name = (partner ? "Mirabex_Android_" : "MIRABEX_ANDROID_") + config.sdkName;
        }
        Log.Write(LogLevel.INFO, "appName = " + name, []);
        return name;
    }
}
