namespace Game;

/// <summary>A combatant's ability takes effect: its side of the screen tells its name.</summary>
public class AbilityStartCommand : Command
{
    public override void GetHandle(object?[] args)
    {
        if (args is not [uint id, _, ..])
            return;
        var battle = GameInstance.model.battle;
        if (battle.IsHeroGroupObj(id))
            GameInstance.signals.battle.showFightUI.Dispatch(EUIFightUIModel.eAbilityLeft, args);
        else if (battle.IsEnemyGroupObj(id))
            GameInstance.signals.battle.showFightUI.Dispatch(EUIFightUIModel.eAbilityRight, args);
    }
}
