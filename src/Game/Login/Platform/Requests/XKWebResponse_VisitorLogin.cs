namespace Game;

/// <summary>The answer to a visitor's login.</summary>
public class XKWebResponse_VisitorLogin(string body, XKLoginInfo? info)
    : XKWebResponse_Login(XKWebRequest.XKWebRequestType.kVisitorLogin, body, info);
