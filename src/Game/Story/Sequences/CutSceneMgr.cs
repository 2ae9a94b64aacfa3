namespace Game;

/// <summary>The battle cut-scenes.</summary>
public class CutSceneMgr : QVSingleton<CutSceneMgr>
{
    /// <summary>Where those stand who are struck in the cut-scene.</summary>
    public readonly List<BattlePosInfo> m_BatTargetPosList = [];

    /// <summary>Stands in for the hero in the running cut-scene.</summary>
    public SceneObject? mainPlayer { get; set; }

    /// <summary>The last cut-scene has finished.</summary>
    public bool IsPlayEnd { get; private set; }

    /// <summary>Runs when a cut-scene finishes.</summary>
    public Action? finishCutSceneCall { get; set; }

    public void init()
    {
    }

    public void addCutScene(int sceneId) => throw NotBuilt();

    public void finishCutScene() => throw NotBuilt();

    public void endBattleCutScene() => throw NotBuilt();

    public void resumeCamera() => throw NotBuilt();

    private static NotSupportedException NotBuilt() => new("Cut-scenes are not built yet");
}
