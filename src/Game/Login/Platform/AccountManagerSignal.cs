namespace Game;

/// <summary>Signals of the account window's view.</summary>
public class AccountManagerSignal : SignalSet
{
    /// <summary>Account, password and new password.</summary>
    public Signal<string, string, string> changeMission => getSignal<string, string, string>(nameof(changeMission));
}
