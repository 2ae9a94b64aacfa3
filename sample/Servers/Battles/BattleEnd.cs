namespace Sample.Servers;

/// <summary>How a battle came to its end.</summary>
public enum BattleEnd : byte
{
    Fallen = 0,
    Surrender = 1,
    Caught = 2,
    Away = 3,
    TooLong = 4,
}
