using System.Collections;

namespace Game;

/// <summary>The logic world: owns the sub-scenes and groups the per-frame steps of world, network and sound.</summary>
public class QVLogicWorld : QVSingleton<QVLogicWorld>
{
    public QVLogicWorld()
    {
        subSceneManager = new SubSceneManager();
    }

    public SubSceneManager subSceneManager { get; set; }

    public void Breathe()
    {
        // Behind the login window he would come into sight again.
        if (GameInstance.scene.CurSceneType != GameSceneType.LoginScene)
            GameInstance.hero.Breathe();
        GameInstance.objectManager.Breathe();
        GameInstance.net.Breathe();
        GameInstance.scene.Breathe();
        subSceneManager.Breathe();
        GameInstance.audioMgr.Breathe();
    }

    /// <summary>Prepares the models that need the tables, one a frame.</summary>
    public IEnumerator Init()
    {
        GameInstance.model.magics.Init();
        yield return null;
        GameInstance.model.maps.Init();
        yield return null;
        GameInstance.model.npcs.Init();
        yield return null;
        GameInstance.levelDataMgr.Init();
        yield return null;
        CutSceneMgr.instance.init();
        yield return null;
    }

    public void OnLevelLeave(uint id, string name, byte sceneType) => GameInstance.scene.OnLevelLeave(id, name, sceneType);

    public void OnLevelLoaded(uint id, string name, byte sceneType) =>
        CoroutineManager.StartCoroutine(GameInstance.scene.OnLevelLoaded(id, name, sceneType));

    /// <summary>The end of the run: first the line, then the world.</summary>
    public void OnDestroy()
    {
        GameInstance.net.DisconnectServer();
        GameInstance.objectManager.RemoveAllObject();
    }
}
