namespace Game;

/// <summary>What the player touches in the window of skill books.</summary>
public class MagicBagViewSignal : SignalSet
{
    public Signal closePage => getSignal(nameof(closePage));
}
