/*
 * Slides the name plate of an ability onto the screen for the combatant that used it. OnShow takes
 * the combatant's id and the ability's id from its arguments and hands them to AbilityStart, which
 * looks up the name and sends the view to the side of that combatant.
 */
namespace Game;

/// <summary>Tells the name of an ability on the side of its owner. Each side has one of these.</summary>
public class AbilityMediator : UITemplateMediator<AbilityView>
{
    private const float ShownAt = 150;
    private const int SlideSeconds = 1;

    public override void OnShow(object?[]? args)
    {
        base.OnShow(args);
        if (args is [IConvertible character, IConvertible ability, ..])
            AbilityStart(Convert.ToUInt32(character), Convert.ToUInt32(ability));
    }

    public void AbilityStart(uint character, uint ability)
    {
        if (View.Alive() is not { } view || GameInstance.confgis.cfgAbilityEffectMgr.GetConfig(ability) is not { } row)
            return;
        view.SetName(StringHelper.ParseText(row.name) ?? "");
        // The hero's group slides to local x 150, the enemy's to -150; an id in neither group
        // leaves the plate where it is.
        if (GameInstance.model.battle.IsHeroGroupObj(character))
            view.Appear(ShownAt, SlideSeconds);
        else if (GameInstance.model.battle.IsEnemyGroupObj(character))
            view.Appear(-ShownAt, SlideSeconds);
    }

    public void BattleOut()
    {
    }
}
