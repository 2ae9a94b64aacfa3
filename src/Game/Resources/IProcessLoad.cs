namespace Game;

/// <summary>A task that the loading screen can show.</summary>
public interface IProcessLoad
{
    int GetProcessType();

    string GetProcessText();

    /// <summary>Progress from 0 to 1.</summary>
    float GetCurRate();

    bool GetIsFinish();

    uint GetWillLoadSceneID();

    bool GetFlag();
}
