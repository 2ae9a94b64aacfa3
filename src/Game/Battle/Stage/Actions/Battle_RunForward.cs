/*
 * Leads up to a skill. After a wait, Breathe starts Prepare, which plays the first effects,
 * announces the skill, plays the camera and, at close range, sends the user to the target.
 * Preparation and run last over many breaths, so they report through isEndMove, which Breathe
 * checks before it moves on to esBattle_Pre_UseSkill. A skill without its definition or effect row
 * is settled in Enter by SkipDisplay and ActionEnd.
 */
using System.Collections;

namespace Game;

/// <summary>What comes before a use: its first effects, the words, the camera, and the way to the target for who must be near.</summary>
public sealed class Battle_RunForward(BattleAction owner) : BattleActionState<BattleAction>(EStateId.esBattle_RunForward, owner)
{
    private const float BATTLE_MOVE_SPEED = 20;
    private const float DefaultUnitDistance = 3;
    private const uint UseTip = 203000;
    private const string TrainerColor = "00F0FF";

    private readonly TimeCalc mTimeCalc = new();
    /// <summary>
    /// Kept so that Breathe can see a Fault in it; null until the wait is over.
    /// </summary>
    private Routine? preparing;
    /// <summary>
    /// Set when nothing is left to wait for: no run is needed, the run can't be made, or the user
    /// has arrived.
    /// </summary>
    private bool isEndMove;
    /// <summary>
    /// The user's facing before the run, given back in Arrived.
    /// </summary>
    private Vector3 ObjDir;

    private BattleMagicInfo Skill => m_Owner.m_curSkill;

    private bool IsItem => Skill.SkillAction == (uint)BATTLE_ACTION.BATTLE_ACTION_CATCH;

    public override void Enter(object?[] args)
    {
        ShowStep("战斗使用技能之前");
        (isEndMove, preparing) = (false, null);
        if (Skill.skillDef?.cfgMagicEffect is null)
        {
            Log.Write(
                LogLevel.ERROR, BattleDefine.LogName,
                Skill.skillDef is null ? "找不到技能ID为:{0}的技能模板表(CfgMagicBase)" : "找不到技能ID为:{0}的技能表现表(CfgMagicEffect)", [Skill.skillID]);
            isEndMove = true;
            // What can't be shown has happened all the same.
            m_Owner.SkipDisplay();
            m_Owner.ActionEnd();
            return;
        }
        // Only a close-range use waits before it moves; a missing config row counts as 0.
        var wait = m_Owner.IsCloseRange
            ? GameInstance.confgis.cfgGameParamMgr.GetConfig((uint)GameParam_Define.Battle_Attack_Before_Move)?.Value ?? 0
            : 0;
        mTimeCalc.BeginTimeCalc(wait, true);
    }

    public override void Breathe(float deltaTime)
    {
        if (mTimeCalc.CountTime(deltaTime))
            preparing = Lifetimes.Battle.Start(Prepare());
        // A preparation that broke off must not hold up the battle.
        if (isEndMove || preparing?.Fault != null)
            Become(EStateId.esBattle_Pre_UseSkill);
    }

    public override void Exit() => AddStep("\n技能开始之前 完成");

    private IEnumerator Prepare()
    {
        AddStep("\n播放预动画");
        yield return Lifetimes.Battle.Start(m_Owner.PreHandlerAll());
        AddStep(Done);
        // Later attacks of the same use skip the tip and the loading that goes with it.
        if (m_Owner.isFirstAttack)
            yield return Lifetimes.Battle.Start(Announce());
        AddStep("\n播放镜头");
        yield return Lifetimes.Battle.Start(Skill.PlayCamera());
        AddStep(Done);
        if (IsItem)
            LuaHook.Call("SkillEffectData_Catch.PlayCameraEnd", null, Skill);
        if (m_Owner.IsCloseRange)
            RunToTarget();
        else
            isEndMove = true;
    }

    /// <summary>Says who uses what, and loads what is about to be seen.</summary>
    private IEnumerator Announce()
    {
        var user = BattleHelper.GetTeamColorName(Skill.attacker);
        if (IsItem)
        {
            // With a row for the item, the tip names the trainer and the item, and the catch
            // resources are loaded. Without one, it names the attacker and the skill's own name,
            // and the ordinary resources are loaded.
            if (GameInstance.confgis.cfgSkillBookMgr.GetConfig(Skill.SkillTypeID) is { } item)
            {
                Tip(UseTip, ColorHelper.AppendColor(Skill.trainerName, TrainerColor), item.name);
                yield return Lifetimes.Battle.Start(Skill.NeedLoadCatchPetRes());
                yield break;
            }
            Tip(UseTip, user, Skill.skillDef?.cfgMagicBase?.name);
            yield return Lifetimes.Battle.Start(Skill.NeedLoadResource());
        }
        else if (GameInstance.confgis.cfgMagicBaseMgr.GetConfig(Skill.SkillTypeID) is { } skill
            && Skill.skillDef?.cfgMagicEffect is { UseMagic: not 0 } effect)
        {
            Tip(effect.UseMagic, user, skill.name);
            yield return Lifetimes.Battle.Start(Skill.NeedLoadResource());
        }
    }

    /// <summary>Goes up to the target and stops before it, face to face.</summary>
    private void RunToTarget()
    {
        // The skill's own target goes first; the stage is searched by mainTargetID only when it
        // has none. Without a target or a user the run is dropped and isEndMove lets the use go on
        // from where it is.
        if ((Skill.mainTarget ?? Stage.GetBattleObjectByID(m_Owner.mainTargetID)) is not { } target)
        {
            Log.Write(LogLevel.WARN, BattleDefine.LogName, "BattleMove state target not find !", []);
            isEndMove = true;
            return;
        }
        if (Stage.GetBattleObjectByID(m_Owner.attackBattleID) is not { } user)
        {
            Log.Write(LogLevel.WARN, BattleDefine.LogName, "BattleMove state attack not find !", []);
            isEndMove = true;
            return;
        }
        var distance = GameInstance.confgis.cfgGameParamMgr.GetConfig((uint)GameParam_Define.Battle_Unit_Dist)?.Value;
        if (distance is null)
            Log.Write(LogLevel.WARN, BattleDefine.LogName, "BattleMove state GameParam_Define.Battle_Unit_Dist not find !", []);
        // The offset is turned by the target's direction, so the place lies in front of it. With
        // no rotation and no configured distance, that is 3 units along Vector3.Forward from the
        // target.
        var place = target.Position + Quaternion.Euler(target.Direction) * (Vector3.Forward * (distance ?? DefaultUnitDistance));
        ObjDir = user.Direction;
        // False means that no run was started, and the wait is over at once; after true, Breathe
        // waits until Arrived sets the flag.
        isEndMove = !user.SegmentMoveTo(place, BATTLE_MOVE_SPEED, Arrived, EAnimName.Idle);
    }

    private void Arrived()
    {
        isEndMove = true;
        if (Skill.attacker is { } user)
        {
            user.Direction = ObjDir;
            user.StartFight();
        }
        else
        {
            Skill.attackID = m_Owner.attackBattleID;
        }
    }
}
