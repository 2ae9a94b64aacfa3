namespace Game;

/// <summary>Brings the opening of features up.</summary>
public class UnLockFacade : QVFacade
{
    public override void Startup()
    {
    }
}
