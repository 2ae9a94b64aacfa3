namespace Engine;

/// <summary>A scene inside an open package. It can be loaded by name until the package is unloaded.</summary>
internal sealed class PackedScene(Package package, string name) : ISceneSource
{
    /// <summary>The kind of the scenes in package tables. They are built into the world, never taken out as assets.</summary>
    public const string Code = "scene";

    public IWaitable? Prepare() => null;

    public void Build() => package.BuildScene(name);
}
