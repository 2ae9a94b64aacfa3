namespace Sample.Gallery;

/// <summary>Shows the client's own world behind a gallery page while that page is open.</summary>
public sealed class ClientView : Component
{
    private ClientWorld world = null!;

    /// <summary>Called each time that the world comes into view.</summary>
    public Action? Opened { get; set; }

    /// <summary>Called when another page takes its place.</summary>
    public Action? Closed { get; set; }

    public bool IsReady { get; private set; }

    /// <summary>Only builds of the whole sample have the client's own scene.</summary>
    public static bool IsPossible => ResourceManager.GetResource(ResourceScene.ResTypeName, ClientStage.MainScene) != null;

    protected override void OnEnabled() => world = ClientWorld.Open();

    protected override void OnFrame()
    {
        if (IsReady || !world.IsReady)
            return;
        IsReady = true;
        world.Show(true);
        Opened?.Invoke();
    }

    protected override void OnDisabled()
    {
        if (!IsReady)
            return;
        IsReady = false;
        Closed?.Invoke();
        world.Show(false);
    }
}
