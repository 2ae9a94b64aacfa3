/*
 * Maps EnterStartSceneCommand to the opened signal before dispatching it, so that the scene's name
 * reaches the command.
 */
namespace Game;

/// <summary>Brings the client's first scene up.</summary>
public class StartFacade : QVFacade
{
    public const string FirstScene = "start";

    public override void Startup()
    {
        var opened = GameInstance.signals.GetSignal("StartSignal", "opened");
        commandMap.Map<EnterStartSceneCommand>(opened, true);
        opened.Dispatch([FirstScene]);
    }
}
