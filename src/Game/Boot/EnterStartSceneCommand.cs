namespace Game;

/// <summary>Enters the scene that the signal names; it is there before any package.</summary>
public class EnterStartSceneCommand : Command
{
    public override void GetHandle(object?[] args)
    {
        Builtin.RegisterScenes();
        if (args is [string scene])
            Scenes.Load(scene);
    }
}
