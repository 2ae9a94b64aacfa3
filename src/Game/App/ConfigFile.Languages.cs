namespace Game;

/// <summary>The languages offered to the player and the lookups over the language table.</summary>
public partial class ConfigFile
{
    private const string LanguageTable = "CfgLan.txt";
    private const string LogoTable = "CfgLogo.txt";

    /// <summary>The languages offered to the player; their names stand at the same places in <see cref="LanguageDesList"/>.</summary>
    public List<string> LanguageKeyList { get; } = [];

    public List<string> LanguageDesList { get; } = [];

    public CfgLanMgr LanMgr { get; } = new();

    public CfgLogoMgr LogoMgr { get; } = new();

    public string Language { get; private set; } = "CN";

    /// <summary>The language shown in store-review mode.</summary>
    public string CheckLanguage { get; private set; } = "CN";

    public void GetAllLan()
    {
        LanMgr.InitByStr("lan", ReadTable(LanguageTable));
        // Without a language the update screen has no words, not even for what went wrong.
        if (FindPlayersLanguage().Length == 0)
        {
            LanMgr.ItemTable.Clear();
            LanMgr.InitByStr("lan", ReadPackagedTable(LanguageTable));
        }
        foreach (var row in LanMgr.ItemTable.Values)
        {
            if (LanguageKeyList.Contains(row.lan))
                continue;
            LanguageKeyList.Add(row.lan);
            LanguageDesList.Add(row.des);
        }
    }

    public void GetAllLogoInfo() => LogoMgr.InitByStr("id", ReadTable(LogoTable));

    /// <summary>The game's language for a language of the device, in whichever case that is written.</summary>
    public string ConvertLan(string strLan)
    {
        var known = LanMgr.ItemTable.Values.FirstOrDefault(row => string.Equals(row.area, strLan, StringComparison.OrdinalIgnoreCase));
        if ((known ?? LanMgr.GetConfig("default")) is not { } row)
            return "";
        CheckLanguage = row.check;
        return row.lan ?? "";
    }

    public string GetLanKeyByIndex(int nIndex) => LanguageKeyList.ElementAtOrDefault(nIndex) ?? "";

    public string GetLanDesByIndex(int nIndex) => LanguageDesList.ElementAtOrDefault(nIndex) ?? "";

    public string GetLanDesByStr(string key) => FindLanguage(key)?.des ?? "";

    /// <summary>The number under which the servers know a language.</summary>
    public byte GetLanNumByStr(string key) => FindLanguage(key)?.key ?? 0;

    public byte GetLanNum() => GetLanNumByStr(ServiceInfo.Language);

    public bool GetLanConvertStr(string key) => FindLanguage(key)?.convert == 1;

    /// <summary>Store review: from now on the client speaks the language set for it.</summary>
    public void UseCheckLanguage()
    {
        Language = ServiceInfo.Language = CheckLanguage;
        LoadUpContentFile();
    }

    private void ApplyLanguage()
    {
        Language = FindPlayersLanguage();
        LanResourceManager.mLanguage = Language;
    }

    /// <summary>The language in the settings, in the game's words; empty when the table has neither that nor another for it.</summary>
    private string FindPlayersLanguage()
    {
        var stored = Loadstr(SystemSettingXmlDoc, "Language");
        return FindLanguage(stored) != null ? stored : ConvertLan(stored);
    }

    private CfgLan? FindLanguage(string key) => LanMgr.ItemTable.Values.FirstOrDefault(row => row.lan == key);

    /// <summary>The updated table, else the packaged one.</summary>
    private static string ReadTable(string name) =>
        File.Exists(PersistentPath(name)) ? File.ReadAllText(PersistentPath(name)) : ReadPackagedTable(name);

    private static string ReadPackagedTable(string name)
    {
        // A file request is done when it returns.
        var request = WebRequest.Get(PackagedAddress(name));
        if (request.Error is { } problem)
            Log.Write(LogLevel.ERROR, "{0} is missing: {1}", [name, problem]);
        return request.Error is null ? request.Text : "";
    }
}
