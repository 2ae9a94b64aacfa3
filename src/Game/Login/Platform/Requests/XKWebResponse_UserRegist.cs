namespace Game;

/// <summary>The answer to a registration.</summary>
public class XKWebResponse_UserRegist : XKWebResponse
{
    private const uint FailedText = 446000;

    public XKWebResponse_UserRegist(string body, XKLoginInfo? info)
        : base(XKWebRequest.XKWebRequestType.kUserRegist, body)
    {
        (loginInfo, bSucc) = (info, IsGood);
        accountid = bSucc ? Text(Data, "account_id") : "";
        ExplainFailure(FailedText);
    }

    public bool bSucc { get; }

    public string accountid { get; }

    public XKLoginInfo? loginInfo { get; }
}
