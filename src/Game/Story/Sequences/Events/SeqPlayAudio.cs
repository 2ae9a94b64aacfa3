namespace Game;

/// <summary>Plays a sound over and over, or stops one.</summary>
public class SeqPlayAudio : TimelineEvent
{
    [Stored] public uint audioId;
    [Stored] public bool bStopAsEnd;

    /// <summary>Stops the sound that another event has started.</summary>
    [Stored] public bool bStop;

    public override void FireEvent()
    {
        if (bStop)
            GameInstance.audioMgr.StopAudio(audioId, true);
        else
            GameInstance.audioMgr.PlayAudio(audioId, true, false, false);
    }

    public override void EndEvent()
    {
        if (bStopAsEnd)
            GameInstance.audioMgr.StopAudio(audioId, true);
    }
}
