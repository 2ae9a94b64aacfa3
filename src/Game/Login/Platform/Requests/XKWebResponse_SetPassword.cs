namespace Game;

/// <summary>Whether the account has its new password.</summary>
public class XKWebResponse_SetPassword : XKWebResponse
{
    private const uint FailedText = 446002;

    public XKWebResponse_SetPassword(string body, string password)
        : base(XKWebRequest.XKWebRequestType.kSetPassword, body)
    {
        this.password = password;
        ExplainFailure(FailedText);
    }

    /// <summary>The password that was sent.</summary>
    public string password { get; }

    public bool IsSucc() => IsGood;

    public bool IsError() => !IsGood;
}
