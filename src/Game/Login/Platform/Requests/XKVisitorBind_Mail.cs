namespace Game;

/// <summary>Makes a mail account of a visitor's, which keeps all that belongs to it.</summary>
public class XKVisitorBind_Mail(string mail, string visitorAcc, string pw, string Game_ID)
    : XKWebData(XKWebRequest.XKWebRequestType.kVisitorMailBind, "bind.php", ("username", mail), ("password", pw), ("encoding", visitorAcc), ("game_id", Game_ID))
{
    public XKLoginInfo loginInfo { get; } =
        new(mail, XKLoginType.kMail, XKLoginStatus.kExit, XKPasswordType.kPassword, pw, "", 0, "");
}
