namespace Game;

/// <summary>The tip about a skill has nothing to tell but what scripts add.</summary>
public class FightTipMagicViewSignal : SignalSet;
