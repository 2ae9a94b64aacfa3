using System.Collections;

namespace Game;

/// <summary>One exchange with the account platform. It calls back once, when the answer is there or can't come.</summary>
public class XKWebRequest
{
    /// <summary>The number under which the waiting circle knows these requests.</summary>
    public const uint WaitId = 999999;

    private const uint NoServerText = 467118;
    private static readonly TimeSpan longest = TimeSpan.FromSeconds(20);

    /// <summary>What a request asks for, and so how its answer is read.</summary>
    public enum XKWebRequestType
    {
        kInvalid = 0,
        kPhoneIsRegist = 1,
        kPhoneGetVerificationCode = 2,
        kVisitorLogin = 3,
        kVisitorMailBind = 4,
        kUsetLogin = 5,
        kSetPassword = 6,
        kUserRegist = 7,
        kMailIsRegist = 8,
        kMailGetVerCode = 9,
    }

    /// <summary>Takes what kept the answer from coming, or an empty text and the answer.</summary>
    public delegate void XKNotification(string error, XKWebResponse? response);

    private readonly XKWebRequestType reqType;
    private readonly XKNotification? m_notification;
    private readonly object?[]? m_args;
    private readonly bool m_bShowWait;

    public XKWebRequest(string url, byte[]? postData, XKWebRequestType type, XKNotification? notification, object?[]? args, bool bShowWait = true)
    {
        (reqType, m_notification, m_args, m_bShowWait) = (type, notification, args, bShowWait);
        if (url.Length == 0 || postData == null)
            Log.Write(LogLevel.ERROR, "XKWebRequest, param is null!", []);
        else
            CoroutineManager.StartCoroutine(Exchange(url, postData));
    }

    private IEnumerator Exchange(string url, byte[] postData)
    {
        var request = WebRequest.Post(url, postData, timeout: longest);
        yield return request;
        if (m_bShowWait)
            PopupHelper.ChangeWaitState(false, WaitId);
        // An answer or none: the next login may go.
        if (reqType is XKWebRequestType.kVisitorLogin or XKWebRequestType.kUsetLogin)
            TarvokPlatformService.Instance.loginWaiter.Clear();
        if (request.Error != null)
        {
            Log.Write(LogLevel.WARN, "{0}: {1}", [url, request.Error]);
            var text = TarvokPlatformTools.GetConfigStr(NoServerText);
            TarvokPlatform.Instance.PopTip(text);
            m_notification?.Invoke(text, null);
        }
        else if (m_notification != null && ReadResponse(request.Text) is { } response)
            m_notification(string.Empty, response);
    }

    private XKWebResponse? ReadResponse(string body)
    {
        var record = m_args?.FirstOrDefault() as XKLoginInfo;
        return reqType switch
        {
            XKWebRequestType.kPhoneIsRegist => new XKWebResponse_PhoneIsRegist(body),
            XKWebRequestType.kPhoneGetVerificationCode => new XKWebResponse_PhoneCode(body),
            XKWebRequestType.kVisitorLogin => new XKWebResponse_VisitorLogin(body, record),
            XKWebRequestType.kVisitorMailBind => new XKWebResponse_MailBind(body, record),
            XKWebRequestType.kUsetLogin => new XKWebResponse_UserLogin(body, record),
            XKWebRequestType.kSetPassword => new XKWebResponse_SetPassword(body, m_args?.FirstOrDefault() as string ?? ""),
            XKWebRequestType.kUserRegist => new XKWebResponse_UserRegist(body, record),
            XKWebRequestType.kMailIsRegist => new XKWebResponse_MailIsRegist(body),
            XKWebRequestType.kMailGetVerCode => new XKWebResponse_MailCode(body),
            _ => null,
        };
    }
}
