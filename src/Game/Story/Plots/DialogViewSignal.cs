namespace Game;

/// <summary>Signals of a dialog panel's view; it has none of its own.</summary>
public class DialogViewSignal : SignalSet
{
}
