namespace Game;

/// <summary>Phase 5: what the players ordered happens.</summary>
public class BattlePhasePlayComand : BattleShowComand
{
    public override void GetHandle(object?[] args)
    {
        if (IsFighting("------战斗未开始：不表现----------------------"))
            Play(battle.curBattleRound, static () => Report(GameClient.SendShowEnd, "------客户端发送:战斗表现完成------------------------"));
    }
}
