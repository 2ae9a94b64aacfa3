namespace Game;

/// <summary>The skill slots of every combatant, in the order in which the skills were added.</summary>
public class BattleMagicModel : QVSingleton<BattleMagicModel>
{
    public static string luaTable = "LuaBattleMagicModel";

    /// <summary>The system of skills that strike nobody.</summary>
    private const uint StatusSkill = 3;

    // Whom a skill is for.
    private const uint OneEnemy = 1;
    private const uint AllEnemies = 7;
    private const uint AllOthers = 9;

    private readonly SortedDictionary<uint, SortedDictionary<uint, BattleMagicData>> m_AllMagic = [];

    public SortedDictionary<uint, BattleMagicData>? GetMagicList(uint id) => m_AllMagic.GetValueOrDefault(id);

    public BattleMagicData? GetMagic(uint id, uint skillId) =>
        GetMagicList(id)?.Values.FirstOrDefault(slot => slot.idMagicType == skillId);

    /// <summary>Adds a slot and announces it, unless the combatant already has the skill.</summary>
    public void AddMagic(uint id, SC_BattleMagicData data)
    {
        var slot = new BattleMagicData();
        slot.SetData(data);
        if (!m_AllMagic.TryGetValue(id, out var slots))
            m_AllMagic.Add(id, slots = []);
        if (slots.Values.Any(other => other.idMagicType == data.idMagicType))
            return;
        slots.Add((uint)slots.Count, slot);
        GameInstance.signals.battle.addMagic.Dispatch(data.idMagicType, slot);
    }

    public void Clear() => m_AllMagic.Clear();

    /// <summary>How well a skill works against a kind of creature, 1 being normal.</summary>
    public float GetMagicAttrComcat(uint skillId, uint enemyType)
    {
        if (AskScript(nameof(GetMagicAttrComcat), skillId, enemyType) is { } answer)
            return Convert.ToSingle(answer);
        var tables = GameInstance.confgis;
        if (tables.cfgMagicBaseMgr.GetConfig(skillId) is not { } skill
            || tables.cfgEudemonBaseMgr.GetConfig(enemyType) is not { } enemy
            || tables.cfgEudemonAttrMgr.GetConfig(skill.dmg_type) is not { } attribute
            || skill.system == StatusSkill
            || skill.target is not (OneEnemy or AllEnemies or AllOthers))
        {
            return 1;
        }
        return Factor(attribute, enemy.attr_1) * Factor(attribute, enemy.attr_2);
    }

    /// <summary>The best that a combatant's skills can do against a kind of creature; when none is good, the worst.</summary>
    public float GetEudMagicAttrComcat(uint id, uint enemyType)
    {
        var (best, worst) = (1f, 1f);
        foreach (var slot in GetMagicList(id)?.Values ?? Enumerable.Empty<BattleMagicData>())
        {
            var factor = GetMagicAttrComcat(slot.idMagicType, enemyType);
            if (factor == 0)
                continue;
            (best, worst) = (Math.Max(best, factor), Math.Min(worst, factor));
        }
        return best > 1 ? best : worst;
    }

    /// <summary>How well a skill works against a combatant, with what its ability does about it.</summary>
    public float GetMagicAttrComcatAbilitycondition(uint skillId, uint enemyId)
    {
        if (AskScript(nameof(GetMagicAttrComcatAbilitycondition), skillId, enemyId) is { } answer)
            return Convert.ToSingle(answer);
        var tables = GameInstance.confgis;
        if (tables.cfgMagicBaseMgr.GetConfig(skillId) is not { } skill
            || BattleDisplayerMgr.instance.GetBattleObjectByID(enemyId) is not { } enemy
            || tables.cfgEudemonBaseMgr.GetConfig(enemy.m_idEudType) is null)
        {
            return 1;
        }
        var factor = GetMagicAttrComcat(skillId, enemy.m_idEudType);
        foreach (var rule in tables.cfgAbilityTypeMgr.ItemTable.Values)
        {
            if (rule is not { ngroup: 0, bMagicActive: not 0 }
                || !Abilitycondition(skill, enemy, rule.condition1, rule.condition_target1, rule.condition_data1)
                || !Abilitycondition(skill, enemy, rule.condition2, rule.condition_target2, rule.condition_data2)
                || !Abilitycondition(skill, enemy, rule.condition3, rule.condition_target3, rule.condition_data3)
                || !Abilitycondition(skill, enemy, rule.condition4, rule.condition_target4, rule.condition_data4))
            {
                continue;
            }
            factor = rule.bMagicActive switch { 1 => 1, 2 => 0, _ => factor };
        }
        return factor;
    }

    /// <summary>One condition of an ability's rule: about the skill (target 1) or about the enemy (2).</summary>
    public bool Abilitycondition(CfgMagicBase skill, BattleCharacter enemy, uint condition, uint target, uint data)
    {
        if (AskScript(nameof(Abilitycondition), skill, enemy, condition, target, data) is { } answer)
            return Convert.ToBoolean(answer);
        var tables = GameInstance.confgis;
        return (condition, target) switch
        {
            (0, 0) => data == 0,
            (10, 1) => data == skill.type,
            (2, 1) => data == skill.dmg_type,
            (8, 2) => tables.cfgEudemonBaseMgr.GetConfig(enemy.m_idEudType) is { } kind && (data == kind.attr_1 || data == kind.attr_2),
            (3, 2) => enemy.buffGroup.m_ExistBuff.Values.Any(buff => tables.cfgBuffBaseMgr.GetConfig(buff.BuffId)?.type == data),
            _ => false,
        };
    }

    private static float Factor(CfgEudemonAttr attack, uint attribute) =>
        attribute != 0 && attribute <= attack.CombatAttrType.Length ? attack.CombatAttrType[attribute - 1] / 1000f : 1;

    /// <summary>Scripts may know better; their first result counts.</summary>
    private static object? AskScript(string function, params object?[] args)
    {
        var name = $"{luaTable}.{function}";
        return LuaScriptMgr.Instance.IsFuncExists(name) ? LuaHook.Call(name, args)?.FirstOrDefault() : null;
    }
}
