namespace Game;

/// <summary>Sound and music playback by audio id.</summary>
public class AudioManager : QVSingleton<AudioManager>
{
    public void init(bool MusicEnabled, float MusicVolume, bool SoundEnabled, float SoundVolume) => throw NotBuilt();

    public void PlayAudio(uint audioID, bool isLoop, bool isMusic, bool isLan) => throw NotBuilt();

    public void StopAudio(uint audioID, bool isClear) => throw NotBuilt();

    public void PauseAudio(uint audioID) => throw NotBuilt();

    public void SleepAudio() => throw NotBuilt();

    public void ResumeAudio() => throw NotBuilt();

    public void SetVolume(float fVolume, bool isMusic) => throw NotBuilt();

    public void preLoadAudio(uint audioID, bool isLoop, bool isMusic) => throw NotBuilt();

    public void unLoadAudio(uint audioID) => throw NotBuilt();

    public void Destroy() => throw NotBuilt();

    public void Breathe()
    {
    }

    private static NotSupportedException NotBuilt() => new("The audio player is not built yet");
}
