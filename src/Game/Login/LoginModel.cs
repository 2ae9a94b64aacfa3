namespace Game;

/// <summary>The login state, kept for the whole run.</summary>
public class LoginModel : QVActor
{
    private readonly List<OldAccount> m_oldAccounts = [];

    /// <summary>Preference that keeps the review flag of the last login.</summary>
    public readonly string newCheckModeFlag = "newcheckmodeflag";

    public UserInfo userInfo { get; } = new();

    public SDKData sdkData { get; } = new();

    /// <summary>True until the login window has been shown once.</summary>
    public bool IsFirstOpen { get; set; } = true;

    /// <summary>Store-review mode: by the update server's answer, or remembered from the last login.</summary>
    public bool IsCheckModeStatus() => ServiceInfo.isCheckMode() || Preferences.GetInt(newCheckModeFlag) != 0;

    public void ClearOldAccounts() => m_oldAccounts.Clear();

    public void AddOldAccount(OldAccount account) => m_oldAccounts.Add(account);

    public OldAccount? GetOldAccountByIndex(int index) => m_oldAccounts.ElementAtOrDefault(index);

    public int GetOldAccountsCount() => m_oldAccounts.Count;
}
