namespace Sample.Servers;

/// <summary>The sorts of battles, with the numbers of the wire.</summary>
public enum BattleMode : uint
{
    Players = 1,
    Wild = 8,
    Catch = 32,
    Trainer = 1024,
}
