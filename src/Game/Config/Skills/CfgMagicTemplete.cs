namespace Game;

/// <summary>A skill row with the row that shows it in battle, its delays and the resources it needs.</summary>
public class CfgMagicTemplete
{
    public ESkillUseRegion useRegion;
    public ESkillFuncType FuncType = ESkillFuncType.eSFuncType_Normal_1;
    public List<QVResourceBase>? mRes;

    public CfgMagicBase? cfgMagicBase { get; set; }

    /// <summary>How the skill looks; nothing when the table lacks the row.</summary>
    public CfgMagicEffect? cfgMagicEffect { get; set; }

    public uint ID => cfgMagicBase?.id ?? 0;

    public void SetMagic(CfgMagicBase magic)
    {
        cfgMagicBase = magic;
        cfgMagicEffect = GameInstance.confgis.cfgMagicEffectMgr.GetConfig(magic.type);
        if (cfgMagicEffect is null)
            Log.Write(LogLevel.ERROR, "cant find CfgMagicEffect id {0},name {1},type {2}", [magic.id, magic.name, magic.effect_id]);
    }

    /// <summary>Seconds before the attacker moves; a skill without a display row does not wait.</summary>
    public float GetTranslateDelay(uint model)
    {
        if (cfgMagicEffect is not { } effect)
            return 0;
        var length = MagicUtil.GetActionTranslate(model, effect.AttackAnim);
        return Math.Max(0, length + MagicUtil.GetLuaValue(effect.TranslateDelay, length));
    }

    /// <summary>Seconds before the attack effect; below 0 when the table says so.</summary>
    public float GetAttackEffectDelay(uint model) => cfgMagicEffect is { } effect
        ? MagicUtil.GetLuaValue(effect.AttackEffectDelay, MagicUtil.GetActionTranslate(model, effect.AttackAnim))
        : 0;

    /// <summary>Starts loading what the skill shows and returns it; the list is put together once.</summary>
    public List<QVResourceBase> NeedLoadResource()
    {
        mRes ??= ListResources();
        // What is there already must not be read anew: whoever needs it at that moment would find it half gone.
        foreach (var resource in mRes)
            ResourceManager.LoadResourceByRes(resource, null);
        return mRes;
    }

    private List<QVResourceBase> ListResources()
    {
        if (cfgMagicEffect is not { } effect)
            return [];
        const string Animation = ResourceManager.ResourceAnimation_ResTypeName;
        const string Effect = ResourceManager.ResourceEffect_ResTypeName;
        var resources = ResourceManager.AddResToList(Animation, (uint)effect.AttackAct, null);
        resources = BattleHelper.GetFightListResBase(effect.AttackCameraID, resources);
        ResourceManager.AddResToList(Effect, (uint)effect.AttackEffectID, resources);
        ResourceManager.AddResToList(Effect, (uint)effect.BulletID, resources);
        ResourceManager.AddResToList(Effect, (uint)effect.TargetEffectID, resources);
        ResourceManager.AddResToList(Effect, (uint)effect.HitEffectID, resources);
        return ResourceManager.AddResToList(Animation, effect.HitActionID, resources);
    }
}
