namespace Game;

/// <summary>The talk of battle cut-scenes. Only who plays one starts it.</summary>
public class CutSceneFacade : QVFacade
{
    public override void Startup() => GameInstance.ui.RegiestUI(EUIPanel.eCutSceneDialog, new CutSceneMediator(), EUIAnchor.eCenter, 0);
}
