namespace Game;

/// <summary>
/// The application's registry: its managers, models, signal sets and tables. A member is made when it is first read
/// and then lives for the run. Some members read others while they are being made; those publish themselves first.
/// </summary>
public static class GameInstance
{
    private static ModelInstance? m_model;
    private static SignalInstance? m_signals;
    private static ManagerInstance? m_mgrs;
    private static UIInstance? m_ui;
    private static MainPlayer? m_hero;
    private static QVScene? m_scene;
    private static NetworkManager? m_net;
    private static LuaManager? m_lua;
    private static WaitMsgManager? m_waitMsg;
    private static ObjectManager? m_objectManager;
    private static SequencerManage? m_sequencerMgr;
    private static AudioManager? m_audioMgr;
    private static LevelDataManager? m_levelDataMgr;
    private static LocalLogManager? m_locaLogManager;
    private static bool m_IsInitData;

    public static ModelInstance model
    {
        get => m_model ??= new ModelInstance();
        internal set => m_model = value;
    }

    public static SignalInstance signals
    {
        get => m_signals ??= new SignalInstance();
        internal set => m_signals = value;
    }

    public static ManagerInstance mgrs => m_mgrs ??= new ManagerInstance();

    public static UIInstance ui
    {
        get => m_ui ??= new UIInstance();
        internal set => m_ui = value;
    }

    public static MainPlayer hero
    {
        get => m_hero ??= new MainPlayer(0);
        internal set => m_hero = value;
    }

    public static QVScene scene
    {
        get
        {
            if (m_scene is null)
            {
                m_scene = new QVScene();
                m_scene.Init();
            }
            return m_scene;
        }
        internal set => m_scene = value;
    }

    public static NetworkManager net
    {
        get => m_net ??= new NetworkManager();
        internal set => m_net = value;
    }

    public static LuaManager lua
    {
        get => m_lua ??= new LuaManager();
        internal set => m_lua = value;
    }

    public static WaitMsgManager waitMsg => m_waitMsg ??= new WaitMsgManager();

    public static ObjectManager objectManager => m_objectManager ??= new ObjectManager();

    public static SequencerManage sequencerMgr => m_sequencerMgr ??= SequencerManage.instance;

    public static AudioManager audioMgr => m_audioMgr ??= AudioManager.instance;

    public static LevelDataManager levelDataMgr => m_levelDataMgr ??= LevelDataManager.instance;

    public static LocalLogManager locaLogManager => m_locaLogManager ??= LocalLogManager.instance;

    /// <summary>The design tables; nothing until the boot has loaded them.</summary>
    public static DBConfigManager confgis { get; set; } = null!;

    /// <summary>The string tables; nothing until the boot has loaded them.</summary>
    public static StrDBConfigManager strConfgis { get; set; } = null!;

    /// <summary>The server's time in Unix seconds, as scripts last learned it.</summary>
    public static uint ServerTime { get; set; }

    /// <summary>This client's Unix seconds at the moment of <see cref="ServerTime"/>.</summary>
    public static uint ClientTime { get; set; }

    public static ScreenFit ScreenFit => ScreenFit.instance;

    public static QVAdapt Adapt => QVAdapt.instance;

    public static ConfigFile cfgFile => ConfigFile.instance;

    public static EventManager eventMgr => EventManager.instance;

    public static LoginService LoginServiceIns => LoginService.instance;

    /// <summary>
    /// The signed-in role's data has arrived. That completes the start of the game, unless a scene is loading:
    /// the scene manager then announces it when the scene stands.
    /// </summary>
    public static bool IsInitData
    {
        get => m_IsInitData;
        set
        {
            if (m_IsInitData == value)
                return;
            m_IsInitData = value;
            if (value && !scene.IsLoading)
                signals.engine.InitComplete.Dispatch();
        }
    }

    /// <summary>
    /// The one end of all game state, with the engine's: whatever a test left behind, the next begins like a new run.
    /// In the game itself members live for the whole run, and the return to the login is <see cref="GameDataHelper.Clear"/>.
    /// </summary>
    internal static void Reset()
    {
        Log.Reset();
        m_net?.DisconnectServer();
        // What ends with the world may still ask for services, so these go after it.
        Host.Reset();
        Decompression.Reset();
        VersionResourceDownLoad.Reset();
        DownloadManager.Reset();
        ResourceManager.Reset();
        LanResourceManager.Reset();
        LuaScriptMgr.Reset();
        LuaConsole.Reset();
        Joystick.DelAllListen();
        QVScene.SetNoFilter(false);
        QVScene.SetNeedShow(false);
        QVG3dModel.outlineWidth = 0;
        Ambience.FocusRadius = 0;
        CutSceneView.m_activeTalk = false;
        Util.ResetLuaPaths();
        QVQueue.DefaultQueue.Clear();
        PlatformHelp.Reset();
        LogClient.Close();
        Statistics.Reset();
        ServiceInfo.Reset();

        LogicApp.instance = null;
        AppRoot.instance = null;
        (m_model, m_signals, m_mgrs, m_ui, m_hero, m_scene, m_net, m_lua) = (null, null, null, null, null, null, null, null);
        (m_waitMsg, m_objectManager, m_sequencerMgr, m_audioMgr, m_levelDataMgr, m_locaLogManager) = (null, null, null, null, null, null);
        (confgis, strConfgis) = (null!, null!);
        (ServerTime, ClientTime, m_IsInitData) = (0, 0, false);
        LiveInstances.ForgetAll();
    }
}
