namespace Game;

// Servers that say nothing more while the player signs in: no screen of the login may wait for them for ever.
public sealed partial class NetworkManager
{
    /// <summary>Seconds, as long as the wait indicator shows.</summary>
    private const double AnswerWithin = 24;

    private const double LoginStepWithin = 60;

    /// <summary>While a broken line is mended the next attempt is worth more than a long one.</summary>
    private const double MendWithin = 5;

    /// <summary>Seconds since the game server last went on with the login, without end once its line broke; null while no login is under way.</summary>
    private double? loginStepSilence;

    /// <summary>A role has been sent, and the server has said nothing since.</summary>
    private bool isRoleSent;

    /// <summary>From now until the login is complete the game server must stay and go on.</summary>
    internal void WatchLoginSteps() => loginStepSilence = 0;

    private void WatchSilence()
    {
        if (loginStepSilence is { } silence)
        {
            // The player may think about a name, and a first scene may take its time.
            if (!GameInstance.scene.IsLoading && (isRoleSent || !IsMakingRole))
                loginStepSilence = silence += Clock.UnscaledDelta;
            if (silence > LoginStepWithin || tcpPeerAgent.IsClosedByPeer)
                GiveUpLogin();
        }
        else if (curServerConnType == ServerConnType.Server_Login
            && (Clock.UnscaledNow - unansweredSince > AnswerWithin || tcpPeerAgent.IsClosedByPeer && IsAnswerMissing))
        {
            StopPeer();
            curServerConnType = ServerConnType.Server_None;
            PopupHelper.ChangeWaitState(false, 0, true);
            ShowConnectFailed();
        }
        else if (isConnecting && mConnectCallback is { } report && Clock.UnscaledNow - connectingFrom > (IsMending ? MendWithin : AnswerWithin))
        {
            mConnectCallback = null;
            StopPeer();
            report(false, "timedout");
        }
    }

    /// <summary>Also when a part of it has come: a list of servers takes several messages.</summary>
    private bool IsAnswerMissing => unansweredSince != null || !GameInstance.waitMsg.GetIsFinish();

    private static bool IsMakingRole => GameInstance.ui.GetUIControl(EUIPanel.eChooseRoleUI)?.IsShow() ?? false;

    private void GiveUpLogin()
    {
        StopPeer();
        ArmInterrupt();
        curServerConnType = ServerConnType.Server_None;
        PopupHelper.ChangeWaitState(false, 0, true);
        ReLoginFaild();
    }
}
