/*
 * Checks how the audio manager loads, plays, quietens and resumes music and sounds. The
 * constructor writes packages for three clips, lists them with the resource manager and starts the
 * manager under test. Play only waits until the source is playing, while Run also gives the
 * manager its Breathe after each frame, 60 to a second; tests then read the state from the
 * AudioSource of an id.
 */
namespace Game.Tests;

public sealed class AudioTests : IDisposable
{
    private const uint Click = 2000;
    private const uint Song = 5006;
    private const uint OtherSong = 5007;

    private readonly SampleClient client = new("");
    private readonly AudioManager audio = new();

    public AudioTests()
    {
        Directory.CreateDirectory(client.Patched + "Audio");
        var list = "";
        // Clips hold 100 samples for each second, so the click lasts 1 second and each song 60;
        // the times in the tests rest on that.
        foreach (var (id, seconds) in new[] { (Click, 1), (Song, 60), (OtherSong, 60) })
        {
            var package = new PackageWriter($"Audio/{id}");
            package.Add(id.ToString(), new AudioClip(new float[seconds * 100], 1, 100));
            File.WriteAllBytes($"{client.Patched}Audio/{id}.asset", package.ToArray());
            list += $"""<Asset Id="{id}" Version="1" TotalSize="1" Size="1" Level="1" Name="{id}"/>""";
        }
        ResourceManager.InitWWWResourceConfig($"<AssetList><Audio>{list}</Audio></AssetList>");
        ConfigFile.instance.BgMusicVolume = 0.9f;
        audio.init(true, 0.9f, true, 1);
    }

    public void Dispose()
    {
        audio.Destroy();
        client.Dispose();
    }

    /// <summary>
    /// Throws if the manager holds no audio for this id, as the exclamation marks check nothing at
    /// run time.
    /// </summary>
    private AudioSource Source(uint id) => audio.GetAudio(id)!.m_audioSource!;

    private void Run(double seconds)
    {
        for (var i = 0; i < seconds * 60; i++)
        {
            Host.Step();
            audio.Breathe();
        }
    }

    private void Play(uint id, bool isMusic)
    {
        audio.PlayAudio(id, isMusic, isMusic, false);
        Assert.True(Host.StepUntil(() => Source(id).IsPlaying));
    }

    [Fact]
    public void Music_steps_back_while_a_sound_plays()
    {
        Play(Song, true);
        Play(Click, false);
        // The clock jumps back an hour while the click plays, and the music must still return once
        // the click is over. Until then it plays at a third of its volume, 0.3 instead of 0.9.
        Clock.UseVirtual(1 / 60.0, Clock.UtcNow.AddHours(-1));
        Run(0.5);
        Assert.Equal(0.3f, Source(Song).Volume, 3);
        Run(1);
        Assert.Equal(0.9f, Source(Song).Volume, 3);
    }

    [Fact]
    public void A_sound_that_could_not_be_read_plays_once_its_file_is_mended()
    {
        var file = $"{client.Patched}Audio/{Click}.asset";
        var content = File.ReadAllBytes(file);
        // Ten zero bytes make no readable package, so the load fails and the audio keeps that
        // mark; a later PlayAudio has to load again.
        File.WriteAllBytes(file, new byte[10]);
        using (new CapturedLog())
        {
            audio.PlayAudio(Click, false, false, false);
            Run(0.5);
            Assert.True(audio.GetAudio(Click)!.m_xAudio!.IsResLoadFail);
        }
        File.WriteAllBytes(file, content);
        Play(Click, false);
    }

    [Fact]
    public void Music_goes_on_when_the_next_scene_loads_it_again()
    {
        Play(Song, true);
        Run(3);
        var entry = ResourceManager.GetResource(ResourceAudio.ResTypeName, Song)!;
        // The song's assets go and come back while it plays. Its position must carry on from about
        // 3 seconds; a restart would show about 0.1.
        entry.UnloadAssets();
        ResourceManager.StartLoadResource(entry);
        Assert.True(Host.StepUntil(entry.IsLoadAndAssetDone));
        Run(0.1);
        Assert.InRange(Source(Song).Time, 3, 10);
    }

    [Fact]
    public void Music_begins_again_at_its_end()
    {
        Play(Song, true);
        // Two seconds past the clip's 60, so the position is about 2 again.
        Run(62);
        Assert.True(Source(Song).IsPlaying);
        Assert.InRange(Source(Song).Time, 1, 3);
    }

    [Fact]
    public void Music_switched_off_and_on_at_once_plays_again()
    {
        Play(Song, true);
        var settings = GameInstance.signals.configFile;
        settings.MusicEnabledChange.Dispatch(false);
        Assert.False(Source(Song).IsPlaying);
        settings.MusicEnabledChange.Dispatch(true);
        Run(2);
        Assert.True(Source(Song).IsPlaying);

        settings.MusicEnabledChange.Dispatch(false);
        Run(2);
        // While music is off this request creates no audio, but it is remembered: switching on
        // starts this song, not the earlier one.
        audio.PlayAudio(OtherSong, true, true, false);
        Assert.Null(audio.GetAudio(OtherSong));
        settings.MusicEnabledChange.Dispatch(true);
        Assert.True(Host.StepUntil(() => Source(OtherSong).IsPlaying));
    }

    [Fact]
    public void A_new_piece_replaces_the_last_one_even_before_it_is_loaded()
    {
        Play(Song, true);
        audio.preLoadAudio(OtherSong, true, true);
        audio.PlayAudio(OtherSong, true, true, false);
        // The old song falls silent at once, without waiting for the new one to load; its audio is
        // let go later.
        Assert.False(Source(Song).IsPlaying);
        Run(1.5);
        Assert.True(Source(OtherSong).IsPlaying);
        Assert.Null(audio.GetAudio(Song));
    }

    [Fact]
    public void The_background_silences_what_plays_and_nothing_else_comes_back()
    {
        Play(Song, true);
        Play(Click, false);
        // Paused before the sleep, so ResumeAudio must leave it alone: it brings back only what
        // SleepAudio silenced.
        audio.PauseAudio(Click);
        audio.SleepAudio();
        Assert.False(Source(Song).IsPlaying);
        audio.ResumeAudio();
        Assert.True(Source(Song).IsPlaying);
        Assert.False(Source(Click).IsPlaying);

        audio.SleepAudio();
        // Stopping during the sleep takes the song out of what ResumeAudio brings back.
        audio.StopAudio(Song, true);
        audio.ResumeAudio();
        Assert.False(Source(Song).IsPlaying);
    }
}
