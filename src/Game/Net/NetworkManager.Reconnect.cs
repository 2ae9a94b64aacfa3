using System.Collections;

namespace Game;

// A broken game connection: four attempts a second apart, a box that counts down to the next four, and after a
// minute the way back to the login scene.
public sealed partial class NetworkManager
{
    private const int AttemptsInSeries = 4;
    private const int CountDownSeconds = 10;
    private const uint ReconnectIndicatorSeconds = 6;

    /// <summary>Seconds after a break from which on a failure leads back to the login scene.</summary>
    private const float MAX_RECONNECT_TIME = 60;

    /// <summary>Seconds after a step of the login from which on the server speaks of play.</summary>
    private const double StepWithin = 5;

    /// <summary>The last step of the login that the server leads through; not every server confirms it to who comes back.</summary>
    private const short LastLed = 139;

    private int m_nConnectTimes;
    private bool m_bTouchTry;
    private float m_ReConnectTime;

    /// <summary>The client's last word in the steps of the login, and when it went out.</summary>
    internal (short Action, double At) LoginStep { get; private set; }

    /// <summary>The server has gone on to play since then.</summary>
    private bool playsOn;

    private readonly Lifetime mending = Routines.Run.Open("mending");

    /// <summary>From a break until the server has led the player back into the game, or the login scene.</summary>
    public bool IsMending { get; private set; }

    private static bool IsInGame => GameInstance.scene.CurSceneType is not (GameSceneType.UpdataScene or GameSceneType.LoginScene);

    public void OpenOnlineCheck() => CallScript("LuaNetManager.BeginCheck");

    public void CloseOnlineCheck() => CallScript("LuaNetManager.EndCheck");

    public void ReconnectClearData() => CallScript("LuaNetManager.ReconnectClearData");

    /// <summary>The line is broken: a message could not be sent.</summary>
    public void OnInterrupt()
    {
        CloseOnlineCheck();
        if (loginStepSilence != null)
        {
            // What has arrived may still complete the login, and then the line can be mended.
            loginStepSilence = double.PositiveInfinity;
            return;
        }
        if (!IsInGame)
        {
            ArmInterrupt();
            return;
        }
        if (IsMending)
        {
            BreakAgain();
            return;
        }
        // Otherwise what still watches the broken line would begin a second series of attempts.
        line.End();
        IsMending = true;
        mending.AtEnd(() =>
        {
            IsMending = false;
            PopupHelper.ChangeWaitState(false, 0, true);
        });
        m_bIsNetConnected = false;
        m_ReConnectTime = 0;
        m_nConnectTimes = 0;
        curServerConnType = ServerConnType.Server_None;
        // What was asked on the broken line is never answered, and its sign makes room for the one that tells of the break.
        PopupHelper.ChangeWaitState(false, 0, true);
        mending.Start(BeginNextFrame());

        IEnumerator BeginNextFrame()
        {
            yield return null;
            yield return ReconnectToGameServer();
        }
    }

    /// <summary>One attempt, a second from now.</summary>
    public IEnumerator ReconnectToGameServer()
    {
        if (m_bIsNetConnected || m_nConnectTimes > AttemptsInSeries)
        {
            yield return null;
            yield break;
        }
        PopupHelper.ChangeWaitStateNew(true, ReconnectIndicatorSeconds, true, 0);
        yield return Wait.RealSeconds(1);
        m_nConnectTimes++;
        if (GameInstance.LoginServiceIns.GameSeverConnectInfo == null)
        {
            ReportNoServer();
            yield break;
        }
        ConnectToServer(ReconnectSuccess, ReconnectFaild, tcpPeerAgent, ServerConnType.Server_Game, curIP, curPort);
        yield return null;
    }

    /// <summary>The line stands. The attempt still counts until the server has taken the session up again.</summary>
    public void ReconnectSuccess()
    {
        ArmInterrupt();
        SendReconnectMsg();
    }

    public void ReconnectFaild(string error)
    {
        if (m_ReConnectTime >= MAX_RECONNECT_TIME)
        {
            m_nConnectTimes = 0;
            ReturnLoginScene();
        }
        else if (m_nConnectTimes < AttemptsInSeries)
        {
            mending.Start(ReconnectToGameServer());
        }
        else
        {
            m_bTouchTry = false;
            PopupHelper.ChangeWaitState(false, 0, true);
            mending.Start(MsgBoxCountDown());
        }
    }

    public IEnumerator MsgBoxCountDown()
    {
        mending.AtEnd(CloseOwnBox);
        for (var left = CountDownSeconds; left > 0; left--)
        {
            if (m_bTouchTry)
                yield break;
            var retry = Text(410099) is { Length: > 0 } text ? $"{text}({left}s)" : "";
            PopupHelper.AlertWithText(Text(410100), Text(410098), retry, ReconnectFaildReturn, ReconnectFaildReset, false);
            yield return Wait.RealSeconds(1);
        }
        if (m_bTouchTry)
            yield break;
        // The way back to the login may open it again.
        CloseOwnBox();
        ReconnectFaildReset(null);
    }

    /// <summary>Tries again: by the box's button, or when its time is up.</summary>
    public void ReconnectFaildReset(SceneObject? go)
    {
        if (!IsMending && IsInGame)
        {
            // A script has proposed it: only now does the line count as broken.
            DropLine();
            OnInterrupt();
            return;
        }
        m_bTouchTry = true;
        m_nConnectTimes = 0;
        if (m_ReConnectTime >= MAX_RECONNECT_TIME)
            ReturnLoginScene();
        else
            mending.Start(ReconnectToGameServer());
    }

    /// <summary>The player gives up, and needs nobody to tell him why he is led back.</summary>
    public void ReconnectFaildReturn(SceneObject? go)
    {
        mending.End();
        ReturnLoginScene();
    }

    /// <summary>Resumes the session that the login server handed over.</summary>
    public void SendReconnectMsg()
    {
        if (GameInstance.LoginServiceIns.GameSeverConnectInfo is not { } info)
        {
            ReportNoServer();
            return;
        }
        NoteLoginStep(0);
        line.Start(Resume());
        SendDataToServer(1087, info.SessionBody(2));

        IEnumerator Resume()
        {
            yield return Wait.RealSeconds(0.5f);
            // After a quick server the player may be waiting for something new.
            if (IsMending && IsOpen())
            {
                PopupHelper.ChangeWaitState(false, 0, true);
                OpenOnlineCheck();
            }
            // A server that came back late has little of the minute left.
            while (IsMending && IsOpen() && (m_ReConnectTime < MAX_RECONNECT_TIME || Clock.UnscaledNow - LoginStep.At < Patience))
            {
                if (playsOn)
                    ReconnectLoginSuccessClearData();
                yield return null;
            }
            if (IsMending)
                BreakAgain();
        }

        bool IsOpen() => tcpPeerAgent.IsRunning() && !tcpPeerAgent.IsClosedByPeer;
    }

    internal void NoteLoginStep(short action) => (LoginStep, playsOn) = ((action, Clock.UnscaledNow), false);

    /// <summary>The server's last login step has come, after a first login or a reconnect.</summary>
    public void ReconnectLoginSuccessClearData()
    {
        mending.End();
        CloseOwnBox();
        loginStepSilence = null;
        m_nConnectTimes = 0;
        m_bIsNetConnected = false;
        m_bTouchTry = true;
        ArmInterrupt();
        OpenOnlineCheck();
    }

    /// <summary>The server has said that it closes: the line ends here, and only a new login brings another.</summary>
    public void GameSeverClose()
    {
        CloseOnlineCheck();
        mending.End();
        DropLine();
        PopupHelper.ChangeWaitState(false, 0, true);
        PopupHelper.AlertWithText(Text(410101), Text(410098), Text(410044), ReconnectFaildReturn, CloseGame, false);
    }

    public void GameSeverTimeOut(string msg, string left, string right)
    {
        PopupHelper.ChangeWaitState(false, 0);
        PopupHelper.AlertWithText(msg, left, right, ReconnectFaildReturn, ReconnectFaildReset, false);
    }

    public void ReLoginFaild() =>
        PopupHelper.AlertWithText(Text(410107), Text(410098), Text(410044), ReconnectFaildReturn, null, true);

    public void OnBreakHandler(string errorLog)
    {
        Log.Write(LogLevel.WARN, "{0}服务器断开", [curServerConnType]);
        if (curServerConnType == ServerConnType.Server_Game)
            PopupHelper.Alert("与服务器失去连接,是否重新连接", ReturnBackToLogin, ReturnBackToLogin, false);
        curServerConnType = ServerConnType.Server_None;
        PopupHelper.ChangeWaitState(false, 0, true);
    }

    /// <summary>Before it has led through the login, a server that only keeps the line alive may still owe the next step.</summary>
    private void NoteSignOfPlay(NetPacket packet) =>
        playsOn |= Clock.UnscaledNow - LoginStep.At > StepWithin && (LoginStep.Action == LastLed || !IsKeepAlive(packet.Head.Command));

    /// <summary>A server that takes the line but not the session counts like one that is away, on the same clock.</summary>
    private void BreakAgain()
    {
        CloseOnlineCheck();
        DropLine();
        ReconnectFaild("");
    }

    /// <summary>Ends the line so that what is still sent on it doesn't count as a break.</summary>
    private void DropLine()
    {
        tcpPeerAgent.OnInterrupt -= OnInterrupt; // armed again with the next line, or on the way to the login
        StopPeer();
        curServerConnType = ServerConnType.Server_None;
    }

    /// <summary>The boxes about the game's line are known by their way back to the login.</summary>
    private void CloseOwnBox() => PopupHelper.CloseAlert(ReconnectFaildReturn);

    private static void ReportNoServer() => Log.Write(LogLevel.ERROR, "连接的游服数据不存在", []);

    private static void CallScript(string name)
    {
        if (IsInGame)
            LuaHook.Call(name);
    }
}
