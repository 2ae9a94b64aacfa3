namespace Game;

/// <summary>The place of the floating combat texts among the features. Their panel is not built yet, so it registers none.</summary>
public class FlyFacade : QVFacade
{
    public override void Startup()
    {
    }
}
