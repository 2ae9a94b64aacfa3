namespace Game;

/// <summary>Plays a sound over and over, or stops one.</summary>
public class SeqPlayAudio : TimelineEvent
{
    [Stored] public uint audioId;
    [Stored] public bool bStopAsEnd;

    /// <summary>Stops the sound that another event has started.</summary>
    [Stored] public bool bStop;

    /// <summary>The sequence would still have stopped the sound.</summary>
    private bool isToStop;

    private IEnumerable<SeqPlayAudio> SameSound =>
        Sequence?.Owner.GetComponentsInChildren<SeqPlayAudio>().Where(other => other.audioId == audioId) ?? [];

    public override void FireEvent()
    {
        if (bStop)
        {
            foreach (var other in SameSound)
                other.isToStop = false;
            GameInstance.audioMgr.StopAudio(audioId, true);
            return;
        }
        isToStop = bStopAsEnd || SameSound.Any(other => other.bStop && other.FireTime > FireTime);
        GameInstance.audioMgr.PlayAudio(audioId, true, false, false);
    }

    public override void EndEvent()
    {
        if (!bStopAsEnd)
            return;
        isToStop = false;
        GameInstance.audioMgr.StopAudio(audioId, true);
    }

    /// <summary>A sequence that is broken off doesn't come to what ends the sound.</summary>
    public override void StopEvent()
    {
        if (isToStop)
            GameInstance.audioMgr.StopAudio(audioId, true);
        isToStop = false;
    }

    protected override void OnDestroyed() => StopEvent();
}
