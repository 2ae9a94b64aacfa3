using System.Collections;

namespace Sample.Gallery;

/// <summary>The client's main scene with the ground where strays fight. All pages that show it share one.</summary>
public sealed class ClientWorld : Component
{
    private const uint Battleground = 1010800;

    private static ClientWorld? open;

    private readonly List<SceneObject> shown = [];

    public bool IsReady { get; private set; }

    public static ClientWorld Open() => open.Alive() ?? (open = new SceneObject("Client world") { Persistent = true }.AddComponent<ClientWorld>());

    /// <summary>Lets the world show through the gallery, whose camera draws the client's boards as well.</summary>
    public void Show(bool isOpen)
    {
        foreach (var root in shown)
            root.Alive()?.SetActive(isOpen);
        Camera.ForLayer(WidgetEvents.WidgetLayer)?.Clear = isOpen ? ClearMode.Depth : ClearMode.Color;
    }

    protected override void OnStart() => StartRoutine(Prepare());

    private IEnumerator Prepare()
    {
        var stage = ClientStage.Open(Folders.Packaged, Path.Combine(AppContext.BaseDirectory, "Scripts"), "");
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
        LogicApp.instance!.UICamera.Enabled = false;
        Show(false);
        IsReady = true;
    }
}
