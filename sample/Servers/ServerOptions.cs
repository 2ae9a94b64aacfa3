namespace Sample.Servers;

/// <summary>Where the sample servers listen and what they keep. Port 0 takes any free one.</summary>
public sealed class ServerOptions
{
    public int LoginPort { get; set; }

    public int GamePort { get; set; }

    public int UpdatePort { get; set; }

    public int WebPort { get; set; }

    /// <summary>What the web server hands out; patches lie in its folder "patch".</summary>
    public string? WebFolder { get; set; }

    /// <summary>Keeps accounts, battles and the transcript between runs; null keeps them in memory.</summary>
    public string? DataFolder { get; set; }

    /// <summary>The world to play in; null takes the one that is packaged for the client, if there is one.</summary>
    public WorldData? World { get; set; }

    /// <summary>Battles and their spoils follow from it; null takes another one each time.</summary>
    public int? Seed { get; set; }

    /// <summary>New keepers live through the story before the world is theirs.</summary>
    public bool TellsStory { get; set; }

    /// <summary>The game id in digests of the account platform, as the client's configuration has it.</summary>
    public string GameId { get; set; } = "8";

    public ProtocolSettings Protocol { get; set; } = ProtocolSettings.Current;

    /// <summary>Whether the transcript goes to the console, instead of staying in memory.</summary>
    public bool Prints { get; set; }
}
