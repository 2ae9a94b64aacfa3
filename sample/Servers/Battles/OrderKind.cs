namespace Sample.Servers;

/// <summary>What a side can have done in a round, with the numbers of the wire.</summary>
public enum OrderKind
{
    None = 0,
    Skill = 1,
    CallOut = 2,
    Item = 3,
}
