using System.Collections;

namespace Game;

/// <summary>Plays a story dialog of the design tables. The main interface steps aside for it and comes back in each case.</summary>
public class DialogOper(uint dialogId) : Oper
{
    private const int AllLines = -100;
    private const float Pause = 2;
    private const int CharactersPerSecond = 35;

    /// <summary>The main interface, and the one of catching creatures. Scripts register both.</summary>
    private static readonly uint[] MainPanels = [170, 158];

    private readonly uint m_dialogId = dialogId;

    /// <summary>Only lines of this trigger type are played; -100 stands for all.</summary>
    public int DialogType { get; set; } = AllLines;

    /// <summary>A tap completes the line that is being typed.</summary>
    public bool touchEnd { get; set; } = true;

    /// <summary>A tap goes on to the next line.</summary>
    public bool touchNext { get; set; } = true;

    public override void Execute()
    {
        base.Execute();
        if (GameInstance.confgis?.cfgPlotDiaogMgr.GetGroup(m_dialogId) is not { } rows)
        {
            WriteLog(LogLevel.ERROR, $"DialogOper, can't find CfgPlotDiaogMgr:{m_dialogId}");
            Complete();
            return;
        }
        var hidden = Array.FindAll(MainPanels, static panel => GameInstance.ui.GetUIControl(panel)?.IsShow() == true);
        // They return as they were, not to what had been there before them.
        foreach (var panel in hidden)
            GameInstance.signals.commanUI.JustHide.Dispatch(panel);
        foreach (var row in rows)
        {
            if (DialogType == AllLines || row.trigger_type == DialogType)
                PlotManage.AddPlot(new PlotDialog(row) { CharPerSecond = row.charPerSecond, IntervalTime = row.intervalTime }, PlotUIType.kPlot1);
        }
        var end = new PlotEvent(() => Finish(hidden));
        PlotManage.AddPlot(end, PlotUIType.kPlot1);
        PlotManage.Excute(PlotExcuteType.kAuto, PlotUIType.kPlot1, Pause, CharactersPerSecond, touchEnd, touchNext);
        WriteLog(LogLevel.INFO, $"DialogOper Execute {m_dialogId}");
        Lifetimes.Queued.Start(Watch());

        // Another dialog, or a panel that can't be loaded, takes the end away with the rest.
        IEnumerator Watch()
        {
            while (PlotManage.IsToCome(end, PlotUIType.kPlot1))
                yield return null;
            if (end.HasRun)
                yield break;
            WriteLog(LogLevel.WARN, $"DialogOper {m_dialogId} was ended from outside");
            // A panel that doesn't come would play them before the next dialog.
            if (GameInstance.model.plot1.PlotList is var waiting && waiting.Contains(end))
                waiting.Clear();
            Finish(hidden);
        }
    }

    public override string ToString() => $"DialogOper dialogId = {m_dialogId} dialogType = {DialogType}";

    private void Finish(uint[] hidden)
    {
        WriteLog(LogLevel.INFO, $"DialogOper Complete {m_dialogId}");
        // The way back from a battle brings the main interface anyway.
        foreach (var panel in IsBrokenOff ? [] : hidden)
            GameInstance.signals.commanUI.Show.Dispatch(panel, null);
        CompleteOutsideBattle();
    }
}
