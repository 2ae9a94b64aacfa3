using System.Collections;

namespace Game;

/// <summary>
/// Plays a recorded battle: feeds its packets to the dispatcher as if they came from the server. After a packet that
/// starts something to watch, the feed waits until that has been shown.
/// </summary>
public class BattleReplayManager : QVSingleton<BattleReplayManager>
{
    private const ushort TeamsComplete = 2;

    private readonly TcpLocalNetService insLocalTcpNetService = GameInstance.net.tcpLocalNetService;
    private readonly List<NetPacket> replayNetPacketList = [];

    /// <summary>A replay may lead into the ring several times, as its player came back after broken lines.</summary>
    private readonly Lifetime replay = Lifetimes.Session.Open("replay");

    public BattleReplayManager() => GameInstance.net.Received += GiveWay;

    /// <summary>Keeps the battles that can be seen again.</summary>
    public BattleRecorder Recorder { get; } = new(GameInstance.net);

    public bool IsReplayWait { get; set; }

    /// <summary>Asks to leave the replay before its next packet.</summary>
    public bool IsExitReplay { get; set; }

    /// <summary>The rest of the present round isn't shown.</summary>
    public bool IsSkipping { get; private set; }

    /// <summary>Loads a recorded battle. It plays once; load it again to see it again.</summary>
    public void SetReplayData(string path) => insLocalTcpNetService.ReceiveLocalData(File.ReadAllBytes(PathGuard.ForReading(path)));

    /// <summary>Plays what was loaded; false when there is nothing.</summary>
    public bool StartReplay()
    {
        var packets = insLocalTcpNetService.StepLocalNetService();
        StopReplay();
        if (packets.Count == 0)
            return false;
        replayNetPacketList.AddRange(packets);
        replay.Start(StepReplay());
        return true;
    }

    public void PauseReplay() => IsReplayWait = true;

    public void ContinueReplay() => IsReplayWait = false;

    /// <summary>Lifts the wait after so many real seconds, whatever the speed of the battle.</summary>
    public void DelayReplay(float seconds) => replay.Start(WaitThenContinue(seconds));

    /// <summary>Goes on with the next round as soon as the action on stage has ended. What the others have brought about holds.</summary>
    public void SkipRound()
    {
        if (!GameInstance.model.battle.IsBattleIng)
            return;
        IsSkipping = true;
        replay.Stop(nameof(WaitThenContinue));
        if (BattleDisplayerMgr.instance.CurRound is { } round)
            round.SetMaxActionCount(round.GetCurrentCount() + 1);
        else
            IsReplayWait = false;
    }

    public void StopReplay()
    {
        replay.End();
        // A packet that leads out of the battle is the last.
        replayNetPacketList.Clear();
        IsSkipping = false;
    }

    /// <summary>A battle that the server begins ends the replay, whose packets would go on into it.</summary>
    private void GiveWay(NetPacket packet)
    {
        var battle = GameInstance.model.battle;
        if (!battle.IsBattleReplay || replayNetPacketList.Count == 0 || !BattleEnterHandler.IsInvitation(packet))
            return;
        StopReplay();
        battle.IsBattleReplay = IsReplayWait = IsExitReplay = false;
    }

    private IEnumerator WaitThenContinue(float seconds)
    {
        yield return Wait.RealSeconds(seconds);
        IsReplayWait = false;
    }

    private IEnumerator StepReplay()
    {
        var hasEnd = replayNetPacketList.Exists(static packet => PhaseOf(packet) == EBattlePhase.eSPhase_BattleEnd);
        for (var next = 0; next < replayNetPacketList.Count; next++)
        {
            while (IsReplayWait)
                yield return null;
            if (IsExitReplay)
            {
                Leave();
                yield break;
            }
            Play(replayNetPacketList[next]);
        }
        // The last packet may have led out already. A record that was cut short has none that would.
        do
            yield return null;
        while (IsReplayWait || !BattleDisplayerMgr.instance.IsEnd());
        if (!hasEnd)
            Leave();

        static void Leave() => LuaHook.Call("LuaBattleReplayManager.ExitBattleFight");
    }

    private void Play(NetPacket packet)
    {
        try
        {
            FinishRound(packet);
            SetReplayWaitStatus(packet);
            GameInstance.net.ProcessPacket(packet);
        }
        catch (Exception fault)
        {
            // What it was to start will never be over.
            EngineLog.Exception(fault);
            IsReplayWait = false;
        }
    }

    /// <summary>A skipped round takes effect once it is known whole, which is when the next one begins.</summary>
    private void FinishRound(NetPacket next)
    {
        if (!IsSkipping || PhaseOf(next) is not (EBattlePhase.eSPhase_OperStart or EBattlePhase.eSPhase_BattleEnd))
            return;
        IsSkipping = false;
        var battle = GameInstance.model.battle;
        battle.curBattleRoundList.GetValueOrDefault(battle.curRoundID)?.SetFinishState();
    }

    /// <summary>These packets start something to watch, or to wait for.</summary>
    private void SetReplayWaitStatus(NetPacket packet) => IsReplayWait |=
        packet.Head.Command == BattleCommand.Teams && packet.Bytes.getUShort() == TeamsComplete
        || PhaseOf(packet) is EBattlePhase.eSPhase_First or EBattlePhase.eSPhase_OperStart or EBattlePhase.eSPhase_Play or EBattlePhase.eSPhase_TurnStatus
            or EBattlePhase.eSPhase_RoundBeforeEnd;

    private static EBattlePhase? PhaseOf(NetPacket packet) => packet.Head.Command == BattleCommand.Phase ? (EBattlePhase)packet.Bytes.getUShort() : null;
}
