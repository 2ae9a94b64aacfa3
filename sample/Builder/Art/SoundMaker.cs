/*
 * Lists music, cries, noises and murmurs as named callbacks, each of which computes its clip only
 * when it is called. Everything but the music shares the prefix Art/Sounds, so a key may occur in
 * only one of those tables.
 */
using Sample.Art;

namespace Sample.Builder;

/// <summary>Music, voices and noises, played by code.</summary>
public sealed class SoundMaker : IAssetMaker
{
    public IEnumerable<(string Name, Action<Import> Make)> List()
    {
        foreach (var (name, tune) in Tunes.All)
            yield return ($"Art/Music/{name}", result => result.Add(tune.Play()));
        foreach (var (name, cry) in Cry.All)
            yield return ($"Art/Sounds/{name}", result => result.Add(cry.Play()));
        foreach (var (name, noise) in Noises.All.Concat(SkillNoises.All))
            yield return ($"Art/Sounds/{name}", result => result.Add(noise().ToClip()));
        for (var i = 0; i < Noises.Lanterns.Count; i++)
        {
            // Taken out of the list now, because the callback runs later and would see the loop's
            // i after it has moved on. Names count from 1, so index 0 becomes lantern_opens1.
            var note = Noises.Lanterns[i];
            yield return ($"Art/Sounds/lantern_opens{i + 1}", result => result.Add(note().ToClip()));
        }
        (string, int, float, int)[] murmurs = [("talk_pell1", 1, 178, 15), ("talk_pell2", 2, 178, 18), ("talk_pell3", 3, 178, 11), ("talk_pell4", 4, 172, 11)];
        foreach (var (name, seed, pitch, syllables) in murmurs)
            yield return ($"Art/Sounds/{name}", result => result.Add(Cry.Murmur(seed, pitch, syllables)));
    }
}
