namespace Game;

/// <summary>
/// Plays story sequences by id, and releases what they and their events have used. A sequence stays in the scene after its
/// end, until it is stopped or played again.
/// </summary>
public partial class SequencerManage : QVSingleton<SequencerManage>
{
    private const string logModel = "Plot";

    private readonly Dictionary<uint, Sequencer> m_sequencers = [];
    private readonly Dictionary<string, List<uint>> m_gcPool = [];

    /// <summary>Stays loaded until <see cref="GCHoldOnRes"/>.</summary>
    private readonly Dictionary<string, List<uint>> m_gcPoolHoldOn = [];

    private readonly List<QVG3dEffect> m_gcEffect = [];

    /// <summary>The id of the latest play request.</summary>
    public uint LastSequenceId { get; private set; }

    public void Play(uint sequenceId) => Play(sequenceId, null);

    /// <summary>Plays a sequence from its beginning. What an earlier request for it waited for is dropped.</summary>
    /// <param name="finishedCallBack">Called at the end; never when the sequence is stopped or can't be played.</param>
    /// <param name="bGcAsFinish">Release everything that was used so far after the end.</param>
    public void Play(uint sequenceId, Action? finishedCallBack, bool bGcAsFinish = true) => Play(sequenceId, finishedCallBack, bGcAsFinish, null);

    /// <param name="failed">Called when there is nothing to play.</param>
    internal Sequencer Play(uint sequenceId, Action? finishedCallBack, bool bGcAsFinish, Action? failed)
    {
        LastSequenceId = sequenceId;
        if (m_sequencers.Remove(sequenceId, out var earlier))
            earlier.Stop();
        var player = new Sequencer(sequenceId) { Failed = failed };
        m_sequencers.Add(sequenceId, player);
        AddToGCPool_Sequencer(sequenceId, !bGcAsFinish);
        player.AddFinished(finishedCallBack);
        if (bGcAsFinish)
        {
            // Who has stopped it meanwhile has released as much as he wanted to, and may be playing the next one.
            player.AddFinished(() =>
            {
                if (!player.IsStopped)
                    GC();
            });
        }
        player.Play();
        return player;
    }

    public void Pause(uint sequenceId) => Find(sequenceId)?.Pause();

    /// <summary>Goes on where it was paused.</summary>
    public void Resume(uint sequenceId) => Find(sequenceId)?.Play();

    /// <summary>Removes a sequence from the scene, and with <paramref name="bGc"/> all that any sequence has used.</summary>
    public void Stop(uint sequenceId, bool bGc = true)
    {
        if (!m_sequencers.Remove(sequenceId, out var player))
            return;
        player.Stop();
        if (!bGc)
            return;
        foreach (var effect in m_gcEffect)
            effect.Destroy();
        m_gcEffect.Clear();
        GC();
    }

    public void GC() => Release(m_gcPool);

    public void GCHoldOnRes() => Release(m_gcPoolHoldOn);

    /// <summary>Notes a resource for the next release, or with <paramref name="bHoldOn"/> for that of the held ones.</summary>
    public void AddToGCPool(string resTypeName, uint resId, bool bHoldOn = false)
    {
        var pool = bHoldOn ? m_gcPoolHoldOn : m_gcPool;
        if (!pool.TryGetValue(resTypeName, out var ids))
            pool.Add(resTypeName, ids = []);
        if (!ids.Contains(resId))
            ids.Add(resId);
    }

    public void AddToGCPool_Sequencer(uint resId, bool bHoldOn) => AddToGCPool(ResourceSequencer.ResTypeName, resId, bHoldOn);

    public void AddToGCPool_Effect(uint resId) => AddToGCPool(ResourceEffect.ResTypeName, resId);

    public void AddToGCPool_Model(uint resId) => AddToGCPool(ResourceModel.ResTypeName, resId);

    /// <summary>Notes an effect to be destroyed when a sequence is stopped.</summary>
    public void AddToGCObj_Effect(QVG3dEffect effect) => m_gcEffect.Add(effect);

    /// <summary>The playing part of a sequence; null while it loads.</summary>
    internal TimelineSequence? Find(uint sequenceId) => m_sequencers.GetValueOrDefault(sequenceId)?.Timeline.Alive();

    private static void Release(Dictionary<string, List<uint>> pool)
    {
        foreach (var (type, ids) in pool)
        {
            Log.Write(LogLevel.INFO, logModel, "剧情Sequencer资源释放:{0}, {1}", [type, ids.Count]);
            foreach (var id in ids)
            {
                ResourceManager.UnloadAssets(type, id);
                ResourceManager.UnloadSerialize(type, id);
            }
            ids.Clear();
        }
        Util.ClearMemory();
    }
}
