namespace Game;

/// <summary>The round counter has nothing to tell.</summary>
public class FightHeadTopViewSignal : SignalSet;
