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

    /// <summary>What strays leave that were drawn twice.</summary>
    public int Dust { get; set; }

    public uint Portrait { get; set; } = 1;

    public uint Frame { get; set; } = 1;

    public StoryStep Story { get; set; }

    /// <summary>The stray that follows; 0 until the world has given one.</summary>
    public uint Companion { get; set; }

    /// <summary>Where the role stands, in cells; scene 0 is nowhere yet.</summary>
    public uint Scene { get; set; }

    public float X { get; set; }

    public float Z { get; set; }

    public List<Item> Bag { get; init; } = [];

    /// <summary>The id of the next new pile in the bag.</summary>
    public uint NextItem { get; set; } = 1;

    public int Experience { get; set; }

    /// <summary>The first six go along into battles.</summary>
    public List<Stray> Strays { get; init; } = [];

    /// <summary>The id of the next stray that is taken in.</summary>
    public uint NextStray { get; set; } = 1;

    /// <summary>The fights of the world that were won.</summary>
    public HashSet<uint> Won { get; init; } = [];

    /// <summary>Where he has found what was hidden.</summary>
    public HashSet<uint> Found { get; init; } = [];

    /// <summary>A stray has climbed into one of his lanterns.</summary>
    public bool HasTakenIn { get; set; }

    /// <summary>Lanterns of the stall that have held a stray for him.</summary>
    public int StraysDrawn { get; set; }

    /// <summary>A match is over for him, also when he ran away.</summary>
    public void EndMatch()
    {
        if (Story == StoryStep.IsFollowed)
            Story = StoryStep.HasFought;
    }

    /// <summary>Takes one thing of a kind out of the bag; answers what is left of the pile.</summary>
    public Item Spend(uint kind)
    {
        var pile = Bag.Find(one => one.Kind == kind) ?? throw new InvalidOperationException($"the bag holds no {kind}");
        if (--pile.Amount == 0)
            Bag.Remove(pile);
        return pile;
    }

    /// <summary>Puts things into the bag; answers their pile.</summary>
    public Item Keep(uint kind, int amount)
    {
        var pile = Bag.Find(one => one.Kind == kind);
        if (pile == null)
            Bag.Add(pile = new Item { Id = NextItem++, Kind = kind });
        pile.Amount = (ushort)Math.Min(pile.Amount + amount, ushort.MaxValue);
        return pile;
    }
}
