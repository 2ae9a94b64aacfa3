namespace Sample.Art;

/// <summary>A sound in the making: two channels that instruments add their notes to.</summary>
/// <param name="loudness">Of the finished sound. What one hears at every turn is softer than what is rare.</param>
public sealed class Recording(float seconds, float loudness = 0.1f)
{
    public const int Rate = 22050;

    private const int Moment = Rate * 2 / 5;
    private const float LowTones = 0.13f; // below 500 cycles a second
    private const float HighestPeak = 0.9f;
    private const float LongestFall = 0.25f;

    public float[] Left { get; } = new float[(int)(seconds * Rate)];
    public float[] Right { get; } = new float[(int)(seconds * Rate)];

    /// <summary>Adds a mono sound at a time, placed between left (-1) and right (1).</summary>
    public Recording Add(float at, ReadOnlySpan<float> sound, float volume = 1, float place = 0)
    {
        var first = (int)(at * Rate);
        var (left, right) = (volume * MathF.Min(1, 1 - place), volume * MathF.Min(1, 1 + place));
        for (var i = 0; i < sound.Length && first + i < Left.Length; i++)
        {
            Left[first + i] += sound[i] * left;
            Right[first + i] += sound[i] * right;
        }
        return this;
    }

    /// <summary>The sound of a room: short echoes that thicken and darken.</summary>
    public Recording AddRoom(float amount, float size = 1)
    {
        Echo(Left, amount, size, [0.0297f, 0.0371f, 0.0411f, 0.0437f]);
        Echo(Right, amount, size, [0.0313f, 0.0353f, 0.0423f, 0.0451f]);
        return this;
    }

    /// <summary>The finished sound. The same loudness sounds equally loud, however sharp the peaks are.</summary>
    /// <param name="loops">Music goes on into its beginning and has two channels; everything else dies away.</param>
    public AudioClip ToClip(bool loops = false)
    {
        var volume = loudness / Loudness();
        if (loops)
            return new AudioClip([.. Left.Zip(Right).SelectMany(both => new[] { Bend(both.First * volume), Bend(both.Second * volume) })], 2, Rate);
        var sound = Left.Zip(Right, (left, right) => Bend((left + right) / 2 * volume)).ToArray();
        return new AudioClip(Instruments.Fade(sound, 0, Math.Min(seconds * 0.3f, LongestFall)), 1, Rate);
    }

    /// <summary>Bends the highest peaks, so that a low blow can be as loud as a bell.</summary>
    private static float Bend(float sample) => HighestPeak * MathF.Tanh(sample / HighestPeak);

    /// <summary>The part between two times: the second round of a tune holds the echoes of the first, so it loops without a seam.</summary>
    public Recording Part(float from, float length)
    {
        var part = new Recording(length, loudness);
        var first = (int)(from * Rate);
        Left.AsSpan(first, part.Left.Length).CopyTo(part.Left);
        Right.AsSpan(first, part.Right.Length).CopyTo(part.Right);
        return part;
    }

    /// <summary>How loud the parts are that one remembers: silence between them counts for nothing, and low tones for little, as in an ear.</summary>
    private float Loudness()
    {
        var powers = new float[Left.Length / Moment + 1];
        foreach (var channel in (ReadOnlySpan<float[]>)[Left, Right])
        {
            var low = 0f;
            for (var i = 0; i < channel.Length; i++)
            {
                low += (channel[i] - low) * LowTones;
                powers[i / Moment] += (channel[i] - low) * (channel[i] - low) / Moment / 2;
            }
        }
        return MathF.Sqrt(powers.Sum(static power => power * power) / powers.Sum());
    }

    private static void Echo(float[] channel, float amount, float size, ReadOnlySpan<float> delays)
    {
        var room = new float[channel.Length];
        foreach (var delay in delays)
        {
            var ring = new float[(int)(delay * size * Rate)];
            var (at, soft) = (0, 0f);
            for (var i = 0; i < channel.Length; i++)
            {
                var heard = ring[at];
                soft += (heard - soft) * 0.55f;
                ring[at] = channel[i] + soft * 0.8f;
                room[i] += heard * 0.25f;
                at = (at + 1) % ring.Length;
            }
        }
        foreach (var delay in (ReadOnlySpan<float>)[0.005f, 0.0017f])
        {
            var ring = new float[(int)(delay * size * Rate) + 1];
            var at = 0;
            for (var i = 0; i < room.Length; i++)
            {
                var heard = ring[at];
                ring[at] = room[i] + heard * 0.6f;
                room[i] = heard - room[i] * 0.6f;
                at = (at + 1) % ring.Length;
            }
        }
        for (var i = 0; i < channel.Length; i++)
            channel[i] += room[i] * amount;
    }
}
