namespace Game;

/// <summary>The loading screen shown while a scene changes or an answer is awaited.</summary>
public class SceneLoadManager : Component
{
    private float m_luaRate;

    public void Init(IProcessLoad curLoading, bool bReconnect, uint openFile, bool bWait, uint bgMusic) => throw NotBuilt();

    /// <summary>The next level may begin to load.</summary>
    public bool GetBeginChange() => true;

    public void SetCanCloseFile() => throw NotBuilt();

    /// <summary>Progress as a scripted screen reports it.</summary>
    public void SetLuaRate(float rate) => m_luaRate = rate;

    public float GetShowRate() => m_luaRate;

    private static NotSupportedException NotBuilt() => new("The loading screen is not built yet");
}
