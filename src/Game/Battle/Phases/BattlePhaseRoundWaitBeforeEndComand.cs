/*
 * Works out from the message's LeaveTimes which side must replace a fighter, marks the local team,
 * and opens the chooser with its countdown if the local player may choose. The phase text then
 * names the side or sides being waited for.
 */
namespace Game;

/// <summary>Phase 8: whoever has lost a fighter chooses another.</summary>
public class BattlePhaseRoundWaitBeforeEndComand : BattleShowComand
{
    private const int ReplaceFallen = 2;

    public SC_PhaseStart? PhaseStart { get; private set; }

    public bool isMainRoleShowChange { get; private set; }

    public bool isOtherRoleShowChange { get; private set; }

    public override void GetHandle(object?[] args)
    {
        if (args is not [SC_PhaseStart start, ..])
            return;
        PhaseStart = start;
        Tell($"-----死亡换宠--{start}");
        // Reset on each call, so flags from an earlier message don't carry over when the command
        // object is used again.
        isMainRoleShowChange = isOtherRoleShowChange = false;
        foreach (var player in start.LeaveTimes)
        {
            if (battle.GetBattleObjectData(player.idPlayerFighter) is not { } team)
            {
                Tell($"-----找不到队伍idUser = {player.idPlayerFighter}");
                continue;
            }
            // Only the value 1 asks for a replacement; an unknown team has been logged before
            // this, whatever its value.
            if (player.ucChgEud != 1)
                continue;
            if (team.isSelf)
                team.isShowChangeEudemon = isMainRoleShowChange = true;
            else
                isOtherRoleShowChange = true;
        }

        // Watchers, replays and a player for whom CheckSelfAllDeath holds get no chooser, though
        // the phase text below is still set.
        if (isMainRoleShowChange && !battle.IsWatch && !battle.IsBattleReplay && !battle.CheckSelfAllDeath())
        {
            var panels = GameInstance.signals.commanUI;
            panels.Show.Dispatch(BattleDefine.ChooseFighterPanel, [new object?[] { ReplaceFallen }]);
            panels.Show.Dispatch(EUIPanel.eFightWait, [start.dwLeaveTime]);
        }
        Tell($"------服务端通知:通知死亡换宠界面打开:{isMainRoleShowChange}, isOtherRoleShowChange:{isOtherRoleShowChange}------");

        var screen = FightUIManage.instance;
        if (isMainRoleShowChange)
        {
            screen.FightWaitTip = false;
            screen.FightSphaseText = "我方精灵更换中...";
        }
        // When both sides replace, this adds a second line beneath the one just set.
        if (isOtherRoleShowChange)
            screen.FightSphaseText += "\n对方精灵更换中...";
    }
}
