namespace Game;

/// <summary>Phase 3: a round begins, and the players choose. Says so when a buff takes the choice away.</summary>
public class BattlePhaseRoundStartComand : Command
{
    public override void GetHandle(object?[] args)
    {
        if (args is [SC_PhaseStart start, ..])
            GameInstance.signals.battle.setRound.Dispatch(start.ucBout);
        // Who was late for the entrances has nothing else that would open the view.
        BattleStartComand.LetLoadingScreenClose();

        var functions = GameInstance.model.battle.battleNopModel;
        if (functions.GetBuffFunInfo((uint)EBuffFun.eBuff_Enabled_Oper) != null
            || functions.GetBuffFunInfo((uint)EBuffFun.eBuff_Disabled_Oper) is not { } forbidden)
        {
            return;
        }
        Log.Write(LogLevel.INFO, BattleDefine.LogName, "-------回合开始---不能操作UI--{0},{1}", [forbidden.sourceID, forbidden.tip]);
        if (forbidden.tip.Length > 0)
            Lifetimes.Battle.Start(PopupHelper.ShowBattleTipQueueManual(forbidden.tip));
    }
}
