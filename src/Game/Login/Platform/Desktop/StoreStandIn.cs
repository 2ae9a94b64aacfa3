using System.Security.Cryptography;

namespace Game;

/// <summary>
/// Stands in for a store that keeps the player's accounts, and says so in its window. Accounts are made on the spot; each has
/// a random secret by which the login server knows it again. Only this process can use them: nothing listens outside.
/// </summary>
internal sealed class StoreStandIn
{
    private const string AccountsKey = "StoreStandIn.accounts";
    private const string CurrentKey = "StoreStandIn.current";
    private const int MostAccounts = 4;

    /// <summary>The account that is signed in stays so until it signs out, also after a restart.</summary>
    private static string Current
    {
        get => Preferences.GetText(CurrentKey);
        set => Preferences.SetText(CurrentKey, value);
    }

    private static string[] Accounts => Preferences.GetText(AccountsKey).Split(',', StringSplitOptions.RemoveEmptyEntries);

    public void Login()
    {
        if (Current.Length > 0)
            SignIn(Current);
        else
            ChooseAccount();
    }

    public void Logout()
    {
        Current = "";
        DesktopPlatform.Tell(nameof(AndroidSdkManager.onLogoutResult), "0");
    }

    public void ChooseAccount()
    {
        var choices = new List<(string, Action?)>();
        foreach (var account in Accounts)
        {
            if (account != Current)
                choices.Add((Text(503704, ShowName(account)), () => Change(account)));
        }
        if (Accounts.Length < MostAccounts)
            choices.Add((Text(503705), () => Change(CreateAccount())));
        if (Current.Length > 0)
            choices.Add((Text(503706), Logout));
        choices.Add((Text(404034), null));
        PlatformDialog.Show(Text(503702), Current.Length > 0 ? Text(503707, ShowName(Current)) : Text(503703), [.. choices]);
    }

    private void Change(string account)
    {
        if (Current.Length > 0)
            Logout();
        Current = account;
        SignIn(account);
    }

    private static string CreateAccount()
    {
        var account = "store-" + Convert.ToHexStringLower(RandomNumberGenerator.GetBytes(6));
        StoredSecrets.Set(SecretKey(account), Convert.ToHexStringLower(RandomNumberGenerator.GetBytes(24)));
        Preferences.SetText(AccountsKey, string.Join(',', [.. Accounts, account]));
        return account;
    }

    private static void SignIn(string account)
    {
        DesktopPlatform.Tell(nameof(AndroidSdkManager.onLoginResult),
            string.Join(AndroidSdkManager.Separator, 0, account, StoredSecrets.Get(SecretKey(account))));
        PopupHelper.FloatWord(Text(503707, ShowName(account)));
    }

    private static string SecretKey(string account) => "StoreStandIn." + account;

    private static string ShowName(string account) => Text(503708, Array.IndexOf(Accounts, account) + 1);

    private static string Text(uint id, params object?[] arguments) => StringHelper.Format(StringHelper.GetCfgStringContent(id), arguments);
}
