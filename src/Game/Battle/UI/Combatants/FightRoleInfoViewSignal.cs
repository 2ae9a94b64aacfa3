namespace Game;

/// <summary>A row of buffs opens (true) or closes.</summary>
public class FightRoleInfoViewSignal : SignalSet
{
    public Signal<bool> OnClickBuffList => getSignal<bool>(nameof(OnClickBuffList));

    public Signal<bool> OnClickAreaBuffList => getSignal<bool>(nameof(OnClickAreaBuffList));
}
