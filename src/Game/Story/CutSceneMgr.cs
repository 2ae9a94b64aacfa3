namespace Game;

/// <summary>The battle cut-scenes.</summary>
public class CutSceneMgr : QVSingleton<CutSceneMgr>
{
    public void init()
    {
    }
}
