using System.Globalization;

namespace Game;

/// <summary>Tells the player who touches a closed function what opens it, and offers the way there where one exists.</summary>
public class ShowLockTipCommand : Command
{
    private const uint HasWayThere = 1;
    private const uint NeedsStage = 2;
    private const uint WayThere = 244;

    public override void GetHandle(object?[] args)
    {
        if (args is not [uint id, ..] || GameInstance.model.unLock.GetUnLockConfig(id) is not { } row)
            return;
        var value = row.condition == NeedsStage ? DescribeStage(row.condition_param) : row.condition_param.ToString(CultureInfo.InvariantCulture);
        var message = (StringHelper.ParseText(row.description1) ?? "").Replace("%d", value);
        if (row.condition != HasWayThere || GameInstance.model.battle.IsBattleIng)
            PopupHelper.FloatWord(message);
        else
            PopupHelper.AlertWithText(message + Text(466009), Text(466010), Text(466011), GoThere, null, false);
    }

    /// <summary>The offer ends with its scene: in a battle the way there would hide the battle's screen.</summary>
    internal static void Withdraw() => PopupHelper.CloseAlert(GoThere);

    private static void GoThere(SceneObject button)
    {
        var panels = GameInstance.signals.commanUI;
        panels.Hide.Dispatch(EUIPanel.eMessageBox);
        // Without a panel to hide, every one that isn't fixed gives way.
        panels.HideAndLoad.Dispatch(0, WayThere, [1]);
    }

    /// <summary>A stage by its kind, the number of its area and its own number there.</summary>
    private static string DescribeStage(uint id)
    {
        if (GameInstance.confgis.cfgPveLevelMgr.GetConfig(id) is not { } stage)
            return "";
        var kind = stage.type switch
        {
            1 => Text(466005),
            2 => Text(466006),
            _ => "",
        };
        var area = GameInstance.confgis.cfgPveLevelGroupMgr.GetConfig(stage.area_index) is null
            ? ""
            : "-" + StringHelper.Format(Text(466007), [stage.area_index % 100]);
        return $"{kind}{area}-{StringHelper.Format(Text(466008), [stage.id % 100 / 10])}";
    }

    private static string Text(uint id) => StringHelper.GetCfgStringContent(id);
}
