using System.Collections;
using System.Net.Sockets;

namespace Game;

/// <summary>
/// The client's one connection, to a login, game or update server. This part connects, polls and disconnects; the
/// others dispatch messages and mend a broken game connection.
/// </summary>
public sealed partial class NetworkManager
{
    /// <summary>Failed starts after which a host's last good address is tried instead of its name.</summary>
    private const int FailuresBeforeCachedAddress = 3;

    /// <summary>Seconds without an answer after which a line is no longer used for further requests.</summary>
    private const double Patience = 10;

    private const uint LoginSceneId = 6;

    private readonly GameClient packetGate;
    internal readonly TcpLocalNetService tcpLocalNetService = new();
    private readonly Dictionary<string, string> mIPEndPoint = [];
    private TcpPeer tcpPeerAgent;
    private TcpPeer? tcpPeerTmp;
    private TcpPeer? tcpPeerSwitchCache;
    private string curIP = "";
    private int curPort;
    private ushort mConnectFailTimes;
    private Action<bool, string>? mConnectCallback;
    private bool m_bIsNetConnected;

    /// <summary>From the order to connect until the greeting is out: nothing else may be sent before it.</summary>
    private bool isConnecting;

    private double connectingFrom;

    /// <summary>From the order to connect until the peer stops.</summary>
    private readonly Lifetime line = Routines.Run.Open("line");

    /// <summary>When the first message went out since the server last said something.</summary>
    private double? unansweredSince;

    /// <summary>The last command for whose answer the player waits; 0 for none.</summary>
    private uint awaited;

    public NetworkManager()
    {
        GameInstance.net = this;
        mOnLog = WriteLog;
        mOnLocalNetLog = WriteLocalNetLog;
        tcpPeerAgent = new TcpPeer { m_bEncrypt = true };
        Attach(tcpPeerAgent);
        packetGate = new GameClient(this);
        Received += NoteSignOfPlay;
        tcpLocalNetService.OnLog += mOnLocalNetLog;
        tcpLocalNetService.OnReceivedPacket += ProcessPacket;
    }

    /// <summary>Every message of the server, before anybody acts on it. A replay's are none.</summary>
    public event Action<NetPacket>? Received;

    /// <summary>Where the transport's lines go; further sinks may be added.</summary>
    public LogHandler mOnLog { get; set; }

    public LogHandler mOnLocalNetLog { get; set; }

    /// <summary>The server that the client is connected to. The login screen clears it to force a new connection.</summary>
    public ServerConnType curServerConnType { get; set; }

    public void ConnectToLoginServer(Action? callBack, string ip, int port) =>
        ConnectToServer(callBack, null, tcpPeerAgent, ServerConnType.Server_Login, ip, port);

    public void ConnectToGameServer(Action? callBack, string ip, int port) =>
        ConnectToServer(callBack, null, tcpPeerAgent, ServerConnType.Server_Game, ip, port);

    public void ConnectToUpdateServer(Action? successCallBack, Action<string>? falidCallBack, string ip, int port) =>
        ConnectToServer(successCallBack, falidCallBack, tcpPeerAgent, ServerConnType.Server_Update, ip, port);

    /// <summary>Connects, or succeeds at once when that kind of server is connected already.</summary>
    public void ConnectToServer(
        Action? successCallBack, Action<string>? falidCallBack, TcpPeer peer, ServerConnType connType, string ip, int port)
    {
        Log.Write(LogLevel.INFO, "连接{0}服务器 ip = {1},port = {2}", [connType, ip, port]);
        if (connType != ServerConnType.Server_Update)
        {
            if (connType == curServerConnType && peer.IsRunning() && !peer.IsClosedByPeer && !IsSilent)
            {
                successCallBack?.Invoke();
                return;
            }
            PopupHelper.ChangeWaitState(true, 0);
        }
        // An attempt of this very frame goes first; this one then finds the peer running.
        if (!isConnecting || mConnectCallback != null)
            StopPeer();
        isConnecting = true;
        connectingFrom = Clock.UnscaledNow;
        line.Start(Attempt());

        IEnumerator Attempt()
        {
            yield return null;
            var address = ip;
            if (mConnectFailTimes >= FailuresBeforeCachedAddress)
            {
                mConnectFailTimes = 0;
                address = mIPEndPoint.GetValueOrDefault(ip, ip);
            }
            if (!ConnectServer(peer, address, port, OnResult) && peer.ServiceState == ENetServiceState.Stop && falidCallBack != null)
                mConnectFailTimes++;
        }

        void OnResult(bool success, string error)
        {
            isConnecting = mConnectCallback != null; // another attempt may be under way
            PopupHelper.ChangeWaitState(false, 0);
            m_bIsNetConnected = success;
            curServerConnType = success ? connType : ServerConnType.Server_None;
            if (success)
            {
                Log.Write(LogLevel.ERROR, "{0}服务器连接成功 ip = {1},port = {2}", [connType, ip, port]);
                if (successCallBack == null)
                    return;
                mIPEndPoint.TryAdd(ip, peer.mIPEndPoint!.Address.ToString());
                mConnectFailTimes = 0;
                successCallBack();
                return;
            }
            Log.Write(LogLevel.WARN, "{0}服务器连接失败 ip = {1},port = {2}", [connType, ip, port]);
            if (falidCallBack != null)
                falidCallBack(error);
            else
                ShowConnectFailed();
        }
    }

    /// <summary>Starts one attempt; the callback hears its end once.</summary>
    public bool ConnectServer(TcpPeer peer, string strAddr, int nPort, Action<bool, string> ConnectCallback)
    {
        if (peer.ServiceState == ENetServiceState.Running)
        {
            Log.Write(LogLevel.WARN,
                "LogicApp Warning: Tcp PeerAgent is Running, if you want to connect to another server, stop current first.", []);
            ConnectCallback(false, "Tcp PeerAgent is Running");
            return false;
        }
        curIP = strAddr;
        curPort = nPort;
        mConnectCallback = ConnectCallback;
        if (peer.StartService(strAddr, nPort))
            return true;
        mConnectCallback = null;
        Log.Write(LogLevel.ERROR, "LogicApp Warning: ConnectServer: {0}:{1} Failed!", [strAddr, nPort]);
        ConnectCallback(false, $"Dns.GetHostEntry Error{strAddr}{nPort}");
        return false;
    }

    /// <summary>The step of every frame: reads what has arrived and hands each message to its handler.</summary>
    public void Breathe()
    {
        tcpPeerAgent.TraceFrames = Log.Passes(LogLevel.INFO);
        tcpPeerAgent.Breath();
        if (IsInGame && !IsMending)
            tcpPeerAgent.CheckLine();
        m_ReConnectTime += Clock.UnscaledDelta;
        WatchSilence();
    }

    public void DisconnectServer() => StopPeer();

    /// <summary>Drops the game connection for good: no reconnect follows.</summary>
    public void DisconnectServer2()
    {
        GameDataHelper.Clear();
        ArmInterrupt();
        m_bTouchTry = true;
        mending.End();
        StopPeer();
    }

    public void GoLoginScene()
    {
        DisconnectServer2();
        if (!GameInstance.scene.IsLoading)
        {
            GameInstance.signals.scene.switchScene.Dispatch(LoginSceneId, false);
            return;
        }
        // The switch under way still speaks to the server, which must not bring the line back.
        tcpPeerAgent.OnInterrupt -= OnInterrupt;
        mending.Start(WaitForScene());

        IEnumerator WaitForScene()
        {
            while (GameInstance.scene.IsLoading)
                yield return Wait.Seconds(0.5f);
            yield return Wait.Seconds(2);
            // It has filled the world again, too.
            DisconnectServer2();
            GameInstance.signals.scene.switchScene.Dispatch(LoginSceneId, false);
        }
    }

    public void ReturnLoginScene()
    {
        CloseOnlineCheck();
        ReconnectClearData();
        GoLoginScene();
    }

    public void OnServerDisconnected() => m_bIsNetConnected = false;

    public void CloseGame(SceneObject? go) => Host.Quit();

    /// <summary>The break box only tells; its buttons do nothing.</summary>
    public void ReturnBackToLogin(SceneObject? go)
    {
    }

    /// <summary>Re-keys what this client sends, as the game server does with what it receives.</summary>
    public void ChangeEncryptCode(uint dwData) => tcpPeerAgent.ChangeEncryptCode(dwData);

    public void WriteLog(string log) => Log.Write(LogLevel.INFO, log, null);

    public void WriteLocalNetLog(string log)
    {
    }

    // ---- changing to another server without losing the present one ----

    /// <summary>Connects a second peer; <see cref="SwitchTcp"/> then makes it the main one.</summary>
    public void SwitchServer(Action? successCallBack, Action? falidCallBack, string ip, int port)
    {
        var peer = new TcpPeer();
        tcpPeerTmp = peer;
        peer.OnAsyncConnected += (_, record) =>
        {
            if (record is { SocketError: SocketError.Success })
                Succeed();
            else
                Fail();
        };
        CoroutineManager.StartCoroutine(Start());

        IEnumerator Start()
        {
            if (!peer.StartService(ip, port))
            {
                Log.Write(LogLevel.WARN, "服务器连接失败 ip = {0},port = {1}", [ip, port]);
                Fail();
            }
            yield return null;
        }

        void Succeed()
        {
            successCallBack?.Invoke();
            curIP = ip;
            curPort = port;
        }

        void Fail()
        {
            // A peer that cannot start may have said so itself.
            if (tcpPeerTmp != peer)
                return;
            Log.Write(LogLevel.INFO, "切换服务器失败 ip = {0},nPort = {1} ", [ip, port]);
            peer.StopService();
            tcpPeerTmp = null;
            falidCallBack?.Invoke();
        }
    }

    public void SwitchTcp()
    {
        tcpPeerSwitchCache = tcpPeerAgent == tcpPeerSwitchCache ? null : tcpPeerAgent;
        if (tcpPeerTmp == null)
            return;
        tcpPeerAgent = tcpPeerTmp;
        tcpPeerTmp = null;
        Attach(tcpPeerAgent);
    }

    /// <summary>The new server has taken over: the line to the old one may go.</summary>
    public void SwitchServerSuccess()
    {
        if (tcpPeerSwitchCache != tcpPeerAgent)
            tcpPeerSwitchCache?.StopService();
        tcpPeerSwitchCache = null;
    }

    private void Attach(TcpPeer peer)
    {
        peer.OnLog += line => mOnLog(line);
        peer.OnReceivedPacket += packet => Received?.Invoke(packet);
        peer.OnReceivedPacket += ProcessPacket;
        peer.OnAsyncConnected += OnAsyncConnected;
        ArmInterrupt();
    }

    /// <summary>The transport forgets its listener with each break; attaching it again keeps it there exactly once.</summary>
    private void ArmInterrupt()
    {
        tcpPeerAgent.OnInterrupt -= OnInterrupt;
        tcpPeerAgent.OnInterrupt += OnInterrupt;
    }

    /// <summary>A game server owes no answer to most of what it hears.</summary>
    private bool IsSilent => curServerConnType == ServerConnType.Server_Login && Clock.UnscaledNow - unansweredSince > Patience;

    private void StopPeer()
    {
        tcpPeerAgent.StopService();
        line.End();
        // Another line's messages answer nothing that was asked on this one.
        mCmdHandles.Clear();
        mCmdParms.Clear();
        unansweredSince = null;
        awaited = 0;
        isRoleSent = false;
        loginStepSilence = null;
        m_bIsNetConnected = false;
        mConnectCallback = null;
        if (!isConnecting)
            return;
        // An attempt given up half-way reports to nobody, so its wait ends here.
        isConnecting = false;
        PopupHelper.ChangeWaitState(false, 0);
    }

    private void OnAsyncConnected(object? sender, SocketAsyncEventArgs? acceptEventArgs)
    {
        // An attempt that could not start is reported by ConnectServer.
        if (acceptEventArgs == null)
            return;
        if (acceptEventArgs.SocketError != SocketError.Success)
        {
            Report(false, acceptEventArgs.SocketError.ToString().ToLowerInvariant());
            return;
        }
        tcpPeerAgent.OnConnectSucess();
        line.Start(ReportNextFrame());

        IEnumerator ReportNextFrame()
        {
            yield return null;
            Report(true, "");
        }

        void Report(bool success, string error)
        {
            var callback = mConnectCallback;
            mConnectCallback = null;
            callback?.Invoke(success, error);
        }
    }

    private static void ShowConnectFailed()
    {
        var text = Text(467118) is { Length: > 0 } known ? known : "connect to server fail, please try again";
        var (left, right) = (Text(401011), Text(404034));
        if (left.Length == 0 || right.Length == 0)
            left = right = "";
        PopupHelper.AlertWithText(text, left, right, null, null, false);
    }

    /// <summary>A text of the string table; empty when it has none, or isn't loaded yet.</summary>
    private static string Text(uint id) => StringHelper.FindContent(id) ?? "";
}
