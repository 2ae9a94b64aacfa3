namespace Game;

/// <summary>Leads out of a battle of which the server says nothing more. It lets nobody wait for others longer than a minute.</summary>
public sealed class BattleSilence
{
    private const double Longest = 65;

    private double since;

    /// <summary>Until then the server lets the players choose.</summary>
    private double announced;

    /// <summary>The server has begun a battle whose scene doesn't load yet. Without the teams it never will.</summary>
    private bool isInvited;

    public BattleSilence(NetworkManager net, BattleSignal signals)
    {
        net.Received += packet =>
        {
            if (!BattleCommand.Contains(packet.Head.Command))
                return;
            since = Clock.UnscaledNow;
            isInvited |= packet.Head.Command is BattleCommand.Match or BattleCommand.Teams;
        };
        signals.battleStart.AddListener((_, seconds) => Announce(seconds));
        foreach (var choosing in (ReadOnlySpan<Signal<SC_PhaseStart>>)
            [signals.battlePhaseStart, signals.battlePhaseRoundWaitBeforeEnd, signals.battlePhasePassivityChangeEudemon])
        {
            choosing.AddListener(phase => Announce(phase.dwLeaveTime));
        }
        foreach (var showing in (ReadOnlySpan<Signal>)
            [signals.battlePhaseFirst, signals.battlePhasePlay, signals.battlePhaseStatusPlay, signals.battlePhaseRoundBeforeEnd, signals.battleOut])
        {
            showing.AddListener(() => Announce(0));
        }
    }

    private static BattleModel battle => GameInstance.model.battle;

    private static bool IsInBattle => battle.battleState == EBattleState.Fighting && battle.GetAllObject().Count > 0;

    /// <summary>While something is shown the server waits for the client; after the end nobody waits.</summary>
    private static bool IsAwaitingServer =>
        IsInBattle && battle is { IsBattleReplay: false, battlePhase: not EBattlePhase.eSPhase_BattleEnd }
        && battle.getBattleResult() is null && BattleDisplayerMgr.instance.IsEnd();

    public void Breathe()
    {
        isInvited &= !GameInstance.scene.IsLoading && !IsInBattle;
        // A broken line has a limit of its own, and then the server leads on.
        if (GameInstance.net.IsMending || !isInvited && !IsAwaitingServer)
            since = Clock.UnscaledNow;
        if (Clock.UnscaledNow - Math.Max(since, announced) < Longest)
            return;
        Log.Write(LogLevel.WARN, BattleDefine.LogName, "The server has said nothing of the battle for {0} seconds", [Longest]);
        isInvited = false;
        battle.GiveUp();
    }

    private void Announce(uint seconds) => announced = Clock.UnscaledNow + seconds;
}
