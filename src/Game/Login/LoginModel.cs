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

    public bool IsHaveNewCheckModeKey() => Preferences.Has(newCheckModeFlag);

    /// <summary>Store-review mode: by the update server's answer, or remembered from the last login.</summary>
    public bool IsCheckModeStatus() => ServiceInfo.isCheckMode() || IsNewCheckMode;

    public string? GetShowAccountName() => Choose(userInfo.AccountName, SAVE_ACCOUNT_NAME);

    /// <summary>The password typed in this run. It is not stored, so a new run asks again.</summary>
    public string? GetShowMissionWord() => userInfo.MissionWord.Length > 0 ? userInfo.MissionWord : null;

    public string? GetShowServerName() => Choose(userInfo.ServerName, SAVE_SERVER_NAME);

    public string? GetShowServerShowName() => Choose(userInfo.ServerShowName, SAVE_SERVER_SHOW_NAME);

    public void ClearOldAccounts() => m_oldAccounts.Clear();

    public void AddOldAccount(OldAccount account) => m_oldAccounts.Add(account);

    public OldAccount? GetOldAccountByIndex(int index) => m_oldAccounts.ElementAtOrDefault(index);

    public int GetOldAccountsCount() => m_oldAccounts.Count;

    /// <summary>What the player chose in this run, else what he chose in an earlier one.</summary>
    private static string? Choose(string chosen, string preference)
    {
        var text = chosen.Length > 0 ? chosen : Preferences.GetText(preference);
        return text.Length > 0 ? text : null;
    }
}
