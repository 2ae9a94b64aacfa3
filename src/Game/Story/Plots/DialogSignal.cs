namespace Game;

/// <summary>Signals that reach every story dialog panel.</summary>
public class DialogSignal : SignalSet
{
    public Signal hide => getSignal(nameof(hide));

    public Signal clearDialog => getSignal(nameof(clearDialog));

    public Signal unloadHoldOnRes => getSignal(nameof(unloadHoldOnRes));
}
