namespace Sample.Servers;

/// <summary>A stray that a keeper has taken in.</summary>
public sealed class Stray
{
    public required uint Id { get; init; }

    /// <summary>Row of the creature table.</summary>
    public required uint Kind { get; init; }

    public int Level { get; set; }

    public int Experience { get; set; }
}
