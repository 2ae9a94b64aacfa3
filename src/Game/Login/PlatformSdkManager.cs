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

    public virtual string GetSysDefaultLanguage() => "zh_CN";

    public virtual PerformsInfo GetPerformsInfo() => new();

    /// <summary>Calls a named method of the platform layer; a desktop has none and answers nothing.</summary>
    public virtual string CallPlatformMethod(string methodName, string param) => "";

    public virtual int GetClientVer() => ConfigFile.instance.CodeVer;

    public virtual string GetGameId() => ConfigFile.instance.GameId;
}
