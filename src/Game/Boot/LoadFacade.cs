namespace Game;

/// <summary>Brings up the game managers and the login windows once the main scene stands.</summary>
public class LoadFacade : QVFacade
{
    public override void Init() => Log.Write(LogLevel.INFO, "[INFO] startup LoadFacade", []);

    public override void Startup() => throw new NotSupportedException("Loading the main scene's managers is not built yet");
}
