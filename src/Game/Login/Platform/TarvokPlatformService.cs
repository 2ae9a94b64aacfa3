/*
 * Turns typed requests into web requests. Each Send method passes on the request's URL, post data
 * and type, along with whatever its answer will need, and WebRequest starts the transfer; results
 * come back only through the callback. The two login methods share SendLogin, which checks and
 * restarts loginWaiter, while the other requests go out without that check.
 */
namespace Game;

/// <summary>Sends all requests to the account platform. While one login is under way, no second one goes out.</summary>
public class TarvokPlatformService : QVActor
{
    public static TarvokPlatformService Instance => QVSingleton<TarvokPlatformService>.instance;

    /// <summary>
    /// Shared by visitor and user logins, so either kind holds back the other. It is separate from
    /// the waiter in the login window's data, which governs that window's button.
    /// </summary>
    public XKWaiter loginWaiter { get; } = new(30);

    public void SendLogin_Visitor(XKVisitorLogin request, XKWebRequest.XKNotification callback, bool showWait) =>
        SendLogin(request, request.loginInfo, callback, showWait);

    public void SendLogin_User(XKUserLogin request, XKWebRequest.XKNotification callback) =>
        SendLogin(request, request.loginInfo, callback, true);

    /// <summary>
    /// The login record travels beside the request, so that the code handling the answer can have
    /// the account it belongs to.
    /// </summary>
    public void SendUserRegist(XKUserRegist request, XKWebRequest.XKNotification callback) => Send(request, callback, request.loginInfo);

    public void SendBindMail_Visitor(XKVisitorBind_Mail request, XKWebRequest.XKNotification callback) => Send(request, callback, request.loginInfo);

    public void SendSetPassword(XKSetPassword request, XKWebRequest.XKNotification callback) => Send(request, callback, request.password);

    public void SendGetVerificationCode_phone(XKPhoneVerificationCodeData request, XKWebRequest.XKNotification callback) => Send(request, callback);

    public void SendGetMailCode(XKCode_Mail request, XKWebRequest.XKNotification callback) => Send(request, callback);

    public void SendIsRegist_Phone(XKPhoneIsRegist request, XKWebRequest.XKNotification callback) => Send(request, callback);

    public void SendIsMailRegist(XKMailIsRegist request, XKWebRequest.XKNotification callback) => Send(request, callback);

    /// <summary>Posts a form. The arguments reach the answer.</summary>
    public void WebRequest(
        string url, byte[]? data, XKWebRequest.XKWebRequestType type, XKWebRequest.XKNotification? callback, object?[]? args, bool showWait)
    {
        if (showWait)
            PopupHelper.ChangeWaitState(true, XKWebRequest.WaitId);
        // No reference is kept here: the caller learns the outcome through the callback alone.
        _ = new XKWebRequest(url, data, type, callback, args, showWait);
    }

    /// <summary>
    /// A login that arrives while the wait time isn't 0 is dropped without calling back, so callers
    /// must not count on an answer. The wait is restarted before the request goes out, so a second
    /// call right behind it already finds the gate closed.
    /// </summary>
    private void SendLogin(XKWebData request, XKLoginInfo? record, XKWebRequest.XKNotification callback, bool showWait)
    {
        if (loginWaiter.GetWaitTime() != 0)
            return;
        loginWaiter.RetsetNextActiveTime();
        WebRequest(request.URL, request.GetPostData(), request.RequestType, callback, [record], showWait);
    }

    /// <summary>
    /// Calls that name no extra arguments pass an empty array, not null. A null login record still
    /// takes up its place as the single element.
    /// </summary>
    private void Send(XKWebData request, XKWebRequest.XKNotification callback, params object?[] args) =>
        WebRequest(request.URL, request.GetPostData(), request.RequestType, callback, args, true);
}
