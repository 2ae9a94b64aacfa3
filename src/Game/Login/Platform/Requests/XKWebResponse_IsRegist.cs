namespace Game;

/// <summary>Whether a phone number or mail address has an account.</summary>
public abstract class XKWebResponse_IsRegist(XKWebRequest.XKWebRequestType type, string body) : XKWebResponse(type, body)
{
    public bool IsRegist() => IsGood && msg == "registered";

    public bool IsUnRegist() => IsGood && msg == "unregistered";

    public bool IsError() => !IsGood;
}
