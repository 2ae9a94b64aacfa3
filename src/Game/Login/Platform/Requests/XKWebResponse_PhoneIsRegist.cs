namespace Game;

/// <summary>Whether a phone number has an account.</summary>
public class XKWebResponse_PhoneIsRegist(string body) : XKWebResponse_IsRegist(XKWebRequest.XKWebRequestType.kPhoneIsRegist, body);
