using System.Globalization;

namespace Game;

/// <summary>The real-name check that some channels ask for. The platform layer shows it; what was to follow waits here for its answer.</summary>
public class IdentityAuth : QVSingleton<IdentityAuth>
{
    /// <summary>The check's answers.</summary>
    public enum EAuthRltStatus
    {
        EAUTH_UNDONE = 0,
        EAUTH_DONE = 1,
        EAUTH_FAIL = 2,
    }

    private Action? m_openAuthViewAct;

    public EAuthRltStatus rltStatus { get; set; }

    public string accountId { get; set; } = "";

    public void OpenIdentityAuthView(string account, Action? done)
    {
        (m_openAuthViewAct, accountId) = (done, account);
        PlatformHelp.SdkManager.CallPlatformMethod("OpenIdentityAuthView", account);
    }

    /// <summary>The platform's answer, a number as text.</summary>
    public void CheckAuthStatusBack(string data)
    {
        if (!int.TryParse(data, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out var status))
            return;
        rltStatus = (EAuthRltStatus)status;
        CallAuthDoneAct();
    }

    public void CallAuthDoneAct() => m_openAuthViewAct?.Invoke();
}
