using System.Collections;

namespace Game;

/// <summary>One post to the service that binds accounts abroad. It calls back with the answer; when none comes, the player is told and nobody else.</summary>
public class OverseasWebRequest
{
    private const uint NoServerText = 467118;

    /// <summary>What a request asks for, and so how its answer is read.</summary>
    public enum XKWebRequestType
    {
        kInvalid = 0,
        kGetBindGoogleAcc = 1,
        KGetBindFBAcc = 2,
        kBindGoogle = 3,
        KBindFB = 4,
    }

    public delegate void XKNotification(OverseasWebResponse response);

    private readonly XKWebRequestType reqType;
    private readonly XKNotification? m_notification;

    public OverseasWebRequest(string url, byte[]? postData, XKWebRequestType type, XKNotification? notification, params object?[]? args)
    {
        (reqType, m_notification, m_args) = (type, notification, args);
        if (url.Length == 0 || postData == null)
            Log.Write(LogLevel.ERROR, "OverseasWebRequest, param is null!", []);
        else
            CoroutineManager.StartCoroutine(WebReq(url, postData));
    }

    /// <summary>Kept for whoever sent the request.</summary>
    public object?[]? m_args { get; }

    public IEnumerator WebReq(string url, byte[] postData)
    {
        var request = WebRequest.Post(url, postData);
        yield return request;
        PopupHelper.ChangeWaitState(false, XKWebRequest.WaitId);
        if (request.Error != null)
        {
            Log.Write(LogLevel.WARN, "{0}: {1}", [url, request.Error]);
            TarvokPlatform.Instance.PopTip(StringHelper.GetCfgStringContent(NoServerText));
            yield break;
        }
        // The answer names the player's other accounts.
        Log.Write(LogLevel.DEBUG, "www.text:{0}", [$"({request.Text.Length})"]);
        if (ReadResponse(request.Text) is { } response)
            m_notification?.Invoke(response);
    }

    private OverseasWebResponse? ReadResponse(string text) => reqType switch
    {
        XKWebRequestType.kGetBindGoogleAcc => new OverseasAccBindGoogleInfo(text),
        XKWebRequestType.KGetBindFBAcc => new OverseasAccBindFBInfo(text),
        XKWebRequestType.kBindGoogle => new OverseasBindGoogle(text),
        XKWebRequestType.KBindFB => new OverseasBindFB(text),
        _ => null,
    };
}
