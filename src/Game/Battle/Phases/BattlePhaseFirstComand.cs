/*
 * Points the camera by the round's sorted actions, then plays those not yet shown and reports the
 * end.
 */
namespace Game;

/// <summary>Phase 2: the first fighters enter.</summary>
public class BattlePhaseFirstComand : BattleShowComand
{
    public override void GetHandle(object?[] args)
    {
        Tell("------客户端收到:首发开始表现----------------------");
        // Cleared even when no battle runs, so a ChooseFirstFighter still waiting for the scene
        // opens no panel.
        battle.IsFirstSendOrder = false;
        if (!IsFighting("------战斗未开始：首发不表现----------------------"))
            return;
        var round = battle.curBattleRound;
        if (round != null)
            BattleDisplayerMgr.instance.SetCamera(round.SortBattleAction());
        Play(round, static () => Report(GameClient.SendFirstEudemonShowEnd, "------客户端发送:首发宠物播放完成----------------------"));
    }
}
