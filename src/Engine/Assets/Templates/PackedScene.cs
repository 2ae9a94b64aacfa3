namespace Engine;

/// <summary>A scene inside an open package. It can be loaded by name until the package is unloaded.</summary>
internal sealed class PackedScene(Package package, string name) : ISceneSource
{
    /// <summary>Meshes and pictures are read by a worker: all at once they would hold up the picture.</summary>
    public IWaitable? Prepare() => package.GetAllAsync();

    public void Build() => package.BuildScene(name);
}
