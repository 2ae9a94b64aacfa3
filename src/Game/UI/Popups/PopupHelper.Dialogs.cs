using System.Collections;

namespace Game;

/// <summary>Lines of the design tables and battle tips, played by the story dialog panels.</summary>
public static partial class PopupHelper
{
    private const float PlotPause = 2.5f;
    private const float PauseWhenAwaited = 0.3f;

    /// <summary>Plays the group's lines of one trigger type, by taps; false when there are none.</summary>
    public static bool ShowBattleDialog(uint groupId, PlotUIType uiType, int dialogueType, Action? complete)
    {
        var lines = Lines(groupId)?.FindAll(row => row.trigger_type == dialogueType);
        if (lines is not { Count: > 0 })
            return false;
        AddLines(lines, uiType);
        if (complete != null)
        {
            PlotManage.AddPlot(new PlotIdle(), uiType);
            PlotManage.AddPlot(new PlotEvent(complete), uiType);
        }
        PlotManage.Excute(PlotExcuteType.kManual, uiType, true, GameBattleConfig.TextSpaceTime, GameBattleConfig.TextScrollSpeed, true, true);
        return true;
    }

    public static void ShowBattleDialog(uint groupId, bool touch, Action? complete) =>
        ShowPlot(groupId, PlotExcuteType.kAuto, PlotPause, touch, complete);

    public static void ShowBattleDialog(uint groupId, Action? complete) => ShowBattleDialog(groupId, true, complete);

    /// <summary>In a battle the player leads through the lines, elsewhere they go on by themselves.</summary>
    public static void ShowBattleDialog1(uint groupId, Action? complete)
    {
        if (GameInstance.model.battle.IsBattleIng)
            ShowPlot(groupId, PlotExcuteType.kManual, 0, true, complete);
        else
            ShowPlot(groupId, PlotExcuteType.kAuto, PlotPause, true, complete);
    }

    public static bool FindDialog(uint groupId, int dialogueType) =>
        Lines(groupId)?.Exists(row => row.trigger_type == dialogueType) == true;

    public static void ShowCreateRolePlot(uint groupId, bool touch, Action? complete, float intervalTime, bool bUnloadRes)
    {
        if (Lines(groupId) is not { } lines)
            return;
        AddLines(lines, PlotUIType.kPlot1);
        AddEvent(complete, PlotUIType.kPlot1);
        PlotManage.Excute(PlotExcuteType.kAuto, PlotUIType.kPlot1, bUnloadRes, intervalTime, 35, false, false);
    }

    /// <summary>Plays the lines as plain text, without portraits; taps go to what lies behind.</summary>
    public static void ShowCorvanePlot(uint groupId)
    {
        if (Lines(groupId) is not { } lines)
            return;
        foreach (var row in lines)
        {
            PlotManage.AddPlot(
                new PlotDialog("", $"{row.name}:{row.dialog}", 0, Pivot.TopLeft)
                {
                    CharPerSecond = row.charPerSecond,
                    IntervalTime = row.intervalTime,
                    AudioId = row.audio,
                    bEnableSreenCollider = false,
                },
                PlotUIType.kPlot1);
        }
        PlotManage.Excute(PlotExcuteType.kAuto, PlotUIType.kPlot1, true, 2, 35, false, false);
    }

    public static void ShowBattleTip(string text, params object?[] args) =>
        ShowTip(StringHelper.Format(text, args), null, PlotExcuteType.kAuto, true);

    public static void ShowBattleTip(string text, Action? complete, PlotExcuteType excuteType, params object?[] args) =>
        ShowTip(StringHelper.Format(StringHelper.ParseText(text)!, args), complete, excuteType, true);

    /// <summary>A tip from the string table; the task ends with it.</summary>
    public static IEnumerator ShowBattleTip(uint textId, Action? complete, params object?[] args) => TextOf(textId) is { } text
        ? ShowBattleTipQueue(text, complete, args)
        : ShowBattleTipQueue(textId.ToString(), complete);

    public static IEnumerator ShowBattleTipQueue(uint textId, params object?[] args) => TextOf(textId) is { } text
        ? ShowBattleTipQueue(text, null, args)
        : ShowBattleTipQueue($"CfgStringMgr读取不到key:{textId}", null);

    /// <summary>A tip that waits until the one before has gone; the task ends with it.</summary>
    public static IEnumerator ShowBattleTipQueue(string text, Action? complete, params object?[] args)
    {
        Log.Write(LogLevel.INFO, "ShowBattleTipQueue", []);
        yield return GameInstance.ui.WaiteHideTweenComplete(EUIPanel.eDialog);
        // A ready text may hold braces of its own.
        var parsed = StringHelper.ParseText(text)!;
        var line = args.Length == 0 ? parsed : StringHelper.Format(parsed, args);
        var end = ShowTip(line, complete ?? (static () => { }), PlotExcuteType.kAuto, true)!;
        while (PlotManage.IsToCome(end, PlotUIType.kNormal))
            yield return null;
    }

    /// <summary>The same, read by the player at leisure.</summary>
    public static IEnumerator ShowBattleTipQueueManual(string text, params object?[] args)
    {
        yield return GameInstance.ui.WaiteHideTweenComplete(EUIPanel.eDialog);
        var line = StringHelper.Format(text, args);
        Log.Write(LogLevel.INFO, "显示ShowBattleTip:{0}", [line]);
        var end = ShowTip(line, static () => { }, PlotExcuteType.kManual, false)!;
        while (PlotManage.IsToCome(end, PlotUIType.kNormal))
            yield return null;
    }

    private static List<CfgPlotDiaog>? Lines(uint groupId) => GameInstance.confgis?.cfgPlotDiaogMgr.GetGroup(groupId);

    private static string? TextOf(uint id) => GameInstance.strConfgis?.cfgStringMgr.GetConfig(id)?.Content;

    private static void ShowPlot(uint groupId, PlotExcuteType excuteType, float intervalTime, bool touch, Action? complete)
    {
        if (Lines(groupId) is not { Count: > 0 } lines)
            return;
        AddLines(lines, PlotUIType.kPlot1);
        AddEvent(complete, PlotUIType.kPlot1);
        PlotManage.Excute(excuteType, PlotUIType.kPlot1, true, intervalTime, GameBattleConfig.TextScrollSpeed, touch, touch);
    }

    private static PlotEvent? ShowTip(string text, Action? complete, PlotExcuteType excuteType, bool touch)
    {
        // The battle goes on meanwhile: those before it make room, or the words would fall behind what they tell.
        foreach (var earlier in PlotManage.ModelOf(PlotUIType.kNormal)!.PlotList.OfType<PlotDialog>().Where(static earlier => earlier.IntervalTime == 0))
            earlier.IntervalTime = PauseWhenAwaited;
        // One that goes by itself keeps nobody from the buttons behind it.
        var line = new PlotDialog("", text, 0, Pivot.TopLeft) { bEnableSreenCollider = excuteType != PlotExcuteType.kAuto };
        PlotManage.AddPlot(line, PlotUIType.kNormal);
        var end = AddEvent(complete, PlotUIType.kNormal);
        PlotManage.Excute(excuteType, PlotUIType.kNormal, true, GameBattleConfig.TextSpaceTime, GameBattleConfig.TextScrollSpeed, touch, touch);
        return end;
    }

    private static void AddLines(List<CfgPlotDiaog> lines, PlotUIType uiType)
    {
        foreach (var row in lines)
            PlotManage.AddPlot(new PlotDialog(row), uiType);
    }

    private static PlotEvent? AddEvent(Action? complete, PlotUIType uiType)
    {
        if (complete is null)
            return null;
        var end = new PlotEvent(complete);
        PlotManage.AddPlot(end, uiType);
        return end;
    }
}
