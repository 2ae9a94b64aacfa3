/*
 * Drives the skill object through its course: Breathe calls Start when the timer from Enter runs
 * out, Breath on each call, and End once IsEnd is true, then moves on to esBattle_After_UseSkill.
 */
namespace Game;

/// <summary>The skill itself; its results take effect when it hits.</summary>
public sealed class Battle_UseSkill(BattleAction owner) : BattleActionState<BattleAction>(EStateId.esBattle_Use_Skill, owner)
{
    private readonly TimeCalc mBattleTimeCalc = new();

    public override void Enter(object?[] args)
    {
        ShowStep("战斗使用技能");
        mBattleTimeCalc.BeginTimeCalc(0, true);
    }

    public override void Breathe(float deltaTime)
    {
        var skill = m_Owner.m_curSkill;
        if (mBattleTimeCalc.CountTime(deltaTime))
        {
            AddStep("\n开始");
            Guard.Run(skill.Start);
        }
        // Follows Start in the same call, so a skill can begin and advance within one breath.
        Guard.Run(skill.Breath);
        if (!skill.IsEnd())
            return;
        AddStep("\n技能播放结束");
        Log.Write(LogLevel.INFO, BattleDefine.LogName, "技能播放完成，开始播放战报", []);
        Guard.Run(skill.End);
        Become(EStateId.esBattle_After_UseSkill);
    }

    public override void Exit() => AddStep("\n战斗使用技能 完成");
}
