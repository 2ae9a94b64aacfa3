/*
 * The first two signals ask for texts and are mapped to commands by FlyFacade; CharacterHeadFlyEnd
 * reports a finished flight, with character and object.
 */
namespace Game;

/// <summary>Requests for floating texts.</summary>
public class FlySignal : SignalSet
{
    public Signal<uint, object?[]> FlyString => getSignal<uint, object?[]>(nameof(FlyString));

    public Signal<uint, object?[]> CharacterHeadFlyString => getSignal<uint, object?[]>(nameof(CharacterHeadFlyString));

    public Signal<uint, object?[]> CharacterHeadFlyEnd => getSignal<uint, object?[]>(nameof(CharacterHeadFlyEnd));
}
