namespace Game;

/// <summary>The effect that the login's windows have in common.</summary>
internal static class WindowEffect
{
    private const uint Id = 2000002;
    private static readonly Vector3 BeforeTheWindow = new(0, 0, -0.01f);

    public static void Add(SceneObject window) => _ = new QVG3dEffect(Id) { Parent = window, LocalPosition = BeforeTheWindow };
}
