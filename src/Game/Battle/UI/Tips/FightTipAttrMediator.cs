/*
 * Works out which two attributes a creature has at the moment, passes them to the view, and hides
 * the tip when the creature disappears.
 */
namespace Game;

/// <summary>Opens the tip about a creature's attributes, which closes when the creature leaves.</summary>
public class FightTipAttrMediator : TipBaseMediator<FightTipAttrView>
{
    public override void OnShow(object?[]? args)
    {
        var character = args?.ElementAtOrDefault(1) as BattleCharacter;
        character?.signals.DisAppear.ListenDuring(View!.Showing, DisAppearBattleObj);
        if (args is [IConvertible type, ..])
            SetAttrTip(Convert.ToUInt32(type), character);
        // The base gets only the position, the third argument, or zero without one.
        base.OnShow([args?.ElementAtOrDefault(2) as Vector3? ?? Vector3.Zero]);
    }

    public void SetAttrTip(uint type, BattleCharacter? character)
    {
        if (GameInstance.confgis.cfgEudemonBaseMgr.GetConfig(type) is not { } kind)
            return;
        var (first, second) = (kind.attr_1, kind.attr_2);
        if (character?.attrBattleCharacter is { } changed)
        {
            first = first == changed.removeAttr ? 0 : first;
            second = second == changed.removeAttr ? 0 : second;
            // The added attribute takes the first free place, and only one. With (3, 5), 3 removed
            // and 7 added, the result is (7, 5); with both places taken it is dropped.
            if (first == 0)
                first = changed.addAttr;
            else if (second == 0)
                second = changed.addAttr;
        }
        View.Alive()?.SetAttrTipComBatAttr(first, second);
    }

    public void DisAppearBattleObj(uint id) => GameInstance.signals.commanUI.Hide.Dispatch(EUIPanel.eFightUITipAttr);
}
