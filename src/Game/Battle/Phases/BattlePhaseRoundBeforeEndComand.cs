/*
 * Plays the round's remaining actions as the replacements' entrance, then reports through
 * SendShowEndChangeEudemon.
 */
namespace Game;

/// <summary>Phase 9: the fallen leave, and others enter for them.</summary>
public class BattlePhaseRoundBeforeEndComand : BattleShowComand
{
    public override void GetHandle(object?[] args)
    {
        if (!IsFighting("------战斗未开始：换宠不表现----------------------"))
            return;
        // Done only after the battle check, so outside a battle the panel and the phase text stay
        // as they are.
        GameInstance.signals.commanUI.Hide.Dispatch(BattleDefine.ChooseFighterPanel);
        FightUIManage.instance.FightWaitTip = false;
        FightUIManage.instance.FightSphaseText = "更换精灵出场表现中";
        Play(battle.curBattleRound, static () =>
            Report(GameClient.SendShowEndChangeEudemon, "------客户端发送:死亡换宠动画播放完成(更换精灵出场表现结束)------------------------"));
    }
}
