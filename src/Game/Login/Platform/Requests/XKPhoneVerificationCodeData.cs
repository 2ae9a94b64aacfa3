namespace Game;

/// <summary>Has a code sent to a phone.</summary>
public class XKPhoneVerificationCodeData(string phone, string Game_ID)
    : XKWebData(XKWebRequest.XKWebRequestType.kPhoneGetVerificationCode, "sms_sent.php", ("phone", phone), ("game_id", Game_ID));
