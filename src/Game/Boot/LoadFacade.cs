namespace Game;

/// <summary>Brings up the game managers and the login windows once the main scene stands.</summary>
public class LoadFacade : QVFacade
{
    public override void Init() => Log.Write(LogLevel.INFO, "[INFO] startup LoadFacade", []);

    public override void Startup()
    {
        var updateEnd = GameInstance.signals.load.updateEnd;
        commandMap.Map<LoadResCommand>(updateEnd, true);
        updateEnd.Dispatch();
    }
}
