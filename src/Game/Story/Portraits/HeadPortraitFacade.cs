namespace Game;

/// <summary>The portraits and frames that stand for the hero. Scripts start it and tell which ones he owns.</summary>
public class HeadPortraitFacade : QVFacade
{
    private HeadPortraitService m_HeadPortraitService = null!;

    public override void Init() => m_HeadPortraitService = HeadPortraitService.instance;

    public override void Startup()
    {
        m_HeadPortraitService.Init();
        GameInstance.ui.RegiestUI(EUIPanel.eHeadPortrait, new HeadPortraitMediator(), EUIAnchor.eCenter, 0);
    }
}
