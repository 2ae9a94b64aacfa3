namespace Game;

/// <summary>One place to reach the manager singletons from.</summary>
public class ManagerInstance
{
    private AliyunOSSManager? mBugupOSSMgr;

    public BattleDisplayerMgr battleDisMgr => BattleDisplayerMgr.instance;

    public HardWareManager hardWare => HardWareManager.instance;

    public ScreenFit screenFit => ScreenFit.instance;

    public QVCamera qvCamera => QVCamera.instance;

    /// <summary>Nothing until the main scene has started.</summary>
    public LogicApp? logicApp => LogicApp.instance;

    public UIDynamicAtlas uiDynamicAtlas => UIDynamicAtlas.instance;

    public ModelRTTMgr modelRTTMgr => ModelRTTMgr.instance;

    public BugFeedbackFile bugFeedbackFile => BugFeedbackFile.instance;

    public ConfigFile configFile => ConfigFile.instance;

    public SettingManager setting => SettingManager.instance;

    public AliyunOSSManager aliyunOSSMgr => AliyunOSSManager.instance;

    /// <summary>A second object storage, for bug reports.</summary>
    public AliyunOSSManager bugupOSSMgr => mBugupOSSMgr ??= new AliyunOSSManager();
}
