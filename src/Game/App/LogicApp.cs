namespace Game;

/// <summary>
/// The root of the main scene. It outlives every scene change, and all per-frame work of the client enters through it.
/// </summary>
public class LogicApp : AppRoot
{
    [Stored] public SceneObject? UIRoot;
    [Stored] public SceneLoadManager? sceneLoadManager;

    public static new LogicApp? instance { get; set; }

    public SceneObject GetTransform() => Owner;
}
