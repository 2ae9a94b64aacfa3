namespace Game;

/// <summary>The client configuration, held for the run.</summary>
public class ConfigFile : QVSingleton<ConfigFile>
{
    public int CodeVer { get; private set; }

    public string GameId { get; private set; } = "8";
}
