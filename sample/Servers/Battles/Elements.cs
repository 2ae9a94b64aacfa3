/*
 * Multiplies what a skill's element is worth against both attributes of a foe, then lets the table
 * of abilities overrule the product. A factor of 0 means that the skill does nothing to that foe.
 */
namespace Sample.Servers;

/// <summary>How well a skill's element suits its target, as the client's hints tell it.</summary>
public sealed class Elements(DBConfigManager tables)
{
    private const uint Charm = 3;
    private const uint Skill = 1;
    private const uint Target = 2;

    public double Factor(CfgMagicBase skill, Fighter foe)
    {
        // Without a row for its damage type, a skill counts as 1.
        var factor = skill.system == Charm || skill.target is not (1 or 7 or 9) || tables.cfgEudemonAttrMgr.GetConfig(skill.dmg_type) is not { } element ? 1
            : Against(element, foe.Kind.attr_1) * Against(element, foe.Kind.attr_2);
        foreach (var rule in tables.cfgAbilityTypeMgr.ItemTable.Values)
        {
            // Conditions must hold together; a pair that Holds doesn't know fails, so its rule is
            // passed over.
            if (rule.bMagicActive == 0 || rule.ngroup != 0
                || !Holds(rule.condition1, rule.condition_target1, rule.condition_data1) || !Holds(rule.condition2, rule.condition_target2, rule.condition_data2)
                || !Holds(rule.condition3, rule.condition_target3, rule.condition_data3) || !Holds(rule.condition4, rule.condition_target4, rule.condition_data4))
                continue;
            // Later rules overwrite earlier ones, so the order of the table matters.
            factor = rule.bMagicActive switch { 1 => 1, 2 => 0, _ => factor };
        }
        return factor;

        bool Holds(uint condition, uint side, uint data) => (condition, side) switch
        {
            (0, 0) => data == 0,
            (10, Skill) => data == skill.type,
            (2, Skill) => data == skill.dmg_type,
            (8, Target) => data != 0 && (data == foe.Kind.attr_1 || data == foe.Kind.attr_2),
            (3, Target) => foe.Talent?.Row.type == data || foe.Statuses.Exists(one => one.Row.type == data),
            _ => false,
        };
    }

    /// <summary>
    /// Attributes count from 1 and worths are in thousandths: 2000 against one and 500 against the
    /// other make 1.
    /// </summary>
    private static double Against(CfgEudemonAttr element, uint attribute) => attribute == 0 ? 1 : element.CombatAttrType[attribute - 1] / 1000.0;
}
