namespace Game;

/// <summary>Signals of the application itself: the main scene runs, the role's data is in, the login is complete.</summary>
public class EngineSignal : SignalSet
{
    public Signal started => getSignal(nameof(started));

    public Signal InitComplete => getSignal(nameof(InitComplete));

    public Signal LoginSuccess => getSignal(nameof(LoginSuccess));
}
