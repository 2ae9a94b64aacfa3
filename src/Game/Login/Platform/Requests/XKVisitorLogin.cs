namespace Game;

/// <summary>Signs in without an account: the device is the name.</summary>
public class XKVisitorLogin(string mac, string Game_ID)
    : XKWebData(XKWebRequest.XKWebRequestType.kVisitorLogin, "token_new.php", ("username", mac), ("game_id", Game_ID))
{
    public XKLoginInfo loginInfo { get; } =
        new(mac, XKLoginType.kVisitor, XKLoginStatus.kExit, XKPasswordType.kNone, "0", "", 0, "");
}
