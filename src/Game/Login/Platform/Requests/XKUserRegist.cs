namespace Game;

/// <summary>Makes an account.</summary>
public class XKUserRegist(string acc, string password, string Game_ID, XKLoginType userType)
    : XKWebData(XKWebRequest.XKWebRequestType.kUserRegist, "register_new.php", ("username", acc), ("password", password), ("game_id", Game_ID))
{
    public XKLoginInfo loginInfo { get; } =
        new(acc, userType, XKLoginStatus.kExit, XKPasswordType.kPassword, password, "", 0, "");
}
