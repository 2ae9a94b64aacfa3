namespace Game;

/// <summary>Sound and music playback by audio id.</summary>
public class AudioManager : QVSingleton<AudioManager>
{
    public void init(bool MusicEnabled, float MusicVolume, bool SoundEnabled, float SoundVolume) =>
        throw new NotSupportedException("The audio player is not built yet");

    public void Breathe()
    {
    }
}
