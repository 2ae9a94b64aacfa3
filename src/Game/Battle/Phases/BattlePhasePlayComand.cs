/*
 * Plays what is left of the round and reports it under one of two log texts.
 */
namespace Game;

/// <summary>Phase 5: what the players ordered happens.</summary>
public class BattlePhasePlayComand : BattleShowComand
{
    public override void GetHandle(object?[] args)
    {
        if (!IsFighting("------战斗未开始：不表现----------------------"))
            return;
        var round = battle.curBattleRound;
        // Chosen before Play, because finished actions move the count that IsOver compares.
        var text = IsOver(round)
            ? "------客户端发送:战斗表现完成(无数据直接完成)------------------------"
            : "------客户端发送:战斗表现完成------------------------";
        Play(round, () => Report(GameClient.SendShowEnd, text));
    }
}
