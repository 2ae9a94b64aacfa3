/*
 * Sets up the main scene and then drives the client. OnStart prepares camera, interface and
 * quality before LoadFacade starts. After that OnFrame and OnLateFrame hand each tick to the
 * managers in a fixed order, and OnLevelLoaded passes scene changes to QVLogicWorld.
 */
namespace Game;

/// <summary>
/// The root of the main scene. It outlives every scene change, and all per-frame work of the client enters through it.
/// </summary>
public class LogicApp : AppRoot
{
    private const uint FirstScenePackage = 1010000;

    [Stored] public Camera MainCamera = null!;
    [Stored] public Camera UICamera = null!;
    [Stored] public SceneObject UIRoot = null!;
    [Stored] public SceneLoadManager? sceneLoadManager;
    [Stored] public Light? UILight;
    [Stored] public SpriteAtlas? CommonAtlas;
    [Stored] public Font? mssong26;
    [Stored] public Font? mssong24;

    /// <summary>
    /// Hides the instance of AppRoot, so there are two references: OnStart sets both, and
    /// GameInstance.Reset clears both.
    /// </summary>
    public static new LogicApp? instance { get; set; }

    /// <summary>Set by a camera that fits itself to a narrow screen.</summary>
    public float SourceScale { get; set; }

    public SceneObject GetTransform() => Owner;

    /// <summary>A debug strip of three buttons, for whoever draws it.</summary>
    public void OutputLogs()
    {
        Gui.Button(new Rect(0, 0, 120, 50), "日志输出");
        if (Gui.Button(new Rect(120, 0, 120, 50), "unLock"))
        {
            UnLock(88);
            UnLock(25);
        }
        if (Gui.Button(new Rect(240, 0, 120, 50), "PVP"))
            QVAdapt.instance.Init(UICamera, FindUiRoot());
    }

    protected override void OnStart()
    {
        Log.Write(LogLevel.INFO, "===============>>>LogicApp", []);
        var camera = QVCamera.instance;
        camera.Init();
        // GameDataHelper.Clear compares with this value: while it is LoginScene, a clean-up leaves
        // Lifetimes.Queued running.
        GameInstance.scene.CurSceneType = GameSceneType.LoginScene;
        instance = this;
        AppRoot.instance = this;
        camera.define = cameraDefine;
        Owner.Persistent = true;
        QVAdapt.instance.Init(UICamera, FindUiRoot());
        ScreenFit.instance.Init(MainCamera, UICamera, FindUiRoot());
        SettingManager.instance.SetQualityLevel(ConfigFile.instance.SpecialEffectsQuality);

        Log.Write(LogLevel.INFO, "===============>>>加载模块启动", []);
        new LoadFacade().Startup();
        // The lookup may yield null, and then there is nothing to unload.
        ResourceManager.GetResource(ResourceScene.ResTypeName, FirstScenePackage)?.UnloadSerialize();
    }

    protected override void OnFrame()
    {
        HardWareManager.instance.Breathe();
        QVLogicWorld.instance.Breathe();
        // Frames can come before the scripts are initialised; until m_bInit is set they skip
        // script work, here and in OnLateFrame.
        if (LuaScriptMgr.Instance.m_bInit)
            LuaScriptMgr.Instance.Update();
        QVCamera.instance.Breathe();
        DownloadManager.Update();
        GameInstance.ui.Breathe();
        VersionResourceDownLoad.Tick();
    }

    protected override void OnLateFrame()
    {
        if (LuaScriptMgr.Instance.m_bInit)
            LuaScriptMgr.Instance.LateUpate();
        // Comes after the scripts' late update, so the camera works with what they changed in this
        // frame.
        QVCamera.instance.LateBreathe();
    }

    protected override void OnLevelLoaded()
    {
        var scene = GameInstance.scene;
        // Leaving is tested first, so a scene being left is never reported as loaded. With sceneId
        // 0 and no leaving, nothing is reported.
        if (scene.IsLeaving)
            QVLogicWorld.instance.OnLevelLeave(scene.sceneId, scene.sceneName, scene.LoadedSceneType);
        else if (scene.sceneId != 0)
            QVLogicWorld.instance.OnLevelLoaded(scene.sceneId, scene.sceneName, scene.LoadedSceneType);
    }

    protected override void OnQuit() => QVLogicWorld.instance.OnDestroy();

    /// <summary>
    /// Throws with the object's path, so a wrongly built scene stops here and not later on a null
    /// root.
    /// </summary>
    private UiRoot FindUiRoot() =>
        UIRoot.GetComponent<UiRoot>() ?? throw new InvalidOperationException($"{UIRoot.Path} carries no interface root");

    private static void UnLock(uint id)
    {
        // The model changes before the signal goes out, so a listener that asks it already finds
        // the id.
        GameInstance.model.unLock.AddUnLock(id);
        GameInstance.signals.unLock.AddUnLock.Dispatch([id]);
    }
}
