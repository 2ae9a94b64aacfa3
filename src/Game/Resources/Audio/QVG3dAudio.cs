namespace Game;

/// <summary>Loads one sound and keeps a copy of it. The sound itself plays on the audio manager's sources.</summary>
public class QVG3dAudio : QVG3dDynObject
{
    public delegate void OnAudioLoadDone(QVG3dAudio audio);

    private readonly bool m_isLan;
    private OnAudioLoadDone? m_loadDoneCallBack;

    public QVG3dAudio(uint nId) : this(nId, null, false)
    {
    }

    /// <param name="isLan">The sound is a resource of the language.</param>
    public QVG3dAudio(uint nId, OnAudioLoadDone? loadDoneFunction, bool isLan)
    {
        m_loadDoneCallBack = loadDoneFunction;
        m_isLan = isLan;
        RefreshDynObject(nId);
    }

    public uint ID => m_nId;

    public AudioClip? audioClip { get; private set; }

    /// <summary>The resource was loaded and held no sound.</summary>
    public bool IsResLoadFail { get; private set; }

    public static QVResourceBase? Find(uint id, bool isLan) =>
        isLan ? LanResourceManager.GetResource(id) : ResourceManager.GetResource(ResourceAudio.ResTypeName, id);

    public override void RefreshDynObject(uint id)
    {
        if (id == m_nId)
            return;
        m_nId = id;
        m_DynObject?.LoadedSingal.RemoveListener(OnLoaded);
        audioClip?.Destroy();
        audioClip = null;
        m_DynObject = Find(id, m_isLan);
        if (m_DynObject is null)
        {
            Log.Write(LogLevel.ERROR, "QVG3dAudio, not found resource: {0}", [id]);
            return;
        }
        NewGameObject("Audio_" + id);
        if (m_DynObject.IsSettled())
            OnLoaded(m_DynObject);
        else
            Load(m_DynObject);
    }

    /// <summary>Asks once more for a sound that could not be loaded.</summary>
    public void LoadAgain()
    {
        if (IsResLoadFail && m_DynObject is { } entry && !entry.IsSettled())
            Load(entry);
    }

    public override void Destroy(bool bDestroyAll)
    {
        audioClip?.Destroy();
        audioClip = null;
        m_DynObject?.LoadedSingal.RemoveListener(OnLoaded);
        m_DynObject = null;
        m_loadDoneCallBack = null;
        base.Destroy(bDestroyAll);
    }

    private void Load(QVResourceBase entry)
    {
        IsResLoadFail = false;
        ResourceManager.StartLoadResource(entry);
        entry.LoadedSingal.AddListener(OnLoaded);
    }

    private void OnLoaded(QVResourceBase entry)
    {
        if (entry.res is not AudioClip clip)
        {
            IsResLoadFail = true;
            Log.Write(LogLevel.ERROR, "G3dAudio, wrong resource: {0}", [m_nId]);
            return;
        }
        // Each scene loads its music, also what plays already.
        if (audioClip != null)
            return;
        audioClip = clip.Copy();
        m_loadDoneCallBack?.Invoke(this);
    }
}
