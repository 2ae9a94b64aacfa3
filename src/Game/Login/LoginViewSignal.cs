namespace Game;

/// <summary>Signals of the login window's view; it has none of its own.</summary>
public class LoginViewSignal : SignalSet
{
}
