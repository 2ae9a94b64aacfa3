namespace Game;

/// <summary>The player has asked for nothing.</summary>
public sealed class MainPlayerStateNone(MainPlayer owner) : MainPlayerStateBase(EStateId.esMainPlayerNone, owner);
