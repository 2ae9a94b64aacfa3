namespace Game;

/// <summary>Has people talk: fills a dialog panel from the table and starts it. The dialog goes on when the sequence does.</summary>
public class SeqPlotDialog : TimelineEvent
{
    /// <summary>Groups of the table of dialogs.</summary>
    [Stored] public uint[] contentIds = [];

    /// <summary>Script functions have dotted names. This one is called when a dialog panel next hides.</summary>
    [Stored] public string? luaPlotDialogEndCallBack;

    [Stored] public PlotExcuteType executeType = PlotExcuteType.kAuto;
    [Stored] public PlotUIType uiType = PlotUIType.kPlot1;

    /// <summary>Waits for a tap after the last line.</summary>
    [Stored] public bool bIdleAsEnd;

    [Stored] public string plotEventFrontIdle = "";
    [Stored] public string plotEventAfterIdle = "";
    [Stored] public int charPerSecond = 35;
    [Stored] public float intervalTime = 2;

    /// <summary>In place of the pause above when voices can't be heard; 0 keeps that.</summary>
    [Stored] public float intervalTime_audioClose;

    [Stored] public bool bTouchEnd = true;
    [Stored] public bool bTouchNext = true;
    [Stored] public bool bScreenBoxCollision = true;
    [Stored] public bool bClearDialogAsStart;
    [Stored] public bool bUnloadRes = true;

    private IEnumerable<CfgPlotDiaog> Rows => contentIds.SelectMany(static id => GameInstance.confgis.cfgPlotDiaogMgr.GetGroup(id) ?? []);

    /// <summary>Whoever will speak has a face by then.</summary>
    protected override void OnCreated()
    {
        foreach (var face in Rows.Select(static row => PlotDialog.ImageOf(row.photo)).Where(static image => image != 0).Distinct())
        {
            var texture = ResourceTexture.GetTextureID(DialogView.PictureType, face);
            GameInstance.sequencerMgr.AddToGCPool(ResourceTexture.ResTypeName, texture);
            ResourceTexture.LoadTexture(texture, null);
        }
    }

    public override void FireEvent()
    {
        var signals = GameInstance.signals.plot;
        if (bClearDialogAsStart)
            signals.clearDialog.Dispatch();
        var rows = Rows.ToList();
        if (rows.Count == 0)
        {
            // An empty panel would wait for ever, with the clicks on the ground.
            foreach (var function in (string?[])[plotEventFrontIdle, plotEventAfterIdle, luaPlotDialogEndCallBack])
                LuaHook.CallNamed(function);
            return;
        }
        foreach (var row in rows)
            PlotManage.AddPlot(new PlotDialog(row) { bEnableSreenCollider = bScreenBoxCollision }, uiType);
        var leaving = PlotManage.OpenBeside(uiType);
        signals.hide.AddListener(Hidden);
        AddEvent(plotEventFrontIdle);
        if (bIdleAsEnd)
            PlotManage.AddPlot(new PlotIdle(), uiType);
        AddEvent(plotEventAfterIdle);
        var isMute = rows.Exists(static row => row.audio != 0) && !ConfigFile.instance.Sound && intervalTime_audioClose != 0;
        PlotManage.Excute(executeType, uiType, bUnloadRes, isMute ? intervalTime_audioClose : intervalTime, charPerSecond, bTouchEnd, bTouchNext);

        void Hidden()
        {
            // Those that make room for this one don't end it.
            if (leaving.RemoveAll(static dialog => !dialog.IsActive()) > 0)
                return;
            signals.hide.RemoveListener(Hidden);
            LuaHook.CallNamed(luaPlotDialogEndCallBack);
        }
    }

    private void AddEvent(string function)
    {
        if (function.Length > 0)
            PlotManage.AddPlot(new PlotEvent(() => LuaHook.CallNamed(function)), uiType);
    }
}
