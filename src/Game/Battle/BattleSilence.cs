namespace Game;

/// <summary>Leads out of a battle of which the server says nothing more. It lets nobody wait for others longer than a minute.</summary>
public sealed class BattleSilence
{
    private const double Longest = 65;

    private double since;

    /// <summary>Until then the server lets the players choose.</summary>
    private double announced;

    /// <summary>Who may think without end, and whether they have chosen.</summary>
    private readonly Dictionary<uint, bool> thinkers = [];

    /// <summary>The player has asked for something that doesn't wait for anybody's choice, and has heard nothing since.</summary>
    private bool isAnswerDue;

    /// <summary>The server has begun a battle whose scene doesn't load yet. Without the teams it never will.</summary>
    private bool isInvited;

    public BattleSilence(NetworkManager net, BattleSignal signals)
    {
        net.Received += packet =>
        {
            if (!BattleCommand.Contains(packet.Head.Command))
                return;
            since = Clock.UnscaledNow;
            isAnswerDue = false;
            isInvited |= packet.Head.Command == BattleCommand.Teams || BattleEnterHandler.IsInvitation(packet);
        };
        signals.battleStart.AddListener((_, seconds) => Ask(seconds, static team => team is { idFightEud: 0, signalObjData.Count: > 0 }));
        signals.battlePhaseStart.AddListener(phase => Ask(phase.dwLeaveTime, static _ => true));
        foreach (var replacing in (ReadOnlySpan<Signal<SC_PhaseStart>>)[signals.battlePhaseRoundWaitBeforeEnd, signals.battlePhasePassivityChangeEudemon])
        {
            replacing.AddListener(phase =>
                Ask(phase.dwLeaveTime, team => phase.LeaveTimes.Exists(player => player.idPlayerFighter == team.ownerID && player.ucChgEud == 1)));
        }
        signals.battlePhaseEndOperCom.AddListener(player => Hear(player, true));
        signals.battleReadyInfo.AddListener(info =>
        {
            foreach (var (player, ready) in info.m_ReadyInfo)
                Hear(player, ready != 0);
        });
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

    public void ExpectAnswer() => isAnswerDue = true;

    public void Breathe()
    {
        isInvited &= !GameInstance.scene.IsLoading && !IsInBattle;
        // A broken line has a limit of its own, and then the server leads on.
        if (GameInstance.net.IsMending || !isInvited && (!IsAwaitingServer || !isAnswerDue && thinkers.ContainsValue(false)))
            since = Clock.UnscaledNow;
        if (Clock.UnscaledNow - Math.Max(since, announced) < Longest)
            return;
        Log.Write(LogLevel.WARN, BattleDefine.LogName, "The server has said nothing of the battle for {0} seconds", [Longest]);
        isInvited = false;
        battle.GiveUp();
    }

    private void Announce(uint seconds)
    {
        announced = Clock.UnscaledNow + seconds;
        thinkers.Clear();
    }

    /// <summary>Without a time limit the server has nothing to say before the last player has chosen.</summary>
    private void Ask(uint seconds, Predicate<SC_SingleBattleObjectData> isAsked)
    {
        Announce(seconds);
        if (seconds > 0)
            return;
        foreach (var team in battle.cacheBattleObject.signalObjData)
        {
            if ((team.isSelf || team.isPlayer) && isAsked(team))
                thinkers[team.ownerID] = false;
        }
    }

    private void Hear(uint player, bool hasChosen)
    {
        if (thinkers.ContainsKey(player))
            thinkers[player] = hasChosen;
    }
}
