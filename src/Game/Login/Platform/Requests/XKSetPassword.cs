namespace Game;

/// <summary>Gives the account in use another password. The session's token stands for a signature.</summary>
public class XKSetPassword(string token, string password, string Game_ID)
    : XKWebData(XKWebRequest.XKWebRequestType.kSetPassword, "setPass.php", false, ("token", token), ("password", password), ("game_id", Game_ID))
{
    public string password { get; } = password;
}
