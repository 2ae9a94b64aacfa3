namespace Game;

/// <summary>The strip of the other team has nothing to tell.</summary>
public class FightHeadTopRightViewSignal : SignalSet;
