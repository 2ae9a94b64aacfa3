namespace Game;

/// <summary>What players do in the selection window.</summary>
public class LuckyDrawSelectViewSignal : DrawWindowSignal;
