namespace Game;

/// <summary>Whether a visitor's account has become a mail account.</summary>
public class XKWebResponse_MailBind : XKWebResponse
{
    private const uint FailedText = 446003;

    public XKWebResponse_MailBind(string body, XKLoginInfo? info)
        : base(XKWebRequest.XKWebRequestType.kVisitorMailBind, body)
    {
        loginInfo = info;
        ExplainFailure(FailedText);
    }

    public XKLoginInfo? loginInfo { get; }

    public bool IsSucc() => IsGood;
}
