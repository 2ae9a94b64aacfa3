namespace Game;

/// <summary>Clicks on the controls at the upper left of the battle's screen.</summary>
public class FightHeadTopLeftViewSignal : SignalSet
{
    public Signal onClickAutoFight => getSignal(nameof(onClickAutoFight));

    /// <summary>With the speed that was shown.</summary>
    public Signal<float> onClickSpeed => getSignal<float>(nameof(onClickSpeed));

    public Signal onClickShop => getSignal(nameof(onClickShop));
}
