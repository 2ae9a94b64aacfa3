namespace Game;

/// <summary>Signals of a combatant.</summary>
public class BattleCharacterSignal : CharacterSignal
{
    /// <summary>An ability takes effect: the combatant, the ability.</summary>
    public Signal<uint, uint> AbilityStart => getSignal<uint, uint>(nameof(AbilityStart));
}
