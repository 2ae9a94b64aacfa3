namespace Game;

/// <summary>The place of the account platform among the features. Its windows are not built yet, so it registers none.</summary>
public class TarvokPlatformFacade : QVFacade
{
    public override void Startup()
    {
    }
}
