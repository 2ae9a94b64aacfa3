namespace Game;

/// <summary>Plays story sequences by id.</summary>
public class SequencerManage : QVSingleton<SequencerManage>
{
    /// <summary>The id of the latest play request.</summary>
    public uint LastSequenceId { get; private set; }

    public void Play(uint sequenceId, Action? finishedCallBack = null, bool bGcAsFinish = true) =>
        throw new NotSupportedException("Story sequences are not built yet");
}
