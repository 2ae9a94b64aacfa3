using System.Globalization;

namespace Sample.Art;

/// <summary>A piece of music as it is written down: a chord for each bar, a melody, and who plays it how.</summary>
/// <param name="Speed">Quarter notes a minute.</param>
/// <param name="Beats">Quarter notes in a bar.</param>
/// <param name="Chords">One for each bar: "G", "Em", "D/F#".</param>
/// <param name="Melody">"b4:1.5" is a note with its length in quarter notes, "r:1" a rest.</param>
/// <param name="Drums">How much the drums drive, from 0 to 1.</param>
/// <param name="Air">Adds the sounds of the place to so many seconds.</param>
public sealed record Tune(float Speed, int Beats, string Chords, string Melody, Instruments.Instrument Lead, float LeadVolume, float Drums = 0,
    Instruments.Instrument? Second = null, Action<Recording, float>? Air = null)
{
    private static readonly string[] names = ["c", "c#", "d", "d#", "e", "f", "f#", "g", "g#", "a", "a#", "b"];

    /// <summary>Plays it twice and keeps the second time.</summary>
    public AudioClip Play()
    {
        var bars = Chords.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        var beat = 60 / Speed;
        var length = bars.Length * Beats * beat;
        var band = new Band(length * 2);
        for (var round = 0; round < 2; round++)
        {
            for (var bar = 0; bar < bars.Length; bar++)
                Accompany(band, round * length + bar * Beats * beat, beat, bars[bar], bar);
            PlayMelody(band, round * length, beat);
        }
        var tune = band.Recording.AddRoom(0.42f, 1.25f).Part(length, length);
        Air?.Invoke(tune, length);
        return tune.ToClip(0.1f, loops: true);
    }

    private void Accompany(Band band, float start, float beat, string chord, int bar)
    {
        var (notes, bass) = Read(chord);
        foreach (var note in notes)
            band.Add(start, Instruments.Pad, Pitch(note + 48), Beats * beat, 0.085f, note % 5 * 0.2f - 0.4f);
        band.Add(start, Instruments.Bass, Pitch(bass + 36), beat * 1.6f, 0.34f);
        if (Beats == 4)
            band.Add(start + 2 * beat, Instruments.Bass, Pitch(notes[2] + 36), beat * 1.4f, 0.24f);
        // The harp climbs through the chord and back.
        int[] climb = Beats == 4 ? [0, 1, 2, 3, 4, 3, 2, 1] : [0, 2, 3, 4, 3, 2];
        for (var i = 0; i < climb.Length; i++)
        {
            var step = climb[i];
            band.Add(start + i * beat / 2, Instruments.Harp, Pitch(notes[step % 3] + 60 + step / 3 * 12), beat * 0.6f, i == 0 ? 0.17f : 0.12f,
                MathF.Sin(i * 1.3f) * 0.45f);
        }
        if (Drums <= 0)
            return;
        for (var i = 0; i < Beats * 2; i++)
        {
            band.Add(start + i * beat / 2, Instruments.Shaker, i, 0, (i % 2 == 0 ? 0.1f : 0.17f) * Drums, 0.35f);
            if (i == 0 || i == 3 || i == 4 && Drums > 0.6f || i == Beats * 2 - 1 && bar % 4 == 3)
                band.Add(start + i * beat / 2, Instruments.Drum, i == 0 ? 62 : 88, 0, 0.5f * Drums);
            if (Drums > 0.6f && i % 4 == 2)
                band.Add(start + i * beat / 2, Instruments.Drum, 170, 0, 0.3f * Drums, -0.2f);
        }
    }

    private void PlayMelody(Band band, float start, float beat)
    {
        var at = start;
        foreach (var written in Melody.Split([' ', '|', '\n'], StringSplitOptions.RemoveEmptyEntries))
        {
            var parts = written.Split(':');
            var length = float.Parse(parts[1], CultureInfo.InvariantCulture) * beat;
            if (parts[0] != "r")
            {
                var pitch = Pitch(Array.IndexOf(names, parts[0][..^1]) + 12 * (parts[0][^1] - '0' + 1));
                band.Add(at, Lead, pitch, length * 0.94f, LeadVolume, 0.08f);
                if (Second != null)
                    band.Add(at + 0.012f, Second, pitch / 2, length * 0.9f, LeadVolume * 0.45f, -0.3f);
            }
            at += length;
        }
    }

    private static (int[] Notes, int Bass) Read(string chord)
    {
        var parts = chord.Split('/');
        var isMinor = parts[0].EndsWith('m');
        var root = Array.IndexOf(names, parts[0].TrimEnd('m').ToLowerInvariant());
        return ([root, root + (isMinor ? 3 : 4), root + 7], parts.Length > 1 ? Array.IndexOf(names, parts[1].ToLowerInvariant()) : root);
    }

    private static float Pitch(int note) => 440 * MathF.Pow(2, (note - 69) / 12f);

    /// <summary>The players: a note that was played once is played the same way again.</summary>
    private sealed class Band(float seconds)
    {
        private readonly Dictionary<(Instruments.Instrument, float, float), float[]> known = [];

        public Recording Recording { get; } = new(seconds);

        public void Add(float at, Instruments.Instrument instrument, float pitch, float length, float volume, float place = 0)
        {
            if (!known.TryGetValue((instrument, pitch, length), out var note))
                known[(instrument, pitch, length)] = note = instrument(pitch, length);
            Recording.Add(at, note, volume, place);
        }
    }
}
