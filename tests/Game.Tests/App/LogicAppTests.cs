/*
 * Builds the main scene by hand, lets the host run a few steps, and checks that its root raises
 * the started signal once and is still alive after another scene has been loaded.
 */
namespace Game.Tests;

public class LogicAppTests
{
    [Fact]
    public void The_root_starts_the_client_and_outlives_the_main_scene()
    {
        using var folders = new DataFolders();
        using var log = new CapturedLog();
        var started = 0;
        // The listener has to be there before the scene is built, or a signal raised while the
        // root wakes would go uncounted.
        GameInstance.signals.engine.started.AddListener(() => started++);

        var root = BuildMainScene();
        Host.Step(3);

        Assert.Same(root, LogicApp.instance);
        Assert.Equal(1, started);
        Assert.Equal(GameSceneType.LoginScene, GameInstance.scene.CurSceneType);
        Assert.Same(root.MainCamera.Owner.Parent, QVCamera.instance.mainTransform);
        Assert.Equal(640, QVAdapt.instance.UI_Height);

        Scenes.Register("empty", () => { });
        Scenes.Load("empty"); // no scene of the game has been entered, so the root leaves the event alone
        Host.Step(3);
        Assert.NotNull(LogicApp.instance.Alive());
        Assert.Empty(log.Lines);
    }

    private static LogicApp BuildMainScene()
    {
        // The owner sleeps until Wake below, so the root finds its cameras and UI root assigned
        // when it starts.
        var owner = SceneObject.CreateAsleep("LogicApp");
        var eye = new SceneObject("Main Camera", new SceneObject("Rig", owner)) { Tag = Camera.MainTag };
        var root = owner.AddComponent<LogicApp>();
        root.MainCamera = eye.AddComponent<Camera>();
        root.UICamera = new SceneObject("UI Camera", owner).AddComponent<Camera>();
        root.UIRoot = new SceneObject("UI Root", owner);
        root.UIRoot.AddComponent<WeUIRoot>();
        owner.Wake();
        return root;
    }
}
