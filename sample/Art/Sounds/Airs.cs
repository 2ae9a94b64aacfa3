using static Sample.Art.Instruments;

namespace Sample.Art;

/// <summary>What the places themselves sound like, behind their music. Everything ends before its recording does, so that it can loop.</summary>
public static class Airs
{
    /// <summary>Waves at a quay, and gulls with opinions.</summary>
    public static void Harbour(Recording place, float seconds)
    {
        Blow(place, seconds, 5.5f, 620, 240, 0.13f);
        Sing(place, seconds, 11, new Cry([1150, 1650, 980], 0.3f, 3, 2100, 0.22f), 0.05f);
    }

    /// <summary>Crickets in warm grass.</summary>
    public static void Dusk(Recording place, float seconds)
    {
        Blow(place, seconds, 7, 380, 820, 0.08f);
        var chirp = Make(0.045f, static time => MathF.Sin(MathF.Tau * 4100 * time) * MathF.Sin(MathF.PI * time / 0.045f));
        for (var i = 0; i * 0.9f + 0.5f < seconds; i++)
        {
            for (var beat = 0; beat < 3 + i % 2; beat++)
                place.Add(i * 0.9f + beat * 0.07f, chirp, i % 7 == 6 ? 0 : 0.03f, i % 3 * 0.7f - 0.7f);
        }
    }

    /// <summary>Wind over a cliff, and larks that it doesn't bother.</summary>
    public static void Heights(Recording place, float seconds)
    {
        Blow(place, seconds, 6, 300, 1150, 0.12f);
        Sing(place, seconds, 7, new Cry([2300, 3100, 2600], 0.08f, 9, 3000, 0.08f), 0.04f);
    }

    private static void Blow(Recording place, float seconds, float length, float from, float to, float volume)
    {
        var gust = Noises.Wind(length, from, to);
        for (var (i, at) = (0, 0f); at + length < seconds; i++, at += length * 0.62f)
            place.Add(at, gust, volume * (i % 3 == 0 ? 1 : 0.7f), i % 2 * 0.8f - 0.4f);
    }

    private static void Sing(Recording place, float seconds, float pause, Cry voice, float volume)
    {
        for (var (i, at) = (0, pause * 0.3f); at + voice.Calls * voice.Seconds * 1.4f < seconds; i++, at += pause * (0.7f + i % 3 * 0.3f))
        {
            for (var call = 0; call < voice.Calls - i % 2; call++)
                place.Add(at + call * voice.Seconds * 1.35f, voice.Call(call), volume, i % 3 * 0.6f - 0.6f);
        }
    }
}
