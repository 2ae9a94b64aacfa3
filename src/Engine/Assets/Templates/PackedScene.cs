namespace Engine;

/// <summary>A scene inside an open package. It can be loaded by name until the package is unloaded.</summary>
internal sealed class PackedScene(Package package, string name) : ISceneSource
{
    public IWaitable? Prepare() => null;

    public void Build() => package.BuildScene(name);
}
