namespace Game;

/// <summary>The login state, kept for the whole run.</summary>
public class LoginModel : QVActor
{
    /// <summary>Preference that forces store-review mode.</summary>
    public const string strCheckModeControl = "STRCHECKMODECONTROL";

    private readonly List<OldAccount> m_oldAccounts = [];

    /// <summary>Preference that keeps the review flag of the last login.</summary>
    public readonly string newCheckModeFlag = "newcheckmodeflag";

    public UserInfo userInfo { get; } = new();

    public SDKData sdkData { get; } = new();

    /// <summary>True until the login window has been shown once.</summary>
    public bool IsFirstOpen { get; set; } = true;

    // Keys of the preference store.
    public string SAVE_SERVER_SHOW_NAME => "SERVER_SHOW_NAME";
    public string SAVE_SERVER_NAME => "SERVER_NAME";
    public string SAVE_ACCOUNT_NAME => "ACCOUNT_NAME";

    /// <summary>The password lies here enciphered: read and write it through <see cref="StoredSecrets"/>.</summary>
    public string SAVE_MISSION_WORD => "MISSION_WORD";

    public string SAVE_USER_LEVEL => "USER_LEVEL";
    public string SAVE_USER_NAME => "USER_NAME";
    public string SAVE_USER_HEAD => "USER_HEAD";
    public string SAVE_USER_LOOK => "USER_LOOK";
    public string SAVE_GAME_SOUND => "GAME_SOUND";
    public string SAVE_GAME_MUSIC => "GAME_MUSIC";

    public bool IsNewCheckMode
    {
        get => Preferences.GetInt(newCheckModeFlag) != 0;
        set => Preferences.SetInt(newCheckModeFlag, value ? 1 : 0);
    }

    private static XKCloundPlatformData? CloudData =>
        TarvokPlatform.Instance.IsCloundPlatform() ? GameInstance.model.tarvokPlatform.cloundPlatformInfo : null;

    public bool IsHaveNewCheckModeKey() => Preferences.Has(newCheckModeFlag);

    /// <summary>Store-review mode: by the update server's answer, or remembered from the last login.</summary>
    public bool IsCheckModeStatus() => ServiceInfo.isCheckMode() || IsNewCheckMode;

    // What the login windows show: the account platform's choice where that keeps it, else this run's, else an earlier run's.
    public string? GetShowAccountName() =>
        CloudData is { } cloud ? cloud.AccountNameEx : Choose(userInfo.AccountName, Preferences.GetText(SAVE_ACCOUNT_NAME));

    public string? GetShowMissionWord() =>
        CloudData is { } cloud ? cloud.MissionWordEx : Choose(userInfo.MissionWord, StoredSecrets.Get(SAVE_MISSION_WORD));

    public string? GetShowServerName() =>
        CloudData is { } cloud ? cloud.ServerNameEx : Choose(userInfo.ServerName, Preferences.GetText(SAVE_SERVER_NAME));

    // A chosen server that has no title, as one that is listed no more, goes by its name and not by the title of an earlier one.
    public string? GetShowServerShowName() => CloudData is { } cloud
        ? cloud.ServerShowNameEx
        : Choose(Choose(userInfo.ServerShowName, userInfo.ServerName) ?? "", Preferences.GetText(SAVE_SERVER_SHOW_NAME));

    public void ClearOldAccounts() => m_oldAccounts.Clear();

    public void AddOldAccount(OldAccount account) => m_oldAccounts.Add(account);

    public OldAccount? GetOldAccountByIndex(int index) => m_oldAccounts.ElementAtOrDefault(index);

    public int GetOldAccountsCount() => m_oldAccounts.Count;

    /// <summary>The account platform's player must pass the identity check before he enters.</summary>
    public bool IsNeedShowIdentityAuthView()
    {
        var answer = LuaHook.Call("GlobalFunction_IsNeedIdentityAuth") is [{ } first, ..] ? first : null;
        if (answer != null)
            Log.Write(LogLevel.ERROR, "当前渠道是否需要身份验证 = {0}", [LuaHook.IsYes(answer)]);
        return PlatformConfig.SDK_TYPE == PlatformConfig.SDKType.SDK_VELMIR && LuaHook.IsYes(answer)
            && GameInstance.model.tarvokPlatform.userCenter.autherized != (int)XKAutherizedStatus.kAutherized;
    }

    /// <summary>Keeps the outcome of the identity check, so that a passed one isn't asked again.</summary>
    public void SetIdentityAuthValue() => GameInstance.model.tarvokPlatform.userCenter.RecordAutherized(
        IdentityAuth.instance.rltStatus == IdentityAuth.EAuthRltStatus.EAUTH_DONE
            ? (int)XKAutherizedStatus.kAutherized : (int)XKAutherizedStatus.kNoAutherized);

    private static string? Choose(string chosen, string stored) =>
        chosen.Length > 0 ? chosen : stored.Length > 0 ? stored : null;
}
