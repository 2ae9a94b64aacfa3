namespace Game;

/// <summary>The place of the story dialogs among the features. Their panels are not built yet, so it registers none.</summary>
public class DialogFacade : QVFacade
{
    public override void Startup()
    {
    }
}
