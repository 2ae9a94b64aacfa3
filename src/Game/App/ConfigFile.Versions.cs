using System.Collections;
using System.Xml.Linq;

namespace Game;

/// <summary>Which versions are installed, and the clean-up that a major upgrade asks for.</summary>
public partial class ConfigFile
{
    private const string VersionName = "version.xml";
    private const string BigVerCodeName = "BigVerCode.xml";

    /// <summary>Preference: the upgrade code for which the data folder was last cleaned.</summary>
    public readonly string SteamIsNewKernoRecoveFlag = "SteamIsNewKernoRecove";

    private int bigVerCode;

    public XDocument? VersionXmlDoc { get; private set; }
    public XDocument? BigVerCodeXmlDoc { get; private set; }

    /// <summary>The updated configuration, read for its code version only.</summary>
    public XDocument? PersistentConfigXml { get; private set; }

    /// <summary>The resource version in use.</summary>
    public int Version { get; private set; }

    /// <summary>The resource version that came with the configuration.</summary>
    public int StreamVersion { get; private set; } = -1;

    /// <summary>A major version change: the full resources are needed.</summary>
    public bool IsBigVer { get; private set; }

    /// <summary>The updated configuration was deleted, so the packaged one must be read.</summary>
    public bool IsReloadConfig { get; private set; }

    public bool isFirstInstall { get; private set; }

    /// <summary>This start cleaned up after a major upgrade.</summary>
    public bool isBigVerInstall { get; private set; }

    public int PersistentVersionCode { get; private set; }
    public int SteamVersionCode { get; private set; }

    /// <summary>The packaged client has a new engine, which can't use what the old one left.</summary>
    public bool SteamIsNewKernoRecove { get; private set; }

    /// <summary>Must run before anything creates the version file.</summary>
    public void LoadIsFirstInstall() => isFirstInstall = !File.Exists(PersistentPath(VersionName));

    public int GetNewKernoVer() => Preferences.GetInt(SteamIsNewKernoRecoveFlag);

    public void SetNewKernoVer(int value) => Preferences.SetInt(SteamIsNewKernoRecoveFlag, value);

    /// <summary>Notes the resource version that a patch has brought.</summary>
    public IEnumerator SaveVersion(int version)
    {
        SaveNumber(VersionXmlDoc, "Version", version, VersionName);
        yield break;
    }

    /// <summary>Has the next start install the base archive and all patches anew. What is the player's own stays.</summary>
    internal void InstallAnew()
    {
        // Who never patches would not get back what goes.
        if (UpdateMode != 0)
            CoroutineManager.StartCoroutine(SaveVersion(0));
    }

    /// <summary>Deletes what archives have brought, so that the next start installs it anew. What is the player's own can't be at fault.</summary>
    internal void DeleteInstalled()
    {
        DeleteEngineFiles();
        foreach (var name in new[] { ConfigName, FeatureName, LanguageTable, LogoTable })
            File.Delete(PersistentPath(name));
    }

    public IEnumerator SaveBigVerCode(int code)
    {
        SaveNumber(BigVerCodeXmlDoc, "BigVerCode", code, BigVerCodeName);
        yield break;
    }

    public void LoadPersistentConfigVerCode()
    {
        PersistentConfigXml = ReadPersistent(ConfigName, QVEncryptor.ProguardDeEncrypt);
        _ = int.TryParse(ClientXml.Value(PersistentConfigXml, "CodeVer"), out var code);
        PersistentVersionCode = code;
    }

    public void LoadSteamtConfigVerCode() => SteamVersionCode = int.Parse(ClientXml.Value(StreamingXmlDoc, "CodeVer")!);

    public void LoadSteamtConfigIsNewKernoRecove() =>
        SteamIsNewKernoRecove = bool.Parse(ClientXml.Value(StreamingXmlDoc, "IsNewKernoRecove")!);

    /// <summary>Reads the code of the last major upgrade, or starts with 0.</summary>
    public void LoadBigVerCode()
    {
        BigVerCodeXmlDoc = ReadPersistent(BigVerCodeName);
        if (int.TryParse(ClientXml.Value(BigVerCodeXmlDoc, "BigVerCode"), out bigVerCode))
            return;
        BigVerCodeXmlDoc = ClientXml.Create(("BigVerCode", "0"));
        ClientXml.Save(BigVerCodeXmlDoc, PersistentPath(BigVerCodeName));
    }

    /// <summary>Removes what an older client left and a major upgrade can't use.</summary>
    public void InitBigVerCodeXml()
    {
        var packagedCode = int.Parse(ClientXml.Value(StreamingXmlDoc, "BigVerCode")!);
        var installed = PersistentVersionCode / 100;
        var codeUpgrade = installed != 0 && SteamVersionCode / 100 > installed;
        if (bigVerCode < packagedCode || codeUpgrade)
        {
            if (File.Exists(PersistentPath(ConfigName)))
            {
                File.Delete(PersistentPath(ConfigName));
                IsReloadConfig = true;
            }
            CoroutineManager.StartCoroutine(SaveBigVerCode(packagedCode));
        }

        // What a first start installs is made for this engine.
        if (isFirstInstall && SteamIsNewKernoRecove)
            SetNewKernoVer(packagedCode);
        var engineUpgrade = !isFirstInstall && GetNewKernoVer() < packagedCode && SteamIsNewKernoRecove;
        if (!codeUpgrade && !engineUpgrade)
            return;
        SetNewKernoVer(packagedCode);
        IsBigVer = true;
        DeleteEngineFiles();
        isBigVerInstall = true;
    }

    /// <summary>What archives have brought for this engine, and the note of it.</summary>
    private void DeleteEngineFiles()
    {
        DeleteResources();
        DeleteFolder("Kerno");
        DeleteFolder("KernoCache");
        File.Delete(PersistentPath(VersionName));
    }

    public void LoadVersionFile()
    {
        VersionXmlDoc = ReadPersistent(VersionName);
        if (ClientXml.Element(VersionXmlDoc, "Version") is not null)
            return;
        VersionXmlDoc = ClientXml.Create(("Version", "0"));
        ClientXml.Save(VersionXmlDoc, PersistentPath(VersionName));
    }

    /// <summary>Resources older than the configuration are useless: they go, and the full set is needed.</summary>
    public void InitVersionXml()
    {
        StreamVersion = int.Parse(ClientXml.Value(ConfigXmlDoc, "ResVer")!);
        if (int.TryParse(ClientXml.Value(VersionXmlDoc, "Version"), out var version) && version != -1 && version >= StreamVersion)
        {
            Version = version;
            return;
        }
        IsBigVer = true;
        Version = StreamVersion;
        if (LevelRunMode)
            DeleteReplacedPackages();
        else
            DeleteResources();
    }

    /// <summary>Old patches would win over the packages of a newer client. Far places that a small one has fetched stay.</summary>
    private static void DeleteReplacedPackages()
    {
        var delivered = Folders.Packaged + "/Resource/";
        try
        {
            if (Package.CanOpen(delivered + "encrypted.ab"))
            {
                var keys = Package.Open(delivered + "encrypted.ab");
                ResourceManager.InitEncryptedKey(keys.Main as TextAsset);
                keys.Unload(destroyObjects: true);
            }
            DownloadManager.DropReplaced(PersistentPath("Resource"), delivered);
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            Log.Write(LogLevel.ERROR, "What old patches brought could not be deleted: {0}", [fault.Message]);
        }
    }

    private void DeleteResources()
    {
        DeleteFolder("Resource");
        Preferences.SetInt(HttpDownLoadManager.LevelPage, 0);
    }

    private string? FindUpgradeProblem() =>
        !int.TryParse(ClientXml.Value(StreamingXmlDoc, "BigVerCode"), out _) ? "\"BigVerCode\" in config.xml is no number"
        : !bool.TryParse(ClientXml.Value(StreamingXmlDoc, "IsNewKernoRecove"), out _) ? "\"IsNewKernoRecove\" in config.xml is neither true nor false"
        : null;

    private static void SaveNumber(XDocument? document, string key, int value, string file)
    {
        if (ClientXml.Element(document, key) is not { } element)
            return;
        ClientXml.SetValue(element, value.ToString());
        ClientXml.Save(document!, PersistentPath(file));
    }

    private static void DeleteFolder(string name)
    {
        try
        {
            if (Directory.Exists(PersistentPath(name)))
                Directory.Delete(PersistentPath(name), true);
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            Log.Write(LogLevel.ERROR, "The old folder {0} could not be deleted: {1}", [name, fault.Message]);
        }
    }
}
