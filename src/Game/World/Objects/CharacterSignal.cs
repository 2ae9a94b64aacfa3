namespace Game;

/// <summary>Signals of a character: those of every world object, and its buffs. Each begins with the character's id.</summary>
public class CharacterSignal : QVGameObjectSignal
{
    public Signal<uint, BuffItem> AddBuff => getSignal<uint, BuffItem>(nameof(AddBuff));

    public Signal<uint, BuffItem> RemoveBuff => getSignal<uint, BuffItem>(nameof(RemoveBuff));

    public Signal<uint, uint> TryRemoveBuff => getSignal<uint, uint>(nameof(TryRemoveBuff));

    /// <summary>A buff took the place of another, whose id comes last.</summary>
    public Signal<uint, BuffItem, uint> UpdateBuff => getSignal<uint, BuffItem, uint>(nameof(UpdateBuff));
}
