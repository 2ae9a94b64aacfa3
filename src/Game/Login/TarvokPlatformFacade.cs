namespace Game;

/// <summary>Brings the windows of the account platform up.</summary>
public class TarvokPlatformFacade : QVFacade
{
    public override void Startup()
    {
    }
}
