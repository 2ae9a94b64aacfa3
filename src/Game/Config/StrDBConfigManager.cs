namespace Game;

/// <summary>The stored texts of one language.</summary>
public class StrDBConfigManager
{
    public CfgStringMgr cfgStringMgr = new();

    public void Init() => cfgStringMgr.Analyze();

    public Type GetConfigManager() => cfgStringMgr.GetType();
}
