namespace Game;

/// <summary>Brings the story dialogs up.</summary>
public class DialogFacade : QVFacade
{
    public override void Startup()
    {
    }
}
