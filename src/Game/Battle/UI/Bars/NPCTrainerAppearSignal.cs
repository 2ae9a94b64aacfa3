namespace Game;

/// <summary>The picture of a trainer has nothing to tell.</summary>
public class NPCTrainerAppearSignal : SignalSet
{
    public Signal phaseTimeOut => getSignal(nameof(phaseTimeOut));
}
