namespace Game;

/// <summary>The lucky draw. Scripts start it, set up its stage and open its windows.</summary>
public class LuckyDrawFacade : QVFacade
{
    public override void Startup()
    {
        LuckyDrawService.instance.Init();
        GameInstance.ui.RegiestUI(EUIPanel.eLuckyDraw, new LuckyDrawMediator(), EUIAnchor.eCenter, 0);
        commandMap.Map<EnterSkillBagCommand>(GameInstance.signals.luckyDraw.enterSkillBag);
    }
}
