namespace Game;

/// <summary>Signals of the registration window's view.</summary>
public class RegisterSignal : SignalSet
{
    /// <summary>Account and password.</summary>
    public Signal<string, string> register => getSignal<string, string>(nameof(register));
}
