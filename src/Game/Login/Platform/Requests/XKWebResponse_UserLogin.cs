namespace Game;

/// <summary>The answer to a login by phone or mail. After one by code the record keeps the token, since the code is spent.</summary>
public class XKWebResponse_UserLogin : XKWebResponse_Login
{
    public XKWebResponse_UserLogin(string body, XKLoginInfo? info)
        : base(XKWebRequest.XKWebRequestType.kUsetLogin, body, info) => SetVerificationCodeToken(token);

    public void SetVerificationCodeToken(string value)
    {
        if (loginSuccess && loginInfo is { pwType: XKPasswordType.kVerification } record)
            record.SetPassword(value);
    }
}
