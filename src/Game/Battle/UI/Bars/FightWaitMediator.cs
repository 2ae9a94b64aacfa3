/*
 * Turns the battle's signals into what the wait panel shows: a countdown, a notice that others
 * still choose, and the auto-fight indicator. A phase start that names the hero starts the
 * countdown; ready information shows or hides the notice. The later phases and the end of the
 * battle clear both through StopWaiting.
 */
namespace Game;

/// <summary>The wait panel at the top of the battle's screen.</summary>
public class FightWaitMediator : FightMediator<FightWaitView>
{
    private static uint HeroId => battle.cacheBattleObject.heroId;

    public void BattleStart(uint limit, uint seconds) => View.Alive()?.StartTimeDown(seconds);

    public void SetAutoFight(bool isbool) => View.Alive()?.m_AutoFight.Alive()?.SetActive(isbool);

    protected override void Listen()
    {
        signals.battlePhaseStart.AddListener(BattlePhaseStart);
        signals.battlePhaseEndOperCom.AddListener(BattlePhaseEndOperCom);
        signals.battleReadyInfo.AddListener(BattleReadyInfo);
        signals.battlePhaseFirst.AddListener(StopWaiting);
        signals.battlePhasePlay.AddListener(StopWaiting);
        signals.battlePhaseRoundBeforeEnd.AddListener(StopWaiting);
        signals.battleEnd.AddListener(StopWaiting);
        signals.battleOut.AddListener(BattleOut);
        signals.setAutoFight.AddListener(SetAutoFight);
        View?.signals?.OnClickCancelAutoFight.AddListener(OnClickCancelAutoFight);
    }

    protected override void Shown(object?[] args)
    {
        // Without an argument, or with zero, nothing is started and a countdown that already runs
        // goes on.
        if (args is [IConvertible seconds, ..] && Convert.ToUInt32(seconds) is > 0 and var time)
            BattleStart(0, time);
        SetAutoFight(battle.IsAutoFight);
    }

    private void BattlePhaseStart(SC_PhaseStart phase)
    {
        // A phase that does not list the hero's fighter asks nothing of him, so no countdown
        // starts.
        if (phase.LeaveTimes.Exists(static player => player.idPlayerFighter == HeroId))
            BattleStart(0, phase.dwLeaveTime);
    }

    private void BattlePhaseEndOperCom(uint player)
    {
        if (player == HeroId)
            View.Alive()?.ShowWait(false);
    }

    private void BattleReadyInfo(SC_ReadyInfo? info)
    {
        // In any other phase, or without info, the notice stays as it is and heroReadyed is not
        // sent.
        if (info is null || (EBattlePhase)info.ucBatStatus is not (EBattlePhase.eSPhase_First or EBattlePhase.eSPhase_Play or EBattlePhase.eSPhase_RoundBeforeEnd))
            return;
        var (isReady, othersChoose) = (false, false);
        foreach (var (player, ready) in info.m_ReadyInfo)
        {
            // One ready entry is enough should the hero be listed more than once.
            if (player == HeroId)
                isReady |= ready != 0;
            else if (ready == 0)
            {
                Log.Write(LogLevel.INFO, "BattleReadyInfo 有玩家未准备好 {0}", [player]);
                othersChoose = true;
            }
        }
        // Hero ready and another not: the notice shows. All ready: it is hidden, but heroReadyed
        // still goes out. Hero not ready: it is hidden, whatever the others do.
        View.Alive()?.ShowWait(isReady && othersChoose);
        if (isReady)
            signals.heroReadyed.Dispatch();
    }

    private void StopWaiting()
    {
        View.Alive()?.EndTimeDown();
        View.Alive()?.ShowWait(false);
    }

    private void BattleOut()
    {
        View.Alive()?.ShowWait(false);
        SetAutoFight(false);
        GameInstance.signals.commanUI.Hide.Dispatch(EUIPanel.eFightWait);
    }

    /// <summary>The indicator goes when the server has agreed.</summary>
    private void OnClickCancelAutoFight()
    {
        // Once the battle has a result, no request is sent.
        if (battle.getBattleResult() is null)
            GameClient.SendSetAutoFight(false);
    }
}
