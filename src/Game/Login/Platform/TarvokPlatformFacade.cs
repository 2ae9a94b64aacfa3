/*
 * Ties each account window's panel id to one new mediator when Startup runs. The mediators open
 * and close each other by dispatching these same ids to Panels.Show and Panels.Hide.
 */
namespace Game;

/// <summary>The account platform's place among the features: its windows.</summary>
public class TarvokPlatformFacade : QVFacade
{
    public override void Startup()
    {
        Register(EUIPanel.eTarvokPlatformLoginType, new TarvokPlatformLoginTypeMediator());
        Register(EUIPanel.eXKAccountEnter, new XKAccountEnterMediator());
        Register(EUIPanel.eXKLogin, new TarvokPlatformLoginMediator());
        Register(EUIPanel.eXKRegist, new TarvokPlatformRegistMediator());
        Register(EUIPanel.eXKWelcome, new XKWelcomeMediator());
        Register(EUIPanel.eXKAccCenter, new XKAccountCenterMediator());
        Register(EUIPanel.eXKChangeACC, new XKChangeAccMediator());
        Register(EUIPanel.eXKBind, new XKBindMediator());
    }

    /// <summary>
    /// Gives all the account windows the same centre anchor and the same last argument, so that
    /// Startup only has to pair ids with mediators.
    /// </summary>
    private static void Register(uint panel, UIBaseMediator window) => GameInstance.ui.RegiestUI(panel, window, EUIAnchor.eCenter, 0);
}
