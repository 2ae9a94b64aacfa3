namespace Game;

/// <summary>The session of the account platform: who is signed in, and by which token.</summary>
public class XKUserCenter
{
    /// <summary>A login succeeded and hasn't been ended.</summary>
    public bool bLogining { get; private set; }

    public XKLoginInfo? curLoginInfo { get; private set; }

    public string token { get; private set; } = "";

    /// <summary>Result of the identity check, an <see cref="XKAutherizedStatus"/>.</summary>
    public int autherized { get; private set; }

    public string accountId { get; private set; } = "";

    public XKWaiter setPWaiter { get; } = new(10);

    // The token that the game's servers turned away last without saying why, and how often.
    private (string Token, int Times) turnedAway;

    private static XKLoginHistory History => GameInstance.model.tarvokPlatform.loginHistory;

    public void SetToken(string value) => token = value;

    public void SetAutherized(int value) => autherized = value;

    public void SetAccountId(string value) => accountId = value;

    public void Login(XKLoginInfo? info)
    {
        if (info == null)
            return;
        bLogining = true;
        Replace(info);
    }

    /// <summary>The visitor goes on as a mail account.</summary>
    public void VisitorBind(XKLoginInfo? info)
    {
        if (info != null)
            Replace(info);
    }

    /// <summary>Keeps the current record in the login history.</summary>
    public void Record()
    {
        if (curLoginInfo is { } current)
            History.AddUser(new XKLoginInfo(current));
    }

    public void Exit()
    {
        if (bLogining && curLoginInfo != null)
            LoginFail();
    }

    public void LoginFail()
    {
        if (curLoginInfo is { } current && History.GetLastUser()?.account == current.account)
            History.ExitLastUser();
        bLogining = false;
    }

    /// <summary>The account is no longer kept on this device.</summary>
    public void Forget() => curLoginInfo = null;

    /// <summary>The game's servers took the token no longer. Who signed in by code must ask for another one.</summary>
    public void ForgetToken()
    {
        if (curLoginInfo?.pwType != XKPasswordType.kVerification)
            return;
        curLoginInfo.SetserverAccountId(TarvokPlatform.NoAccount);
        Record();
    }

    /// <summary>The game's servers turned the sign-in away without saying why: they may be full, or the token too old.</summary>
    public void DoubtToken() => turnedAway = (token, turnedAway.Token == token ? turnedAway.Times + 1 : 1);

    /// <summary>True once after two such refusals in a row. The token stays, for it may still count.</summary>
    public bool TakeDoubt(string storedToken)
    {
        if (turnedAway.Token != storedToken || turnedAway.Times < 2)
            return false;
        turnedAway = default;
        return true;
    }

    public void RecordAutherized(int value)
    {
        autherized = value;
        curLoginInfo?.SetAutherized(value);
        Record();
    }

    /// <summary>The servers have let the player in.</summary>
    public void SetServerName(string serverName)
    {
        turnedAway = default;
        curLoginInfo?.SetServerName(serverName);
        Record();
    }

    public void SetPassword(string password)
    {
        curLoginInfo?.SetPassword(password);
        curLoginInfo?.SetPasswordType(XKPasswordType.kPassword);
        Record();
    }

    private void Replace(XKLoginInfo info)
    {
        curLoginInfo = new XKLoginInfo(info);
        curLoginInfo.SetLoginStatus(XKLoginStatus.kLogin);
        Record();
    }
}
