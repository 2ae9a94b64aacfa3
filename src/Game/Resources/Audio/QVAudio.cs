namespace Game;

/// <summary>Plays a sound when its object is clicked, or as long as the object is shown. A click sound of its own replaces the usual one.</summary>
public class QVAudio : PointerReceiver
{
    public enum AudioType
    {
        Music = 0,
        Sound = 1,
    }

    public enum AudioPlayType
    {
        AudioPlay_OnEnable = 0,
        AudioPlay_OnClick = 1,
    }

    [Stored] public uint m_iAudioID;
    [Stored] public bool m_bLoop;
    [Stored] public AudioType m_eAudioType = AudioType.Sound;
    [Stored] public AudioPlayType m_eAudioPlayType;

    protected override void OnClick()
    {
        if (m_eAudioPlayType == AudioPlayType.AudioPlay_OnClick)
            Play();
    }

    protected override void OnEnabled()
    {
        if (m_eAudioPlayType == AudioPlayType.AudioPlay_OnEnable)
            Play();
    }

    protected override void OnDisabled()
    {
        if (m_eAudioPlayType == AudioPlayType.AudioPlay_OnEnable)
            Stop();
    }

    protected override void OnDestroyed() => Stop();

    private void Play() => GameInstance.audioMgr.PlayAudio(m_iAudioID, m_bLoop, m_eAudioType == AudioType.Music, false);

    private void Stop() => GameInstance.audioMgr.StopAudio(m_iAudioID, true);
}
