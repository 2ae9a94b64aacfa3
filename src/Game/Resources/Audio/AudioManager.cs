/*
 * Keeps one node per audio id and leads it from loading to release. Play looks the id up: a known
 * node is resumed, while a new one gets a source and a QVG3dAudio, whose callback loadedCompleted
 * starts it once the clip is there. Clearing only marks a node; Breathe has to run every frame to
 * release marked nodes and to end the lowering of the music. init has to come first, because no
 * node is added without its root object. The listeners on the settings act on the same nodes.
 */
namespace Game;

/// <summary>
/// Plays music and sounds by audio id, each on a source of its own. One piece of music plays at a time, and it steps back
/// while sounds play.
/// </summary>
public partial class AudioManager : QVSingleton<AudioManager>
{
    private const float FadeSeconds = 0.2f;
    private const float MusicFadeOut = 0.6f;
    private const float SoundFadeOut = 0.15f;
    private const float DuckedPart = 1 / 3f;

    /// <summary>
    /// Keyed by audio id, so a sound played again while its node exists reuses that node and its
    /// source instead of overlapping itself.
    /// </summary>
    private readonly Dictionary<uint, AudioNode> m_audioList = [];
    private SceneObject? m_audioRoot;
    private bool bMusicEnabled = true;
    private float fMusicVolume = 1;
    private bool bSoundEnabled = true;
    private float fSoundVolume = 1;
    /// <summary>
    /// The id of the music that plays or, while music is switched off, of the one to start later; 0
    /// means none.
    /// </summary>
    private uint m_curBgAudioID;
    /// <summary>
    /// The time, as Clock.Elapsed counts, after which Breathe may raise the music again. It only
    /// matters while bChangeVolumeIng is set.
    /// </summary>
    private double changeVolumeTime;
    private bool bChangeVolumeIng;

    /// <summary>What <see cref="PlayAudioEx"/> plays, as the three below.</summary>
    public uint m_ShenheaudioID { get; set; }

    public bool m_ShenheisLoop { get; set; } = true;

    public bool m_ShenheisMusic { get; set; }

    public bool m_ShenheisLan { get; set; }

    public void init(bool MusicEnabled, float MusicVolume, bool SoundEnabled, float SoundVolume)
    {
        if (m_audioRoot.Alive() is null)
        {
            m_audioRoot = new SceneObject("AudioRoot") { Persistent = true };
            m_audioRoot.AddComponent<AudioListener>();
        }
        (bMusicEnabled, fMusicVolume, bSoundEnabled, fSoundVolume) = (MusicEnabled, MusicVolume, SoundEnabled, SoundVolume);
        var settings = GameInstance.signals.configFile;
        settings.MusicEnabledChange.AddListener(onMusicEnabledChange);
        settings.MusicVolumeChange.AddListener(onMusicVolumeChange);
        settings.SoundEnabledChange.AddListener(onSoundEnabledChange);
        settings.SoundVolumeChange.AddListener(onSoundVolumeChange);
    }

    public void PlayAudio(uint audioID, bool isLoop, bool isMusic, bool isLan)
    {
        Log.Write("PlayAudio:audioID={0}, isLoop={1}, isMusic={2}", [audioID, isLoop, isMusic]);
        Play(audioID, isLoop, isMusic, isLan);
    }

    /// <summary>Plays what was stored for it.</summary>
    public void PlayAudioEx() => Play(m_ShenheaudioID, m_ShenheisLoop, m_ShenheisMusic, m_ShenheisLan);

    private void Play(uint audioID, bool isLoop, bool isMusic, bool isLan)
    {
        // A sound asked for while sounds are off is dropped for good, whereas music is remembered
        // by its id.
        if (isMusic ? !bMusicEnabled : !bSoundEnabled)
        {
            // Switching music on again starts what should be playing by then.
            if (isMusic)
                m_curBgAudioID = audioID;
            return;
        }
        if (m_audioList.TryGetValue(audioID, out var known))
        {
            Resume(known);
            return;
        }
        if (m_audioRoot.Alive() is null)
            return;
        // This check comes before ReplaceMusic, so an id without a resource doesn't silence the
        // music that plays.
        if (QVG3dAudio.Find(audioID, isLan) is null)
        {
            Log.Write(LogLevel.WARN, "找不到声音资源配置，audioID = {0}", [audioID]);
            return;
        }
        if (isMusic)
            ReplaceMusic(audioID);
        AddNode(audioID, isLoop, isMusic, isLan, AudioNode.AudioState.Play);
    }

    /// <param name="isClear">The sound may be forgotten; else it stays ready to be played again.</param>
    public void StopAudio(uint audioID, bool isClear)
    {
        Log.Write("StopAudio:audioID={0}", [audioID]);
        if (GetAudio(audioID) is not { } node)
            return;
        // The state changes before the music's volume is worked out below, so the stopped sound no
        // longer counts. With isClear false the node keeps its clip, and Resume can start it
        // without loading.
        node.m_audioSource.Alive()?.Stop();
        node.m_audioState = AudioNode.AudioState.Stop;
        if (isClear)
            MarkForRemoval(node);
        ChangeMusicVolumeWhenPlaySound();
    }

    public void PauseAudio(uint audioID)
    {
        Log.Write("PauseAudio:audioID={0}", [audioID]);
        if (GetAudio(audioID) is not { } node)
            return;
        node.m_audioSource.Alive()?.Pause();
        node.m_audioState = AudioNode.AudioState.Pause;
    }

    public AudioNode? GetAudio(uint audioId) => m_audioList.GetValueOrDefault(audioId);

    /// <summary>The application goes to the background.</summary>
    public void SleepAudio()
    {
        foreach (var node in m_audioList.Values)
        {
            if (node.m_audioSource.Alive() is not { IsPlaying: true } source)
                continue;
            source.Pause();
            // The state stays Play, which lets ResumeAudio tell these nodes from those that
            // PauseAudio or StopAudio has silenced.
            node.m_isSleep = true;
        }
    }

    public void ResumeAudio()
    {
        foreach (var node in m_audioList.Values)
        {
            // What was stopped in the meantime stays silent.
            if (node is { m_isSleep: true, m_audioState: AudioNode.AudioState.Play } && node.m_audioSource.Alive() is { IsPlaying: false } source)
                source.Play();
            node.m_isSleep = false;
        }
        ChangeMusicVolumeWhenPlaySound();
    }

    /// <summary>The per-frame step: removes one cleared sound, and lets the music come back when the last sound has ended.</summary>
    public void Breathe()
    {
        var now = Clock.Elapsed;
        foreach (var node in m_audioList.Values)
        {
            // A marked node waits until its load has succeeded or failed, and until the second
            // given by MarkForRemoval is over.
            var isSettled = node.m_isLoadCompleted || node.m_xAudio is { IsResLoadFail: true };
            if (node.m_audioState != AudioNode.AudioState.Clear || !isSettled || node.m_stopTime >= now)
                continue;
            m_audioList.Remove(node.m_audioID);
            Release(node);
            // Leaving the loop right after the removal means that at most one node goes per call;
            // the next one follows in a later frame.
            break;
        }
        if (!bChangeVolumeIng || now <= changeVolumeTime)
            return;
        bChangeVolumeIng = false;
        SetVolume(GameInstance.cfgFile.BgMusicVolume, true);
    }

    /// <summary>The end of the run.</summary>
    public void Destroy()
    {
        Log.Write("Destroy all audio", []);
        foreach (var node in m_audioList.Values)
            Release(node);
        m_audioList.Clear();
    }

    /// <summary>Fades all music, or all sounds, to a volume.</summary>
    public void SetVolume(float fVolume, bool isMusic)
    {
        foreach (var node in m_audioList.Values)
        {
            if (node.m_isBgMusic != isMusic || node.m_audioSource.Alive() is not { } source)
                continue;
            // An earlier fade of this source would go on writing its own volume, so it ends first.
            // SetTarget below is what lets Kill find the fade by its source.
            Tweens.Kill(source);
            Tweens.To(() => source.Volume, volume => source.Volume = volume, fVolume, FadeSeconds).SetTarget(source);
        }
    }

    /// <summary>Loads a sound that will be needed soon.</summary>
    public void preLoadAudio(uint audioID, bool isLoop, bool isMusic)
    {
        // The node waits in state Wait: loadedCompleted gives it the clip but doesn't start it,
        // and a later Play finds it and resumes it. An id that is already listed is left as it is.
        if (!m_audioList.ContainsKey(audioID) && m_audioRoot.Alive() != null)
            AddNode(audioID, isLoop, isMusic, false, AudioNode.AudioState.Wait);
    }

    public void unLoadAudio(uint audioID)
    {
        // The source isn't stopped here; Release does that when Breathe removes the node.
        if (GetAudio(audioID) is { } node)
            MarkForRemoval(node);
    }

    private void AddNode(uint audioID, bool isLoop, bool isMusic, bool isLan, AudioNode.AudioState state)
    {
        var source = m_audioRoot!.AddComponent<AudioSource>();
        source.Volume = isMusic ? fMusicVolume : fSoundVolume;
        source.FadeOut = isMusic ? MusicFadeOut : SoundFadeOut;
        var node = new AudioNode(audioID, isLoop, isMusic, source) { m_audioState = state };
        // The node must be listed before QVG3dAudio is made: for a resource that is already
        // settled the constructor calls loadedCompleted at once, which looks the node up by id.
        m_audioList.Add(audioID, node);
        node.m_xAudio = new QVG3dAudio(audioID, loadedCompleted, isLan);
    }

    private void loadedCompleted(QVG3dAudio audio)
    {
        if (GetAudio(audio.ID) is not { m_audioSource: { } source } node)
            return;
        source.Clip = audio.audioClip;
        source.Loop = node.m_isLoop;
        node.m_isLoadCompleted = true;
        if (node.m_audioState == AudioNode.AudioState.Play)
            Start(node);
    }

    private void Resume(AudioNode node)
    {
        if (node.m_isBgMusic && node.m_audioID != m_curBgAudioID)
            ReplaceMusic(node.m_audioID);
        // Setting Play also rescues a node marked for removal, since Breathe only takes those in
        // state Clear. If the clip isn't loaded yet, loadedCompleted sees this state and starts
        // the node then.
        node.m_audioState = AudioNode.AudioState.Play;
        node.m_xAudio?.LoadAgain();
        // Music that plays goes on; it may also have been stopped or paused a moment ago.
        if (node.m_isLoadCompleted && (!node.m_isBgMusic || node.m_audioSource.Alive() is { IsPlaying: false }))
            Start(node);
    }

    private void Start(AudioNode node)
    {
        var source = node.m_audioSource.Alive();
        source?.Play();
        if (node.m_isBgMusic || source?.Clip is not { } clip)
            return;
        // A clip of 2.5 seconds started at 10 ends at 12.5. Music gets no such time, because only
        // sounds lower the music.
        node.m_stopTime = Clock.Elapsed + clip.Length;
        ChangeMusicVolumeWhenPlaySound();
    }

    private void ReplaceMusic(uint audioID)
    {
        // Without a node for the old id, as after music was asked for while switched off, only the
        // id changes. The caller starts the new music.
        if (GetAudio(m_curBgAudioID) is { } current)
        {
            current.m_audioSource.Alive()?.Stop();
            MarkForRemoval(current);
        }
        m_curBgAudioID = audioID;
    }

    private void ChangeMusicVolumeWhenPlaySound()
    {
        var now = Clock.Elapsed;
        // Finds the latest end among the playing sounds: at 10, with sounds ending at 12 and 15,
        // it becomes 15. If none is left it stays at now, so a lowering in progress ends at the
        // next Breathe with a later time.
        changeVolumeTime = now;
        foreach (var node in m_audioList.Values)
        {
            if (!node.m_isBgMusic && node.m_audioState == AudioNode.AudioState.Play && node.m_stopTime > changeVolumeTime)
                changeVolumeTime = node.m_stopTime;
        }
        if (changeVolumeTime <= now)
            return;
        bChangeVolumeIng = true;
        // A music volume of 0.9 sinks to 0.3 this way.
        SetVolume(GameInstance.cfgFile.BgMusicVolume * DuckedPart, true);
    }

    private static void MarkForRemoval(AudioNode node)
    {
        node.m_audioState = AudioNode.AudioState.Clear;
        // From here on m_stopTime is the earliest time of release, no longer the end of the sound.
        // Within this second a new Play can still take the node back.
        node.m_stopTime = Clock.Elapsed + 1;
    }

    private static void Release(AudioNode node)
    {
        if (node.m_audioSource.Alive() is { } source)
        {
            // The fade has to end before the source is destroyed, as it would go on writing to it.
            // The clip is taken off the source because m_xAudio destroys its copy below.
            Tweens.Kill(source);
            source.Stop();
            source.Clip = null;
            source.Destroy();
        }
        node.m_audioSource = null;
        node.m_xAudio?.Destroy(true);
    }

    private void onMusicEnabledChange(bool bEnabled)
    {
        if (bMusicEnabled == bEnabled)
            return;
        // Has to be set before PlayAudio is called, which would otherwise only store the id again.
        // Stopping leaves m_curBgAudioID as it is, so the same music can return, always looped.
        bMusicEnabled = bEnabled;
        if (!bEnabled)
            StopAudio(m_curBgAudioID, true);
        else if (m_curBgAudioID != 0)
            PlayAudio(m_curBgAudioID, true, true, false);
    }

    private void onMusicVolumeChange(float fVolume)
    {
        fMusicVolume = fVolume;
        SetVolume(fVolume, true);
    }

    private void onSoundEnabledChange(bool bEnabled)
    {
        if (bSoundEnabled == bEnabled)
            return;
        bSoundEnabled = bEnabled;
        foreach (var node in m_audioList.Values)
        {
            // Running sounds are muted, not stopped, so one that hasn't ended is heard again when
            // sounds are switched back on.
            if (!node.m_isBgMusic && node.m_audioSource.Alive() is { } source)
                source.Mute = !bEnabled;
        }
    }

    private void onSoundVolumeChange(float fVolume)
    {
        fSoundVolume = fVolume;
        SetVolume(fVolume, false);
    }
}
