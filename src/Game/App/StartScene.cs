namespace Game;

/// <summary>Test behaviour: loads a level and reports its progress.</summary>
public class StartScene : Component
{
    private SceneLoad? load;

    protected override void OnStart() => load = Scenes.LoadAsync("shoulie1");

    protected override void OnFrame()
    {
        if (load is not null)
            EngineLog.Info($"{load.Progress} : {Clock.Now}");
    }
}
