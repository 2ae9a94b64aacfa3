namespace Game;

/// <summary>Scripts may name signals of the floating texts here.</summary>
public class FlyViewSignal : SignalSet;
