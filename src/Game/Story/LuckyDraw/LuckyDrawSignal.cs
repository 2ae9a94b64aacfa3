namespace Game;

/// <summary>Signals of the lucky draw.</summary>
public class LuckyDrawSignal : SignalSet
{
    public Signal showRewardUi => getSignal(nameof(showRewardUi));

    public Signal enterSkillBag => getSignal(nameof(enterSkillBag));
}
