namespace Game;

/// <summary>
/// Base of the commands that show a phase and report when it has been seen: to the server in a battle of one's own, to the
/// feed in a replay, to nobody when watching.
/// </summary>
public abstract class BattleShowComand : Command
{
    protected static BattleModel battle => GameInstance.model.battle;

    protected static void Tell(string text) => Log.Write(LogLevel.INFO, BattleDefine.LogName, text, null);

    /// <summary>Outside a battle nothing is shown and nothing reported; only a replay must go on.</summary>
    protected static bool IsFighting(string otherwise)
    {
        if (battle.battleState == EBattleState.Fighting)
            return true;
        Tell(otherwise);
        GameInstance.model.battleReplayManager.IsReplayWait = false;
        return false;
    }

    /// <summary>Nothing of the round is left to show.</summary>
    protected static bool IsOver(BattleRoundInfo? round) => round is null || round.GetCurrentCount() >= round.GetActionNum();

    /// <summary>
    /// Plays what the current round has not shown yet. Without a round there is nothing to see, and the end comes at once, as it
    /// does when the round's start was lost and the one before it is still the current one, and when a replay skips the round.
    /// </summary>
    protected static void Play(BattleRoundInfo? round, Action ended)
    {
        if (round is null || GameInstance.model.battleReplayManager.IsSkipping)
            ended();
        else
            BattleDisplayerMgr.instance.Play(round, round.GetCurrentCount(), round.GetActionNum(), ended);
    }

    protected static void Report(Action send, string text)
    {
        if (battle.IsBattleReplay)
        {
            GameInstance.model.battleReplayManager.IsReplayWait = false;
            return;
        }
        if (battle.IsWatch)
            return;
        send();
        Tell(text);
    }
}
