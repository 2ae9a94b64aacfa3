/*
 * Raises IsLoading before the coroutine starts, since that may first wait for a running switch;
 * args[0] must be a boxed uint.
 */
namespace Game;

/// <summary>Starts a scene switch.</summary>
public class EnterSceneCommand : Command
{
    public override void GetHandle(object?[] args)
    {
        var (scene, id) = (GameInstance.scene, (uint)args[0]!);
        scene.IsLoading = true;
        Log.Write(LogLevel.WARN, "进入场景ID:{0}", [id]);
        CoroutineManager.StartCoroutine(scene.PlayChangeSceneMovie(id));
    }
}
