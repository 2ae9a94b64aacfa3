using System.Globalization;

namespace Sample.Art;

/// <summary>A piece of music as it is written down: a chord for each bar, a melody, and who plays it how.</summary>
/// <param name="Speed">Quarter notes a minute.</param>
/// <param name="Beats">Quarter notes in a bar.</param>
/// <param name="Chords">One for each bar: "G", "Em", "D/F#".</param>
/// <param name="Figures">
/// What the harp plays in each half beat, for eight bars each: 0 is the lowest note of the chord, 3 the same an octave higher, a dot a rest.
/// </param>
/// <param name="Melody">"b4:1.5" is a note with its length in quarter notes, "r:1" a rest.</param>
/// <param name="Drums">How much the drums drive, from 0 to 1.</param>
/// <param name="Air">Adds the sounds of the place to so many seconds.</param>
public sealed record Tune(float Speed, int Beats, string Chords, string[] Figures, string Melody, Instruments.Instrument Lead, float LeadVolume, float Drums = 0,
    Instruments.Instrument? Second = null, Action<Recording, float>? Air = null)
{
    /// <summary>Bars, after which something changes.</summary>
    private const int Part = 8;

    private const float HurriedDrums = 0.6f;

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
        return tune.ToClip(loops: true);
    }

    private void Accompany(Band band, float start, float beat, string chord, int bar)
    {
        var (notes, root, bass) = Read(chord);
        foreach (var note in notes)
            band.Add(start, Instruments.Pad, Pitch(note), Beats * beat, 0.085f, note % 5 * 0.2f - 0.4f);
        if (Drums > HurriedDrums)
        {
            for (var i = 0; i < Beats * 2; i++)
                band.Add(start + i * beat / 2, Instruments.Bass, Pitch(i % 4 == 3 ? bass + 12 : bass), beat * 0.4f, i % 4 == 0 ? 0.3f : 0.2f);
        }
        else
        {
            band.Add(start, Instruments.Bass, Pitch(bass), beat * 1.6f, 0.3f);
            if (Beats == 4)
                band.Add(start + 2 * beat, Instruments.Bass, Pitch(root + 7), beat * 1.4f, 0.2f);
        }
        var figure = Figures[bar / Part % Figures.Length];
        for (var i = 0; i < figure.Length; i++)
        {
            if (figure[i] == '.')
                continue;
            var step = figure[i] - '0';
            band.Add(start + i * beat / 2, Instruments.Harp, Pitch(notes[step % 3] + step / 3 * 12), beat * 0.6f, i == 0 ? 0.17f : 0.12f,
                MathF.Sin(i * 1.3f) * 0.45f);
        }
        if (Drums <= 0)
            return;
        for (var i = 0; i < Beats * 2; i++)
        {
            band.Add(start + i * beat / 2, Instruments.Shaker, i, 0, (i % 2 == 0 ? 0.1f : 0.17f) * Drums, 0.35f);
            // A waltz has its one and no more.
            if (i == 0 || Beats == 4 && (i == 3 || i == 4 && Drums > HurriedDrums || i == 7 && bar % 4 == 3))
                band.Add(start + i * beat / 2, Instruments.Drum, i == 0 ? 62 : 88, 0, 0.5f * Drums);
            if (Drums > HurriedDrums && i % 4 == 2)
                band.Add(start + i * beat / 2, Instruments.Drum, 170, 0, 0.3f * Drums, -0.2f);
        }
    }

    private void PlayMelody(Band band, float start, float beat)
    {
        var at = 0f;
        foreach (var written in Melody.Split([' ', '|', '\n'], StringSplitOptions.RemoveEmptyEntries))
        {
            var parts = written.Split(':');
            var length = float.Parse(parts[1], CultureInfo.InvariantCulture);
            if (parts[0] != "r")
            {
                var pitch = Pitch(Array.IndexOf(names, parts[0][..^1]) + 12 * (parts[0][^1] - '0' + 1));
                var volume = LeadVolume * (at % Beats == 0 ? 1 : at % 1 == 0 ? 0.9f : 0.78f);
                band.Add(start + at * beat, Lead, pitch, length * beat * 0.94f, volume, 0.08f);
                // The second player joins in every other part.
                if (Second != null && (int)at / Beats / Part % 2 == 1)
                    band.Add(start + at * beat + 0.012f, Second, pitch / 2, length * beat * 0.9f, volume * 0.45f, -0.3f);
            }
            at += length;
        }
    }

    /// <summary>The notes of a chord lie between the same two G's, lowest first, so that each moves to the nearest of the next chord.</summary>
    private static (int[] Notes, int Root, int Bass) Read(string chord)
    {
        const int lowest = 55, lowestBass = 40;
        var parts = chord.Split('/');
        var root = Array.IndexOf(names, parts[0].TrimEnd('m').ToLowerInvariant());
        int[] notes = [root, root + (parts[0].EndsWith('m') ? 3 : 4), root + 7];
        var bass = parts.Length > 1 ? Array.IndexOf(names, parts[1].ToLowerInvariant()) : root;
        return ([.. notes.Select(static note => Above(lowest, note)).Order()], Above(lowestBass, root), Above(lowestBass, bass));
    }

    /// <summary>The same note in the octave that begins at another.</summary>
    private static int Above(int lowest, int note) => lowest + (note - lowest % 12 + 12) % 12;

    private static float Pitch(int note) => 440 * MathF.Pow(2, (note - 69) / 12f);

    /// <summary>The players: a note that was played once is played the same way again.</summary>
    private sealed class Band(float seconds)
    {
        private readonly Dictionary<(Instruments.Instrument, float, float), float[]> known = [];

        public Recording Recording { get; } = new(seconds, 0.07f);

        public void Add(float at, Instruments.Instrument instrument, float pitch, float length, float volume, float place = 0)
        {
            if (!known.TryGetValue((instrument, pitch, length), out var note))
                known[(instrument, pitch, length)] = note = instrument(pitch, length);
            Recording.Add(at, note, volume, place);
        }
    }
}
