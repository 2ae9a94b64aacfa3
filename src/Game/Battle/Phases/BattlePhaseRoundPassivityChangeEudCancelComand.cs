/*
 * Takes back the replacement mark that BattlePhaseRoundWaitBeforeEndComand set on the local
 * player's team.
 */
namespace Game;

/// <summary>The local player need not send another fighter after all.</summary>
public class BattlePhaseRoundPassivityChangeEudCancelComand : Command
{
    public SC_PhaseStart? PhaseStart { get; private set; }

    public override void GetHandle(object?[] args)
    {
        if (args is not [SC_PhaseStart start, ..])
            return;
        PhaseStart = start;
        foreach (var player in start.LeaveTimes.Where(static player => player.ucChgEud == 1))
        {
            // An unknown id gives null and fails the pattern just as another player's team does,
            // so both are passed over.
            if (GameInstance.model.battle.GetBattleObjectData(player.idPlayerFighter) is { isSelf: true } team)
                team.isShowChangeEudemon = false;
        }
    }
}
