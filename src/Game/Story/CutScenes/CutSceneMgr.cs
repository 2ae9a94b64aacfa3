namespace Game;

/// <summary>
/// Plays a moment of a battle as a small scene of its own on top of the present one. Who starts one sets what follows it,
/// opens the talk's panel first, and says when the next events are no cut-scene's any more.
/// </summary>
public class CutSceneMgr : QVSingleton<CutSceneMgr>
{
    /// <summary>Where those stand who are struck in the cut-scene.</summary>
    public readonly List<BattlePosInfo> m_BatTargetPosList = [];

    /// <summary>The action that the cut-scene shows.</summary>
    public BattleAction? m_curBattleAction;

    private ResourceScene? m_ResourceScene;
    private SceneLoad? stageLoad;
    private SceneObject? m_battleSceneObj;

    /// <summary>Stands in for the hero in the running cut-scene.</summary>
    public SceneObject? mainPlayer { get; set; }

    /// <summary>The last cut-scene has finished.</summary>
    public bool IsPlayEnd { get; private set; }

    /// <summary>Runs when a cut-scene finishes.</summary>
    public Action? finishCutSceneCall { get; set; }

    /// <summary>Events of sequences speak through the cut-scene's panel.</summary>
    public bool isStarted
    {
        get => SequencerModel.instance.isStarted;
        set => SequencerModel.instance.isStarted = value;
    }

    /// <summary>Kept for the cut-scene; nothing in its place destroys it.</summary>
    public SceneObject? battleScene
    {
        get => m_battleSceneObj.Alive();
        set
        {
            if (value != null)
                m_battleSceneObj = value;
            else
                m_battleSceneObj.Alive()?.Destroy();
        }
    }

    /// <summary>Switches from the world's cameras to another one.</summary>
    internal static void SwitchTo(Camera? other)
    {
        foreach (var camera in Camera.All.ToArray())
        {
            if (camera.Owner is { Tag: Camera.MainTag, ActiveSelf: true } main)
                main.SetActive(false);
        }
        other.Alive()?.Owner.SetActive(true);
    }

    public void init()
    {
    }

    public void start() => isStarted = true;

    /// <summary>Loads a cut-scene's scene beside the present one. One that isn't there, or can't be read, is over at once.</summary>
    public void addCutScene(int sceneId)
    {
        isStarted = true;
        IsPlayEnd = false;
        m_ResourceScene = ResourceManager.GetResource(ResourceScene.ResTypeName, (uint)sceneId) as ResourceScene;
        if (m_ResourceScene is { } scene)
        {
            ResourceManager.LoadResourceByRes(scene, OnLoaded);
            return;
        }
        Log.Write(LogLevel.ERROR, "There is no cut-scene {0}", [sceneId]);
        finishCutScene();
    }

    /// <summary>Gives hero and camera back to the game.</summary>
    public void finishCutScene()
    {
        IsPlayEnd = true;
        stageLoad?.Cancel();
        GameInstance.hero.visible = true;
        mainPlayer = null;
        resumeCamera();
        finishCutSceneCall?.Invoke();
    }

    /// <summary>Lets the battle go on after the action that was shown.</summary>
    public void endBattleCutScene()
    {
        m_curBattleAction?.ActionEnd();
        m_curBattleAction = null;
        EventManager.instance.SendEvent(EEvent.Fight_Anim_End);
    }

    public void resumeCamera() => SwitchTo(LogicApp.instance.Alive()?.MainCamera);

    private void OnLoaded(QVResourceBase resource)
    {
        if (resource != m_ResourceScene || IsPlayEnd)
            return;
        if (resource.hasError)
            finishCutScene();
        else
            stageLoad = Scenes.LoadAsync(Path.GetFileNameWithoutExtension(m_ResourceScene.SceneName), true);
    }
}
