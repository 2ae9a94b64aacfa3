using System.Collections;

namespace Game;

/// <summary>Phase 10: when all has been seen, the battle's screen closes. Scripts lead out of the battle.</summary>
public class BattleEndComand : Command
{
    private static readonly uint[] closedParts =
    [
        EUIFightUIModel.eFightHeadTopLeft, EUIFightUIModel.eFightHeadTopRight, EUIFightUIModel.eFightHeadTop,
        EUIFightUIModel.eFightBottom, EUIFightUIModel.eFightBottomRight, EUIFightUIModel.eFightMagic, EUIFightUIModel.eAbilityRight,
        EUIFightUIModel.eAbilityLeft, EUIFightUIModel.eFightRoleInfoLeft, EUIFightUIModel.eFightRoleInfoRight,
    ];

    public override void GetHandle(object?[] args) => Lifetimes.Battle.Start(End());

    private static IEnumerator End()
    {
        while (GameInstance.scene.IsLoading || !BattleDisplayerMgr.instance.IsEnd())
            yield return null;
        // It may have ended before anybody entered.
        BattleStartComand.LetLoadingScreenClose();
        GameSpeed.instance.Chosen = 1;
        // An order that got no answer gets none any more, and must not cover the result. Who is led out now waits for something new.
        PopupHelper.ChangeWaitState(false, 0, true);
        GameInstance.signals.battle.battleEndEffectEnd.Dispatch();
        CloseScreen();
    }

    /// <summary>Closes all that a battle shows over the ring.</summary>
    public static void CloseScreen()
    {
        foreach (var part in closedParts)
            GameInstance.signals.battle.hideFightUI.Dispatch(part);

        var panels = GameInstance.signals.commanUI;
        panels.Hide.Dispatch(BattleDefine.SettingsPanel);
        panels.Hide.Dispatch(BattleDefine.ChooseFighterPanel);
        panels.Close.Dispatch(EUIPanel.eFriend, true);
        panels.Hide.Dispatch(BattleDefine.FightPanel);
        panels.Hide.Dispatch(EUIPanel.eFightUITipAttr);
        panels.Hide.Dispatch(EUIPanel.eFightUITipBuff);
        panels.Hide.Dispatch(EUIPanel.eFightUITipMagic);
        panels.Hide.Dispatch(EUIPanel.eFightWait);
    }
}
