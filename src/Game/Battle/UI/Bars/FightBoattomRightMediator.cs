/*
 * Keeps the button for changing fighters in step with the battle's buff functions and answers its
 * click. Obstacle decides both: a function that enables the change outranks one that disables it,
 * so the latter counts only when the former is absent. It is worked out anew at each use, so
 * colour and click can differ if buffs change in between.
 */
namespace Game;

/// <summary>Opens the choice of another fighter, or says what speaks against it this turn.</summary>
public class FightBoattomRightMediator() : FightPartMediator<FightBoattomRightView>(EUIFightUIModel.eFightBottomRight)
{
    private const int ChangeFighter = 4;

    /// <summary>What forbids a change; nothing when one is possible.</summary>
    private static BuffFunInfo? Obstacle => battle.battleNopModel is var functions && functions.GetBuffFunInfo((uint)EBuffFun.eBuff_Enabled_Change) is null
        ? functions.GetBuffFunInfo((uint)EBuffFun.eBuff_Disabled_Change)
        : null;

    public override void SetFightUIAction(int eui, bool show)
    {
        if (eui == EUIFightUIModel.eFightBottomRight && show)
            SetEnableColor(Obstacle != null);
        base.SetFightUIAction(eui, show);
    }

    public void SetEnableColor(bool isForbidden) => View.Alive()?.SetEnableColor(isForbidden);

    protected override void Listen()
    {
        base.Listen();
        View?.signals?.onClickChangeEudemon.AddListener(OnClickChangeEudemon);
    }

    protected override void Shown(object?[] args) => View.Alive()?.m_ChangeBtn.Alive()?.Owner.SetActive(!battle.IsWatch);

    private void OnClickChangeEudemon()
    {
        // An obstacle with an empty tip makes the click do nothing at all.
        if (Obstacle is not { } obstacle)
            GameInstance.signals.commanUI.Show.Dispatch(BattleDefine.ChooseFighterPanel, [new object?[] { ChangeFighter }]);
        else if (obstacle.tip.Length > 0)
            Lifetimes.Battle.Start(PopupHelper.ShowBattleTipQueue(obstacle.tip, null));
    }
}
