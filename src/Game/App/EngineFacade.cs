namespace Game;

/// <summary>Maps the application's own signals to their commands.</summary>
public class EngineFacade : QVFacade
{
    public override void Startup()
    {
        var engine = GameInstance.signals.engine;
        commandMap.Map<KeyBindCommand>(engine.started);
        commandMap.Map<MouseBindCommand>(engine.started); // a signal has one command, so only the pointer gets bound
        commandMap.Map<FirestEnterSceneCommand>(engine.InitComplete);
    }
}
