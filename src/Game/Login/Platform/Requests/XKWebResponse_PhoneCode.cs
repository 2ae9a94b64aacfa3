namespace Game;

/// <summary>Whether a code is on its way to a phone.</summary>
public class XKWebResponse_PhoneCode : XKWebResponse
{
    private const uint FailedText = 446001;

    public XKWebResponse_PhoneCode(string body)
        : base(XKWebRequest.XKWebRequestType.kPhoneGetVerificationCode, body) => ExplainFailure(FailedText);

    public bool IsSendSucc() => IsGood;
}
