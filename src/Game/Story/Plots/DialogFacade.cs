namespace Game;

/// <summary>The story dialogs: three panels with one way of playing what is queued for them.</summary>
public class DialogFacade : QVFacade
{
    public override void Startup()
    {
        Log.Write(LogLevel.INFO, "==========>>>初始化对话模块", []);
        foreach (var (type, panel) in PlotManage.Panels)
            GameInstance.ui.RegiestUI(panel, new DialogMediator(type), EUIAnchor.eCenter, 0);
    }
}
