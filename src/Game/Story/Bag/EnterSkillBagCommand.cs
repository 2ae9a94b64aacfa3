namespace Game;

/// <summary>Opens the window of skill books. It returns to the panel that it returned to last.</summary>
public class EnterSkillBagCommand : Command
{
    public override void GetHandle(object?[] args) => GameInstance.signals.commanUI.Show.Dispatch(EUIPanel.eMagicBag, []);
}
