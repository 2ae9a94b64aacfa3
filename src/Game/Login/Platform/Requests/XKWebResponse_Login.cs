namespace Game;

/// <summary>The answer to a login: the session's token, and what the server knows about the account.</summary>
public abstract class XKWebResponse_Login : XKWebResponse
{
    private const uint LoginFailedText = 446004;

    protected XKWebResponse_Login(XKWebRequest.XKWebRequestType type, string body, XKLoginInfo? info)
        : base(type, body)
    {
        loginInfo = info;
        loginSuccess = IsGood;
        isNew = Number(Data, "is_new");
        if (!loginSuccess)
        {
            ExplainFailure(LoginFailedText);
            return;
        }
        (token, accountid, autherized) = (Text(Data, "token"), Text(Data, "account_id"), Number(Data, "autherized"));
        SetAutherizedStatus(autherized);
        SetServerAccountId(accountid);
    }

    public bool loginSuccess { get; }

    public string token { get; } = "";

    /// <summary>1 when this login made the account.</summary>
    public int isNew { get; }

    public string accountid { get; } = "";

    /// <summary>1 when the owner has passed the identity check.</summary>
    public int autherized { get; }

    /// <summary>The record that the request was made for.</summary>
    public XKLoginInfo? loginInfo { get; }

    public void SetAutherizedStatus(int value)
    {
        if (loginSuccess)
            loginInfo?.SetAutherized(value);
    }

    public void SetServerAccountId(string value)
    {
        if (loginSuccess)
            loginInfo?.SetserverAccountId(value);
    }
}
