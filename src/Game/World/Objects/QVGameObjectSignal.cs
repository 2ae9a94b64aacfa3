namespace Game;

/// <summary>Signals of one world object; each carries the object's id.</summary>
public class QVGameObjectSignal : SignalSet
{
    public Signal<uint> Appear => getSignal<uint>(nameof(Appear));

    public Signal<uint> DisAppear => getSignal<uint>(nameof(DisAppear));

    public Signal<uint> MainModelFinish => getSignal<uint>(nameof(MainModelFinish));
}
