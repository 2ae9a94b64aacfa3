namespace Game;

/// <summary>The loading screen shown while a scene changes or an answer is awaited.</summary>
public class SceneLoadManager : Component
{
    public void Init(IProcessLoad curLoading, bool bReconnect, uint openFile, bool bWait, uint bgMusic) =>
        throw new NotSupportedException("The loading screen is not built yet");
}
