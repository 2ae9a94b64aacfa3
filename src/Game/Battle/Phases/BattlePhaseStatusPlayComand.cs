/*
 * Plays the round's remaining actions and reports through SendStatusShowEnd.
 */
namespace Game;

/// <summary>Phase 6: what statuses do at the end of a round.</summary>
public class BattlePhaseStatusPlayComand : BattleShowComand
{
    public override void GetHandle(object?[] args)
    {
        if (!IsFighting("------战斗未开始：状态生效不表现----------------------"))
            return;
        var round = battle.curBattleRound;
        // Taken before Play, which can move the count; a missing round also counts as over and
        // gets the extra log line.
        var isOver = IsOver(round);
        Play(round, static () => Report(GameClient.SendStatusShowEnd, "------客户端发送:战斗状态表现完成------------------------"));
        if (isOver)
            Tell("------战斗状态表现完成(无数据直接完成)------------------------");
    }
}
