namespace Game;

/// <summary>Pauses a sequence, often its own, until somebody resumes it.</summary>
public class SeqPauseSequencer : TimelineEvent
{
    [Stored] public uint sequencerId;

    public override void FireEvent() => GameInstance.sequencerMgr.Pause(sequencerId);
}
