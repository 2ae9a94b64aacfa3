namespace Game;

/// <summary>Signs in with a password, or without one by a code. With neither the form is empty, and the server refuses it.</summary>
public class XKUserLogin : XKWebData
{
    public XKUserLogin(string acc, string password, string code, string Game_ID, XKLoginType loginType)
        : base(XKWebRequest.XKWebRequestType.kUsetLogin, "token_new.php", password.Length + code.Length > 0, Fields(acc, password, code, Game_ID))
    {
        if (password.Length > 0)
            loginInfo = new XKLoginInfo(acc, loginType, XKLoginStatus.kExit, XKPasswordType.kPassword, password, "", 0, "");
        else if (code.Length > 0)
            loginInfo = new XKLoginInfo(acc, loginType, XKLoginStatus.kExit, XKPasswordType.kVerification, code, "", 0, "");
    }

    public XKLoginInfo? loginInfo { get; }

    private static (string, string)[] Fields(string acc, string password, string code, string game) =>
        password.Length > 0 ? [("username", acc), ("password", password), ("game_id", game)]
        : code.Length > 0 ? [("username", acc), ("code", code), ("game_id", game)]
        : [];
}
