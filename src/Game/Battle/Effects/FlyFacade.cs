namespace Game;

/// <summary>Brings the floating combat texts up.</summary>
public class FlyFacade : QVFacade
{
    public override void Startup()
    {
    }
}
