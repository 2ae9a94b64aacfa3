namespace Game;

/// <summary>
/// The scene manager: which scene the client is in, and the way to the next one. The way itself is in
/// QVScene.Switching.cs, the ground that one walks on in QVScene.Ground.cs.
/// </summary>
public partial class QVScene : IProcessLoad, IBehaviourListener
{
    /// <summary>The main scene, as scene tables number it. Its package bears a number of its own.</summary>
    public const uint GoSceneId = ESceneTypeID.MainFaceSceneID;

    private const float LitAmbience = 1;
    private const float UnlitAmbience = 1.68f;

    /// <summary>Pixels beyond the edges of the screen that still count as seen.</summary>
    private const int extendScreenWidth = 100;
    private const int extendScreenHight = 50;

    private const int SecondsBeforeMissed = 10;
    private const uint MainInterface = 170;
    private const float FastestWalk = 4;

    private static bool IsNeedShow;

    private SceneObject? mSceneGO;
    private DateTime m_loadTime;
    private bool m_haveCheckLoad;

    /// <summary>World objects stay appeared wherever they are.</summary>
    public static bool IsNoFilter { get; private set; }

    /// <summary>The scene that the server last sent the hero to, with his place there and that server's id.</summary>
    public uint serverSceneID { get; set; }

    public Vector3 serverPostion { get; set; }

    public uint serverId { get; set; }

    public uint sceneId { get; private set; }

    public string sceneName { get; private set; } = "";

    /// <summary>The current scene's type byte in the scene table.</summary>
    public byte LoadedSceneType { get; private set; } = 1;

    public GameSceneType CurSceneType { get; set; } = GameSceneType.UpdataScene;

    /// <summary>The scene before the last switch, and how the hero stood there.</summary>
    public uint preSceneId { get; private set; }

    public byte preSceneType { get; private set; } = 1;

    public Vector3 prePlayerPos { get; private set; }

    public Vector3 prePlayerDir { get; private set; }

    public SceneSignal sign { get; } = new();

    public byte GetGameType() => (byte)CurSceneType;

    public static void SetNeedShow(bool value) => IsNeedShow = value;

    public static void SetNoFilter(bool value) => IsNoFilter = value;

    /// <summary>The text of that id; where there is none, the id itself.</summary>
    internal static string TextOf(uint id) => GameInstance.strConfgis?.cfgStringMgr.GetConfig(id)?.Content ?? id.ToString();

    /// <summary>The place is on screen, or nearly so.</summary>
    public static bool IsInScreen(Vector3 pos)
    {
        if (IsNeedShow)
            return true;
        if (QVCamera.instance is not { mainCamera: { IsDestroyed: false } camera, mainTransform: not null })
            return false;
        var point = camera.WorldToScreen(pos);
        return point.x >= -extendScreenWidth && point.x < Screen.Width + extendScreenWidth
            && point.y >= -extendScreenHight && point.y < Screen.Height + extendScreenHight;
    }

    public void Init()
    {
    }

    public void Breathe()
    {
    }

    /// <summary>Sends the hero to where the ground was clicked.</summary>
    public void QVOnMouseDown(int mouseCode, Vector3 clickPoint)
    {
        if (mouseCode != 0)
            return;
        var hero = GameInstance.hero;
        hero.AutoMoveTo(clickPoint, hero.Speed > FastestWalk ? EAnimName.Run : EAnimName.Walk, true, null);
        BringBackMainInterface();
    }

    /// <summary>Lets the ground take clicks, or not.</summary>
    public void SetEnabledClick(bool enable) => mSceneGO.Alive()?.Find("Colliders")?.SetActive(enable);

    public void SetActive(bool active) => mSceneGO.Alive()?.SetActive(active);

    /// <summary>Switches the level's real-time light; without it the ambience gets brighter.</summary>
    public void SetRealLight(bool enable)
    {
        if (mSceneGO.Alive()?.Find("Light") is not { } light)
            return;
        Ambience.Intensity = enable ? LitAmbience : UnlitAmbience;
        light.SetActive(enable);
        LogicApp.instance.Alive()?.UILight.Alive()?.Owner.SetActive(enable);
    }

    /// <summary>Someone who still clicks the ground without a main interface, well after a switch, has lost it to a stuck queue.</summary>
    private void BringBackMainInterface()
    {
        if (GameInstance.ui.GetUIControl(MainInterface)?.IsShow() == true)
        {
            m_haveCheckLoad = true;
            return;
        }
        // The seconds of the minute, not all that have passed: each minute begins with a time of grace.
        if (m_haveCheckLoad || (Clock.UtcNow - m_loadTime).Seconds <= SecondsBeforeMissed)
            return;
        QueueManager.Instance.ClearAllQueueData();
        m_haveCheckLoad = true;
        LuaHook.Call("GlobalFunction_ShowMainUIAgain");
    }
}
