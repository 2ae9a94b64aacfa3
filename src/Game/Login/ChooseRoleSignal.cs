namespace Game;

/// <summary>Signals of the role window's view.</summary>
public class ChooseRoleSignal : SignalSet
{
    public Signal RandomName => getSignal(nameof(RandomName));

    public Signal<string> RegisterRole => getSignal<string>(nameof(RegisterRole));
}
