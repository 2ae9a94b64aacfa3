/*
 * Switches the camera's MaskEffect off after a unique skill and moves on to esBattle_Move_Back
 * from within Enter.
 */
namespace Game;

/// <summary>The scenery is lit again.</summary>
public sealed class Battle_AfterUseSkill(BattleAction owner) : BattleActionState<BattleAction>(EStateId.esBattle_After_UseSkill, owner)
{
    public override void Enter(object?[] args)
    {
        ShowStep("战斗使用技能之后");
        if (m_Owner.m_curSkill.skillDef is not { cfgMagicEffect: not null } skill)
        {
            Log.Write(LogLevel.ERROR, "Battle_AfterUseSkill state skill ID is {0}", [m_Owner.m_curSkill.skillID]);
            return;
        }
        // Only disabled, not destroyed: Battle_BeforeUseSkill finds the component again at the
        // next unique skill and enables it.
        if (skill.FuncType == ESkillFuncType.eSFuncType_Unique && Camera.Main.Alive()?.GetComponent<MaskEffect>() is { } mask)
            mask.Enabled = false;
        Become(EStateId.esBattle_Move_Back);
    }

    public override void Exit() => AddStep("\n战斗使用技能之后 完成");
}
