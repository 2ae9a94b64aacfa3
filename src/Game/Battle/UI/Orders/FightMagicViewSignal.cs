/*
 * Creates its signals through getSignal under the property's own name; FightMagicView dispatches
 * the clicks, and FightMagicMediator takes the int of a slot's signal, its sibling index, as the
 * position in its skill list.
 */
namespace Game;

/// <summary>What the skill panel tells its mediator. Slots count from 0.</summary>
public class FightMagicViewSignal : SignalSet
{
    public Signal onClickBag => getSignal(nameof(onClickBag));

    public Signal onClickEudemonBall => getSignal(nameof(onClickEudemonBall));

    public Signal<int> onClickUsingMagic => getSignal<int>(nameof(onClickUsingMagic));

    public Signal<int> onLongTimeClickMagic => getSignal<int>(nameof(onLongTimeClickMagic));

    public Signal onClickLastSkill => getSignal(nameof(onClickLastSkill));

    public Signal moveSkillViewShow => getSignal(nameof(moveSkillViewShow));

    public Signal moveSkillViewHide => getSignal(nameof(moveSkillViewHide));

    public Signal OnclickMega => getSignal(nameof(OnclickMega));
}
