namespace Game;

/// <summary>The name plate of an ability has nothing to tell.</summary>
public class AbilityViewSignal : SignalSet;
