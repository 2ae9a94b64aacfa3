using System.Collections;

namespace Game;

/// <summary>The scene manager: which scene the client is in, and the way to the next one.</summary>
public class QVScene : IProcessLoad, IBehaviourListener
{
    /// <summary>The main scene, as scene tables number it. Its package bears a number of its own.</summary>
    public const uint GoSceneId = 10000000;

    /// <summary>World units along one side of a cell of the walkable grid.</summary>
    public const float CellSize = 0.5f;

    private const float LitAmbience = 1;
    private const float UnlitAmbience = 1.68f;

    private string m_processText = "";

    public uint serverSceneID { get; set; }

    public uint sceneId { get; private set; }

    public string sceneName { get; private set; } = "";

    /// <summary>The current scene's type byte in the scene table.</summary>
    public byte LoadedSceneType { get; private set; } = 1;

    public GameSceneType CurSceneType { get; set; } = GameSceneType.UpdataScene;

    /// <summary>From the request for a new scene until its level is ready.</summary>
    public bool IsLoading { get; set; }

    /// <summary>While the old level gives way to the empty one.</summary>
    public bool IsLeaving { get; private set; }

    /// <summary>True until the first switch after entering the game is complete.</summary>
    public bool IsFirstEnter { get; set; } = true;

    public SceneSignal sign { get; } = new();

    /// <summary>The text of that id; where there is none, the id itself.</summary>
    internal static string TextOf(uint id) => GameInstance.strConfgis?.cfgStringMgr.GetConfig(id)?.Content ?? id.ToString();

    public void Init()
    {
    }

    public void Breathe()
    {
    }

    public void OnLevelLeave(uint sceneId, string sceneName, byte sceneType) =>
        throw new NotSupportedException("Leaving a level is not built yet");

    public IEnumerator OnLevelLoaded(uint sceneId, string sceneName, byte sceneType) =>
        throw new NotSupportedException("Entering a level is not built yet");

    public int GetProcessType() => (int)EProcessLoadType.Normal_Scene_Process;

    /// <summary>The state of a scene change, as a text of the string table.</summary>
    public uint processText
    {
        set => m_processText = TextOf(value);
    }

    public string GetProcessText() => m_processText;

    public float GetCurRate() => 0;

    public bool GetIsFinish() => !IsLoading;

    public uint GetWillLoadSceneID() => sceneId;

    public bool GetFlag() => true;

    public void QVOnMouseDown(int mouseCode, Vector3 clickPoint) =>
        throw new NotSupportedException("Walking to a point on the ground is not built yet");

    public void QVOnMouseUp(int mouseCode)
    {
    }

    public void QVOnMouseUpAsButton(int mouseCode)
    {
    }

    public void QVOnMouseEnter()
    {
    }

    public void QVOnMouseExit()
    {
    }

    public void QVOnControllerColliderHit(object? hit)
    {
    }

    public void QVOnCancelSelect()
    {
    }

    /// <summary>Lets the ground take clicks, or not.</summary>
    public void SetEnabledClick(bool enable) => SceneObject.FindActive("CJ")?.Find("Colliders")?.SetActive(enable);

    /// <summary>Switches the level's real-time light; without it the ambience gets brighter.</summary>
    public void SetRealLight(bool enable)
    {
        if (SceneObject.FindActive("CJ")?.Find("Light") is not { } light)
            return;
        Ambience.Intensity = enable ? LitAmbience : UnlitAmbience;
        light.SetActive(enable);
        LogicApp.instance.Alive()?.UILight.Alive()?.Owner.SetActive(enable);
    }
}
