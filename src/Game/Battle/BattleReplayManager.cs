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
        replayNetPacketList.Clear();
        replayNetPacketList.AddRange(packets);
        if (packets.Count == 0)
            return false;
        StopReplay();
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
        IsSkipping = false;
    }

    private IEnumerator WaitThenContinue(float seconds)
    {
        yield return Wait.Seconds(seconds * Clock.Scale);
        IsReplayWait = false;
    }

    private IEnumerator StepReplay()
    {
        foreach (var packet in replayNetPacketList.ToArray())
        {
            while (IsReplayWait)
                yield return null;
            if (IsExitReplay)
            {
                LuaScriptMgr.Instance.CallLuaFunction("LuaBattleReplayManager.ExitBattleFight", []);
                yield break;
            }
            FinishRound(packet);
            SetReplayWaitStatus(packet);
            GameInstance.net.ProcessPacket(packet);
        }
    }

    /// <summary>A skipped round takes effect once it is known whole, which is when the next one begins.</summary>
    private void FinishRound(NetPacket next)
    {
        if (!IsSkipping || next.Head.Command != BattleCommand.Phase
            || (EBattlePhase)next.Bytes.getUShort() is not (EBattlePhase.eSPhase_OperStart or EBattlePhase.eSPhase_BattleEnd))
        {
            return;
        }
        IsSkipping = false;
        var battle = GameInstance.model.battle;
        battle.curBattleRoundList.GetValueOrDefault(battle.curRoundID)?.SetFinishState();
    }

    /// <summary>These packets start something to watch, or to wait for.</summary>
    private void SetReplayWaitStatus(NetPacket packet)
    {
        var first = packet.Bytes.getUShort();
        IsReplayWait |= packet.Head.Command switch
        {
            BattleCommand.Teams => first == TeamsComplete,
            BattleCommand.Phase => (EBattlePhase)first is EBattlePhase.eSPhase_First or EBattlePhase.eSPhase_OperStart
                or EBattlePhase.eSPhase_Play or EBattlePhase.eSPhase_TurnStatus or EBattlePhase.eSPhase_RoundBeforeEnd,
            _ => false,
        };
    }
}
