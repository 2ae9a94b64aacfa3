/*
 * Looks up a skill's config row and passes its values to the view one by one, then the two
 * attributes of the target creature. OnShow does this before the base class gets the place.
 */
namespace Game;

/// <summary>Opens the tip about a skill: the skill, the kind of creature it is meant for or 0, and where.</summary>
public class FightTipMagicMediator : TipBaseMediator<FightTipMagicView>
{
    private const uint StatusSkill = 1020;

    public override void OnShow(object?[]? args)
    {
        // Read by way of text, so a number of another type or a string from a caller works too.
        if (uint.TryParse(args?.FirstOrDefault()?.ToString(), out var skill))
            SetMagicTip(skill, args!.ElementAtOrDefault(1) is IConvertible type ? Convert.ToUInt32(type) : 0);
        base.OnShow(args is [_, _, Vector3 place, ..] ? [place] : null);
    }

    public void SetMagicTip(uint skill, uint type)
    {
        if (View.Alive() is not { } view || GameInstance.confgis.cfgMagicBaseMgr.GetConfig(skill) is not { } row)
            return;
        // Zero makes the view write dashes, whatever power the row has.
        view.SetMagicTipPow(row.sort == StatusSkill ? 0 : row.power);
        view.SetMagicTipHit(row.hit);
        view.SetMagicTipDesc(row.description);
        view.SetKind(row);
        var target = GameInstance.confgis.cfgEudemonBaseMgr.GetConfig(type);
        // A creature without a config row counts as 0 and 0, which the view skips.
        view.SetMagicTipCombatAttr(row.dmg_type, target?.attr_1 ?? 0, target?.attr_2 ?? 0);
    }
}
