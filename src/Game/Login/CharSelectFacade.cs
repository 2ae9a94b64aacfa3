namespace Game;

/// <summary>The creation of a role. Scripts bring it up before they show the window.</summary>
public class CharSelectFacade : QVFacade
{
    public override void Startup()
    {
        CharSelectService.instance.Init();
        GameInstance.ui.RegiestUI(EUIPanel.eChooseRoleUI, new ChooseRoleMediator(), EUIAnchor.eCenter, 0);
    }
}
