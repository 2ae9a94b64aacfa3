namespace Sample.Gallery;

/// <summary>Shows a stage only while its page is open.</summary>
public sealed class StageCurtain : Component
{
    public SceneObject? Stage { get; set; }

    protected override void OnEnabled() => Stage.Alive()?.SetActive(true);

    protected override void OnDisabled() => Stage.Alive()?.SetActive(false);

    protected override void OnDestroyed() => Stage.Alive()?.Destroy();
}
