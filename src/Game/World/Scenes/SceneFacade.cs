namespace Game;

/// <summary>The place of scene switching among the features. None of its commands is built yet, so it maps nothing.</summary>
public class SceneFacade : QVFacade
{
    public override void Startup()
    {
    }
}
