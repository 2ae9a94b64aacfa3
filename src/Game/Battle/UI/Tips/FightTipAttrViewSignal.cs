namespace Game;

/// <summary>The tip about attributes has nothing to tell but what scripts add.</summary>
public class FightTipAttrViewSignal : SignalSet;
