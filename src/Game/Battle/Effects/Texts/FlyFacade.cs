namespace Game;

/// <summary>Floating combat texts.</summary>
public class FlyFacade : QVFacade
{
    public override void Startup()
    {
        Log.Write(LogLevel.INFO, "==========>>>初始化飘字模块", []);
        GameInstance.ui.RegiestUI(EUIPanel.eFly, new FlyMediator(), EUIAnchor.eCenter, 0);
        var signals = GameInstance.signals;
        commandMap.Map<FlyStringCommand>(signals.fly.FlyString);
        commandMap.Map<CharacterHeadFlyStringCommand>(signals.fly.CharacterHeadFlyString);
        // While the panel is being made only one text would survive, so it is there before the first.
        signals.battle.battleStart.AddListener(static (_, _) =>
        {
            Lifetimes.Battle.AtEnd(static () => GameInstance.signals.commanUI.Hide.Dispatch(EUIPanel.eFly));
            GameInstance.signals.commanUI.Show.Dispatch(EUIPanel.eFly, null);
        });
    }
}
