/*
 * Works out short sound effects by arithmetic, looked up by the name of a skill. Each entry of the
 * table opens a Recording of so many seconds and lays pieces into it at their start times and
 * loudness, some with a room added last. The pieces are arrays of samples: those below hand Make a
 * function of time in seconds, and Noises and Instruments bring others. Pieces below that use
 * chance seed their own Random from their arguments, so the same call gives the same samples.
 */
using static Sample.Art.Instruments;

namespace Sample.Art;

/// <summary>One sound for each skill.</summary>
public static class SkillNoises
{
    /// <summary>
    /// The values are functions, so filling the table computes no sound, and each call works its
    /// Recording out anew. Add takes the start in seconds, the samples and the loudness. In
    /// late_arrival three ticks start at 0, 0.1 and 0.2, then Thud comes at 0.28, just before a
    /// fourth tick would be due, and ends at 0.68 of the 0.9 seconds. Keys are matched exactly, and
    /// a key written twice would keep the later sound without complaint.
    /// </summary>
    public static IReadOnlyDictionary<string, Func<Recording>> All { get; } = new Dictionary<string, Func<Recording>>
    {
        ["nudge"] = () => new Recording(0.5f).Add(0, Thud(110), 1.2f).Add(0.02f, Blip(0.16f, 320, 190), 0.5f),
        ["tail_sweep"] = () => new Recording(0.7f).Add(0, Noises.Wind(0.35f, 500, 2600), 1.1f).Add(0.26f, Thud(85)),
        ["long_shadow"] = () => new Recording(1.3f).Add(0, Noises.Wind(1, 180, 420), 1.2f).Add(0.1f, Noises.Wind(0.7f, 1100, 350), 0.7f)
            .Add(0.2f, Pad(98, 0.5f), 0.6f).Add(0.55f, Thud(62), 1.2f).AddRoom(0.4f, 1.4f),
        ["rust_bump"] = () => new Recording(1).Add(0, Metal(210), 1).Add(0, Thud(80), 1.3f).Add(0.03f, Crackle(0.4f, 60), 0.25f).AddRoom(0.2f),
        ["bramble_hug"] = () => new Recording(0.9f).Add(0, Crackle(0.5f, 45), 0.7f).Add(0, Noises.Wind(0.4f, 600, 300), 0.5f).Add(0.3f, Bell(659, 0.1f), 0.35f)
            .Add(0.4f, Bell(784, 0.1f), 0.35f),
        ["late_arrival"] = () => new Recording(0.9f).Add(0, Tick, 0.8f).Add(0.1f, Tick, 0.8f).Add(0.2f, Tick, 0.8f).Add(0.28f, Thud(95), 1.4f)
            .Add(0.28f, Noises.Wind(0.2f, 3000, 700), 0.8f),
        ["wick_flick"] = () => new Recording(0.6f).Add(0, Noises.Wind(0.13f, 3400, 1900), 0.8f).Add(0.1f, Noises.Wind(0.4f, 700, 1500), 0.9f)
            .Add(0.1f, Crackle(0.35f, 70), 0.3f),
        ["lantern_burst"] = () => new Recording(1.5f).Add(0, Noises.Wind(0.9f, 2200, 160), 1.5f).Add(0, Thud(55), 1.5f).Add(0.05f, Crackle(0.9f, 60), 0.5f)
            .Add(0.08f, Bell(523, 0.3f), 0.4f).AddRoom(0.3f),
        ["puddle_splash"] = () => new Recording(0.8f).Add(0, Noises.Wind(0.35f, 2600, 500), 1.1f).Add(0.06f, Bubbles(0.5f, 12, 500), 0.7f),
        ["pour_out"] = () => new Recording(1.5f).Add(0, Noises.Wind(1.2f, 1500, 700), 1.2f).Add(0.1f, Bubbles(1.1f, 34, 350), 0.6f)
            .Add(0.3f, Noises.Wind(0.5f, 3600, 900), 0.6f),
        ["seed_shot"] = () => new Recording(0.5f).Add(0, Blip(0.09f, 500, 1300), 0.9f).Add(0.06f, Shaker(1, 0), 0.5f).Add(0.12f, Blip(0.12f, 700, 1050), 0.4f),
        ["root_tangle"] = () => new Recording(1.1f).Add(0, Thud(58), 1).Add(0.05f, Crackle(0.7f, 32), 1).Add(0, Noises.Wind(0.8f, 240, 500), 0.9f),
        ["moss_coat"] = () => new Recording(1.3f).Add(0, Noises.Wind(0.9f, 2400, 3600), 0.35f).Add(0.1f, Harp(392, 0.3f), 0.7f)
            .Add(0.25f, Harp(494, 0.3f), 0.7f).Add(0.4f, Harp(587, 0.5f), 0.7f).AddRoom(0.3f),
        ["wool_crackle"] = () => new Recording(0.9f).Add(0, Crackle(0.7f, 130), 1).Add(0, Buzz(0.5f), 0.5f).Add(0.5f, Noises.Wind(0.1f, 3600, 2000), 0.7f),
        ["window_frost"] = () => new Recording(1.2f).Add(0, Bell(2093, 0.1f), 0.5f).Add(0.07f, Bell(2637, 0.1f), 0.5f).Add(0.16f, Bell(3136, 0.1f), 0.45f)
            .Add(0, Crackle(0.6f, 40), 0.4f).AddRoom(0.3f),
        ["pebble_toss"] = () => new Recording(0.4f).Add(0, Clack(900), 1).Add(0.08f, Clack(1250), 0.5f).Add(0.15f, Clack(1080), 0.3f),
        ["cairn_fall"] = () => new Recording(1.5f).Add(0, Thud(60), 1.4f).Add(0.02f, Clack(420), 0.7f).Add(0.16f, Thud(72), 1.2f).Add(0.18f, Clack(560), 0.6f)
            .Add(0.34f, Thud(50), 1.6f)
            .Add(0.36f, Clack(380), 0.8f).Add(0.4f, Crackle(0.7f, 40), 0.5f).AddRoom(0.25f),
        ["mud_pelting"] = () => new Recording(0.45f).Add(0, Noises.Wind(0.18f, 900, 260), 1.5f).Add(0.03f, Blip(0.12f, 260, 110), 0.8f)
            .Add(0.12f, Bubbles(0.2f, 4, 260), 0.5f),
        ["updraft"] = () => new Recording(1.3f).Add(0, Noises.Wind(1.1f, 350, 2300), 1.4f).Add(0.25f, Noises.Wind(0.8f, 500, 3200), 0.6f),
        ["whirl_away"] = () => new Recording(1.6f).Add(0, Noises.Wind(0.7f, 400, 1700), 1.2f).Add(0.4f, Noises.Wind(0.7f, 500, 2200), 1.2f)
            .Add(0.8f, Noises.Wind(0.7f, 700, 3600), 1.2f),
        ["sunday_peal"] = () => new Recording(2).Add(0, Toll(392), 1).Add(0.3f, Toll(330), 0.9f).Add(0.6f, Toll(262), 1.1f).AddRoom(0.4f, 1.5f),
        ["lullaby"] = () => new Recording(1.9f).Add(0, Bell(784, 0.2f), 0.7f).Add(0.26f, Bell(659, 0.2f), 0.7f).Add(0.52f, Bell(523, 0.2f), 0.7f)
            .Add(0.78f, Bell(587, 0.2f), 0.7f).Add(1.04f, Bell(523, 0.4f), 0.7f)
            .AddRoom(0.4f, 1.3f),
        ["morning_mist"] = () => new Recording(1.9f).Add(0, Noises.Wind(1.8f, 400, 700), 1).Add(0.2f, Flute(440, 0.7f), 0.25f)
            .Add(0.8f, Flute(523, 0.7f), 0.25f).AddRoom(0.5f, 1.5f),
        ["gather_a_wish"] = () => new Recording(1.9f).Add(0, Bell(1047, 0.1f), 0.5f).Add(0.1f, Bell(1319, 0.1f), 0.5f).Add(0.2f, Bell(1568, 0.1f), 0.5f)
            .Add(0.3f, Bell(2093, 0.3f), 0.6f)
            .Add(0.3f, Noises.Wind(0.5f, 3600, 500), 0.8f).Add(0.75f, Thud(58), 1.2f).AddRoom(0.4f, 1.3f),
        ["last_light"] = () => new Recording(2).Add(0, Pad(262, 1), 0.8f).Add(0, Pad(330, 1), 0.8f).Add(0.1f, Pad(392, 1), 0.8f)
            .Add(0.7f, Noises.Wind(0.8f, 2600, 200), 1.2f).Add(0.7f, Thud(50), 1.5f).AddRoom(0.4f, 1.4f),
        ["bright_idea"] = () => new Recording(1.1f).Add(0, Clack(1500), 0.4f).Add(0.05f, Bell(1319, 0.3f), 0.9f).Add(0.13f, Bell(1976, 0.4f), 0.7f)
            .AddRoom(0.3f),
        ["broth_breath"] = () => new Recording(1.5f).Add(0, Noises.Wind(1.1f, 900, 500), 0.6f).Add(0, Bubbles(0.9f, 14, 240), 0.4f)
            .Add(0.2f, Harp(330, 0.4f), 0.6f).Add(0.4f, Harp(415, 0.4f), 0.6f).Add(0.6f, Harp(494, 0.4f), 0.6f).AddRoom(0.3f),
        ["soup_dream"] = () => new Recording(1.4f).Add(0, Bubbles(0.8f, 9, 300), 0.7f).Add(0.3f, Flute(523, 0.3f), 0.4f).Add(0.65f, Flute(392, 0.5f), 0.4f)
            .AddRoom(0.5f, 1.4f),
        ["berry_wish"] = () => new Recording(1.2f).Add(0, Blip(0.08f, 600, 900), 0.6f).Add(0.1f, Blip(0.08f, 700, 1000), 0.6f)
            .Add(0.2f, Blip(0.08f, 800, 1150), 0.6f).Add(0.42f, Noises.Wind(0.3f, 1900, 500), 1.1f)
            .Add(0.45f, Bell(1175, 0.2f), 0.5f).AddRoom(0.3f),
        ["clip_the_wind"] = () => new Recording(0.9f).Add(0, Snip, 0.8f).Add(0.2f, Snip, 1).Add(0.25f, Noises.Wind(0.5f, 2000, 300), 0.8f),
        ["munch"] = () => new Recording(0.9f).Add(0, Crackle(0.13f, 180), 1).Add(0.22f, Crackle(0.13f, 180), 1).Add(0.44f, Crackle(0.13f, 180), 0.9f)
            .Add(0.6f, Bell(988, 0.1f), 0.3f),
        ["throw"] = () => new Recording(0.6f).Add(0, Noises.Wind(0.5f, 600, 1900), 1).Add(0.1f, Bell(1047, 0.1f), 0.25f),
    };

    /// <summary>
    /// Being a property, it is worked out at every read, three times for late_arrival. At 0.06
    /// seconds the fade has come down to exp(-5.4), less than 0.005, so cutting it off there makes
    /// no click of its own.
    /// </summary>
    private static float[] Tick => Make(0.06f, static time => MathF.Exp(-time * 90) * MathF.Sin(MathF.Tau * 2400 * time));

    /// <summary>
    /// Two high tones in no simple ratio sound like metal rather than a note. Halving their sum
    /// keeps it between -1 and 1.
    /// </summary>
    private static float[] Snip =>
        Make(0.12f, static time => MathF.Exp(-time * 50) * (MathF.Sin(MathF.Tau * 3700 * time) + MathF.Sin(MathF.Tau * 5230 * time)) * 0.5f);

    /// <summary>Something heavy lands. Small loudspeakers have no such depth, so what it lands on answers higher.</summary>
    private static float[] Thud(float pitch)
    {
        // Thuds of one pitch get the same noise. The fraction is dropped, so 110 and 110.5 would
        // share it.
        var chance = new Random((int)pitch);
        // Kept between the calls of the function below, which therefore has to run once for each
        // sample, in order of time.
        var dull = 0f;
        return Make(0.4f, time =>
        {
            // Goes a quarter of the way to a fresh random value between -1 and 1, which smooths
            // the noise and takes off its hiss.
            dull += (chance.NextSingle() * 2 - 1 - dull) * 0.25f;
            // The extra in the phase levels off, so the pitch falls: 2.2 * 40 gives 88 Hz at the
            // start, and Thud(110) drops from 198 Hz towards 110. The second row falls likewise
            // from 563 Hz towards 473, quieter and shorter. The last is the noise of the impact,
            // which fades fastest.
            return 0.6f * MathF.Exp(-time * 11) * MathF.Sin(MathF.Tau * (pitch * time + 2.2f * (1 - MathF.Exp(-time * 40))))
                + 0.4f * MathF.Exp(-time * 24) * MathF.Sin(MathF.Tau * (pitch * 4.3f * time + 1.5f * (1 - MathF.Exp(-time * 60))))
                + 1.3f * MathF.Exp(-time * 45) * dull;
        });
    }

    /// <summary>
    /// The second tone lies at 2.76 times the first, no whole multiple, which makes a knock and not
    /// a note: Clack(900) has 900 and 2484 Hz. Together they can come near 1.6, before the loudness
    /// given to Add.
    /// </summary>
    private static float[] Clack(float pitch) =>
        Make(0.1f, time => MathF.Exp(-time * 55) * (MathF.Sin(MathF.Tau * pitch * time) + 0.6f * MathF.Sin(MathF.Tau * pitch * 2.76f * time)));

    /// <summary>A short tone that slides.</summary>
    private static float[] Blip(float seconds, float from, float to) => Make(seconds, time =>
        MathF.Sin(MathF.PI * time / seconds) * MathF.Sin(MathF.Tau * (from * time + (to - from) * time * time / seconds / 2)));

    /// <summary>
    /// Four tones at uneven multiples of the pitch, of which the higher fade faster: the lowest at
    /// a rate of 5.5, the highest at 17.35. So it starts bright and ends dull. Metal(210) rings at
    /// 210, 575, 1136 and 1869 Hz.
    /// </summary>
    private static float[] Metal(float pitch) => Make(0.9f, time =>
    {
        var sum = 0f;
        foreach (var part in (ReadOnlySpan<float>)[1, 2.74f, 5.41f, 8.9f])
            sum += MathF.Exp(-time * (4 + part * 1.5f)) * MathF.Sin(MathF.Tau * pitch * part * time);
        return sum * 0.5f;
    });

    /// <summary>A church bell: the hum, the strike and a third that isn't quite in tune.</summary>
    private static float[] Toll(float pitch) => Make(1.6f, time =>
    {
        var sum = 0f;
        // Each row holds a multiple of the pitch, a loudness and a rate of fading. Toll(392) hums
        // at 196 Hz, which fades slowest and is what remains, while the highest, at 1074 Hz, fades
        // at 7 and colours little but the strike.
        foreach (var (part, loud, fall) in (ReadOnlySpan<(float, float, float)>)[(0.5f, 0.7f, 1.2f), (1, 1, 2), (1.19f, 0.6f, 2.4f), (1.5f, 0.4f, 3),
            (2, 0.6f, 4), (2.74f, 0.3f, 7)])
            sum += loud * MathF.Exp(-time * fall) * MathF.Sin(MathF.Tau * pitch * part * time);
        // The loudnesses add up to 3.6, so the result stays within 1.44.
        return sum * 0.4f;
    });

    /// <summary>
    /// The remainder makes a sawtooth of 120 Hz between -0.5 and 0.5. The sine of 31 Hz lets it
    /// swell and sink 62 times a second, which gives the rattle, and the half sine over the whole
    /// length makes it start and end in silence.
    /// </summary>
    private static float[] Buzz(float seconds) =>
        Make(seconds, time => MathF.Sin(MathF.PI * time / seconds) * (120 * time % 1 - 0.5f) * MathF.Sin(MathF.Tau * 31 * time));

    /// <summary>
    /// Cracks at random moments, on average density of them a second: Crackle(0.4f, 60) has about
    /// 24. The same length and density give the same cracks, so the bites of munch differ only in
    /// loudness.
    /// </summary>
    private static float[] Crackle(float seconds, float density)
    {
        var chance = new Random((int)(seconds * 100 + density));
        var (loud, sign, soft) = (0f, 1f, 0f);
        return Make(seconds, time =>
        {
            // Halves in about 46 samples, so a crack is over almost at once.
            loud *= 0.985f;
            // With a chance of density / Rate for each sample, a crack begins at a loudness from
            // 0.3 to 1 and pushes the opposite way to the last. It replaces what is left of that
            // one instead of adding to it.
            if (chance.NextSingle() * Recording.Rate < density)
                (loud, sign) = (0.3f + chance.NextSingle() * 0.7f, -sign);
            // The random factor runs from -0.4 to 1, so the noise leans to the side of sign. It
            // sinks to 0.4 of its strength towards the end, and soft follows it by 0.35 of the
            // distance at each sample, which rounds off the edges.
            return soft += (loud * sign * (chance.NextSingle() * 1.4f - 0.4f) * (1 - time / seconds * 0.6f) - soft) * 0.35f;
        });
    }

    /// <summary>
    /// Scatters count rising blips over the time. Bubbles(0.5f, 12, 500) starts its twelve at
    /// pitches between 350 and 1150 Hz, and each climbs to 1.7 times where it began.
    /// </summary>
    private static float[] Bubbles(float seconds, int count, float pitch)
    {
        // The seed is count alone, so calls with the same count draw the same pattern, stretched
        // to their own length and pitch.
        var chance = new Random(count);
        // A bubble may start just before seconds is over and last up to 0.1 more, hence the extra
        // length.
        var sound = new Recording(seconds + 0.1f);
        for (var i = 0; i < count; i++)
        {
            var tone = pitch * (0.7f + chance.NextSingle() * 1.6f);
            sound.Add(chance.NextSingle() * seconds, Blip(0.05f + chance.NextSingle() * 0.05f, tone, tone * 1.7f), 0.4f + chance.NextSingle() * 0.5f);
        }
        // One channel of samples, the form in which Add takes a piece.
        return sound.Left;
    }
}
