/*
 * Finds the deployment's configuration and copies its values into typed properties.
 * LoadStreamingConfigFile fetches the packaged document, while LoadConfigFile prefers an updated
 * copy that passes FindProblem and otherwise fetches one from the test or packaged folder. The
 * Load methods without a parameter read ConfigXmlDoc, so they have to run after LoadConfigFile;
 * before that they find nothing and leave the defaults. Those with a document parameter read
 * whichever document they are given.
 */
using System.Collections;
using System.Xml.Linq;

namespace Game;

/// <summary>The deployment's settings: servers, modes, versions, SDK and log options of "config.xml".</summary>
public partial class ConfigFile
{
    /// <summary>
    /// Stands in each server property until a configuration names another address.
    /// </summary>
    private const string NoServer = "0.0.0.0:0";
    private const string ConfigName = "config.xml";

    /// <summary>
    /// Keys without which FindProblem rejects a configuration. Only the presence of the element is
    /// tested here, not its value.
    /// </summary>
    private static readonly string[] Needed = ["ResVer", "UpdateServer", "LoginServer", "SDKConfig", "CodeVer"];

    /// <summary>How the platform's SDK is set up.</summary>
    public class SDKConfig
    {
        public int sdkType;
        /// <summary>
        /// The text defaults in this class survive a load when the attribute is missing; the two
        /// numbers and the switch are set to 0 and false instead.
        /// </summary>
        public string sdkName = "NONE";
        public string channelID = "60001";
        public short appCmpType;
        public string extData = "";
        public bool loginOnLoaded;
    }

    /// <summary>How the statistics SDK is set up.</summary>
    public class TarvokStatisticsConfig
    {
        public string appid = "";
        public string secret = "";
        public string host = "";
        public string otherHosts = "";
        public string useInterface = "";
    }

    /// <summary>What the start scene needs of the packaged configuration before the rest is read.</summary>
    public class StreamingConfig
    {
        /// <summary>
        /// These stay texts, so nothing is parsed and an odd value can't fail at this early stage.
        /// </summary>
        public string codeVer = "0";
        public string channelID = "0";
        public string appCmpType = "0";
        public string sdkName = "0";
    }

    /// <summary>
    /// The three holders are readonly: loading changes their fields and not the objects, so a
    /// reference taken earlier sees the new values.
    /// </summary>
    public readonly SDKConfig m_sdkConfig = new();
    public readonly TarvokStatisticsConfig m_tarvokStsConfig = new();
    public readonly StreamingConfig m_streamingConfig = new();

    /// <summary>The configuration in force: the updated copy when it is sound, else the packaged one.</summary>
    public XDocument? ConfigXmlDoc { get; private set; }

    /// <summary>The configuration that the client was delivered with.</summary>
    public XDocument? StreamingXmlDoc { get; private set; }

    public string ApacheServer { get; private set; } = NoServer;
    public string LoginServer { get; private set; } = NoServer;
    public string UpdateServer { get; private set; } = NoServer;
    public string SdkWebServer { get; private set; } = NoServer;
    public string LogServer { get; private set; } = NoServer;
    public byte RunMode { get; private set; }
    public byte UpdateMode { get; private set; }

    /// <summary>Level packages are downloaded on demand.</summary>
    public bool LevelRunMode { get; private set; }

    public byte FenBaoMode { get; private set; }
    public string FenBaoUrl { get; private set; } = "";

    /// <summary>For developers: another address for the packages of levels.</summary>
    public string FenBaoTestUrl { get; private set; } = "";

    /// <summary>
    /// Like the other defaults below, this holds until LoadOtherConfig finds a usable value.
    /// </summary>
    public int nLogLevel { get; private set; } = 5;
    public string LogUrl { get; private set; } = "";
    public bool IsAutoSendLog { get; private set; }

    /// <summary>Where reports of crashes and bugs go.</summary>
    public string CrashUrl { get; private set; } = "";

    public bool IsShowButton { get; private set; }

    /// <summary>One decimal digit for each log system.</summary>
    public int LogOption { get; private set; }

    public string CurVer { get; private set; } = "1.1.0";
    public int CodeVer { get; private set; }
    public string GameId { get; private set; } = "8";
    public string AutoLoginUrl { get; private set; } = "";

    /// <summary>For developers: with this password the account window signs in to a plain account.</summary>
    public string TestPassword { get; private set; } = "";

    /// <summary>For developers: where a list of login servers to choose from lies.</summary>
    public string TestServerList { get; private set; } = "";

    public string OldZipName { get; private set; } = "";
    public string SubChannelId { get; private set; } = "";

    /// <summary>The channel that the platform layer attributes this installation to.</summary>
    public string AfChannelId { get; set; } = "";

    /// <summary>Reads the packaged configuration.</summary>
    public IEnumerator LoadStreamingConfigFile()
    {
        var request = WebRequest.Get(PackagedAddress(ConfigName));
        // The document is there only after the request has come back, so callers must let this
        // coroutine finish before they read StreamingXmlDoc. It is null after a failed request or
        // a damaged text.
        yield return request;
        StreamingXmlDoc = Decipher(request);
    }

    /// <summary>
    /// CodeVer is an element of its own with a "Value" attribute, while the other three are
    /// attributes of the SDKConfig element. A null document or a missing entry leaves the field as
    /// it was.
    /// </summary>
    public void LoadStreamingConfig(XDocument? document)
    {
        var sdk = ClientXml.Element(document, "SDKConfig");
        m_streamingConfig.codeVer = ClientXml.Value(document, "CodeVer") ?? m_streamingConfig.codeVer;
        m_streamingConfig.channelID = Text(sdk, "ChannelID", m_streamingConfig.channelID);
        m_streamingConfig.appCmpType = Text(sdk, "AppCmpType", m_streamingConfig.appCmpType);
        m_streamingConfig.sdkName = Text(sdk, "SDKName", m_streamingConfig.sdkName);
    }

    /// <summary>Finds the configuration in force.</summary>
    private IEnumerator LoadConfigFile()
    {
        var updated = ReadPersistent(ConfigName, QVEncryptor.ProguardDeEncrypt);
        // The check comes before the copy is put in force, because LoadSdkConfig parses strictly
        // and would throw on a bad number. A copy that fails is passed over, and the search goes
        // on below.
        if (updated is not null && FindProblem(updated) is null)
        {
            ConfigXmlDoc = updated;
            Log.Write(LogLevel.INFO, "配置文件config.xml路劲{0}", [PersistentPath(ConfigName)]);
            yield break;
        }

        // A stored "ConfigTestPath" takes the place of the packaged folder; when it is empty the
        // packaged one is used.
        var test = Preferences.GetText("ConfigTestPath");
        var folder = test.Length > 0 ? test : Folders.PackagedUrl;
        var request = WebRequest.Get(folder + "/" + ConfigName);
        yield return request;
        ConfigXmlDoc = Decipher(request);
        // Only success is logged here, since Decipher has already logged a failure.
        if (ConfigXmlDoc is not null)
            Log.Write(LogLevel.INFO, "配置文件config.xml路劲{0}", [folder]);
    }

    private static XDocument? Decipher(WebRequest request)
    {
        var problem = request.Error;
        // The text is deciphered and parsed only when the request went well. Either way problem
        // ends up with the reason for a null document: the request's error or the parser's
        // message.
        var document = problem is null ? ClientXml.Parse(QVEncryptor.ProguardDeEncrypt(request.Text), out problem) : null;
        if (document is null)
            Log.Write(LogLevel.ERROR, "配置文件config.xml丢失{0}", [$"{request.Address} ({problem})"]);
        return document;
    }

    /// <summary>What is wrong with a configuration, or nothing: a missing key, or a number that is none.</summary>
    private static string? FindProblem(XDocument? document)
    {
        if (document is null)
            return "config.xml is missing or damaged";
        // FirstOrDefault gives null when no key is missing, so the pattern matches only on a real
        // gap and names the first one.
        if (Needed.FirstOrDefault(key => ClientXml.Element(document, key) is null) is { } missing)
            return $"config.xml lacks \"{missing}\"";
        var sdk = ClientXml.Element(document, "SDKConfig");
        return !int.TryParse(ClientXml.Value(document, "ResVer"), out _) ? "\"ResVer\" in config.xml is no number"
            : !int.TryParse(ClientXml.Value(document, "CodeVer"), out _) ? "\"CodeVer\" in config.xml is no number"
            : !int.TryParse(Text(sdk, "SDKType", "0"), out _) ? "\"SDKType\" in config.xml is no number"
            : !short.TryParse(Text(sdk, "AppCmpType", "0"), out _) ? "\"AppCmpType\" in config.xml is no number"
            : !bool.TryParse(Text(sdk, "LoginOnLoaded", "false"), out _) ? "\"LoginOnLoaded\" in config.xml is neither true nor false"
            : null;
    }

    public void LoadApacheServer() => ApacheServer = Text("ApacheServer", ApacheServer);

    public void LoadLoginServer() => LoginServer = Text("LoginServer", LoginServer);

    public void LoadUpdateServer() => UpdateServer = Text("UpdateServer", UpdateServer);

    public void LoadSdkWebServer() => SdkWebServer = Text("SdkWebServer", SdkWebServer);

    /// <summary>
    /// The property's type sets the range: "300" is no byte, so RunMode would keep its present
    /// value.
    /// </summary>
    public void LoadRunMode() => RunMode = Number("RunMode", RunMode);

    public void LoadUpdateMode() => UpdateMode = Number("UpdateMode", UpdateMode);

    /// <summary>Only the exact text "true" counts.</summary>
    public void LoadLevelRunMode() => LevelRunMode = Text("LevelRunMode", "") == "true";

    public void LoadFenBaoMode()
    {
        FenBaoMode = Number("FenBao", FenBaoMode);
        FenBaoUrl = Text("FenBaoUrl", FenBaoUrl);
        FenBaoTestUrl = Text("FenBaoTestUrl", FenBaoTestUrl);
    }

    /// <summary>
    /// Expects a document that FindProblem accepts. It tests the same three parsed attributes with
    /// the same fallbacks, so such a document can't make these Parse calls throw; another one with
    /// a malformed number does.
    /// </summary>
    public void LoadSdkConfig(XDocument? document)
    {
        var sdk = ClientXml.Element(document, "SDKConfig");
        m_sdkConfig.sdkType = int.Parse(Text(sdk, "SDKType", "0"));
        m_sdkConfig.sdkName = Text(sdk, "SDKName", m_sdkConfig.sdkName);
        m_sdkConfig.channelID = Text(sdk, "ChannelID", m_sdkConfig.channelID);
        m_sdkConfig.appCmpType = short.Parse(Text(sdk, "AppCmpType", "0"));
        m_sdkConfig.extData = Text(sdk, "ExtData", m_sdkConfig.extData);
        m_sdkConfig.loginOnLoaded = bool.Parse(Text(sdk, "LoginOnLoaded", "false"));
    }

    public void LoadOtherConfig()
    {
        nLogLevel = Number("LogLevel", nLogLevel);
        LogUrl = Text("LogUrl", LogUrl);
        CrashUrl = Text("CrashUrl", CrashUrl);
        // The type comes from the property, so this key has to read "true" or "false". A "1" is no
        // bool and leaves the present value.
        IsAutoSendLog = Number("IsAutoSendLog", IsAutoSendLog);
        IsShowButton = Number("IsShowButton", IsShowButton);
        LogOption = Number("LogOption", LogOption);
        CurVer = Text("CurVer", CurVer);
        CodeVer = Number("CodeVer", CodeVer);
        GameId = Text("GameId", GameId);
        AutoLoginUrl = Text("AutoLoginUrl", AutoLoginUrl);
        TestPassword = Text("TestPassword", TestPassword);
        TestServerList = Text("TestServerList", TestServerList);
        // The key in the file is "ZipName", unlike the property.
        OldZipName = Text("ZipName", OldZipName);
    }

    /// <summary>
    /// Missing attributes become empty here instead of keeping their present value, so loading a
    /// document without this element clears what an earlier one set.
    /// </summary>
    private void LoadStatisticsConfig(XDocument? document)
    {
        var statistics = ClientXml.Element(document, "TarvokStatistics");
        m_tarvokStsConfig.appid = Text(statistics, "Appid", "");
        m_tarvokStsConfig.secret = Text(statistics, "Secret", "");
        m_tarvokStsConfig.host = Text(statistics, "Host", "");
        m_tarvokStsConfig.otherHosts = Text(statistics, "OtherHosts", "");
        m_tarvokStsConfig.useInterface = Text(statistics, "UseInterface", "");
    }

    /// <summary>
    /// Only a missing key or attribute gives the fallback. An empty "Value" counts as a value and
    /// replaces the present text.
    /// </summary>
    private string Text(string key, string otherwise) => ClientXml.Value(ConfigXmlDoc, key) ?? otherwise;

    /// <summary>The value of a key, or the present one when the text is none of its kind.</summary>
    private T Number<T>(string key, T otherwise) where T : IParsable<T> =>
        T.TryParse(ClientXml.Value(ConfigXmlDoc, key), null, out var value) ? value : otherwise;

    /// <summary>
    /// The overload for settings kept as attributes of one element. A null element, as from a
    /// missing parent, gives the fallback as well.
    /// </summary>
    private static string Text(XElement? element, string attribute, string otherwise) =>
        element?.Attribute(attribute)?.Value ?? otherwise;
}
