namespace Engine;

/// <summary>One playing sound as the mixer sees it. The sound device's thread reads and moves it.</summary>
internal sealed class Voice
{
    // A wave that breaks off, or is louder from one moment to the next, is heard as a crack.
    public const float ShortestFade = 0.01f;

    public AudioClip? Clip;
    public double Position;
    public volatile float Volume = 1;
    public volatile float Pitch = 1;
    public volatile bool Loop;
    public volatile bool IsPlaying;
    public bool IsPaused;

    /// <summary>Seconds from a stop to silence.</summary>
    public float FadeOut = ShortestFade;

    private float heard;
    private bool isRest;

    /// <summary>A sound begins with all its edge; one that goes on, or has no beginning, comes softly.</summary>
    public void Begin()
    {
        IsPaused = false;
        IsPlaying = true;
        heard = Position > 0 || Loop ? 0 : Volume;
    }

    /// <summary>What is still heard of a sound that was stopped here.</summary>
    public Voice Rest()
    {
        var rest = (Voice)MemberwiseClone();
        (rest.Volume, rest.IsPlaying, rest.isRest) = (0, true, true);
        return rest;
    }

    /// <summary>Adds the next moments to the two channels of the output, or only lets time pass without one.</summary>
    public void Mix(Span<float> output, int moments, int rate)
    {
        if (Clip is not { Moments: > 0 } clip || isRest && (heard == 0 || output.IsEmpty))
        {
            IsPlaying = false;
            return;
        }
        var step = (double)clip.Rate / rate * Pitch;
        if (output.IsEmpty)
        {
            Position += step * moments;
            Wrap(clip);
            return;
        }
        var samples = clip.Samples;
        var right = clip.Channels > 1 ? 1 : 0;
        var change = 1 / (rate * (isRest ? FadeOut : ShortestFade));
        for (var i = 0; i < moments * 2 && IsPlaying; i += 2)
        {
            heard += Math.Clamp(Volume - heard, -change, change);
            var at = (int)Position;
            var part = (float)(Position - at);
            var next = at + 1 < clip.Moments ? at + 1 : Loop ? 0 : at;
            var (here, there) = (at * clip.Channels, next * clip.Channels);
            output[i] += (samples[here] + (samples[there] - samples[here]) * part) * heard;
            output[i + 1] += (samples[here + right] + (samples[there + right] - samples[here + right]) * part) * heard;
            Position += step;
            Wrap(clip);
        }
    }

    private void Wrap(AudioClip clip)
    {
        if (Position < clip.Moments)
            return;
        if (Loop)
        {
            Position %= clip.Moments;
            return;
        }
        Position = 0;
        IsPlaying = false;
    }
}
