namespace Sample.Servers;

/// <summary>One of the two sides of a battle: its strays and who speaks for them.</summary>
public sealed class Side
{
    public required uint Owner { get; init; }

    public required string Name { get; init; }

    public required IReadOnlyList<Fighter> Fighters { get; init; }

    public int Level { get; init; } = 1;

    public uint Icon { get; init; }

    public uint Frame { get; init; }

    public uint Look { get; init; }

    /// <summary>The role that fights; null for people and strays of the world.</summary>
    public Role? Role { get; init; }

    /// <summary>The player's client; null where the server gives the orders.</summary>
    public Seat? Seat { get; init; }

    /// <summary>How often the server's orders for this side are thought about, from 0 to 1.</summary>
    public double Wits { get; init; }

    /// <summary>Who stands in the ring; null until one was chosen.</summary>
    public Fighter? Current { get; set; }

    /// <summary>The player leaves the orders to the server.</summary>
    public bool OrdersItself { get; set; }

    /// <summary>What it does in this round, or null.</summary>
    public Order? Order { get; set; }

    /// <summary>Its client has shown the present phase.</summary>
    public bool HasReported { get; set; }

    public bool IsBeaten => !Fighters.Any(static one => one.Stands);

    /// <summary>Those who could take over.</summary>
    public IEnumerable<Fighter> Others => Fighters.Where(one => one.Stands && one != Current);

    /// <summary>The present one has fallen, and there is another.</summary>
    public bool MustReplace => Current is { Stands: false } && !IsBeaten;
}
