namespace Game;

/// <summary>A combatant was made: its own signals get their commands, for as long as the battle lasts.</summary>
public class CreateBattleCharacterCommand : Command
{
    public override void GetHandle(object?[] args)
    {
        if (args is not [BattleCharacter { signals: BattleCharacterSignal signals }, ..])
            return;
        commandMap.Map<AddBuffCommand>(signals.AddBuff);
        commandMap.Map<RemoveBuffCommand>(signals.RemoveBuff);
        commandMap.Map<TryRemoveBuffCommand>(signals.TryRemoveBuff);
        commandMap.Map<UpdateBuffCommand>(signals.UpdateBuff);
        commandMap.Map<AbilityStartCommand>(signals.AbilityStart);
        commandMap.Map<AppearBattleCharacterCommand>(signals.Appear);
        commandMap.Map<DisAppearBattleCharacterCommand>(signals.DisAppear);
    }

    /// <summary>Takes the commands off again; the map would keep the combatant alive for the whole run.</summary>
    public static void Undo(BattleCharacter character, CommandMap map)
    {
        if (character.signals is not BattleCharacterSignal signals)
            return;
        foreach (var signal in (ReadOnlySpan<BaseSignal>)
            [signals.AddBuff, signals.RemoveBuff, signals.TryRemoveBuff, signals.UpdateBuff, signals.AbilityStart, signals.Appear, signals.DisAppear])
        {
            map.Unmap(signal);
        }
    }
}
