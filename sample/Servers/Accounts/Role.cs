namespace Sample.Servers;

/// <summary>A player's role on one game server.</summary>
public sealed class Role
{
    public required uint Id { get; init; }

    /// <summary>Key name of the game server.</summary>
    public required string Server { get; init; }

    public required string Name { get; init; }

    public uint Look { get; init; }

    public int Level { get; set; } = 1;
}
