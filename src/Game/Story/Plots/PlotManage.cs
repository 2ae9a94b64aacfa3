namespace Game;

/// <summary>Fills and starts the story dialogs. One of the three dialog panels shows at a time.</summary>
public static class PlotManage
{
    internal static readonly (PlotUIType Type, uint Panel)[] Panels =
    [
        (PlotUIType.kNormal, EUIPanel.eDialog), (PlotUIType.kPlot1, EUIPanel.eDialogPlot1), (PlotUIType.kPlot2, EUIPanel.eDialogPlot2),
    ];

    public static void AddPlot(Plot plot, PlotUIType uiType) => ModelOf(uiType)?.AddPlot(plot);

    /// <summary>Plays what was added. Without <paramref name="bUnloadRes"/> the panel keeps its pictures and voices for the next dialog.</summary>
    public static void Excute(
        PlotExcuteType excuteType, PlotUIType uiType, bool bUnloadRes, float intervalTime, int charPerSecond, bool forceEndEnable, bool touchRunNextEnable)
    {
        if (ModelOf(uiType) is not { } model)
            return;
        model.IntervalTime = intervalTime;
        model.ExcuteType = excuteType;
        model.TouchEndEnable = forceEndEnable;
        model.TouchRunNextEnable = touchRunNextEnable;
        model.WriterNumPerSecond = charPerSecond;
        var signals = GameInstance.signals.commanUI;
        signals.Show.Dispatch(Panels[(int)uiType].Panel, [bUnloadRes]);
        foreach (var (type, panel) in Panels)
        {
            if (type != uiType)
                signals.Hide.Dispatch(panel);
        }
    }

    public static void Excute(
        PlotExcuteType excuteType, PlotUIType uiType, float intervalTime, int charPerSecond, bool forceEndEnable, bool touchRunNextEnable) =>
        Excute(excuteType, uiType, true, intervalTime, charPerSecond, forceEndEnable, touchRunNextEnable);

    public static void Excute(PlotExcuteType excuteType, float intervalTime, int charPerSecond, bool forceEndEnable, bool touchRunNextEnable) =>
        Excute(excuteType, PlotUIType.kNormal, intervalTime, charPerSecond, forceEndEnable, touchRunNextEnable);

    public static void ClosePlot(PlotUIType uiType)
    {
        if (ModelOf(uiType) != null)
            GameInstance.signals.commanUI.Hide.Dispatch(Panels[(int)uiType].Panel);
    }

    public static void ClosePlot()
    {
        foreach (var (type, _) in Panels)
            ClosePlot(type);
    }

    public static void UnloadHoldOnRes() => GameInstance.signals.plot.unloadHoldOnRes.Dispatch();

    /// <summary>A dialog is on the screen.</summary>
    internal static bool IsAnyShown() => Array.Exists(Panels, static one => GameInstance.ui.GetUIControl(one.Panel) is DialogMediator dialog && dialog.IsActive());

    /// <summary>The other dialogs on the screen or on their way there.</summary>
    internal static List<DialogMediator> OpenBeside(PlotUIType uiType) =>
    [
        .. Panels.Where(one => one.Type != uiType).Select(static one => GameInstance.ui.GetUIControl(one.Panel)).OfType<DialogMediator>()
            .Where(static dialog => dialog.IsActive() || dialog.IsLogicShow),
    ];

    /// <summary>The event's turn is still to come. False once it has run, and when its dialog was ended from outside or can't show.</summary>
    internal static bool IsToCome(PlotEvent plot, PlotUIType uiType) => !plot.HasRun
        && ModelOf(uiType)!.PlotList.Contains(plot) && GameInstance.ui.GetUIControl(Panels[(int)uiType].Panel) is { IsLogicShow: true };

    internal static PlotQueueModel? ModelOf(PlotUIType uiType) => uiType switch
    {
        PlotUIType.kNormal => GameInstance.model.plot,
        PlotUIType.kPlot1 => GameInstance.model.plot1,
        PlotUIType.kPlot2 => GameInstance.model.plot2,
        _ => null,
    };
}
