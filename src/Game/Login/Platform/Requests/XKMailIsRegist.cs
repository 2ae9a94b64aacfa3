namespace Game;

/// <summary>Asks whether a mail address has an account.</summary>
public class XKMailIsRegist(string mail, string Game_ID)
    : XKWebData(XKWebRequest.XKWebRequestType.kMailIsRegist, "checkEmail.php", ("email", mail), ("game_id", Game_ID));
