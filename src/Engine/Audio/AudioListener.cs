namespace Engine;

/// <summary>Where the player hears: the one running listener sets how loud everything is. A minimized game is silent.</summary>
public sealed class AudioListener : Component
{
    private bool isPaused;

    [Stored] public float Volume { get; set; } = 1;

    protected internal override void OnFrame() => AudioMixer.Volume = isPaused ? 0 : Volume;

    protected internal override void OnPause(bool paused) => isPaused = paused;
}
