namespace Game;

/// <summary>Signals about world objects that the player deals with.</summary>
public class ObjSignals : SignalSet
{
    public Signal<QVGameObject> Talk => getSignal<QVGameObject>(nameof(Talk));

    public Signal<QVGameObject> Down => getSignal<QVGameObject>(nameof(Down));

    public Signal<QVGameObject> DisAppear => getSignal<QVGameObject>(nameof(DisAppear));
}
