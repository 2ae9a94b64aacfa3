namespace Game;

/// <summary>The list of buffs has nothing to tell but what scripts add.</summary>
public class FightTipBuffViewSignal : SignalSet;
