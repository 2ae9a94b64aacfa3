using System.Collections;

namespace Game;

/// <summary>The battle begins: its speed, its screen, and the choice of the first fighter when that is open.</summary>
public class BattleStartComand : Command
{
    private const int ChooseFirst = 1;
    private const uint MatchSpeedText = 465013;
    private const float MatchSpeed = 2;

    private static readonly uint[] parkedParts =
    [
        EUIFightUIModel.eFightUI, EUIFightUIModel.eFightHeadTop, EUIFightUIModel.eFightHeadTopLeft,
        EUIFightUIModel.eFightHeadTopRight, EUIFightUIModel.eFightMagic, EUIFightUIModel.eFightBottomRight,
    ];

    private static BattleModel battle => GameInstance.model.battle;

    public override void GetHandle(object?[] args)
    {
        GameInstance.scene.processText = 465027;
        battle.IsBattleIng = true;
        battle.isEnemySurrender = 0;
        SetSpeed();
        Lifetimes.Battle.Start(ShowFightPanels());
        Log.Write(LogLevel.INFO, BattleDefine.LogName, "======================战斗开始==================", null);

        if (!battle.IsWatch)
            AwaitFirstFighter();
        if (battle.IsWatch || battle.Battle_Type == BattleModel.Rejoined)
            JoinRunningBattle();
        if (args is [uint, uint seconds])
            GameInstance.signals.commanUI.Show.Dispatch(EUIPanel.eFightWait, [seconds]);
    }

    /// <summary>Matches between players have one speed for both.</summary>
    private static void SetSpeed()
    {
        if (battle.IsBattleReplay)
            battle.Speed = 1;
        else if ((MODE_BATTLE)battle.BattleMode is MODE_BATTLE.MODE_BATTLE_PVPEXERCISE or MODE_BATTLE.MODE_BATTLE_PVPSTEP or MODE_BATTLE.MODE_BATTLE_QIECUO)
            GameSpeed.instance.Chosen = float.TryParse(GameInstance.strConfgis.cfgStringMgr.GetConfig(MatchSpeedText)?.Content, out var speed) ? speed : MatchSpeed;
        else
            battle.Speed = battle.Speed;
    }

    private static void AwaitFirstFighter()
    {
        if (battle.GetBattleObjectData(battle.cacheBattleObject.heroId) is not { idFightEud: 0 })
        {
            GameInstance.scene.processText = 465028;
            return;
        }
        // Before the first entrance moves it, the camera would look wherever the scene left it.
        Lifetimes.Battle.Start(ShowHomeView());
        LetLoadingScreenClose();
        if (!battle.IsBattleReplay)
            Lifetimes.Battle.Start(ChooseFirstFighter());
    }

    private static void JoinRunningBattle()
    {
        LetLoadingScreenClose();
        foreach (var team in battle.cacheBattleObject.signalObjData)
            team.firstEudemonID = team.idFightEud;
        Lifetimes.Battle.Start(ShowHomeView());
    }

    /// <summary>The camera looks over a fighter's shoulder, and there is none before the ring stands.</summary>
    private static IEnumerator ShowHomeView()
    {
        while (GameInstance.scene.IsLoading)
            yield return null;
        yield return Lifetimes.Battle.Start(BattleHelper.ResetCamera());
    }

    /// <summary>There is something to see in the ring.</summary>
    public static void LetLoadingScreenClose() => Lifetimes.Battle.Start(UncoverRing());

    private static IEnumerator UncoverRing()
    {
        // A screen that has yet to open would not hear it.
        while (GameInstance.scene.IsLoading)
            yield return null;
        LogicApp.instance.Alive()?.sceneLoadManager.Alive()?.SetCanCloseFile();
    }

    private static IEnumerator ShowFightPanels()
    {
        yield return null;
        yield return null;
        // The screen opens with the ring, and at the first battle it may still be in the making.
        while (GameInstance.scene.IsLoading
            || battle.IsBattleIng && GameInstance.ui.GetUIControl(BattleDefine.FightPanel) is { IsLogicShow: true } screen && !screen.IsResourceLoaded())
        {
            yield return null;
        }
        var signals = GameInstance.signals.battle;
        // Who joins a running battle has heard its round by now.
        signals.showFightUI.Dispatch(EUIFightUIModel.eFightHeadTop, [(uint)Math.Max(1, battle.curRoundID), 1u]);
        signals.showFightUI.Dispatch(EUIFightUIModel.eFightHeadTopLeft, []);
        signals.showFightUI.Dispatch(EUIFightUIModel.eFightHeadTopRight, [battle.GetEnemyListData()]);
        foreach (var part in (ReadOnlySpan<uint>)
            [EUIFightUIModel.eFightMagic, EUIFightUIModel.eFightBottomRight, EUIFightUIModel.eFightRoleInfoLeft, EUIFightUIModel.eFightRoleInfoRight])
        {
            signals.showFightUI.Dispatch(part, []);
        }
        signals.setFightUIHide.Dispatch((int)EUIFightUIModel.eFightRoleInfoLeft);
        signals.setFightUIHide.Dispatch((int)EUIFightUIModel.eFightRoleInfoRight);
        GameInstance.signals.commanUI.Show.Dispatch(EUIPanel.eFightWait, []);
        if (battle.IsWatch || battle.Battle_Type == BattleModel.Rejoined)
        {
            signals.setFightUIStat.Dispatch([true, false, false, (byte)1]);
            yield break;
        }
        // The bars remember how the last battle left them; parked ones must begin anew.
        signals.setFightUIStat.Dispatch([false, false, false, (byte)0]);
        foreach (var part in parkedParts)
            signals.setFightUIHide.Dispatch((int)part);
    }

    private static IEnumerator ChooseFirstFighter()
    {
        while (GameInstance.scene.IsLoading)
            yield return null;
        if (!battle.IsFirstSendOrder)
            yield break;
        GameInstance.signals.commanUI.Show.Dispatch(BattleDefine.ChooseFighterPanel, [new object?[] { ChooseFirst }]);
    }
}
