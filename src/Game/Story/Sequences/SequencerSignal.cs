namespace Game;

/// <summary>Signals by which story sequences speak with the game.</summary>
public class SequencerSignal : SignalSet
{
    public Signal BattleAnimationEnd => getSignal(nameof(BattleAnimationEnd));
}
