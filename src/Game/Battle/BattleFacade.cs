namespace Game;

/// <summary>Brings the battles up: their panels and commands.</summary>
public class BattleFacade : QVFacade
{
    public override void Startup()
    {
    }
}
