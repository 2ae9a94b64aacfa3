/*
 * Runs the controls at the upper left of the battle: automatic fighting, speed and shop. Listen
 * ties the view's clicks to the handlers here, and Shown decides from battle mode, unlocks, replay
 * and watching which buttons appear. The two settings work differently: automatic fighting is
 * requested from the server and shown when setAutoFight arrives, while speed is set at once in the
 * battle model and the view. Clicks by someone who merely watches are ignored.
 */
namespace Game;

/// <summary>Asks the server for automatic fighting, and makes the battle faster.</summary>
public class FightHeadTopLeftMediator() : FightPartMediator<FightHeadTopLeftView>(EUIFightUIModel.eFightHeadTopLeft)
{
    private const uint AutoIsOn = 700011;
    private const uint AutoIsOff = 465040;
    private const float Fastest = 3;

    private static UnLockModel Functions => GameInstance.model.unLock;

    /// <summary>Matches between players have one speed for both.</summary>
    private static bool HasSpeed => (MODE_BATTLE)battle.BattleMode is not (MODE_BATTLE.MODE_BATTLE_PVPEXERCISE or MODE_BATTLE.MODE_BATTLE_PVPSTEP
        or MODE_BATTLE.MODE_BATTLE_PVPRANK or MODE_BATTLE.MODE_BATTLE_QIECUO);

    private static bool HasShop => (MODE_BATTLE)battle.BattleMode is MODE_BATTLE.MODE_BATTLE_CATCH or MODE_BATTLE.MODE_BATTLE_HUNTGROUD;

    /// <summary>The label follows the server.</summary>
    public void SetAutoFight(bool isbool)
    {
        if (GameInstance.strConfgis.cfgStringMgr.GetConfig(isbool ? AutoIsOn : AutoIsOff) is { } text)
            View.Alive()?.m_AutoFightLabel.Alive()?.Text = text.Content;
    }

    public void OnClickAutoFight()
    {
        if (battle.IsWatch)
            return;
        // A locked function gets its lock tip; otherwise the opposite of the present state is
        // requested, as long as the battle has no result. The label isn't touched here.
        if (!Functions.IsUnLock(EUnLockID.UseAutoFight))
            TellLock(EUnLockID.UseAutoFight);
        else if (battle.getBattleResult() is null)
            GameClient.SendSetAutoFight(!battle.IsAutoFight);
    }

    public void OnClickSpeed(float current)
    {
        if (battle.IsWatch)
            return;
        var (two, three) = (Functions.IsUnLock(EUnLockID.UseSpeed2), Functions.IsUnLock(EUnLockID.UseSpeed3));
        // The tip names the next speed still locked, and the click goes on to change the speed all
        // the same.
        if (!three)
            TellLock(two ? EUnLockID.UseSpeed3 : EUnLockID.UseSpeed2);
        var next = current + 1;
        // Steps up by one and wraps to 1 at the first speed that is too high or locked. With both
        // unlocked 1, 2, 3 is followed by 1; with speed 3 locked, 2 goes to 1; with both locked, 1
        // stays 1.
        if (next > Fastest || next > 2 && !three || next > 1 && !two)
            next = 1;
        battle.Speed = next;
        View.Alive()?.SetSpeed(next);
    }

    public void OnClickShop()
    {
        if (!battle.IsWatch)
            GameInstance.signals.commanUI.Show.Dispatch(BattleDefine.ShopPanel, [1, 1]);
    }

    public void BattleOut()
    {
    }

    protected override void Listen()
    {
        if (View?.signals is { } clicks)
        {
            clicks.onClickAutoFight.AddListener(OnClickAutoFight);
            clicks.onClickSpeed.AddListener(OnClickSpeed);
            clicks.onClickShop.AddListener(OnClickShop);
        }
        base.Listen();
        signals.setAutoFight.AddListener(SetAutoFight);
    }

    protected override void Shown(object?[] args)
    {
        SetAutoFight(battle.IsAutoFight);
        if (View.Alive() is not { } view)
            return;
        Show(view.m_AutoFightBtn, !battle.IsBattleReplay && Functions.IsUnLock(EUnLockID.LookAutoFight));
        Show(view.m_SpeedBtn, HasSpeed && Functions.IsUnLock(EUnLockID.UseSpeed1));
        Show(view.m_ShopBtn, HasShop && Functions.IsUnLock(EUnLockID.DaojuStore));
        view.mGrid.Alive()?.RepositionLater();
        view.SetSpeed(battle.Speed);
        // Hiding the grid for watchers overrides whatever was decided for the single buttons
        // above.
        view.mGrid.Alive()?.Owner.SetActive(!battle.IsWatch);

        static void Show(Button? button, bool shown) => button.Alive()?.Owner.SetActive(shown);
    }

    private static void TellLock(uint function)
    {
        // A function without an unlock row gets no tip.
        if (Functions.GetUnLockConfig(function) != null)
            GameInstance.signals.unLock.ShowLockTip.Dispatch(function);
    }
}
