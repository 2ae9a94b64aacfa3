namespace Game;

/// <summary>Maps the scene signals to their commands.</summary>
public class SceneFacade : QVFacade
{
    public override void Startup()
    {
        var scene = GameInstance.signals.scene;
        commandMap.Map<EnterSceneCommand>(scene.switchScene);
        commandMap.Map<SwithcSceneCompleteCommand>(scene.switchComplete);
    }
}
