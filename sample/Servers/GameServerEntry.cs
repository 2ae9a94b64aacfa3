namespace Sample.Servers;

/// <summary>One line of the server list. Status 0 is closed, 1 quiet, 2 busy, 3 full.</summary>
public sealed record GameServerEntry(string Title, string Key, byte Status, byte Lines = 1)
{
    /// <summary>The invented game servers; all of them lead to the one that runs here.</summary>
    public static readonly IReadOnlyList<GameServerEntry> All =
    [
        .. new[]
        {
            "Fernbrook", "Saltmarsh", "Copper Hollow", "Lantern Hill", "Mistwater", "Owl Crossing", "Pebble Bay",
            "Thornfield", "Windrest", "Amber Reach", "Birchgate", "Clover Steps", "Duskmere", "Ember Ford",
            "Foxglove", "Greywillow", "Hearth Pass", "Ivory Sands", "Juniper Vale", "Kestrel Peak",
            "Larkspur", "Moonharbour", "Nettle Bridge", "Oakmantle", "Tidegate",
        }.Select((title, i) => new GameServerEntry(Name(title, i + 1), $"s{i + 1:00}", (byte)(i == 6 ? 0 : 1 + i % 3))),
    ];

    /// <summary>Marks and separator agree with the texts 502008 to 502010 of the client's string table.</summary>
    private static string Name(string title, int number) => $"{number}-{title}" + number switch
    {
        25 => " (new)",
        24 => " (recommended)",
        _ => "",
    };
}
