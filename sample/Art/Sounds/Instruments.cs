namespace Sample.Art;

/// <summary>Instruments made of plain waves. Each gives one note.</summary>
public static class Instruments
{
    public delegate float[] Instrument(float pitch, float seconds);

    /// <summary>A plucked string: noise that runs round a loop and wears smooth.</summary>
    public static float[] Harp(float pitch, float seconds)
    {
        var note = new float[(int)((seconds + 1.4f) * Recording.Rate)];
        var chance = new Random((int)pitch);
        // Smoothing holds a tone back by half a sample, so the loop is that much shorter.
        var loop = Recording.Rate / pitch - 0.5f;
        var (whole, part) = ((int)loop, loop % 1);
        var (pluck, last) = (0f, 0f);
        var start = note.AsSpan(0, whole + 1);
        var middle = 0f;
        foreach (ref var sample in start)
        {
            sample = pluck += (chance.NextSingle() * 2 - 1 - pluck) * 0.45f;
            middle += sample / start.Length;
        }
        // Nothing wears off what doesn't swing.
        foreach (ref var sample in start)
            sample -= middle;
        for (var i = start.Length; i < note.Length; i++)
        {
            var heard = note[i - whole] * (1 - part) + note[i - whole - 1] * part;
            note[i] = (heard + last) * 0.4985f;
            last = heard;
        }
        return Fade(note, 0.002f, 0.3f);
    }

    /// <summary>A small tuned bell, as in a music box.</summary>
    public static float[] Bell(float pitch, float seconds)
    {
        // What a recording can't hold of a high bell's overtones would come back as wrong notes.
        var shine = Math.Clamp(1.5f - pitch / 1800, 0, 1);
        return Make(seconds + 1.6f, time =>
            MathF.Exp(-time * 2.6f) * MathF.Sin(MathF.Tau * pitch * time + shine * 1.1f * MathF.Exp(-time * 6) * MathF.Sin(MathF.Tau * pitch * 3.5f * time))
            + shine * 0.25f * MathF.Exp(-time * 7) * MathF.Sin(MathF.Tau * pitch * 4 * time));
    }

    /// <summary>A wooden flute with breath in it.</summary>
    public static float[] Flute(float pitch, float seconds)
    {
        var chance = new Random((int)pitch);
        var (phase, breath) = (0f, 0f);
        return Fade(Make(seconds + 0.12f, time =>
        {
            phase += pitch * (1 + 0.005f * MathF.Sin(MathF.Tau * 5.2f * time) * Math.Min(time * 2, 1)) / Recording.Rate;
            breath += (chance.NextSingle() * 2 - 1 - breath) * 0.3f;
            var wave = MathF.Tau * phase;
            return 0.8f * MathF.Sin(wave) + 0.16f * MathF.Sin(wave * 2) + 0.07f * MathF.Sin(wave * 3) + breath * 0.07f;
        }), 0.06f, 0.12f);
    }

    /// <summary>Strings far away, for chords.</summary>
    public static float[] Pad(float pitch, float seconds)
    {
        var soft = 0f;
        return Fade(Make(seconds + 0.7f, time =>
        {
            var sum = 0f;
            foreach (var detune in (ReadOnlySpan<float>)[0.996f, 1, 1.004f])
                sum += (pitch * detune * time % 1 * 2 - 1) * 0.33f;
            return soft += (sum - soft) * Math.Min(pitch * 2.2f / Recording.Rate * MathF.Tau, 0.6f) * 0.5f;
        }), 0.5f, 0.7f);
    }

    public static float[] Bass(float pitch, float seconds) => Fade(Make(seconds + 0.15f, time =>
    {
        var wave = MathF.Tau * pitch * time;
        return MathF.Exp(-time * 1.6f) * (MathF.Sin(wave) + 0.5f * MathF.Sin(wave * 2) + 0.3f * MathF.Exp(-time * 4) * MathF.Sin(wave * 3));
    }), 0.008f, 0.15f);

    /// <summary>A bright lead for hurried moments.</summary>
    public static float[] Reed(float pitch, float seconds)
    {
        var (soft, phase) = (0f, 0f);
        return Fade(Make(seconds + 0.08f, time =>
        {
            phase += pitch * (1 + 0.004f * MathF.Sin(MathF.Tau * 6 * time)) / Recording.Rate;
            var wave = MathF.Sin(MathF.Tau * phase);
            return soft += (MathF.Tanh(wave * 2.6f) * 0.8f + 0.2f * MathF.Sin(MathF.Tau * pitch * 2 * time) - soft) * 0.4f;
        }), 0.015f, 0.08f);
    }

    /// <summary>A hand on a frame drum.</summary>
    public static float[] Drum(float pitch, float seconds) => Make(0.35f, time =>
        MathF.Exp(-time * 13) * MathF.Sin(MathF.Tau * (pitch * time + 2 * (1 - MathF.Exp(-time * 30))))
        + 0.5f * MathF.Exp(-time * 26) * MathF.Sin(MathF.Tau * pitch * 3.16f * time));

    public static float[] Shaker(float pitch, float seconds)
    {
        var chance = new Random((int)pitch);
        var last = 0f;
        return Make(0.09f, time =>
        {
            var noise = chance.NextSingle() * 2 - 1;
            var thin = noise - last;
            last = noise;
            return thin * 0.5f * MathF.Min(time * 120, 1) * MathF.Exp(-time * 45);
        });
    }

    public static float[] Make(float seconds, Func<float, float> wave)
    {
        var note = new float[(int)(seconds * Recording.Rate)];
        for (var i = 0; i < note.Length; i++)
            note[i] = wave((float)i / Recording.Rate);
        return note;
    }

    public static float[] Fade(float[] note, float rise, float fall)
    {
        var (first, last) = (Math.Max((int)(rise * Recording.Rate), 1), Math.Max((int)(fall * Recording.Rate), 1));
        for (var i = 0; i < Math.Min(first, note.Length); i++)
            note[i] *= (float)i / first;
        for (var i = 0; i < Math.Min(last, note.Length); i++)
            note[^(i + 1)] *= (float)i / last;
        return note;
    }
}
