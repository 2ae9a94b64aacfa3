namespace Game;

/// <summary>Has a code sent to a mail address.</summary>
public class XKCode_Mail(string mail, string Game_ID)
    : XKWebData(XKWebRequest.XKWebRequestType.kMailGetVerCode, "mail_send.php", ("email", mail), ("game_id", Game_ID));
