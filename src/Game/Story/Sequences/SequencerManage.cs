namespace Game;

/// <summary>Plays story sequences by id.</summary>
public class SequencerManage : QVSingleton<SequencerManage>
{
    /// <summary>The id of the latest play request.</summary>
    public uint LastSequenceId { get; private set; }

    /// <summary>Sequences can't be played yet: the request is logged and counts as over, so that what waits for it goes on.</summary>
    public void Play(uint sequenceId, Action? finishedCallBack = null, bool bGcAsFinish = true)
    {
        LastSequenceId = sequenceId;
        Log.Write(LogLevel.WARN, "Story sequences are not built yet: {0} is skipped", [sequenceId]);
        finishedCallBack?.Invoke();
    }

    public void Pause(uint sequenceId) => throw NotBuilt();

    public void Resume(uint sequenceId) => throw NotBuilt();

    public void Stop(uint sequenceId, bool bGc = true)
    {
    }

    public void GC() => throw NotBuilt();

    public void GCHoldOnRes() => throw NotBuilt();

    public void AddToGCPool(string resTypeName, uint resId, bool bHoldOn = false) => throw NotBuilt();

    private static NotSupportedException NotBuilt() => new("Story sequences are not built yet");
}
