namespace Sample.Art;

/// <summary>Small sounds, worked out instead of recorded.</summary>
public static class Sound
{
    private const int Rate = 44100;

    /// <summary>Two pieces of wood touch: what buttons say.</summary>
    public static AudioClip Click() => Make(0.09f, static time =>
        0.5f * Knock(time, 980, 95) + 0.28f * Knock(time, 1570, 130) + 0.18f * Knock(time, 2630, 190));

    private static float Knock(float time, float pitch, float decay) => MathF.Sin(time * pitch * MathF.Tau) * MathF.Exp(-time * decay);

    private static AudioClip Make(float seconds, Func<float, float> wave)
    {
        var samples = new float[(int)(seconds * Rate)];
        for (var i = 0; i < samples.Length; i++)
            samples[i] = wave((float)i / Rate);
        return new AudioClip(samples, 1, Rate);
    }
}
