namespace Game;

/// <summary>Brings the open world up: its panels and the commands of scene switching.</summary>
public class SceneFacade : QVFacade
{
    public override void Startup()
    {
    }
}
