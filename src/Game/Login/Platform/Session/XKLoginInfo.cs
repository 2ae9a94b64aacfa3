namespace Game;

/// <summary>One account of the account platform that has signed in on this device.</summary>
public class XKLoginInfo(
    string account, XKLoginType loginType, XKLoginStatus loginStatus, XKPasswordType pwType, string password, string serverName, int autherized, string serverAccountId)
{
    public XKLoginInfo(XKLoginInfo other)
        : this(other.account, other.loginType, other.loginStatus, other.pwType, other.password, other.serverName, other.autherized, other.serverAccountId)
    {
    }

    /// <summary>The device for a visitor, else the phone number or the mail address.</summary>
    public string account { get; } = account;

    /// <summary>In the clear, here in memory only.</summary>
    public string password { get; private set; } = password;

    public int autherized { get; private set; } = autherized;

    /// <summary>The account's id on the platform's server; "0" or empty until that has told it.</summary>
    public string serverAccountId { get; private set; } = serverAccountId;

    public XKLoginType loginType { get; } = loginType;

    public XKLoginStatus loginStatus { get; private set; } = loginStatus;

    public XKPasswordType pwType { get; private set; } = pwType;

    /// <summary>The game server that was chosen last.</summary>
    public string serverName { get; private set; } = serverName;

    public void SetLoginStatus(XKLoginStatus value) => loginStatus = value;

    public void SetServerName(string value) => serverName = value;

    public void SetPassword(string value) => password = value;

    public void SetAutherized(int value) => autherized = value;

    public void SetserverAccountId(string value) => serverAccountId = value;

    public void SetPasswordType(XKPasswordType value) => pwType = value;
}
