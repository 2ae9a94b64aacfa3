namespace Game;

/// <summary>Whether a mail address has an account.</summary>
public class XKWebResponse_MailIsRegist(string body) : XKWebResponse_IsRegist(XKWebRequest.XKWebRequestType.kMailIsRegist, body);
