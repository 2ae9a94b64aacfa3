using System.Collections;

namespace Game;

// A switch, from the request to the end: PlayChangeSceneMovie asks for it, LoadSceneBegin opens the loading screen and
// replaces the old level by an empty one, _loadScene fetches the packages, SureLoadLevel builds the level from them and
// OnLevelLoaded furnishes it. One switch runs at a time; later requests wait.
public partial class QVScene
{
    /// <summary>The level that every switch passes through.</summary>
    private const string EmptyLevel = "ClearScene";

    private const uint LoginSceneId = 6;
    private const uint TransitionEffect = 2000004;
    private const int EffectDepth = 1014;
    private const uint LevelPackagePanel = 370;

    /// <summary>Share of the progress that fetching the packages makes.</summary>
    private const float FetchShare = 0.9f;

    private readonly SceneData_Lua mSceneData = new();
    private string mProcessText = "";
    private uint m_willLoadSceneID;
    private EProcessLoadType m_processLoadType = EProcessLoadType.Normal_Scene_Process;
    private ResourceScene? m_dynLevel;
    private SceneLoad? levelLoad;
    private float m_curRate;
    private bool m_bShowProcess;
    private uint m_beginMovie;
    private uint loadResCount;
    private bool isSwitching;
    private bool isLocked;

    /// <summary>From the request for a new scene until its level is ready.</summary>
    public bool IsLoading { get; set; }

    /// <summary>The scene that was asked for last, until its script has furnished it; else 0.</summary>
    internal uint Destination { get; private set; }

    /// <summary>In a battle's scene, or on the way there.</summary>
    internal bool IsAtBattle => CurSceneType == GameSceneType.FightScene || IsRing(Destination);

    /// <summary>While the old level gives way to the empty one.</summary>
    public bool IsLeaving { get; private set; }

    /// <summary>True until the first switch after entering the game is complete.</summary>
    public bool IsFirstEnter { get; set; } = true;

    /// <summary>For scripts: holds a loaded level back while false.</summary>
    public bool DiyWaitComplete { get; set; } = true;

    /// <summary>The state of a scene change, as a text of the string table.</summary>
    public uint processText
    {
        set => mProcessText = TextOf(value);
    }

    public int GetProcessType() => (int)m_processLoadType;

    public string GetProcessText() => mProcessText;

    public float GetCurRate()
    {
        if (m_dynLevel is { } level)
            m_curRate = Math.Max(m_curRate, Math.Min(level.GetLoadProgress(), 1) * FetchShare);
        return m_curRate;
    }

    public bool GetIsFinish() => !m_bShowProcess;

    public uint GetWillLoadSceneID() => m_willLoadSceneID;

    public bool GetFlag() => true;

    /// <summary>The road of every switch up to the point where the old level goes.</summary>
    public IEnumerator PlayChangeSceneMovie(uint id)
    {
        Destination = id;
        while (isSwitching)
            yield return null;
        isSwitching = IsLoading = true;
        var isReload = id == sceneId;

        PopupHelper.ChangeClickState(true);
        var row = FindRow(id);
        if (row != null)
        {
            if (LogicApp.instance.Alive()?.sceneLoadManager.Alive() is { } screen)
                yield return CoroutineManager.StartCoroutine(screen.LoadBgPre(row.ProcessType));
            if (!isReload && !IsFirstEnter && row.BoxMovie != 0 && HasEffect(TransitionEffect))
                yield return CoroutineManager.StartCoroutine(PlayTransition());
        }
        PopupHelper.ChangeClickState(false);

        LoadSceneBegin(id);
        if (LuaHook.Call("NewbieGuideController.DudgeDownLoadLvlPageForce") is [var isNeeded, string address, string key, ..] && LuaHook.IsYes(isNeeded))
        {
            yield return CoroutineManager.StartCoroutine(FetchLevelPackage(address, key));
            if (IsAtLogin)
            {
                Release();
                yield break;
            }
        }
        GameInstance.hero.OnBeginLoadLevel(id);
        GameInstance.objectManager.RemoveAllObjectNotLogic();
        CoroutineManager.StartCoroutine(_loadScene(id));
    }

    public void LoadSceneBegin(uint id)
    {
        m_curRate = 0;
        if (FindRow(id) is { ProcessType: not 0 } row)
        {
            m_willLoadSceneID = id;
            m_processLoadType = (EProcessLoadType)row.ProcessType;
            LogicApp.instance.Alive()?.sceneLoadManager.Alive()?.Init(this, false, row.OpenFile, row.WaitFlag != 0, row.BgMusic);
            m_bShowProcess = true;
            m_beginMovie = row.BeginMovie;
        }
        processText = 465029;
        IsLeaving = true;
        Scenes.LoadAsync(EmptyLevel);
    }

    /// <summary>The empty level has taken the old one's place.</summary>
    public void OnLevelLeave(uint sceneId, string sceneName, byte sceneType)
    {
        Log.Write(LogLevel.INFO, "======================>>>离开场景: ID:{0} res:{1}", [sceneId, sceneName]);
        mSceneData.OnLeaveScene(sceneId);
        sign.levelScene.Dispatch(sceneId, sceneName, sceneType);
        IsLeaving = false;
    }

    public IEnumerator _loadScene(uint id)
    {
        while (IsLeaving)
            yield return null;
        // The old scene's windows have closed only now, and scripts may have queued others for who stood there.
        if (id == LoginSceneId && sceneId is not (0 or LoginSceneId))
            Lifetimes.Queued.End();
        processText = 465030;
        sign.startSwitch.Dispatch(id);
        m_curRate = 0;
        if (FindRow(id) is not { } row)
        {
            Log.Write(LogLevel.ERROR, "找不到场景CfgSceneInfo模板表{0}", [id]);
            GiveUp(id, $"{TextOf(465031)}{id}");
            yield break;
        }
        Log.Write(LogLevel.INFO, "切换场景CfgSceneInfo模板表{0}", [id]);
        Log.Write(LogLevel.INFO, "切换场景CfgSceneInfo模板表类型{0}", [row.scene_type]);
        CurSceneType = KindOf(row.scene_type);
        Log.Write(LogLevel.INFO, "======================>>>开始加载场景: ID:{0} res:{1}", [id, row.ini_index]);
        HardWareManager.instance.Lock = isLocked = true;
        (preSceneId, preSceneType) = (sceneId, LoadedSceneType);
        (sceneId, LoadedSceneType) = (id, row.scene_type);
        (prePlayerPos, prePlayerDir) = (GameInstance.hero.Position, GameInstance.hero.Direction);
        IsLoading = true;
        reset();

        m_dynLevel = ResourceManager.GetResource(ResourceScene.ResTypeName, row.ini_index) as ResourceScene;
        if (m_dynLevel is null)
        {
            Log.Write(LogLevel.ERROR, "找不到 Scene ID {0} 里的场景模型{1}", [id, row.ini_index]);
            GiveUp(id, $"{TextOf(465032)}{id},{row.ini_index}");
            yield break;
        }
        var grid = ResourceManager.GetResource(ResourceSerializeFile.ResTypeName, row.ini_index);
        loadResCount = grid is null ? 1u : 2;
        if (grid != null)
            ResourceManager.LoadResourceByRes(grid, LoadCompleted);
        ResourceManager.LoadResourceByRes(m_dynLevel, LoadCompleted);
    }

    /// <summary>The new level stands: furnishes it, and ends the switch when all is there.</summary>
    public IEnumerator OnLevelLoaded(uint sceneId, string sceneName, byte sceneType)
    {
        yield return null; // only now the load tells whether the level is whole
        if (levelLoad is { Failed: true })
            yield break;
        processText = 465035;
        if (m_dynLevel is { isLock: false } level && sceneId != GoSceneId)
        {
            level.UnloadSerialize();
            level.UnloadAssets();
        }
        m_dynLevel = null;
        mSceneGO = SceneObject.FindActive("CJ");
        SettingManager.instance.RefreshRealLigth();
        m_curRate = FetchShare;
        mProcessText += ".";

        var resources = mSceneData.WaitingAndLoadRes(sceneId, sceneName) ?? [];
        foreach (var resource in resources)
            ResourceManager.LoadResourceByRes(resource, null);
        mProcessText += ".";
        while (!DiyWaitComplete)
            yield return null;
        mProcessText += ".";
        var hasMovie = m_beginMovie != 0 && HasEffect(m_beginMovie);
        if (hasMovie)
            new QVG3dEffect(m_beginMovie).SetDeep(EffectDepth);
        m_curRate = 1;
        foreach (var resource in resources)
        {
            while (!resource.IsLoadAndAssetDone())
                yield return null;
        }
        mProcessText += ".";
        // Whoever signs in again while the login scene still loads gets his data for the scene after it.
        while (!GameInstance.IsInitData && KindOf(sceneType) != GameSceneType.LoginScene)
            yield return null;
        mProcessText += ".";
        if (Destination == sceneId)
            Destination = 0;
        mSceneData.OnLoaded(sceneId, sceneName);
        while (hasMovie && !ResourceManager.ResourceIsLoaded(ResourceEffect.ResTypeName, m_beginMovie))
            yield return null;
        Complete(sceneId, sceneName, sceneType);
    }

    /// <summary>The picture has faded out before a sub-scene: the hero stands at its entry.</summary>
    public static void FadeInOnComplete()
    {
        var hero = GameInstance.hero;
        (hero.Position, hero.Direction) = (hero.CacheSceneInitPos, hero.CacheSceneInitDir);
        QVCamera.instance.mainCamera.Alive()?.Owner.SetActive(false);
    }

    public static void FadeOutOnComplete() => QVCamera.instance.mainCamera.Alive()?.Owner.SetActive(true);

    /// <summary>The player has gone back, or his line was given up.</summary>
    private bool IsAtLogin => CurSceneType == GameSceneType.LoginScene;

    private static GameSceneType KindOf(byte sceneType) => sceneType switch
    {
        2 => GameSceneType.CreateScene,
        3 => GameSceneType.FightScene,
        4 or 8 => GameSceneType.NewPlayerScene,
        9 => GameSceneType.LoginScene,
        _ => GameSceneType.GameScene,
    };

    internal static bool IsRing(uint id) => FindRow(id) is { } row && KindOf(row.scene_type) == GameSceneType.FightScene;

    private static CfgSceneInfo? FindRow(uint id) => GameInstance.confgis?.cfgSceneInfoMgr.GetConfig(id);

    private static bool HasEffect(uint id) => ResourceManager.GetResource(ResourceEffect.ResTypeName, id) != null;

    private static IEnumerator PlayTransition()
    {
        var effect = new QVG3dEffect(TransitionEffect);
        effect.SetDeep(EffectDepth);
        while (!ResourceManager.ResourceIsLoaded(ResourceEffect.ResTypeName, TransitionEffect))
            yield return null;
        yield return Wait.Seconds(0.4f);
        effect.Destroy(true);
    }

    /// <summary>Asks the player, and waits until the package is installed or he has gone back to the login.</summary>
    private IEnumerator FetchLevelPackage(string address, string key)
    {
        GameInstance.signals.commanUI.Show.Dispatch(LevelPackagePanel, [key, 1]);
        while (!IsAtLogin && LuaHook.Call("LvlPageDownView.GetIsChooseEnd") is [false or 0 or 0.0, ..])
            yield return null;
        if (IsAtLogin)
            yield break;
        CoroutineManager.StartCoroutine(HttpDownLoadManager.instance.DownLoadLvlPage(address, key));
        GameInstance.signals.commanUI.Show.Dispatch(LevelPackagePanel, [key, 2]);
        while (!IsAtLogin && Preferences.GetInt(key) == 0)
            yield return null;
    }

    private void LoadCompleted(QVResourceBase resource)
    {
        if (--loadResCount != 0)
            return;
        if (ServiceInfo.LevelRunMode && m_dynLevel is { hasError: true })
        {
            GiveUp(sceneId, Explain(TextOf(VersionResourceDownLoad.LacksRoom ? FullDisk.Text : 465038)));
            return;
        }
        processText = 465033;
        var name = m_dynLevel!.SceneName;
        onDynLevelLoaded(sceneId, name.Contains('/') ? Path.GetFileNameWithoutExtension(name) : name);
    }

    private void onDynLevelLoaded(uint id, string levelName)
    {
        if (!IsLoading)
            return;
        sceneName = levelName;
        Log.Write(LogLevel.INFO, "===============>>>SureLoadLevel Load Level {0}", [levelName]);
        CoroutineManager.StartCoroutine(SureLoadLevel());
    }

    private IEnumerator SureLoadLevel()
    {
        while (LogicApp.instance.Alive()?.sceneLoadManager.Alive()?.GetBeginChange() == false)
            yield return null;
        Log.Write(LogLevel.INFO, "===============>>>LoadLevelAsync{0}", [sceneName]);
        processText = 465037;
        var load = levelLoad = Scenes.LoadAsync(sceneName);
        do
            yield return null;
        while (!load.Done);
        if (load.Failed)
            GiveUp(sceneId, Explain($"{TextOf(465032)}{sceneId}"));
    }

    private void Complete(uint id, string name, byte type)
    {
        m_bShowProcess = false;
        mProcessText += ".";
        // The second release of one lock: the first was the data's. It pays for the one that a fight takes before its scene.
        HardWareManager.instance.Lock = isLocked = false;
        // The game server has no part in the login scene, also when the player has signed in again meanwhile.
        var isLogin = KindOf(type) == GameSceneType.LoginScene;
        if (!isLogin)
        {
            if (IsFirstEnter)
                GameInstance.signals.engine.InitComplete.Dispatch();
            GameClient.SendEnterTransComplete();
            UIInstance.Root?.ShowNames(true);
        }
        processText = 465036;
        sign.switchComplete.Dispatch(id, name, type);
        GameInstance.hero.UnitCorrectAppearPosition();
        GameInstance.hero.OnLevelLoaded(id);
        GameInstance.objectManager.OnLevelLoaded(id, name);
        IsLoading = isSwitching = false;
        IsFirstEnter &= isLogin;
        QVCamera.instance.InitVMR();
        m_loadTime = Clock.UtcNow;
        m_haveCheckLoad = false;
    }

    /// <summary>Why the place can't be had. One that was damaged comes back with the next start, but for who never patches.</summary>
    private string Explain(string otherwise) =>
        ServiceInfo.UpdateMode != 0 && m_dynLevel?.GatherDownloadItem().Exists(static item => item.IsLost) == true
            ? ConfigFile.instance.GetUpContentByKey("53") : otherwise;

    /// <summary>The scene can't be had, and the old one is gone: leads back to the login.</summary>
    private void GiveUp(uint id, string reason)
    {
        mProcessText = reason;
        Release();
        if (id != LoginSceneId)
            GameInstance.net.ReturnLoginScene();
        PopupHelper.AlertWithText(reason, "", "", null, null, true);
    }

    /// <summary>Lets go of everything that a switch holds.</summary>
    private void Release()
    {
        m_dynLevel = null;
        Destination = 0;
        if (isLocked)
            HardWareManager.instance.Lock = isLocked = false;
        // Without it the loading screen would wait for data that nobody sends.
        GameInstance.IsInitData = true;
        LogicApp.instance.Alive()?.sceneLoadManager.Alive()?.SetCanCloseFile();
        m_bShowProcess = IsLoading = isSwitching = false;
    }
}
