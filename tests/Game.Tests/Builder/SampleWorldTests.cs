/*
 * Loads the main scene from the packages of the built sample world and checks that cameras, owner
 * and interface scales fit together.
 */
namespace Game.Tests;

public sealed class SampleWorldTests : IDisposable
{
    private readonly DataFolders folders = new();

    public SampleWorldTests() => Folders.Packaged = SampleWorld.Folder + "/packaged";

    public void Dispose() => folders.Dispose();

    [Fact]
    public void The_main_scene_stands_complete()
    {
        // The shared packages come first, then the scene, so that what the scene refers to is
        // already open.
        foreach (var shared in Directory.GetFiles(Folders.Packaged + "/Resource/shared"))
            Package.Open(shared);
        Package.Open(Folders.Packaged + "/Resource/Scene/go.asset");
        Package.Open(Folders.Packaged + "/Resource/zlanguage/EN/lan/main.asset");
        Assert.True(Scenes.Load("go"));

        var app = SceneObject.FindActive<LogicApp>()!;
        var root = app.UIRoot.GetComponent<WeUIRoot>()!;
        Assert.Same(Camera.Main, app.MainCamera);
        Assert.Same(app.Owner, app.MainCamera.Owner.Parent!.Parent);
        // An anchor's scale undoes SourceScale: at 2 it would have to be 0.5.
        Assert.All(root.UIAnchors, anchor => Assert.Equal(new Vector3(1, 1, 1), anchor!.WorldScale * QVAdapt.instance.SourceScale));
        Assert.Equal(new Vector3(1, 1, 1), root.hudRoot!.WorldScale);
    }
}
