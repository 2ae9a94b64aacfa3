/*
 * Numbers the parts of the battle screen; a part's mediator hands its number to its base and
 * compares it in SetFightUIAction to see whether it is meant. 75 is not assigned here.
 */
namespace Game;

/// <summary>The parts of the battle's screen, as its signals name them.</summary>
public static class EUIFightUIModel
{
    public const uint eFightUI = 70;
    public const uint eFightHeadTopLeft = 71;
    public const uint eFightHeadTop = 72;
    public const uint eFightHeadTopRight = 73;
    public const uint eAbilityLeft = 74;
    public const uint eAbilityRight = 76;
    public const uint eFightMagic = 77;
    public const uint eFightBottom = 78;
    public const uint eFightBottomRight = 79;
    public const uint eFightRoleInfoLeft = 80;
    public const uint eFightRoleInfoRight = 81;
}
