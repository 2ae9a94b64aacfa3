namespace Sample.Servers;

/// <summary>A player's role on one game server, with all that outlives the servers.</summary>
public sealed class Role
{
    /// <summary>From 1000001 on: clients tell from an id what an object is.</summary>
    public required uint Id { get; set; }

    /// <summary>Key name of the game server.</summary>
    public required string Server { get; init; }

    public required string Name { get; init; }

    public uint Look { get; init; }

    public int Level { get; set; } = 1;

    public int Money { get; set; } = 400;

    public int Gems { get; set; } = 60;

    public uint Portrait { get; set; } = 1;

    public uint Frame { get; set; } = 1;

    /// <summary>The stray that follows; 0 until the world has given one.</summary>
    public uint Companion { get; set; }

    /// <summary>Where the role stands, in cells; scene 0 is nowhere yet.</summary>
    public uint Scene { get; set; }

    public float X { get; set; }

    public float Z { get; set; }

    public List<Item> Bag { get; init; } = [];

    /// <summary>The id of the next new pile in the bag.</summary>
    public uint NextItem { get; set; } = 1;
}
