/*
 * Offers looping music with volume and pitch, and a grid of short noises. Build packs the clips
 * first and then wires the controls to two audio sources: the music's on the page object, the
 * noises' on a child. That split lets a noise sound without cutting the music, and it lets Check
 * fetch each source by itself.
 */
using System.Collections;
using Sample.Builder;

namespace Sample.Gallery;

/// <summary>Music and noises to play, hold, bend and loop.</summary>
public sealed class SoundsPage : IGalleryPage
{
    /// <summary>
    /// Each name serves as asset name under Art/Sounds, as an entry for the SoundMaker and as
    /// button caption, so a new one must suit all three.
    /// </summary>
    private static readonly string[] noises = ["click", "open", "reward", "lantern", "cast", "Lanternfox", "Puddlet", "Cairnback"];

    public string Title => "Sounds";

    public void Build(SceneObject parent, WidgetKit kit)
    {
        string[] wanted = ["Art/Music/night_ferry", .. noises.Select(static name => $"Art/Sounds/{name}")];
        var package = GalleryStage.Pack("sounds", wanted, new GalleryStage.Chosen(new SoundMaker(), ["night_ferry", .. noises]));

        kit.Label(parent, "Music", 0, 250, 860, 36, 28, GallerySkin.Coral);
        var music = parent.AddComponent<AudioSource>();
        (music.Clip, music.Loop) = (package.Get<AudioClip>("Art/Music/night_ferry"), true);
        kit.Button(parent, "Play", -180, 190, 160, music.Play);
        kit.Button(parent, "Pause", 0, 190, 160, music.Pause, "button_leaf");
        kit.Button(parent, "Stop", 180, 190, 160, music.Stop, "button_calm");
        Slide("Volume", 120, value => music.Volume = value, 1);
        // The thumb is shifted by a half: its start at 0.5 gives the normal pitch of 1, and 1
        // gives 1.5.
        Slide("Pitch", 60, value => music.Pitch = 0.5f + value, 0.5f);

        kit.Label(parent, "Noises and voices", 0, -30, 860, 36, 28, GallerySkin.Coral);
        var noise = new SceneObject("Noise", parent).AddComponent<AudioSource>();
        for (var i = 0; i < noises.Length; i++)
        {
            var clip = package.Get<AudioClip>($"Art/Sounds/{noises[i]}");
            // Four to a row: noise 5 stands at x -300 + 1 * 200 = -100 and y -90 - 64 = -154.
            kit.Button(parent, noises[i], -300 + i % 4 * 200, -90 - i / 4 * 64, 180, () =>
            {
                // All noises share this source, so a new one takes the place of the one before.
                noise.Clip = clip;
                noise.Play();
            }, "button_calm");
        }

        void Slide(string name, float y, Action<float> set, float start)
        {
            kit.Label(parent, name, -240, y, 120, 30, 20, GallerySkin.Ink);
            var slider = kit.Slider(parent, 40, y, 400);
            // Attached before the start value is set, so that a change raised by setting it
            // reaches the audio source.
            slider.Changed += () => set(slider.Value);
            slider.Value = start;
        }
    }

    public IEnumerable Check(GalleryUser user)
    {
        var music = user.Page.GetComponent<AudioSource>()!;
        foreach (var step in user.Click(user.Find<Button>("Play").Owner))
            yield return step;
        foreach (var step in GalleryUser.Wait(60))
            yield return step;
        foreach (var step in user.Click(user.Find<Button>("Pause").Owner))
            yield return step;
        var place = music.Time;
        foreach (var step in GalleryUser.Wait(10))
            yield return step;
        // The exact comparison is meant: held music must not move at all during the wait.
        user.Expect(place > 0.9f && !music.IsPlaying && music.Time == place, "a pause should hold the music where it is");
        foreach (var step in user.Click(user.Find<Button>("Play").Owner))
            yield return step;
        user.Expect(music.IsPlaying && music.Time > place, "it should go on from there");
        foreach (var step in user.Click(user.Find<Button>("click").Owner))
            yield return step;
        var noise = user.Find<AudioSource>("Noise");
        user.Expect(noise.IsPlaying, "a noise should sound beside the music");
        // Long enough for the short click to run out, while the looping music has no end to reach.
        foreach (var step in GalleryUser.Wait(20))
            yield return step;
        user.Expect(!noise.IsPlaying && music.IsPlaying, "it should end by itself, and the music go on");
    }
}
