/*
 * Checks the timing, mixing and decoding of sounds without an audio device. The constructor starts
 * a headless host with steps of 0.1 seconds and a source with one second of silence, and Dispose
 * resets that host. Timing tests step the host, while the mixing tests ask a Voice or the
 * AudioMixer for samples directly and examine them.
 */
namespace Engine.Tests;

public sealed class AudioTests : IDisposable
{
    private readonly AudioSource source;

    public AudioTests()
    {
        Host.StartHeadless(0.1);
        source = new SceneObject("Radio").AddComponent<AudioSource>();
        source.Clip = new AudioClip(new float[8000], 1, 8000);
    }

    public void Dispose() => Host.Reset();

    [Fact]
    public void Without_a_device_sounds_keep_time_and_end()
    {
        source.Play();
        // The clip has 8000 samples at 8000 per second: after 0.9 seconds it still plays, and
        // after 1.1 it has ended.
        Host.Step(9);
        Assert.True(source.IsPlaying);
        Host.Step(2);
        Assert.False(source.IsPlaying);
    }

    [Fact]
    public void A_paused_sound_goes_on_from_the_same_place()
    {
        // At half pitch six steps of 0.1 seconds move the place by only 0.3. The twenty steps
        // while paused add nothing.
        source.Pitch = 0.5f;
        source.Play();
        Host.Step(6);
        source.Pause();
        Host.Step(20);
        Assert.False(source.IsPlaying);

        source.Play();

        Assert.True(source.IsPlaying);
        Assert.Equal(0.3f, source.Time, 0.001f);
    }

    [Fact]
    public void A_loop_has_no_gap_at_its_seam()
    {
        var voice = new Voice { Clip = new AudioClip([0, 0.25f, 0.5f, 0.75f], 1, 100), Loop = true };
        voice.Begin();
        var output = new float[20];

        // Ten stereo frames fill the twenty floats. Mixing at twice the clip's rate puts one value
        // between each two samples, and at the seam that value is 0.375, halfway from the last
        // sample, 0.75, to the first, 0.
        voice.Mix(output, 10, 200);

        Assert.Equal([0, 0.125f, 0.25f, 0.375f, 0.5f, 0.625f, 0.75f, 0.375f, 0, 0.125f], output.Where((_, i) => i % 2 == 0));
    }

    [Fact]
    public void Nothing_that_happens_to_a_sound_is_heard_as_a_crack()
    {
        source.Clip = new AudioClip([.. Enumerable.Repeat(0.5f, 8000)], 1, 8000);
        // Starting from 0.5 rather than 0 means that the first Play must come in at full level,
        // without a fade; later changes have to glide.
        var last = 0.5f;
        foreach (var (change, after) in new (Action, float)[]
        {
            (source.Play, 0.5f), (source.Pause, 0), (source.Play, 0.5f), (() => source.Volume = 0.2f, 0.1f), (() => source.Mute = true, 0),
            (() => source.Mute = false, 0.1f), (source.Stop, 0),
        })
        {
            change();
            var output = new float[2000];
            AudioMixer.Mix(output, 1000);
            // Even indexes pick one channel. Putting the previous buffer's last value in front
            // checks the step across the border between buffers as well.
            Assert.All(output.Where((_, i) => i % 2 == 0).Prepend(last).Zip(output.Where((_, i) => i % 2 == 0)),
                static step => Assert.InRange(MathF.Abs(step.Second - step.First), 0, 0.002f));
            last = output[^1];
            Assert.Equal(after, last, 3);
        }
    }

    [Fact]
    public void A_minimized_game_is_silent_whatever_begins_there()
    {
        source.Owner.AddComponent<AudioListener>().Volume = 0.8f;
        Host.Step();
        World.Notify(static component => component.OnPause(true));
        // Starting a sound while paused marks it as playing but must not bring the volume back;
        // that waits for OnPause(false) and the next step.
        source.Play();
        Host.Step();
        Assert.Equal((true, 0), (source.IsPlaying, AudioMixer.Volume));

        World.Notify(static component => component.OnPause(false));
        Host.Step();
        Assert.Equal(0.8f, AudioMixer.Volume);
    }

    [Fact]
    public void A_sound_file_is_read_and_damaged_bytes_are_none()
    {
        byte[] file =
        [
            .. "RIFF"u8, 44, 0, 0, 0, .. "WAVEfmt "u8, 16, 0, 0, 0, 1, 0, 2, 0, 0x40, 0x1F, 0, 0, 0, 0x7D, 0, 0, 4, 0, 16, 0,
            .. "data"u8, 8, 0, 0, 0, 0, 0x40, 0, 0xC0, 0, 0, 0, 0,
        ];

        var clip = AudioClip.Decode(".wav", file)!;

        // Four samples in two channels make two frames, so the length is 2 / 8000 seconds.
        Assert.Equal((2, 8000, 2f / 8000), (clip.Channels, clip.Rate, clip.Length));
        Assert.Equal([0.5f, -0.5f, 0, 0], clip.Samples);
        // Bytes that aren't a sound give null instead of an exception, so callers must check the
        // result.
        Assert.Null(AudioClip.Decode(".wav", [1, 2, 3]));
    }
}
