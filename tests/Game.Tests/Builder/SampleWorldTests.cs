using Sample.Builder;

namespace Game.Tests;

public sealed class SampleWorldTests : IDisposable
{
    private readonly string target = Directory.CreateTempSubdirectory().FullName;

    public void Dispose() => Directory.Delete(target, true);

    [Fact]
    public void The_sample_world_builds_and_its_main_scene_stands_complete()
    {
        Host.StartHeadless();
        var build = new Build(Path.Combine(House(), "sample"), target);
        Assert.True(build.Run(), string.Join('\n', build.Errors));

        foreach (var shared in Directory.GetFiles(Path.Combine(target, "packaged/Resource/shared")))
            Package.Open(shared);
        Package.Open(Path.Combine(target, "packaged/Resource/Scene/go.asset"));
        Package.Open(Path.Combine(target, "packaged/Resource/zlanguage/EN/lan/main.asset"));
        Assert.True(Scenes.Load("go"));

        var app = SceneObject.FindActive<LogicApp>()!;
        var root = app.UIRoot.GetComponent<WeUIRoot>()!;
        Assert.Same(Camera.Main, app.MainCamera);
        Assert.Same(app.Owner, app.MainCamera.Owner.Parent!.Parent);
        Assert.All(root.UIAnchors, anchor => Assert.Equal(new Vector3(1, 1, 1), anchor!.WorldScale * QVAdapt.instance.SourceScale));
        Assert.Equal(new Vector3(1, 1, 1), root.hudRoot!.WorldScale);
    }

    private static string House()
    {
        var folder = AppContext.BaseDirectory;
        while (!File.Exists(Path.Combine(folder, "Game.slnx")))
            folder = Path.GetDirectoryName(folder)!;
        return folder;
    }
}
