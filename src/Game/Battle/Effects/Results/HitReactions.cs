/*
 * Applies a change of health and shows it in one go. Take looks the kind up in a table for its
 * animation and words, adds the coloured number, and floats the text over the target, or over the
 * attacker for LittleStr1. Tell sends the change to the health display of the target's group.
 */
namespace Game;

/// <summary>How a combatant takes a hit: what it does and which words stand before the number over its head.</summary>
internal static class HitReactions
{
    public const string HarmColor = "[color=C42626]";
    private const string HealColor = "[color=00ff00]";

    /// <summary>
    /// Words are text ids, with 0 for none. A kind that is missing here gets neither words nor
    /// animation.
    /// </summary>
    private static readonly Dictionary<EFlyStrType, (uint Words, EAnimName Animation)> kinds = new()
    {
        [EFlyStrType.eFlyStrType_Defence] = (17, EAnimName.Deffence),
        [EFlyStrType.eFlyStrType_Normal] = (0, EAnimName.Wound),
        [EFlyStrType.eFlyStrType_LittleStr1] = (14, EAnimName.None),
        [EFlyStrType.eFlyStrType_LittleStr2] = (15, EAnimName.Dodge),
        [EFlyStrType.eFlyStrType_LittleStr3] = (16, EAnimName.Wound),
    };

    /// <summary>Changes the health, and shows it.</summary>
    /// <param name="isCalm">Only harm makes the combatant move.</param>
    public static void Take(BattleCharacter target, BattleCharacter? attacker, EFlyStrType kind, int change, bool isNeedAnim, bool isCalm)
    {
        // Kept for a blow larger than the health left: with 30 health and a change of -50, Tell
        // gets -30 while the text still reads -50.
        var before = target.Hp;
        target.Hp += change;
        var (words, animation) = kinds.GetValueOrDefault(kind, (0u, EAnimName.None));
        if (animation != EAnimName.None && target.Hp > 0)
        {
            // Harm plays the animation in any case. Without harm it plays only if isCalm is false,
            // and Wound not even then, so healing never looks like a wound.
            if (change < 0 || !isCalm && animation != EAnimName.Wound)
                target._playAnimation(animation, 1, false);
            target._playAnimation(EAnimName.Idle, 1, true);
        }

        var text = words == 0 ? "" : StringManager.instance.GetString(words) ?? "";
        if (change != 0)
        {
            text += change < 0 ? $"{HarmColor}{change}" : $"{HealColor}+{change}";
            if (target.Hp <= 0 && isNeedAnim)
                target._playAnimation(EAnimName.Dead, 1, false);
            Tell(target, target.Hp <= 0 ? -before : change);
        }
        (kind == EFlyStrType.eFlyStrType_LittleStr1 ? attacker : target)?.FlyString(kind, text);
    }

    public static void Tell(BattleCharacter target, int change) =>
        EventManager.instance.SendEvent(EEvent.FightHead_Show_Sub_Blood, target.curBattlePos?.Group, change);
}
