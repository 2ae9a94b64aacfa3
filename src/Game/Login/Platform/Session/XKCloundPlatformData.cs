using System.Runtime.CompilerServices;

namespace Game;

/// <summary>
/// The login data that the platform layer keeps in place of this client, in cloud mode: the latest account, and the server
/// and account that the player chose last. It travels as one flat JSON object, in this order.
/// </summary>
public class XKCloundPlatformData
{
    private readonly OrderedDictionary<string, string> members = new()
    {
        ["ACC"] = "",
        ["PW"] = "",
        ["XKLoginType"] = "",
        ["XKLoginStatus"] = "",
        ["XKPasswordType"] = "",
        ["ServerName"] = "",
        ["Autherized"] = "",
        ["ServerAccountId"] = "",
        ["ServerShowNameEx"] = "",
        ["ServerNameEx"] = "",
        ["AccountNameEx"] = "",
        ["MissionWordEx"] = "",
    };

    private string m_cloundPlatformLoginInfo = "";

    /// <summary>The JSON text last received or sent; empty when it couldn't be read. Never logged, as it holds passwords.</summary>
    public string CloundPlatformLoginInfo
    {
        get => m_cloundPlatformLoginInfo;
        set
        {
            m_cloundPlatformLoginInfo = value;
            ParseInfo();
        }
    }

    public string ACC { get => Get(); set => Set(value); }

    /// <summary>Sealed as in the login history.</summary>
    public string PW { get => Get(); set => Set(value); }

    public string XKLoginType { get => Get(); set => Set(value); }

    public string XKLoginStatus { get => Get(); set => Set(value); }

    public string XKPasswordType { get => Get(); set => Set(value); }

    public string ServerName { get => Get(); set => Set(value); }

    public string Autherized { get => Get(); set => Set(value); }

    public string ServerAccountId { get => Get(); set => Set(value); }

    // What the player chose last. The platform layer always knows the current choice.

    public string ServerShowNameEx { get => Get(); set => Tell(value); }

    public string ServerNameEx { get => Get(); set => Tell(value); }

    public string AccountNameEx { get => Get(); set => Tell(value); }

    public string MissionWordEx { get => Get(); set => Tell(value); }

    /// <summary>The account in the data; null when there is none or it can't be read.</summary>
    public XKLoginInfo? GetCloundPlatformXKLoginInfo()
    {
        var info = CloundPlatformLoginInfo.Length == 0 ? null : StoredLogin.Read(members.GetValueOrDefault);
        if (info != null)
        {
            Log.Write(LogLevel.INFO, "--------vs GetCloundPlatformXKLoginInfo {0} {1} {2} {3} {4} {5}",
                [info.loginType, info.loginStatus, info.pwType, info.serverName, info.autherized, info.serverAccountId]);
        }
        return info;
    }

    /// <summary>Hands the history's latest account to the platform layer.</summary>
    public void RecordCloundPlatformInfo()
    {
        if (!TarvokPlatform.Instance.IsCloundPlatform() || GameInstance.model.tarvokPlatform.loginHistory.GetLastUser() is not { } last)
            return;
        foreach (var (name, text) in StoredLogin.Write(last))
            members[name] = text;
        SetCloundPlatformInfo();
    }

    /// <summary>Takes a removed account from the platform layer, where no other has taken its place.</summary>
    internal void Forget(string account)
    {
        if (ACC != account)
            return;
        ACC = PW = XKLoginType = XKLoginStatus = XKPasswordType = ServerName = Autherized = ServerAccountId = "";
        SetCloundPlatformInfo();
    }

    public void SetCloundPlatformInfo()
    {
        if (!TarvokPlatform.Instance.IsCloundPlatform())
            return;
        var json = WebText.Json(members);
        Log.Write(LogLevel.INFO, "--------vs SetCloundPlatformInfo {0}", ["***"]);
        PlatformHelp.SdkManager.CallPlatformMethod("SetCloundPlatformInfo", json);
        CloundPlatformLoginInfo = json;
    }

    public void ParseInfo()
    {
        if (m_cloundPlatformLoginInfo.Length == 0)
            return;
        if (WebText.Members(m_cloundPlatformLoginInfo) is not { } given)
        {
            Log.Write(LogLevel.ERROR, "--------vs ParseInfo: the platform's login data is no JSON object", []);
            m_cloundPlatformLoginInfo = "";
            return;
        }
        Log.Write(LogLevel.INFO, "--------vs ParseInfo {0}", [string.Join(' ', given.Keys)]);
        foreach (var name in members.Keys.ToArray())
            members[name] = given.GetValueOrDefault(name, "");
    }

    private string Get([CallerMemberName] string name = "") => members[name];

    private void Set(string value, [CallerMemberName] string name = "") => members[name] = value;

    private void Tell(string value, [CallerMemberName] string name = "")
    {
        members[name] = value;
        SetCloundPlatformInfo();
    }
}
