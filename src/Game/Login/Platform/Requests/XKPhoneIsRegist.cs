namespace Game;

/// <summary>Asks whether a phone number has an account.</summary>
public class XKPhoneIsRegist(string phone, string Game_ID)
    : XKWebData(XKWebRequest.XKWebRequestType.kPhoneIsRegist, "checkPhone.php", ("phone", phone), ("game_id", Game_ID));
