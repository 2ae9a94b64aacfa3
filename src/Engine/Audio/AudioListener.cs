namespace Engine;

/// <summary>Where the player hears: the one running listener sets how loud everything is.</summary>
public sealed class AudioListener : Component
{
    [Stored] public float Volume { get; set; } = 1;

    protected internal override void OnFrame() => AudioMixer.Volume = Volume;
}
