namespace Game;

/// <summary>Signals of the role-creation window.</summary>
public class RoleChooseSignal : SignalSet
{
    public Signal<string> setRandomName => getSignal<string>(nameof(setRandomName));
}
