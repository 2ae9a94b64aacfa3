namespace Game;

/// <summary>What a scene does when it is loaded and left.</summary>
public class SceneDataBase
{
    /// <summary>Nothing until the first scene is loaded.</summary>
    protected QVScene? m_scene;

    /// <summary>The level stands and the role's data is there: prepares the ground and lets the player in.</summary>
    public virtual void OnLoaded(uint levelId, string levelName)
    {
        m_scene = GameInstance.scene;
        m_scene.SetTerrainRoad();
        HardWareManager.instance.InitHardWareState();
        HardWareManager.instance.Lock = false;
    }

    public virtual void OnDataLoaded(uint levelId, string levelName)
    {
    }

    /// <summary>The message that a scene waits for.</summary>
    public virtual NetHead? WaitingNet(uint levelId, string levelName) => null;

    /// <summary>What must be loaded before the scene shows.</summary>
    public virtual List<QVResourceBase>? WaitingAndLoadRes(uint levelId, string levelName) => null;

    public virtual void OnLoadedError(uint levelId, string levelName)
    {
    }

    public virtual void OnLeaveScene(uint levelId)
    {
        if (levelId != 0 && m_scene != null)
            GameInstance.model.scene.UnloadAssetsAll();
        Util.ClearMemory();
    }
}
