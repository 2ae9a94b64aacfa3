/*
 * Holds the music as text, one Tune for each name, and computes no sound itself: Tune.Play reads
 * the text when it is called. One chord stands for one bar, and each of the harp's figures serves
 * eight bars before the next takes over. The melody runs on its own count of quarter notes, and
 * the bar lines and line breaks in it only divide the notes for the eye. So its lengths have to
 * add up to chords times beats, or the lead drifts away from the chords and from the start of the
 * loop.
 */
namespace Sample.Art;

/// <summary>The music of the islands.</summary>
public static class Tunes
{
    /// <summary>
    /// night_ferry has 16 chords of 3 beats at 72 a minute: 48 beats, 40 seconds. A figure needs
    /// two characters for each beat, six here. After the melody come the lead, its volume, the
    /// drums, the second player and the air; thistledown names Air to leave out the second. Drums
    /// are hurried only above 0.6, so in_the_open with 0.6 keeps the calm bass and ring_of_stones
    /// with 1 doesn't. The second player joins in bars 9 to 16 and 25 to 32. Tune knows sharps but
    /// no flats, so B flat is written A#.
    /// </summary>
    public static IReadOnlyDictionary<string, Tune> All { get; } = new Dictionary<string, Tune>
    {
        // A lullaby over dark water.
        ["night_ferry"] = new(72, 3, "D A/C# Bm G D/F# Em G A Bm F#m G D Em A D D", ["023432", "0.2.3."], """
            f#5:1.5 e5:0.5 d5:1 | e5:2 a4:1 | d5:1.5 c#5:0.5 b4:1 | b4:2 g4:1 | a4:1 d5:1 f#5:1 | g5:1.5 f#5:0.5 e5:1 | d5:1 b4:1 g4:1 | a4:3
            f#5:1 b5:1.5 a5:0.5 | a5:2 f#5:1 | g5:1 b5:1 a5:0.5 g5:0.5 | f#5:2 d5:1 | e5:1 g5:1 b5:1 | a5:1.5 g5:0.5 e5:1 | d5:3 | r:3
            """, Instruments.Bell, 0.3f),
        // Stepping ashore.
        ["ferry_landing"] = new(88, 4, "C G/B Am F C/E F Dm G C Em F C Dm G C C", ["01234321", "0.2.3.21"], """
            g5:1.5 e5:0.5 c5:1 d5:1 | d5:1.5 e5:0.5 d5:1 g4:1 | c5:1 e5:1 a5:1.5 g5:0.5 | a5:1 f5:0.5 g5:0.5 a5:2 | g5:1.5 e5:0.5 c6:1 b5:0.5 a5:0.5 | a5:1.5 g5:0.5 f5:2 | f5:1 a5:1 d6:1 c6:0.5 a5:0.5 | b5:3 r:1
            g5:1.5 e5:0.5 c5:1 e5:1 | g5:1.5 b5:0.5 g5:2 | a5:1.5 c6:0.5 f6:1 e6:0.5 c6:0.5 | e6:2 c6:1 g5:1 | f5:0.5 a5:0.5 d6:1.5 c6:0.5 a5:1 | b5:1 a5:0.5 g5:0.5 d5:1 g5:1 | c6:3 r:1 | r:4
            """, Instruments.Flute, 0.28f, 0.25f, Instruments.Harp),
        // The square in the afternoon.
        ["lanternwick"] = new(104, 4, "G D/F# Em C G Em Am D G D/F# Em C G/D Em D G Em Bm C G C G/B Am D G D/F# Em C Am D G G",
            ["01234321", "0.23.432", "0.1.2.3.", "01234321"], """
            b4:1 d5:0.5 e5:0.5 d5:1.5 b4:0.5 | a4:1 d5:0.5 e5:0.5 d5:2 | g5:1 f#5:0.5 e5:0.5 b4:1.5 d5:0.5 | e5:1.5 d5:0.5 c5:2 | b4:1 d5:0.5 e5:0.5 g5:1.5 a5:0.5 | b5:1 a5:0.5 g5:0.5 e5:2 | c5:0.5 e5:0.5 a5:1 g5:0.5 e5:0.5 c5:1 | d5:3 r:1
            b4:1 d5:0.5 e5:0.5 d5:1.5 b4:0.5 | a4:1 d5:0.5 e5:0.5 f#5:2 | g5:1 a5:0.5 g5:0.5 b5:1.5 g5:0.5 | e5:1 g5:1 c6:1.5 b5:0.5 | b5:0.5 a5:0.5 g5:1 d5:1.5 e5:0.5 | g5:1 e5:0.5 d5:0.5 b4:1.5 d5:0.5 | e5:0.5 f#5:0.5 a5:1 f#5:1 d5:1 | g5:3 r:1
            b5:1.5 a5:0.5 g5:1 e5:1 | f#5:1.5 e5:0.5 d5:2 | e5:0.5 g5:0.5 c6:1.5 b5:0.5 g5:1 | d5:3 r:0.5 d5:0.5 | e5:1 g5:1 e5:0.5 d5:0.5 c5:1 | d5:1 g5:1 b4:2 | c5:0.5 d5:0.5 e5:1 a5:1.5 g5:0.5 | f#5:1 e5:1 d5:2
            b4:1 d5:0.5 e5:0.5 d5:1.5 b4:0.5 | a4:1 d5:0.5 e5:0.5 f#5:1.5 a5:0.5 | b5:1 a5:0.5 g5:0.5 e5:1.5 g5:0.5 | e5:1 d5:0.5 c5:0.5 e5:2 | a4:0.5 c5:0.5 e5:1 a5:1 g5:0.5 e5:0.5 | f#5:1 a5:0.5 f#5:0.5 d5:1.5 a4:0.5 | b4:1 d5:1 g5:2 | r:4
            """, Instruments.Flute, 0.29f, 0.5f, Instruments.Bell, Airs.Harbour),
        // A waltz for a windmill.
        ["larkspur"] = new(126, 3, "C G/B Am Em F C/E Dm G C G/B Am F C Dm G C Am Em F C Dm Am F G C G/B Am Em F G C C",
            ["0.2.3.", "023432", "0.3.4.", "0.2.3."], """
            g5:1 e5:0.5 g5:0.5 c6:1 | b5:1.5 a5:0.5 g5:1 | a5:1 e5:0.5 a5:0.5 c6:1 | b5:1.5 g5:0.5 e5:1 | a5:1 f5:0.5 a5:0.5 c6:1 | g5:2 e5:1 | f5:1 a5:1 f5:1 | d5:2 r:1
            g5:1 e5:0.5 g5:0.5 c6:1 | d6:1.5 b5:0.5 g5:1 | c6:1 a5:0.5 c6:0.5 e6:1 | f6:1.5 e6:0.5 c6:1 | e6:1 d6:0.5 c6:0.5 g5:1 | a5:1 d6:1 c6:0.5 a5:0.5 | b5:1 a5:0.5 g5:0.5 b5:1 | c6:2 r:1
            e6:2 c6:1 | b5:2 g5:1 | a5:1 c6:1 f6:1 | e6:3 | d6:2 a5:1 | c6:2 e5:1 | a5:1 g5:0.5 f5:0.5 a5:1 | g5:2 r:1
            g5:1 e5:0.5 g5:0.5 c6:1 | b5:1.5 a5:0.5 g5:1 | a5:1 e5:0.5 a5:0.5 c6:1 | b5:1.5 g5:0.5 e5:1 | f5:1 a5:1 c6:1 | b5:1 d6:1 b5:1 | c6:3 | r:3
            """, Instruments.Bell, 0.26f, 0.2f, Instruments.Flute, Airs.Heights),
        // Wind in the thistles.
        ["thistledown"] = new(80, 4, "Am G F Em Am C G G F C Dm Am F Em Am Am", ["0.2.3.4.", "01234321"], """
            a5:2 e5:1 g5:1 | d5:3 r:1 | c5:1 f5:1 a5:1.5 g5:0.5 | e5:3 r:1 | a5:1.5 b5:0.5 c6:1 a5:1 | g5:1.5 e5:0.5 c5:2 | d5:1 g5:1 b5:1.5 a5:0.5 | g5:3 r:1
            a5:1 c6:1 f6:1.5 e6:0.5 | e6:1 c6:1 g5:2 | f5:1 a5:1 d6:1.5 c6:0.5 | c6:1 a5:1 e5:2 | f5:1 a5:1 c6:1 a5:1 | b5:1.5 g5:0.5 e5:2 | a5:4 | r:4
            """, Instruments.Flute, 0.26f, 0.15f, Air: Airs.Dusk),
        // A stray has drifted into view, and would like to play.
        ["in_the_open"] = new(132, 4, "Dm G Dm C Dm G F A F C Dm Am A# F G A Dm G Dm C A# C Dm A", ["0.32.3.2", "0.2.3.2.", "0.32.3.2"], """
            d5:0.5 f5:0.5 a5:0.5 d5:1 f5:0.5 g5:0.5 f5:0.5 | d5:0.5 b4:0.5 d5:1 g5:1.5 r:0.5 | a5:0.5 f5:0.5 d5:0.5 f5:0.5 a5:1 g5:0.5 f5:0.5 | e5:1 g5:0.5 e5:0.5 c5:1.5 r:0.5 | d5:0.5 f5:0.5 a5:0.5 d5:1 f5:0.5 g5:0.5 f5:0.5 | d5:0.5 g5:0.5 b5:1 a5:0.5 g5:0.5 d5:1 | a5:0.5 c6:1 a5:0.5 f5:1 a5:1 | e5:1 c#5:0.5 e5:0.5 a5:1.5 r:0.5
            c6:1 a5:0.5 f5:0.5 c6:1 d6:0.5 c6:0.5 | g5:1.5 e5:0.5 g5:2 | a5:0.5 d6:1 a5:0.5 f5:1 d5:1 | e5:1 c5:0.5 e5:0.5 a5:1.5 r:0.5 | d6:1 a#5:0.5 f5:0.5 d6:1 c6:0.5 a#5:0.5 | a5:1.5 c6:0.5 f5:2 | b5:0.5 d6:0.5 b5:0.5 g5:0.5 d5:1 g5:1 | a5:1 e5:1 c#5:1.5 r:0.5
            d5:0.5 f5:0.5 a5:0.5 d5:1 f5:0.5 g5:0.5 f5:0.5 | d5:0.5 b4:0.5 d5:1 g5:1.5 r:0.5 | a5:0.5 f5:0.5 d5:0.5 f5:0.5 a5:1 g5:0.5 f5:0.5 | e5:1 g5:0.5 e5:0.5 c5:1.5 r:0.5 | f5:0.5 a#5:0.5 d6:1 c6:0.5 a#5:0.5 f5:1 | e5:0.5 g5:0.5 c6:1 g5:0.5 e5:0.5 c5:1 | d5:1 a5:1 d6:1.5 r:0.5 | a5:0.5 r:0.5 a5:0.5 r:0.5 e5:1 r:1
            """, Instruments.Flute, 0.3f, 0.6f, Instruments.Bell),
        // Two strays in the ring.
        ["ring_of_stones"] = new(148, 4, "Em Em C D Em Am C B Em Bm C G Am Em B Em G D Em C G D C B Em Em C D Am C B B",
            ["0.32.32.", "01234321", "0.2.3.2.", "0.32.32."], """
            e5:0.5 r:0.5 e5:0.5 g5:0.5 a5:0.5 b5:1 a5:0.5 | g5:0.5 e5:1 d5:0.5 e5:2 | e5:0.5 r:0.5 e5:0.5 g5:0.5 c6:0.5 b5:1 g5:0.5 | a5:1.5 f#5:0.5 d5:2 | e5:0.5 r:0.5 e5:0.5 g5:0.5 a5:0.5 b5:1 d6:0.5 | c6:0.5 b5:0.5 a5:1 e5:1.5 g5:0.5 | g5:1 e5:0.5 g5:0.5 c6:1 b5:0.5 a5:0.5 | b5:1.5 f#5:0.5 d#5:2
            b5:1.5 g5:0.5 e6:1.5 d6:0.5 | d6:1 b5:0.5 f#5:0.5 b5:2 | c6:1.5 g5:0.5 e6:1.5 d6:0.5 | d6:1 b5:0.5 g5:0.5 d5:2 | c6:0.5 b5:0.5 a5:0.5 e5:0.5 a5:1 c6:1 | b5:0.5 a5:0.5 g5:0.5 e5:0.5 g5:1 b5:1 | a5:0.5 f#5:0.5 b5:1 d#6:1 f#5:1 | e5:3 r:1
            d6:1.5 b5:0.5 g5:1 d5:1 | a5:1.5 f#5:0.5 d5:2 | g5:0.5 a5:0.5 b5:1 e6:1.5 d6:0.5 | c6:1 g5:1 e5:2 | d6:1.5 b5:0.5 g5:1 b5:1 | a5:0.5 b5:0.5 a5:0.5 f#5:0.5 d6:2 | e6:1 c6:0.5 g5:0.5 e5:1 g5:1 | f#5:1 b5:1 d#6:2
            e5:0.5 r:0.5 e5:0.5 g5:0.5 a5:0.5 b5:1 a5:0.5 | g5:0.5 e5:1 d5:0.5 e5:2 | e5:0.5 r:0.5 e5:0.5 g5:0.5 c6:0.5 b5:1 g5:0.5 | a5:1 b5:0.5 a5:0.5 f#5:2 | e5:0.5 a5:0.5 c6:1 b5:0.5 a5:0.5 e5:1 | g5:0.5 c6:0.5 e6:1 d6:0.5 c6:0.5 g5:1 | b5:1 a5:0.5 f#5:0.5 d#5:1 f#5:1 | b4:2 r:2
            """, Instruments.Reed, 0.3f, 1, Instruments.Bell),
    };
}
