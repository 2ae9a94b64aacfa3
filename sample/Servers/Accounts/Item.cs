namespace Sample.Servers;

/// <summary>A pile of equal things in a role's bag.</summary>
public sealed class Item
{
    public required uint Id { get; init; }

    /// <summary>Row of the item table.</summary>
    public required uint Kind { get; init; }

    public ushort Amount { get; set; }
}
