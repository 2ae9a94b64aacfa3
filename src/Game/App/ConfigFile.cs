using System.Collections;
using System.Xml.Linq;

namespace Game;

/// <summary>
/// The client configuration: reads the deployment's settings, the version files, the feature switches and the
/// player's settings at start-up, and holds their values for the run.
/// </summary>
public partial class ConfigFile : QVSingleton<ConfigFile>
{
    private const uint ConfigurationRead = 25;

    /// <summary>The configuration is read. While it can't be, this stays false and <see cref="Problem"/> says why.</summary>
    public bool isDone { get; private set; }

    /// <summary>Why the client can't start with the files it was delivered with; nothing when it can.</summary>
    public string? Problem { get; private set; }

    /// <summary>What the client itself keeps at the top of the data folder.</summary>
    internal static string[] OwnFiles =>
        [ConfigName, FeatureName, VersionName, BigVerCodeName, SettingName, MultiPlatformLoginModel.FileName, XKLoginHistory.FileName];

    private static string PersistentPath(string name) => Folders.Persistent + "/" + name;

    private static string PackagedAddress(string name) => Folders.PackagedUrl + "/" + name;

    /// <summary>Reads everything, in the order in which one file decides about the next.</summary>
    public IEnumerator ReadCfg()
    {
        isDone = false;
        Problem = null;
        if (StreamingXmlDoc is null)
        {
            LoadIsFirstInstall();
            yield return LoadStreamingConfigFile();
        }
        yield return LoadConfigFile();
        if (!IsComplete())
            yield break;

        SubChannelId = GetSubChannelID();
        LoadPersistentConfigVerCode();
        LoadSteamtConfigVerCode();
        LoadSteamtConfigIsNewKernoRecove();
        LoadBigVerCode();
        InitBigVerCodeXml();
        if (IsReloadConfig)
        {
            yield return LoadConfigFile();
            if (!IsComplete())
                yield break;
        }

        LoadLevelRunMode();
        LoadVersionFile();
        InitVersionXml();
        LoadSystemSettingFile();
        LoadApacheServer();
        LoadLoginServer();
        LoadUpdateServer();
        LoadRunMode();
        LoadUpdateMode();
        LoadFenBaoMode();
        LoadSdkConfig(ConfigXmlDoc);
        LoadStatisticsConfig(ConfigXmlDoc);
        LoadOtherConfig();
        LoadSdkWebServer();
        yield return LoadFeatureControlFile();

        ApplySystemSettings();
        GetAllLan();
        GetAllLogoInfo();
        ApplyLanguage();
        LoadUpContentFile();
        isDone = true;
        GameInstance.signals.GetSignal("StatisticsSignal", "RegisterProcess").Dispatch([ConfigurationRead, 0]);
    }

    public string GetSubChannelID() => PlatformHelp.SdkManager.CallPlatformMethod("RequestSubChannelID", "") ?? "";

    /// <summary>The delivered files must hold what the client can't do without; otherwise it stops here and says so.</summary>
    private bool IsComplete()
    {
        Problem = StreamingXmlDoc is null ? "config.xml is missing or damaged"
            : FindProblem(ConfigXmlDoc) ?? FindProblem(StreamingXmlDoc) ?? FindUpgradeProblem();
        if (Problem is null)
            return true;
        Log.Write(LogLevel.ERROR, "The client can't start: {0}", [Problem]);
        PlatformHelp.SdkManager.errorCallBack?.Invoke(Problem);
        return false;
    }

    /// <summary>Reads a file of the data folder. A damaged one is put aside and counts as absent.</summary>
    private static XDocument? ReadPersistent(string name, Func<string, string>? decipher = null)
    {
        var path = PersistentPath(name);
        if (!File.Exists(path))
            return null;
        var text = File.ReadAllText(path);
        if (text.Length == 0)
            return null;
        var document = ClientXml.Parse(decipher?.Invoke(text) ?? text, out var problem);
        if (document is null)
        {
            SafeFile.SetAside(path);
            Log.Write(LogLevel.ERROR, "{0} was damaged and is put aside: {1}", [name, problem]);
        }
        return document;
    }
}
