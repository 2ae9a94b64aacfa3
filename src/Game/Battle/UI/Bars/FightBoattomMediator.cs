/*
 * Turns a click on the last-skill button into an order through FightOrders, with LastMagicType as
 * the skill, and ignores the click unless FightOrders.AreMiddlesTaken holds.
 */
namespace Game;

/// <summary>The mediator of the last-skill bar.</summary>
public class FightBoattomMediator() : FightPartMediator<FightBoattomView>(EUIFightUIModel.eFightBottom)
{
    public uint LastMagicType = FightOrders.LastSkill;

    public void OnClickLastSkill()
    {
        if (FightOrders.AreMiddlesTaken)
            FightOrders.UseSkill(LastMagicType);
    }

    protected override void Listen()
    {
        base.Listen();
        View?.signals?.onClickLastSkill.AddListener(OnClickLastSkill);
    }
}
