namespace Game;

/// <summary>Signals of the server list's view; it has none of its own.</summary>
public class ServerListViewSignal : SignalSet
{
}
