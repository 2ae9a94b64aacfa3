namespace Game;

/// <summary>What players do in the draw window.</summary>
public class LuckyDrawViewSignal : DrawWindowSignal
{
    public Signal releaseRewardUi => getSignal(nameof(releaseRewardUi));
}
