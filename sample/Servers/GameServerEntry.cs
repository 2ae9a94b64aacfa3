namespace Sample.Servers;

/// <summary>One line of the server list. Status 0 is closed, 1 quiet, 2 busy, 3 full.</summary>
public sealed record GameServerEntry(string Title, string Key, byte Status, byte Lines = 1)
{
    private const int Count = 25;
    private const int FirstName = 502301;

    /// <summary>The invented game servers; all of them lead to the one that runs here.</summary>
    public static readonly IReadOnlyList<GameServerEntry> All =
        [.. Enumerable.Range(1, Count).Select(static number => new GameServerEntry(Name(number), $"s{number:00}", (byte)(number == 7 ? 0 : 1 + (number - 1) % 3)))];

    /// <summary>Numbers in braces are texts of the client's string table, in the player's language. Marks and separator agree with its texts 502008 to 502010.</summary>
    private static string Name(int number) => $"{number}-{{{FirstName + number - 1}}}" + number switch
    {
        25 => " {502018}",
        24 => " {502019}",
        _ => "",
    };
}
