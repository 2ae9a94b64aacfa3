namespace Game;

/// <summary>Clicks on what the account platform keeps over the login screen.</summary>
public class XKWelcomeViewSignal : SignalSet
{
    public Signal UserCall => getSignal(nameof(UserCall));
}
