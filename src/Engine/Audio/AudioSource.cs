namespace Engine;

/// <summary>Plays one clip at a time. Without a sound device it keeps time all the same.</summary>
public sealed class AudioSource : Component
{
    private readonly Voice voice = new();

    [Stored]
    public AudioClip? Clip
    {
        get;
        set
        {
            if (field == value)
                return;
            Stop();
            field = value;
        }
    }

    [Stored]
    public float Volume
    {
        get;
        set
        {
            field = Math.Clamp(value, 0, 1);
            voice.Volume = Mute ? 0 : field;
        }
    } = 1;

    /// <summary>Plays on unheard.</summary>
    [Stored]
    public bool Mute
    {
        get;
        set
        {
            field = value;
            voice.Volume = value ? 0 : Volume;
        }
    }

    /// <summary>Speed and height of the tone.</summary>
    [Stored]
    public float Pitch
    {
        get;
        set => voice.Pitch = field = Math.Clamp(value, 0, 8);
    } = 1;

    [Stored]
    public bool Loop
    {
        get;
        set => voice.Loop = field = value;
    }

    /// <summary>Seconds from a stop or pause to silence; music that gives way takes its time.</summary>
    [Stored]
    public float FadeOut
    {
        get => voice.FadeOut;
        set => voice.FadeOut = Math.Max(value, Voice.ShortestFade);
    }

    [Stored] public bool PlayWhenEnabled { get; set; }

    public bool IsPlaying => voice.IsPlaying;

    /// <summary>Seconds into the clip.</summary>
    public float Time
    {
        get => Clip == null ? 0 : (float)(voice.Position / Clip.Rate);
        set => voice.Position = Clip == null ? 0 : Math.Clamp(value, 0, Clip.Length) * Clip.Rate;
    }

    /// <summary>Goes on after a pause, otherwise starts from the beginning.</summary>
    public void Play()
    {
        if (Clip.Alive() is not { } clip || !IsRunning)
            return;
        AudioMixer.Stop(voice);
        if (!voice.IsPaused)
            voice.Position = 0;
        voice.Clip = clip;
        AudioMixer.Start(voice);
    }

    public void Pause()
    {
        if (!voice.IsPlaying)
            return;
        AudioMixer.Stop(voice);
        voice.IsPaused = true;
    }

    public void Stop()
    {
        AudioMixer.Stop(voice);
        voice.IsPaused = false;
        voice.Position = 0;
    }

    protected internal override void OnEnabled()
    {
        if (PlayWhenEnabled)
            Play();
    }

    protected internal override void OnDisabled() => Stop();
}
