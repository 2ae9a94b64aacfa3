/*
 * Darkens the view with a MaskEffect on the main camera before a unique skill, then moves on to
 * esBattle_Use_Skill. Skills of another kind move on from Enter; for a unique one Breathe first
 * waits out MaskEffect.TotalChangeTime.
 */
namespace Game;

/// <summary>Before a unique skill the scenery darkens, and the user stays bright.</summary>
public sealed class Battle_BeforeUseSkill(BattleAction owner) : BattleActionState<BattleAction>(EStateId.esBattle_Pre_UseSkill, owner)
{
    private const uint UniqueSkillEffect = 900117;

    private readonly TimeCalc mMaskTimeCalc = new();

    public override void Enter(object?[] args)
    {
        ShowStep("战斗使用技能之前");
        if (m_Owner.m_curSkill.skillDef is not { cfgMagicEffect: not null } skill)
            return;
        if (skill.FuncType != ESkillFuncType.eSFuncType_Unique)
        {
            Become(EStateId.esBattle_Use_Skill);
            return;
        }
        Darken();
        mMaskTimeCalc.BeginTimeCalc(MaskEffect.TotalChangeTime, true);
    }

    public override void Breathe(float deltaTime)
    {
        if (!mMaskTimeCalc.CountTime(deltaTime))
            return;
        // Without a user or a waist bone the effect is left out, but the skill follows all the
        // same.
        if (Stage.GetBattleObjectByID(m_Owner.attackBattleID) is { } user && user.GetSkeleton(ESkeleton.eWaist).Alive() is { } waist)
            _ = new QVG3dEffect(UniqueSkillEffect) { Position = waist.Position, Direction = user.Direction };
        Become(EStateId.esBattle_Use_Skill);
    }

    public override void Exit() => AddStep("\n战斗使用技能之前 完成");

    private static void Darken()
    {
        if (Camera.Main.Alive() is not { } camera)
            return;
        // The component stays on the camera after its first use, so a later unique skill enables
        // it and needs no second material load.
        if (camera.GetComponent<MaskEffect>() is { } present)
        {
            present.Enabled = true;
            return;
        }
        var mask = camera.Owner.AddComponent<MaskEffect>();
        // Registered before the material is looked up, so the component is destroyed at the
        // battle's end even if no material was found.
        Lifetimes.Battle.AtEnd(mask.Destroy);
        if (ResourceManager.GetResource(ResourceMaterial.ResTypeName, MaskEffect.MaskMaterialID) is not ResourceMaterial material)
        {
            Log.Write(LogLevel.ERROR, "cant find Material ID {0}", [MaskEffect.MaskMaterialID]);
            return;
        }
        mask.ResMaterial = material;
        ResourceManager.LoadResourceByRes(material, mask.LoadCompleted);
    }
}
