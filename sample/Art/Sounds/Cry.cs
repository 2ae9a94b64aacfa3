namespace Sample.Art;

/// <summary>The voice of a stray: a throat that bends its tone, with breath and roughness.</summary>
/// <param name="Pitch">Tone in cycles a second at the start, in the middle and at the end.</param>
/// <param name="Calls">How often it calls.</param>
/// <param name="Mouth">Where the vowel lies: low is "oo", high is "ee".</param>
/// <param name="Breath">From 0, clear, to 1, all hiss.</param>
/// <param name="Rasp">Growl, from 0 to 1.</param>
public sealed record Cry(float[] Pitch, float Seconds, int Calls, float Mouth, float Breath = 0.05f, float Rasp = 0, float Bell = 0)
{
    public static IReadOnlyDictionary<string, Cry> All { get; } = new Dictionary<string, Cry>
    {
        ["Cindle"] = new([620, 980, 760], 0.16f, 3, 1500, 0.14f),
        ["Lanternfox"] = new([420, 760, 480], 0.34f, 2, 1150, 0.1f, 0.25f),
        ["Puddlet"] = new([330, 560, 880], 0.22f, 2, 800),
        ["Rillotter"] = new([520, 900, 640], 0.13f, 5, 1300, 0.05f, 0.1f),
        ["Mosskin"] = new([300, 380, 340], 0.14f, 4, 900, 0.4f, 0.2f),
        ["Fernback"] = new([92, 128, 84], 0.95f, 1, 420, 0.08f, 0.3f),
        ["Fizzwing"] = new([1250, 1900, 1500], 0.09f, 6, 2300, 0.1f, 0.2f),
        ["Drowsel"] = new([340, 260, 200], 0.8f, 1, 620, 0.3f),
        ["Gustling"] = new([900, 1500, 1050], 0.24f, 2, 1900, 0.35f),
        ["Pebblin"] = new([240, 330, 270], 0.1f, 3, 700, 0.04f, 0.4f),
        ["Cairnback"] = new([58, 74, 50], 1.15f, 1, 300, 0.12f, 0.8f),
        ["Hoarhare"] = new([760, 1120, 1400], 0.12f, 2, 1700, 0.22f),
        ["Duskit"] = new([460, 820, 520], 0.5f, 1, 1250, 0.05f),
        ["Chimebell"] = new([392, 392, 392], 0.5f, 2, 900, 0, 0, 1),
        ["Wishmote"] = new([880, 1175, 1568], 0.2f, 3, 2000, 0, 0, 0.7f),
    };

    /// <summary>Talk without words: the murmur under a line of dialogue.</summary>
    public static AudioClip Murmur(int seed, float pitch, int syllables)
    {
        var chance = new Random(seed);
        var talk = new Recording(syllables * 0.15f + 0.4f, 0.07f);
        var at = 0.02f;
        for (var i = 0; i < syllables; i++)
        {
            var tone = pitch * (0.88f + chance.NextSingle() * 0.3f) * (i == syllables - 1 ? 0.84f : 1);
            talk.Add(at, new Cry([tone, tone * 1.06f, tone * 0.94f], 0.1f + chance.NextSingle() * 0.05f, 1, 550 + chance.NextSingle() * 900, 0.06f).Call(i));
            at += i % 4 == 3 ? 0.2f : 0.125f;
        }
        return talk.AddRoom(0.08f).ToClip();
    }

    public AudioClip Play()
    {
        var sound = new Recording(Calls * Seconds * 1.35f + 0.6f + Bell * 1.2f);
        for (var i = 0; i < Calls; i++)
            sound.Add(i * Seconds * 1.35f, Call(i), 1 - i * 0.08f);
        return sound.AddRoom(0.2f).ToClip();
    }

    internal float[] Call(int number)
    {
        var chance = new Random(number + (int)Mouth);
        var (phase, low, band, hiss) = (0f, 0f, 0f, 0f);
        var lift = 1 + number % 3 * 0.06f;
        var voice = Instruments.Make(Seconds, time =>
        {
            var part = time / Seconds;
            var pitch = lift * (part < 0.4f ? Pitch[0] + (Pitch[1] - Pitch[0]) * part / 0.4f : Pitch[1] + (Pitch[2] - Pitch[1]) * (part - 0.4f) / 0.6f);
            phase += pitch * (1 + 0.012f * MathF.Sin(time * 44)) / Recording.Rate;
            hiss += (chance.NextSingle() * 2 - 1 - hiss) * 0.6f;
            var throat = (phase % 1 * 2 - 1) * (1 - Breath) * (1 - Rasp * 0.6f * (0.5f + 0.5f * MathF.Sin(time * 190))) + hiss * Breath * 1.6f;
            // The mouth lets its own tone through more than others.
            var cut = 2 * MathF.Sin(MathF.PI * Math.Min(Mouth * (0.8f + 0.5f * MathF.Sin(part * MathF.PI)), 3400) / Recording.Rate);
            low += cut * band;
            band += cut * (throat - low - band * 0.35f);
            return (band * 0.7f + low * 0.5f) * MathF.Pow(MathF.Sin(MathF.PI * Math.Clamp(part, 0, 1)), 0.45f);
        });
        if (Bell <= 0)
            return voice;
        var bell = Instruments.Bell(Pitch[number % 3] * (number % 2 == 0 ? 1 : 1.25f), 0.3f);
        for (var i = 0; i < bell.Length; i++)
            bell[i] = bell[i] * Bell * 1.4f + (i < voice.Length ? voice[i] * (1 - Bell) : 0);
        return bell;
    }
}
