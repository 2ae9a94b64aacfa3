using System.Collections;

namespace Sample.Gallery;

/// <summary>Shows the client's main scene, with a piece of the world, behind a gallery page while that page is open.</summary>
public sealed class ClientView : Component
{
    private const uint Battleground = 1010800;

    private readonly List<SceneObject> shown = [];
    private ClientStage? stage;

    /// <summary>Called once, when everything stands.</summary>
    public Action? Opened { get; set; }

    public bool IsReady { get; private set; }

    /// <summary>Only builds of the whole sample have the client's own scene.</summary>
    public static bool IsPossible => ResourceManager.GetResource(ResourceScene.ResTypeName, ClientStage.MainScene) != null;

    protected override void OnEnabled() => Show(true);

    protected override void OnDisabled() => Show(false);

    protected override void OnStart() => StartRoutine(Open());

    protected override void OnDestroyed()
    {
        foreach (var root in shown)
            root.Destroy();
        LogicApp.instance.Alive()?.Owner.Destroy();
        stage.Alive()?.Owner.Destroy();
    }

    private IEnumerator Open()
    {
        stage = ClientStage.Open(Folders.Packaged, Path.Combine(AppContext.BaseDirectory, "Scripts"), "");
        while (!stage.IsReady)
            yield return null;
        var level = (ResourceScene)ResourceManager.LoadResource(ResourceScene.ResTypeName, Battleground, null)!;
        while (!level.IsToAssets)
            yield return null;
        var load = Scenes.LoadAsync(level.SceneName, true);
        while (!load.Done)
            yield return null;
        // The application itself goes on: other pages load through it.
        shown.AddRange([SceneObject.FindActive("CJ")!, QVCamera.instance.mainTransform!, QVObjectModel.ObjectParent, UIInstance.Root!.hudRoot!]);
        Show(Owner.ActiveInHierarchy);
        IsReady = true;
        Opened?.Invoke();
    }

    private void Show(bool isOpen)
    {
        foreach (var root in shown)
            root.Alive()?.SetActive(isOpen);
        // The client's world shows through the gallery, whose camera draws the client's boards as well.
        LogicApp.instance.Alive()?.UICamera.Enabled = false;
        if (shown.Count > 0 && Camera.ForLayer(WidgetEvents.WidgetLayer) is { } widgets)
            widgets.Clear = isOpen ? ClearMode.Depth : ClearMode.Color;
    }
}
