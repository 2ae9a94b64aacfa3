namespace Game;

/// <summary>Whether a code is on its way to a mail address.</summary>
public class XKWebResponse_MailCode : XKWebResponse
{
    private const uint FailedText = 446001;

    public XKWebResponse_MailCode(string body)
        : base(XKWebRequest.XKWebRequestType.kMailGetVerCode, body) => ExplainFailure(FailedText);

    public bool IsSucc() => IsGood;

    public bool IsError() => !IsGood;
}
