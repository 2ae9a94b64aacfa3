using System.Collections;
using System.Globalization;

namespace Game;

/// <summary>
/// Stands in for the check of a player's real name, and says so: the player chooses whether it is passed. A pass is
/// reported to the account platform, which remembers it.
/// </summary>
internal static class IdentityStandIn
{
    /// <summary>Answers nothing: the result comes as a message.</summary>
    public static string Open()
    {
        PlatformDialog.Show(Text(503711), Text(503712),
            (Text(503713), () => CoroutineManager.StartCoroutine(Pass())),
            (Text(503714), () => Answer(IdentityAuth.EAuthRltStatus.EAUTH_FAIL)));
        return "";
    }

    private static IEnumerator Pass()
    {
        // The session's token says whose check it is.
        var form = new IdentityReport(GameInstance.model.tarvokPlatform.userCenter.token, PlatformHelp.SdkManager.GetGameId());
        var request = WebRequest.Post(form.URL, form.GetPostData());
        yield return request;
        var isKept = request.Error == null && WebText.Members(request.Text)?.GetValueOrDefault("status") == "0";
        if (!isKept)
            PopupHelper.FloatWord(Text(446005));
        Answer(isKept ? IdentityAuth.EAuthRltStatus.EAUTH_DONE : IdentityAuth.EAuthRltStatus.EAUTH_FAIL);
    }

    private static void Answer(IdentityAuth.EAuthRltStatus status) =>
        DesktopPlatform.Tell(nameof(AndroidSdkManager.onIdentityAuth), ((int)status).ToString(CultureInfo.InvariantCulture));

    private static string Text(uint id) => StringHelper.GetCfgStringContent(id);

    private sealed class IdentityReport(string token, string game)
        : XKWebData(XKWebRequest.XKWebRequestType.kInvalid, "identity.php", ("game_id", game), ("token", token));
}
