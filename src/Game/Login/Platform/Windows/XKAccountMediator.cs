namespace Game;

/// <summary>What the windows of the account platform all work with.</summary>
public abstract class XKAccountMediator<T> : UITemplateMediator<T> where T : UIBaseView
{
    private const uint PhoneCodeSent = 446009;
    private const uint MailCodeSent = 446010;

    protected static TarvokPlatformModel Model => GameInstance.model.tarvokPlatform;

    protected static CommonUISignal Panels => GameInstance.signals.commanUI;

    protected static string GameId => PlatformHelp.SdkManager.GetGameId();

    /// <summary>The player signs in by phone, not by mail.</summary>
    protected static bool IsPhone => Model.loginTypeData.CurLoginType == XKLoginType.kPhone;

    /// <summary>Has a code sent to the phone that was entered. Who gets none may ask again at once.</summary>
    protected static void SendPhoneCode(Action endWait) => TarvokPlatformService.Instance.SendGetVerificationCode_phone(
        new XKPhoneVerificationCodeData(Model.accEnterData.phoneNum, GameId), (error, response) =>
        {
            if (error.Length == 0 && response is XKWebResponse_PhoneCode answer)
                TellCode(answer, answer.IsSendSucc(), PhoneCodeSent, endWait, "手机验证发送成功", "手机验证发送失败");
        });

    /// <summary>The same for the mail address.</summary>
    protected static void SendMailCode(Action endWait) => TarvokPlatformService.Instance.SendGetMailCode(
        new XKCode_Mail(Model.accEnterData.mailNum, GameId), (error, response) =>
        {
            if (error.Length == 0 && response is XKWebResponse_MailCode answer)
                TellCode(answer, answer.IsSucc(), MailCodeSent, endWait, "邮件验证发送成功", "邮件验证发送失败");
        });

    private static void TellCode(XKWebResponse answer, bool isSent, uint sentText, Action endWait, string sent, string failed)
    {
        TarvokPlatform.Instance.PopTip(isSent ? TarvokPlatformTools.GetConfigStr(sentText) : answer.msg);
        if (!isSent)
            endWait();
        Log.Write(LogLevel.INFO, isSent ? sent : failed, []);
    }
}
